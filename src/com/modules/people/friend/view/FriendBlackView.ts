/*
 * Shows the blacklisted players in rows that friendRows builds once. Refresh reads blackList anew
 * from FriendDataCenter, fills the rows with it and shows the empty tips only when nobody is on
 * it.
 */
import { FriendBlackViewUI } from '#res/friend/FriendBlackViewUI';
import type { UIList } from '#ui/lists/UIList';
import { FriendDataCenter } from '../FriendDataCenter.ts';
import type { FriendListItem } from './FriendListItem.ts';
import { friendRows } from './friendRows.ts';

/** The black list: players who can't write to this one. */
export class FriendBlackView extends FriendBlackViewUI {
  private rows!: UIList<FriendListItem>;

  protected override initUI(): void {
    this.rows = friendRows(this, this.listBox);
    this.emptyTips.UpdateInfo('主公,您还没有黑名单哦~');
  }

  protected override Refresh(): void {
    const { blackList } = FriendDataCenter.instance;
    this.rows.array = blackList;
    this.emptyTips.visible = blackList.length === 0;
  }
}
