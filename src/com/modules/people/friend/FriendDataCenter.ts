import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FriendItemVO } from './FriendItemVO.ts';
import {
  m_friend_agree_tos,
  m_friend_fetch_tos,
  m_friend_find_tos,
  m_friend_give_tos,
  m_friend_list_tos,
  m_friend_operate_tos,
  m_friend_refresh_tos,
  m_friend_request_tos,
  type p_friend_info,
} from './friendMessages.ts';

const { FRIEND } = PanelEventConstants;
const { TYPE_FRIEND, TYPE_DELETE, TYPE_REQUEST, TYPE_RECOMMEND, TYPE_BLACK, GIFT_WAITING } = FriendItemVO;

const entriesOf = (records: readonly p_friend_info[], type: number) =>
  records.map((record) => FriendItemVO.newInstance(record, type));

/** The player's friends, who asks to become one, and whom he doesn't want to hear. */
export class FriendDataCenter {
  static readonly news = [
    ModuleCommand.UPDATE_FRIEND_LIST,
    ModuleCommand.UPDATE_FRIEND_REQUEST_LIST,
    ModuleCommand.UPDATE_FRIEND_RECOMMEND_LIST,
    ModuleCommand.UPDATE_FRIEND_SEND_LIST,
    ModuleCommand.UPDATE_FRIEND_BLACK_LIST,
  ];

  static get instance(): FriendDataCenter {
    return perRole(FriendDataCenter);
  }

  static readonly OP_TYPE_REFUSE = 1;
  static readonly OP_TYPE_DELETE = 2;
  static readonly OP_TYPE_ADD_BLACK = 3;
  static readonly OP_TYPE_DEL_BLACK = 4;

  /** Red points of the panel. */
  static readonly RED_GIFTS = 0;
  static readonly RED_REQUESTS = 1;

  friendList: FriendItemVO[] = [];
  requestList: FriendItemVO[] = [];
  recommendList: readonly FriendItemVO[] = [];
  blackList: readonly FriendItemVO[] = [];
  /** The players who were asked to become friends. */
  send_list: readonly number[] = [];

  // ---- requests ----

  readonly m_friend_list_tos = request(m_friend_list_tos);
  readonly m_friend_request_tos = request(m_friend_request_tos, 'target_id');
  readonly m_friend_agree_tos = request(m_friend_agree_tos, 'target_id');
  readonly m_friend_find_tos = request(m_friend_find_tos, 'find_str');
  readonly m_friend_fetch_tos = request(m_friend_fetch_tos, 'friend_id');

  /** Asks for other players to recommend. */
  readonly m_friend_refresh_tos = request(m_friend_refresh_tos);

  readonly doFriendOperate = request(m_friend_operate_tos, 'op_type', 'target_id');

  /** Gifts leave no trace in what the player has: after a cut line, the friends tell whether theirs have arrived. */
  m_friend_give_tos(friend_id: readonly number[]): void {
    send(new m_friend_give_tos({ friend_id: [...friend_id] }));
    const isSeenDone = () => this.friendList.some((one) => friend_id.includes(one.role_id) && one.is_send_gift);
    Connection.instance.unheard.await({ onHeard: () => {}, onLost: () => {}, isSeenDone });
  }

  do_friend_add_black(roleId: number): void {
    this.doFriendOperate(FriendDataCenter.OP_TYPE_ADD_BLACK, roleId);
  }

  do_friend_del_black(roleId: number): void {
    this.doFriendOperate(FriendDataCenter.OP_TYPE_DEL_BLACK, roleId);
  }

  do_friend_refuse(roleId: number): void {
    this.doFriendOperate(FriendDataCenter.OP_TYPE_REFUSE, roleId);
  }

  do_friend_delete(roleId: number): void {
    this.doFriendOperate(FriendDataCenter.OP_TYPE_DELETE, roleId);
  }

  // ---- friends ----

  setFriendList(records: readonly p_friend_info[]): void {
    this.friendList = entriesOf(records, TYPE_FRIEND);
    this.onFriendsChange();
  }

  /**
   * Adds friends, or replaces those that are known already. They no longer count as asked: should the two part, the
   * player can ask again.
   */
  addFriend(records: p_friend_info | readonly p_friend_info[]): void {
    const added = entriesOf([records].flat(), TYPE_FRIEND);
    const isAdded = (roleId: number) => added.some(({ role_id }) => role_id === roleId);
    this.friendList = [...this.friendList.filter(({ role_id }) => !isAdded(role_id)), ...added];
    this.setSendList(this.send_list.filter((roleId) => !isAdded(roleId)));
    this.onFriendsChange();
  }

