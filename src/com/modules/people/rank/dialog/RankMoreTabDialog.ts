/*
 * Turns the key and name pairs it is opened with into tabs, kept in the given order and filled by
 * RankContentView.
 */
import { UITab } from '#ui/tabs/UITab';
import { RankContentView } from '../RankContentView.ts';
import { RankTabsDialog } from '../RankTabsDialog.ts';

/** Several ranking lists side by side. */
export class RankMoreTabDialog extends RankTabsDialog {
  override onOpen(lists: readonly (readonly [key: number, name: string])[]): void {
    this.showTabs(lists.map(([key, name]) => UITab.GetItemData(key, name, null, RankContentView)));
  }
}
