/*
 * Takes announcements from the server in two forms, as finished text or as the id of a template
 * with its parameters, and turns both into a BcMessageVO. From there an event carries the message
 * to the chat, while the marquee is called directly. Finished texts choose their places by `type`,
 * templates by the `showType` of their row.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { SocketCommand } from '#modules/SocketCommand';
import { keepChange } from '#modules/start/guide/standingAdvice';
import { ChatDataCenter } from '../chat/ChatDataCenter.ts';
import { BcConst } from './BcConst.ts';
import { BcMessageVO } from './BcMessageVO.ts';
import { BroadcastDataCenter } from './BroadcastDataCenter.ts';
import type { m_broadcast_normal_toc, m_broadcast_show_toc } from './broadcastMessages.ts';
import { MarqueeUtil } from './MarqueeUtil.ts';

/** Where an announcement shows; any other value of `showType` means both. */
const ShowType = { ChatOnly: 1, MarqueeOnly: 2 } as const;

/** Brings the server's announcements to the chat and to the marquee. */
export class BroadcastController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.BROADCAST_MSG_MARQUE, this, this.toMarquee);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.BROADCAST_NORMAL, this.onText);
    this.addSocketListener(SocketCommand.BROADCAST_SHOW, this.onTemplate);
  }

  private onText({ type, content, exts }: m_broadcast_normal_toc): void {
    const text = HtmlUtil.replacBr(content);
    const message = new BcMessageVO(text, text, ChatDataCenter.SYSTEM);
    // The system channel gets a line whatever the type is; the types below only add to it.
    this.toChat(message);
    if (type === BcConst.BC_TYPE_MARQUEE) this.toMarquee(message);
    // The channel of a message is fixed when it is made, so the world channel needs a second one.
    if (type === BcConst.BC_TYPE_WORLD_CHANNEL) this.toChat(new BcMessageVO(text, text, ChatDataCenter.WORLD));
    const [matchType, order, heroId, row] = exts;
    // `exts` may be empty: `matchType` is then undefined and nothing is kept, just as for 0.
    if (type === BcConst.BC_TYPE_SYSTEM_CHANNEL && matchType) {
      keepChange(matchType, order, { words: text, heroId, row });
    }
  }

  private onTemplate(announcement: m_broadcast_show_toc): void {
    const message = BroadcastDataCenter.instance.newBcMessageVO(announcement);
    if (!message) {
      console.error(`cfg_show_off error, id=${announcement.id} is not found`);
      return;
    }
    // The row surely exists here, as the message above was made from the same lookup.
    const { showType } = BroadcastDataCenter.instance.getCfgShowOff(announcement.id)!;
    if (showType !== ShowType.MarqueeOnly) this.toChat(message);
    if (showType !== ShowType.ChatOnly) this.toMarquee(message);
  }

  private toChat(message: BcMessageVO): void {
    this.dispatchEvent(ModuleCommand.EVENT_ADD_BROADCAST_TO_CHAT, message);
  }

  /**
   * Also serves the module event, whose payload is checked here: anything but a BcMessageVO is
   * dropped silently.
   */
  private toMarquee(message: unknown): void {
    if (message instanceof BcMessageVO) MarqueeUtil.addMarQuee(message);
  }
}
