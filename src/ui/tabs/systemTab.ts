import { UITab } from './UITab.ts';
import type { TabPageClass } from './UITabData.ts';

interface TabContents<Data> {
  readonly page?: TabPageClass | null;
  readonly data?: Data;
  /** Which red point of the system it shows, where that isn't the one with the tab's id. */
  readonly redId?: number;
}

/** A tab that is open once its system is, and shows a red point of that. */
export const systemTab = <Data = null>(
  system: number,
  id: number,
  name: string,
  { page = null, data, redId }: TabContents<Data> = {},
) => UITab.GetItemData(id, name, data, page, '', system, redId);
