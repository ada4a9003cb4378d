import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { entryOf } from '#engine/core/entryOf';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { BcMessageVO } from '../broadcast/BcMessageVO.ts';
import { ChatItemDataVO } from './ChatItemDataVO.ts';
import type { ChatMultiItemDataVO } from './ChatMultiItemDataVO.ts';
import { ChatRoleInfoData } from './ChatRoleInfoData.ts';
import {
  m_chat_channel_toc,
  m_chat_channel_tos,
  m_chat_del_private_tos,
  m_chat_history_tos,
  type p_chat_msg,
  type p_chat_private,
  type p_chat_role,
} from './chatMessages.ts';
import { PrivateChatVO } from './PrivateChatVO.ts';

const { CHAT } = PanelEventConstants;

const newsOfUnread = [
  ModuleCommand.UPDATE_CHAT_MSG,
  ModuleCommand.UPDATE_CHAT_RED_POINT_STATE,
  ModuleCommand.ON_DELETE_PRIVATE_CHAT,
];
const countUnread = (lines: readonly ChatItemDataVO[]) => lines.filter((line) => !line.geReadState).length;

/** What was said in each channel and to each partner, as long as the client runs. */
export class ChatDataCenter {
  static get instance(): ChatDataCenter {
    return perRole(ChatDataCenter);
  }

  // Channels: the server's values, and the sub ids in panel links and red points.
  static readonly WORLD = 1;
  static readonly FAMILY = 2;
  static readonly TEAM = 3;
  static readonly NEAR = 4;
  static readonly PRIVATE = 5;
  static readonly SYSTEM = 6;
  static readonly CROSS = 7;
  static readonly SYNTHESIS = 8;

  /** How many lines of a channel are kept: the oldest one goes when a new one comes. */
  static readonly MAX_CHANNEL_MSG_LENGTH = 60;
  /** How many partners the player may choose himself; those who write to him come on top. */
  static readonly MAX_PRIVATE_CHAT_NUM = 20;

  /** The partner whom the player talks to now; 0 for nobody. */
  partnerId = 0;
  /** The emotes and items that the player has put into his line, which waits for him when he leaves the chat. */
  picked: ChatMultiItemDataVO[] = [];
  private readonly chatMsgDic = new Map<number, ChatItemDataVO[]>();
  private readonly privateChatList = new Map<number, PrivateChatVO>();
  private readonly privateChatMsgDic = new Map<number, ChatItemDataVO[]>();
  /** The legion whose lines the legion's channel holds. */
  private legionId = 0;
  /** When the player has last written in each channel, in server seconds. */
  private readonly lastSendTimes = new Map<number, number>();

  static getChannelNameByChannel(channel: number): string {
    return channelNames[channel] ?? '系统';
  }

  // ---- requests ----

  /** Returns whether the request went out. */
  chat_channel_tos(
    channel: number,
    msg: string,
    is_shield = false,
    to_role_id = 0,
    goods_ids: readonly number[] = [],
    params: readonly string[] = [],
  ): boolean {
    const { SYNTHESIS, WORLD } = ChatDataCenter;
    const channel_type = channel === SYNTHESIS ? WORLD : channel;
    const message = { channel_type, msg, is_shield, to_role_id, goods_ids: [...goods_ids], params: [...params] };
    return send(new m_chat_channel_tos(message));
  }

  readonly m_chat_history_tos = request(m_chat_history_tos);
  readonly m_chat_del_private_tos = request(m_chat_del_private_tos, 'to_role_id');

  getLastSendTime(channel: number): number {
    return this.lastSendTimes.get(channel) ?? 0;
  }

  setLastSendTime(seconds: number, channel: number): void {
    this.lastSendTimes.set(channel, seconds);
  }

  /** Seconds between two lines of the player's in a channel. */
  getSendInterval(channel: number): number {
    return ConfigManager.cfg_chat_channelCache.get(channel)?.interval_limit ?? 0;
  }

  // ---- channels ----

