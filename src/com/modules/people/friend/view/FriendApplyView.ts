import { FriendApplyViewUI } from '#res/friend/FriendApplyViewUI';
import type { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FriendDataCenter } from '../FriendDataCenter.ts';
import type { FriendListItem } from './FriendListItem.ts';
import { friendCount, friendRows } from './friendRows.ts';

const refusalMs = 50;

/** The players who want to become friends. */
export class FriendApplyView extends FriendApplyViewUI {
  private rows!: UIList<FriendListItem>;
  /** The players who are still to be refused, the next one at the end; null unless all are being refused. */
  private refused!: number[] | null;

  protected override initData(): void {
    this.refused = null;
  }

  protected override initUI(): void {
    this.rows = friendRows(this, this.listBox);
    this.rows.areRowsRead = true;
    this.emptyTips.UpdateInfo('主公,暂无好友申请哦~');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnAccept, this.acceptAll);
    this.addOnClick(this, this.btnRefuse, this.refuseAll);
  }

  protected override Refresh(): void {
    const { requestList } = FriendDataCenter.instance;
    this.rows.array = requestList;
    this.countTxt.text = friendCount();
    this.emptyTips.visible = this.btnAccept.gray = this.btnRefuse.gray = requestList.length === 0;
  }

  /** The players who want to become friends. If there are none, the player is told so. */
  private listAskers(): number[] {
    const { requestList } = FriendDataCenter.instance;
    if (requestList.length === 0) TipsUtil.showTips('申请列表为空!');
    return requestList.map(({ role_id }) => role_id);
  }

  private acceptAll(): void {
    const askers = this.listAskers();
    if (askers.length > 0) FriendDataCenter.instance.m_friend_agree_tos(askers);
  }

  /** The server takes one refusal at a time. */
  private refuseAll(): void {
    if (this.refused) {
      TipsUtil.showTips('请稍后');
      return;
    }
    const askers = this.listAskers();
    if (askers.length === 0) return;
    this.refused = askers;
    this.timer.loop(refusalMs, this, this.refuseNext);
  }

  private refuseNext(): void {
    const roleId = this.refused?.pop();
    if (roleId !== undefined) {
      FriendDataCenter.instance.do_friend_refuse(roleId);
      return;
    }
    this.refused = null;
    this.timer.clear(this, this.refuseNext);
  }
}
