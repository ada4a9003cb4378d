/*
 * Lists the friends in two modes that isDeleting tells apart: the usual one with gifts and chat,
 * and one for deleting. Each switch goes through setDeleting, which keeps flag, button label and
 * rows in step by calling Refresh. Refresh takes rows, points, count and red point from the shared
 * data anew, and the gift button sends requests built from the same friend list.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FriendListViewUI } from '#res/friend/FriendListViewUI';
import type { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FriendDataCenter } from '../FriendDataCenter.ts';
import { FriendItemVO } from '../FriendItemVO.ts';
import type { FriendListItem } from './FriendListItem.ts';
import { friendCount, friendRows } from './friendRows.ts';

const idsOf = (friends: readonly FriendItemVO[]) => friends.map(({ role_id }) => role_id);

/** The player's friends and their gifts. */
export class FriendListView extends FriendListViewUI {
  private rows!: UIList<FriendListItem>;
  private isDeleting!: boolean;

  protected override initUI(): void {
    this.rows = friendRows(this, this.listBox);
    // Friends may have logged in or left since the last look.
    FriendDataCenter.instance.m_friend_list_tos();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnDelete, () => this.setDeleting(!this.isDeleting));
    this.addOnClick(this, this.btnGift, this.exchangeGifts);
  }

  override onOpen(): void {
    // Opening begins in the usual mode, even if the view was left while deleting, and fills the
    // rows through setDeleting.
    this.setDeleting(false);
  }

  private setDeleting(isDeleting: boolean): void {
    this.isDeleting = isDeleting;
    this.btnDelete.label = isDeleting ? '取消删除' : '删除好友';
    this.Refresh();
  }

  protected override Refresh(): void {
    const friends = FriendDataCenter.instance;
    // The two lists hold the entries for the two modes; a row chooses its buttons by the entry's
    // fType, not by this view's flag.
    const shown = this.isDeleting ? friends.friendDelList : friends.friendList;
    this.rows.array = shown;
    this.pointTxt.text = `友情点：${DataCenter.getValueByFieldName('friend_point')}`;
    this.countTxt.text = friendCount();
    this.emptyTips.visible = shown.length === 0;
    this.emptyTips.UpdateInfo('主公,还没有好友哦~', !this.isDeleting, '前往添加', this, this.goToAdding);
    this.SetRedPoint(this.btnGift, friends.checkRedFetchBtn());
  }

  private goToAdding(): void {
    this.dispatchEvent(ModuleCommand.UPDATE_FRIEND_TAB, 2);
  }

  /** Takes all gifts that wait, and gives one to everybody who has none yet. */
  private exchangeGifts(): void {
    const friends = FriendDataCenter.instance;
    // Leaves early, so that a player without friends gets this one tip instead of the two below.
    if (friends.friend_num === 0) {
      TipsUtil.showTips('当前没有游戏好友!');
      return;
    }
    const givers = friends.friendList.filter(({ get_gift_status }) => get_gift_status === FriendItemVO.GIFT_WAITING);
    if (givers.length > 0) friends.m_friend_fetch_tos(idsOf(givers));
    else TipsUtil.showTips('没有可领取');
    // Independent of the fetching above: with one gift waiting and two friends not yet given any,
    // one request carries one id and the other carries two.
    const waiting = friends.friendList.filter(({ is_send_gift }) => !is_send_gift);
    if (waiting.length > 0) friends.m_friend_give_tos(idsOf(waiting));
    else TipsUtil.showTips('当前没有可赠送好友!');
  }
}
