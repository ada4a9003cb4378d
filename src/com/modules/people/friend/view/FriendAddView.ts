import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import { FriendAddViewUI } from '#res/friend/FriendAddViewUI';
import type { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FriendDataCenter } from '../FriendDataCenter.ts';
import { FriendItemVO } from '../FriendItemVO.ts';
import { FriendManager } from '../FriendManager.ts';
import type { p_friend_info } from '../friendMessages.ts';
import type { FriendListItem } from './FriendListItem.ts';
import { friendCount, friendRows } from './friendRows.ts';

/** Players whom the server recommends, or the one whom the player has searched for. */
export class FriendAddView extends FriendAddViewUI {
  private rows!: UIList<FriendListItem>;
  /** The one whom the player has searched for: other recommendations don't take his place. */
  private found!: p_friend_info | null;

  protected override initData(): void {
    this.found = null;
  }

  protected override initUI(): void {
    this.rows = friendRows(this, this.listBox);
    this.emptyTips.UpdateInfo('主公,还没有好友哦~');
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_FRIEND_RECOMMEND_LIST, this, this.onOpen);
    this.addEventListener(ModuleCommand.ON_FIND_FRIEND_TOC, this, this.showFound);
    this.nameInput.on(EventType.INPUT, this, () => {
      if (this.nameInput.text) return;
      this.found = null;
      this.onOpen();
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSearch, this.search);
    this.nameInput.on(EventType.ENTER, this, this.search);
    this.addOnClick(this, this.btnRefresh, () => {
      this.found = null;
      FriendDataCenter.instance.m_friend_refresh_tos();
    });
    this.addOnClick(this, this.btnRequest, this.requestAll);
  }

  override onOpen(): void {
    const { found } = this;
    const players = found
      ? [FriendItemVO.newInstance(found, FriendItemVO.TYPE_RECOMMEND)]
      : FriendDataCenter.instance.recommendList;
    this.rows.array = players;
    this.emptyTips.visible = players.length === 0;
    this.Refresh();
  }

  /** A player who was asked may have agreed meanwhile, so the number of friends is written anew. */
  protected override Refresh(): void {
    this.countTxt.text = friendCount();
  }

  private search(): void {
    const name = this.nameInput.text.trim();
    if (name) FriendDataCenter.instance.m_friend_find_tos(name);
    else TipsUtil.showTips(this.nameInput.prompt);
  }

  /** Shows the player who was found. If there is none, the recommended ones show again instead of an earlier find. */
  private showFound(record: p_friend_info): void {
    // The player has emptied the input meanwhile.
    if (!this.nameInput.text) return;
    this.found = record.role_id > 0 ? record : null;
    this.onOpen();
    if (!this.found) TipsUtil.showTips('没有找到该玩家');
  }

  /** Asks all players in view: after a search, that is only the one who was found. */
  private requestAll(): void {
    const shown = [...this.rows.array.values()].map(({ data }) => data!.role_id);
    const players = shown.filter((roleId) => !FriendManager.instance.isMyFriend(roleId));
    if (players.length > 0) FriendDataCenter.instance.m_friend_request_tos(players);
  }
}
