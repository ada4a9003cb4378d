import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { engine } from '#engine/Engine';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { BcMessageVO } from '../broadcast/BcMessageVO.ts';
import { ChatDataCenter } from './ChatDataCenter.ts';
import { ChatRoleInfoData } from './ChatRoleInfoData.ts';
import type { m_chat_channel_toc, m_chat_get_goods_toc, m_chat_private_history_toc } from './chatMessages.ts';
import { ChatDialog } from './dialog/ChatDialog.ts';
import { DailyAdCodeDialog } from './dialog/DailyAdCodeDialog.ts';
import { isMine, LastLine } from './LastLine.ts';
import type { PrivateChatVO } from './PrivateChatVO.ts';

/** Several looks of the player may change at once: his lines are drawn anew once for all of them. */
const profileMs = 500;
/** So long after the player is back, the server has told what was said before. */
const pastMs = 1500;
/** Older lines than this were said before the login, or while the line was cut: they make no sound. */
const newsSeconds = 10;

/** What changes how the player's own lines look. */
const ownChanges = [
  ModuleCommand.UPDATE_ROLE_HEAD_FRAME,
  ModuleCommand.UPDATE_ROLE_HEAD,
  ModuleCommand.UPDATE_ROLE_TILE_INFO,
  ModuleCommand.UPDATE_TITLE_VIEW,
  ModuleCommand.UPDATE_ROLE_CHAT_SKIN,
  ModuleCommand.LEVEL_UP,
  ModuleCommand.ATTR_CHANGE_VIP_LEVEL,
  ModuleCommand.ATTR_CHANGE_NAME,
];

/** Files what is said, and opens the chat. */
export class ChatController extends BaseController {
  private isProfileOld = false;

  protected override initModuleListeners(): void {
    this.registerDialog(ChatDialog, ModuleCommand.OPEN_CHAT_DIALOG);
    this.registerDialog(DailyAdCodeDialog, ModuleCommand.OPEN_QQ_DIALOG, { closeEvent: ModuleCommand.ClOSE_QQ_DIALOG });
    this.addEventListener(ModuleCommand.EVENT_PRIVATE_CHAT, this, this.talkTo);
    this.addEventListener(ModuleCommand.EVENT_ADD_BROADCAST_TO_CHAT, this, this.onAnnouncement);
    keepCounted(this, () => ChatDataCenter.instance.checkAllRedPoint());
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () =>
      PaymentDataCenter.instance.m_daily_ad_code_info_tos(),
    );
    // Asked for again after a lost connection.
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, () => ChatDataCenter.instance.m_chat_history_tos());
    for (const isBack of [ModuleCommand.FIRST_MAP_ENTER, ModuleCommand.RECONNECT_SUCCESS]) {
      this.addEventListener(isBack, this, () => engine.timer.once(pastMs, this, () => LastLine.instance.lose()));
    }
    this.addEventListener(ModuleCommand.SOCKET_CLOSED, this, () => LastLine.instance.awaitReturn());
    for (const change of ownChanges) this.addEventListener(change, this, this.refreshProfileLater);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.CHAT_CHANNEL, this.onLine);
    this.addSocketListener(SocketCommand.CHAT_PRIVATE_HISTORY, this.onHistory);
    this.addSocketListener(SocketCommand.CHAT_GET_GOODS, this.onGoods);
    this.addSocketListener(SocketCommand.COMMON_ERROR, () => LastLine.instance.lose());
  }

  private talkTo(partner: PrivateChatVO | null): void {
    if (!partner || !ChatDataCenter.instance.onRequestPrivateChat(partner)) return;
    this.dispatchEvent(ModuleCommand.OPEN_CHAT_DIALOG, ChatDataCenter.PRIVATE);
    // Set only now, as the chat may open anew: the older one forgets its partner when it closes.
    ChatDataCenter.instance.partnerId = partner.role_id;
  }

  private onLine(message: m_chat_channel_toc): void {
    const line = ChatDataCenter.instance.addChatMsg(message);
    if (!line) return;
    if (isMine(line)) LastLine.instance.arrive(line);
    this.dispatchEvent(ModuleCommand.UPDATE_CHAT_MSG, line);
    // At the login the server tells what was said before, the player's own lines among it.
    if (roleState.serverTimeSeconds - message.tstamp > newsSeconds) return;
    if (isMine(line)) {
      GameSoundManager.instance.musicIdPlay(MusicUtil.MESSAGE_SENT);
    } else if (message.channel_type === ChatDataCenter.PRIVATE) {
      GameSoundManager.instance.musicIdPlay(MusicUtil.MESSAGE);
    }
  }

  private onAnnouncement(message: BcMessageVO): void {
    const line = ChatDataCenter.instance.addMsgToChannel(message, message.bcChannel);
    this.dispatchEvent(ModuleCommand.UPDATE_CHAT_MSG, line);
  }

  private onHistory({ chat_list }: m_chat_private_history_toc): void {
    ChatDataCenter.instance.dealPrivateChatHistory(chat_list);
  }

  private onGoods({ goods_info }: m_chat_get_goods_toc): void {
    TipsUtil.ShowGoodsVoToTips(GoodsVO.GetVoByGoods(goods_info));
  }

  private refreshProfileLater(): void {
    if (this.isProfileOld) return;
    this.isProfileOld = true;
    engine.timer.once(profileMs, this, this.refreshProfile);
  }

  private refreshProfile(): void {
    this.isProfileOld = false;
    this.dispatchEvent(ModuleCommand.UPDATE_CHAT_ROLE_INFO, ChatRoleInfoData.ins.getMyChatRoleNewInfo());
  }
}