  /**
   * Adds a line to its channel. Null for one that is or was there already: after a cut line the server tells the past
   * anew.
   */
  addChatMsg(message: m_chat_channel_toc): ChatItemDataVO | null {
    const { channel_type: channel } = message;
    if (channel === ChatDataCenter.PRIVATE) return this.addPrivateChatMsg(message);
    const lines = this.getChatMsgArray(channel);
    const isKnown = lines.some((line) => line.says(message)) || isForgotten(lines, message);
    return isKnown ? null : this.addMsgToChannel(message, channel);
  }

  /** Empties the legion's channel once the player is no longer in that legion, as its lines are for members only. */
  private dropFormerLegion(): void {
    if (this.legionId === DataCenter.myFamilyId) return;
    this.legionId = DataCenter.myFamilyId;
    this.chatMsgDic.set(ChatDataCenter.FAMILY, []);
  }

  addMsgToChannel(message: m_chat_channel_toc | BcMessageVO, channel: number): ChatItemDataVO {
    this.dropFormerLegion();
    return addTo(this.chatMsgDic, channel, new ChatItemDataVO(message));
  }

  getChatMsgArray(channel: number): readonly ChatItemDataVO[] {
    this.dropFormerLegion();
    return this.chatMsgDic.get(channel) ?? [];
  }

  // ---- partners ----

  /** Whether the player may talk to somebody; tells him why not. */
  onRequestPrivateChat(partner: PrivateChatVO | null): boolean {
    if (!partner || partner.role_id <= 0) return false;
    const isListed = this.privateChatList.has(partner.role_id);
    if (!isListed && this.privateChatList.size >= ChatDataCenter.MAX_PRIVATE_CHAT_NUM) {
      TipsUtil.showTips('私聊人数已达到上限，请移除私聊对象！');
      return false;
    }
    this.privateChatList.set(partner.role_id, partner);
    return true;
  }

  /** The player's partners, in the order in which they came. */
  getPrivateChatList(): PrivateChatVO[] {
    return [...this.privateChatList.values()];
  }

  getPrivateChatMsgByRoleId(roleId: number): readonly ChatItemDataVO[] {
    return this.privateChatMsgDic.get(roleId) ?? [];
  }

  addPrivateChatMsg(message: m_chat_channel_toc): ChatItemDataVO {
    const { from_role: writer, to_roles } = message;
    const reader = to_roles[0];
    const partner = reader && reader.role_id !== roleState.myRoleID ? reader : writer;
    const line = new ChatItemDataVO(message);
    if (!this.privateChatList.has(partner.role_id)) {
      const { role_id, role_name, level, head, head_frame, vip_level } = partner;
      this.privateChatList.set(role_id, new PrivateChatVO(role_id, role_name, level, head, head_frame, vip_level));
      DispatchManager.dispatchEvent(ModuleCommand.ON_DELETE_PRIVATE_CHAT);
    }
    return addTo(this.privateChatMsgDic, partner.role_id, line);
  }

  /** Replaces all private lines by those that the server has kept. What the player has read stays read. */
  dealPrivateChatHistory(chats: readonly p_chat_private[]): void {
    if (chats.length === 0) return;
    const known = [...this.privateChatMsgDic.values()].flat();
    this.privateChatMsgDic.clear();
    for (const { target_role, msg_list } of chats) {
      for (const said of [...msg_list].sort((a, b) => a.tstamp - b.tstamp)) {
        const message = messageOf(said, target_role);
        const line = this.addPrivateChatMsg(message);
        const before = known.find((one) => one.says(message));
        if (before) line.setReadState(before.geReadState);
      }
    }
    DispatchManager.dispatchEvent(ModuleCommand.ON_DELETE_PRIVATE_CHAT, this.partnerId);
  }

  deletePrivateChatByRoleId(roleId: number): void {
    if (this.privateChatMsgDic.has(roleId) && !this.m_chat_del_private_tos(roleId)) return;
    this.privateChatMsgDic.delete(roleId);
    this.privateChatList.delete(roleId);
    if (this.partnerId === roleId) this.partnerId = 0;
    DispatchManager.dispatchEvent(ModuleCommand.ON_DELETE_PRIVATE_CHAT, roleId);
  }