  delFriend(roleId: number): void {
    const rest = this.friendList.filter(({ role_id }) => role_id !== roleId);
    if (rest.length === this.friendList.length) return;
    this.friendList = rest;
    this.onFriendsChange();
  }

  /** Takes over news of friends. Records of other players are left out. */
  updateFriendInfoList(records: readonly p_friend_info[]): void {
    if (records.length === 0) return;
    for (const {
      role_id,
      is_online,
      get_gift_status,
      is_send_gift,
      profile,
      login_time,
      last_offline_time,
    } of records) {
      const friend = this.friendList.find((one) => one.role_id === role_id)?.info;
      if (!friend) continue;
      Object.assign(friend, { is_online, get_gift_status, is_send_gift });
      if (login_time > 0) friend.login_time = login_time;
      if (last_offline_time > 0) friend.last_offline_time = last_offline_time;
      Object.assign(friend.profile, { level: profile.level, power: profile.power });
    }
    this.onFriendsChange();
  }

  /** The server names a friend who has just come. */
  welcome(name: string): void {
    const friend = this.friendList.find(({ role_name }) => role_name === name)?.info;
    if (!friend) return;
    Object.assign(friend, { is_online: true, login_time: roleState.serverTimeSeconds });
    this.onFriendsChange();
  }

  private onFriendsChange(): void {
    this.sortFriendList();
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FRIEND_LIST);
  }

  /**
   * Friends who are online come first, in the order in which they have logged in; then the others, from the one who has
   * left last.
   */
  sortFriendList(): void {
    this.friendList.sort((a, b) => {
      if (a.is_online !== b.is_online) return a.is_online ? -1 : 1;
      return a.is_online ? a.login_time - b.login_time : b.last_offline_time - a.last_offline_time;
    });
  }

  /** The friends as entries of the list from which they are removed. */
  get friendDelList(): FriendItemVO[] {
    return this.friendList.map(({ info }) => FriendItemVO.newInstance(info, TYPE_DELETE));
  }

  get friend_num(): number {
    return this.friendList.length;
  }

  get max_friend_num(): number {
    return MiscConst.max_friend_list;
  }

  // ---- the other lists ----

  setRequestList(records: readonly p_friend_info[]): void {
    this.requestList = entriesOf(records, TYPE_REQUEST);
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FRIEND_REQUEST_LIST);
  }

  delRequestByID(roleIds: number | readonly number[]): void {
    const gone = [roleIds].flat();
    const rest = this.requestList.filter(({ role_id }) => !gone.includes(role_id));
    if (rest.length === this.requestList.length) return;
    this.requestList = rest;
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FRIEND_REQUEST_LIST);
  }

  setRecommendList(records: readonly p_friend_info[]): void {
    this.recommendList = entriesOf(records, TYPE_RECOMMEND);
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FRIEND_RECOMMEND_LIST);
  }

  setBlackList(records: readonly p_friend_info[]): void {
    this.blackList = entriesOf(records, TYPE_BLACK);
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FRIEND_BLACK_LIST);
  }

  setSendList(roleIds: readonly number[]): void {
    this.send_list = roleIds;
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FRIEND_SEND_LIST);
  }

  /** Whether the player has already asked somebody to become his friend. */
  isRequest(roleId: number): boolean {
    return this.send_list.includes(roleId);
  }

  checkBlack(roleId: number): boolean {
    return this.blackList.some(({ role_id }) => role_id === roleId);
  }

  // ---- red points ----

  checkRedFetchBtn(): boolean {
    return this.friendList.some(({ get_gift_status }) => get_gift_status === GIFT_WAITING);
  }

  isAllRedPoint(): void {
    this.isFriendTabRedPoint();
    this.isRequestTabRedPoint();
  }

  isFriendTabRedPoint(): number {
    const count = Number(this.checkRedFetchBtn());
    RedPointMgr.ins.SetRedData(FRIEND, FriendDataCenter.RED_GIFTS, count);
    return count;
  }

  /** Requests mark their tab only while the player has room for more friends. */
  isRequestTabRedPoint(): number {
    const count = Number(this.requestList.length > 0);
    const hasRoom = this.friend_num < this.max_friend_num;
    RedPointMgr.ins.SetRedData(FRIEND, FriendDataCenter.RED_REQUESTS, hasRoom ? count : 0);
    return count;
  }
}
