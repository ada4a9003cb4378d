import { SystemAccess } from '#core/SystemAccess';
import type { Sprite } from '#engine/display/Sprite';
import { UIListItemData } from '../lists/UIListItemData.ts';

/** What a tab shows below the bar: any view of the client will do. */
export interface TabPage extends Sprite {
  /** Gets the tab's data and parameter before it is first shown, and when its tab comes with others. */
  onParameter?(data: unknown, parameter: unknown): void;
  /** Runs each time that its tab is chosen. */
  onOpen(param?: unknown): void;
}

export type TabPageClass = new () => TabPage;

/** One tab of a tab bar, as its view gets it. */
// biome-ignore lint/suspicious/noExplicitAny: as in every list
export class UITabData<Data = any, Parameter = any> extends UIListItemData<Data, Parameter> {
  /** A picture of its own for the tab's view. */
  skin = '';
  /** The size that the bar gives its tabs; 0 leaves it to the view. */
  width = 0;
  height = 0;
  /** Its page, made when the tab is first chosen. */
  cls: TabPageClass | null = null;
  /** The panel id of the system behind the tab, which locks it until the system opens; 0 for none. */
  eventId = 0;
  /** The red point of the tab among those of its system. */
  redId = 0;
  /** Open in any case. */
  isLockOpen = false;

  /** The tab's id within its bar. */
  get childId(): number {
    return this.index;
  }

  /** Whether the tab has a picture of its own. */
  get type(): boolean {
    return this.skin !== '';
  }

  /** Tells the player why when it isn't. */
  get isOpen(): boolean {
    return this.eventId <= 0 || this.isLockOpen || SystemAccess.isSysOpen(this.eventId, this.childId, true);
  }
}
