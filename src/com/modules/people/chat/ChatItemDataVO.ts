import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import { BcMessageVO } from '../broadcast/BcMessageVO.ts';
import { ChatRoleInfoData } from './ChatRoleInfoData.ts';
import type { m_chat_channel_toc, p_chat_role } from './chatMessages.ts';
import { withEmotes } from './emotes.ts';
import { StringReplaceUtil } from './StringReplaceUtil.ts';

/** A line of the chat: what a player wrote, or an announcement of the server. */
export class ChatItemDataVO {
  readonly data: m_chat_channel_toc | BcMessageVO;
  readonly channel: number;
  /** Marked-up text. */
  readonly msg: string;
  /** Server time in seconds; 0 for announcements. */
  readonly time: number;
  private readState: boolean;

  constructor(data: m_chat_channel_toc | BcMessageVO) {
    this.data = data;
    if (data instanceof BcMessageVO) {
      this.channel = data.bcChannel;
      this.msg = data.msg;
      this.time = 0;
      this.readState = true;
      return;
    }
    ChatRoleInfoData.ins.setChatRoleInfo(data.from_role);
    const isMine = data.from_role.role_id === roleState.myRoleID;
    this.channel = data.channel_type;
    this.msg = ChatItemDataVO.parseChatChannelMsg(data);
    this.time = data.tstamp;
    // The player has seen what was said while he was there.
    this.readState = isMine || !this.sendRoleInfo || data.tstamp <= DataCenter.last_offline_time;
  }

  /** What a player wrote, made into markup: his own brackets stay text. */
  static parseChatChannelMsg({ msg, goods_list, params }: m_chat_channel_toc): string {
    let text = HtmlUtil.escape(msg);
    for (const [index, { type_id }] of goods_list.entries()) {
      const item = ConfigManager.cfg_itemCache.get(type_id);
      const name = ColorUtil.GetColorHtml(`[${item?.name ?? '物品'}]`, ColorUtil.GetQualityToColor(item?.color));
      text = text.replace('[goods]', () => HtmlUtil.link(name, `chat_goods:index=${index}`));
    }
    text = withEmotes(text);
    // Players can't type bars: whatever else they write is no template, even if it reads like a piece of one.
    const isTemplate = text.includes('|') || params.length > 0;
    return isTemplate ? StringReplaceUtil.parseStr(text, params).msg : text;
  }

  /** Whether a message brings this very line. */
  says({ tstamp, msg, from_role }: m_chat_channel_toc): boolean {
    const { data } = this;
    if (data instanceof BcMessageVO) return false;
    return tstamp === data.tstamp && msg === data.msg && from_role.role_id === data.from_role.role_id;
  }

  /** The writer as he is known now; null for what the server says. */
  get sendRoleInfo(): p_chat_role | null {
    return this.data instanceof BcMessageVO ? null : ChatRoleInfoData.ins.getChatRoleInfo(this.data.from_role.role_id);
  }

  get geReadState(): boolean {
    return this.readState;
  }

  setReadState(isRead: boolean, isNotified = false): void {
    if (isRead === this.readState) return;
    this.readState = isRead;
    if (isNotified) DispatchManager.dispatchEvent(ModuleCommand.UPDATE_CHAT_RED_POINT_STATE, this.channel);
  }
}
