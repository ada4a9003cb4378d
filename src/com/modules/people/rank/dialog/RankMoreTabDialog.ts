import { UITab } from '#ui/UITab';
import { RankContentView } from '../RankContentView.ts';
import { RankTabsDialog } from '../RankTabsDialog.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_RANK_MORE_TAB_DIALOG: readonly [lists: readonly (readonly [key: number, name: string])[]];
  }
}

/** Several ranking lists side by side. */
export class RankMoreTabDialog extends RankTabsDialog {
  override onOpen(lists: readonly (readonly [key: number, name: string])[]): void {
    this.showTabs(lists.map(([key, name]) => UITab.GetItemData(key, name, null, RankContentView)));
  }
}