  // ---- what nobody has read ----

  checkAllRedPoint(): void {
    changesWith(...newsOfUnread);
    for (const channel of this.chatMsgDic.keys()) this.checkRedPoint(channel);
    this.checkPrivateRedPoint();
  }

  checkRedPoint(channel: number): void {
    RedPointMgr.ins.SetRedData(CHAT, channel, countUnread(this.getChatMsgArray(channel)));
  }

  checkPrivateRedPoint(): void {
    RedPointMgr.ins.SetRedData(CHAT, ChatDataCenter.PRIVATE, this.getPrivateRedPointNum());
  }

  getPrivateRedPointNumByRoleId(roleId: number): number {
    changesWith(...newsOfUnread);
    return countUnread(this.getPrivateChatMsgByRoleId(roleId));
  }

  getPrivateRedPointNum(): number {
    return [...this.privateChatMsgDic.values()].reduce((total, lines) => total + countUnread(lines), 0);
  }

  getRedPointNumByChannel(channel: number): number {
    return SystemAccess.isOpen(CHAT, channel) ? RedPointMgr.ins.getRedNum(CHAT, channel) : 0;
  }

  /** The unread lines of all channels that the player can look into. Private lines always count. */
  getTotalRedPointNum(): number {
    changesWith(...newsOfUnread);
    this.dropFormerLegion();
    const { CROSS, WORLD, FAMILY, SYSTEM } = ChatDataCenter;
    return [CROSS, WORLD, SYSTEM, ...(DataCenter.myFamilyId > 0 ? [FAMILY] : [])].reduce(
      (total, channel) => total + this.getRedPointNumByChannel(channel),
      this.getPrivateRedPointNum(),
    );
  }
}

const channelNames: Readonly<Record<number, string>> = {
  [ChatDataCenter.CROSS]: '跨服',
  [ChatDataCenter.WORLD]: '世界',
  [ChatDataCenter.FAMILY]: '军团',
  [ChatDataCenter.TEAM]: '队伍',
  [ChatDataCenter.NEAR]: '附近',
  [ChatDataCenter.PRIVATE]: '私聊',
};

/**
 * Whether a line was in the channel and has gone again: a full channel has dropped everything that is older than its
 * lines. Announcements have no time.
 */
function isForgotten(lines: readonly ChatItemDataVO[], { tstamp }: m_chat_channel_toc): boolean {
  const oldest = lines.find(({ time }) => time > 0)?.time ?? 0;
  return lines.length >= ChatDataCenter.MAX_CHANNEL_MSG_LENGTH && tstamp < oldest;
}

/** A private line that the server has kept, in the form in which new lines come. */
function messageOf({ from_role_id, msg, goods_list, tstamp, params }: p_chat_msg, partner: p_chat_role) {
  const me = ChatRoleInfoData.ins.getMyChatRoleNewInfo();
  const [from_role, reader] = from_role_id === me.role_id ? [me, partner] : [partner, me];
  const line = { channel_type: ChatDataCenter.PRIVATE, msg, goods_list, tstamp, params };
  return new m_chat_channel_toc({ ...line, from_role, to_roles: [reader] });
}

/**
 * Puts a line where it belongs by its time: the server may tell the past when newer lines are there already.
 * Announcements have no time, and stay where they came.
 */
function addTo(lists: Map<number, ChatItemDataVO[]>, key: number, line: ChatItemDataVO): ChatItemDataVO {
  const lines = entryOf(lists, key, () => []);
  const next = line.time > 0 ? lines.findIndex(({ time }) => time > line.time) : -1;
  lines.splice(next < 0 ? lines.length : next, 0, line);
  if (lines.length > ChatDataCenter.MAX_CHANNEL_MSG_LENGTH) lines.shift();
  return line;
}
