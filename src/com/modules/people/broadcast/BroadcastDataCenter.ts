/*
 * Turns an announcement that comes as an id with parameters into a message for chat and marquee.
 * The row of the id supplies the template, the channel and the priority.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { perRole } from '#core/perRole';
import { StringReplaceUtil } from '../chat/StringReplaceUtil.ts';
import { BcMessageVO } from './BcMessageVO.ts';
import type { m_broadcast_show_toc } from './broadcastMessages.ts';

/** The texts of announcements that the server only names. */
export class BroadcastDataCenter {
  static get instance(): BroadcastDataCenter {
    return perRole(BroadcastDataCenter);
  }

  getCfgShowOff(id: number): ConfigManager.cfg_show_off | undefined {
    return ConfigManager.cfg_show_offCache.get(id);
  }

  /** Null for one that the table doesn't know. */
  newBcMessageVO({ id, params }: m_broadcast_show_toc): BcMessageVO | null {
    const row = this.getCfgShowOff(id);
    if (!row) return null;
    const { msg, bcText } = StringReplaceUtil.parseStr(row.template, params);
    const message = new BcMessageVO(msg, bcText, row.channel);
    // A new message has priority 0. The row's value must be in place before the marquee gets the
    // message, because it sorts on adding.
    message.priority = row.priority;
    return message;
  }
}
