import * as allPages from '#modules/allActivityPages';
import type { TabPageClass } from '#ui/tabs/UITabData';

/**
 * What the hub shows for an activity. Such pages lie in the `activityPage` folders of the features, and that is all it
 * takes: they name the activities that they are for. Before a page opens it gets the activity's sub type and big type,
 * by `onParameter`; the hub asks the server for the activity when its tab is chosen for the first time.
 */
type ActivityPageClass = TabPageClass & { readonly subTypes: readonly number[] };

const pages: readonly ActivityPageClass[] = Object.values(allPages);

export class TimeActivityConst {
  /** The page for an activity; null for one that this client doesn't know. */
  static getSubViewBySubType(subType: number): ActivityPageClass | null {
    return pages.find(({ subTypes }) => subTypes.includes(subType)) ?? null;
  }
}
