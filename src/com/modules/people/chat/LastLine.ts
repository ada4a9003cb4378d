import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { storage } from '#engine/io/Storage';
import { ChatDataCenter } from './ChatDataCenter.ts';
import type { ChatItemDataVO } from './ChatItemDataVO.ts';
import type { ChatMultiItemDataVO } from './ChatMultiItemDataVO.ts';

interface Sent {
  readonly channel: number;
  /** 0 in channels. */
  readonly partnerId: number;
  readonly text: string;
  readonly picked: readonly ChatMultiItemDataVO[];
  /** In server seconds. */
  readonly sentAt: number;
}

export const isMine = ({ sendRoleInfo }: ChatItemDataVO) => sendRoleInfo?.role_id === roleState.myRoleID;

/**
 * What the player has sent last, until it stands among the lines. If it is refused, or lost with the line, it waits where he
 * has written it, also after he has left the chat or loaded the page anew.
 */
export class LastLine {
  static get instance(): LastLine {
    return perRole(LastLine);
  }

  private readonly key = LocalStorageUtil.getUserKey('lastLine');
  private sent = storage.getJSON<Sent>(this.key);
  private isLost = false;

  send(line: Sent): void {
    this.keep(line);
    this.isLost = false;
  }

  /** One of the player's lines has come back, maybe only an earlier one. */
  arrive({ time }: ChatItemDataVO): void {
    if (this.sent && time >= this.sent.sentAt) this.keep(null);
  }

  lose(): void {
    if (!this.sent) return;
    // What partners have said comes all at once, and no line is told of.
    const said = ChatDataCenter.instance.getPrivateChatMsgByRoleId(this.sent.partnerId);
    for (const line of said.filter(isMine)) this.arrive(line);
    this.isLost = this.sent !== null;
    DispatchManager.dispatchEvent(ModuleCommand.CHAT_LINE_LOST);
  }

  /** Gives it back to whoever writes there again. */
  takeBack(channel: number, partner: number): Sent | null {
    const { sent } = this;
    if (!this.isLost || sent?.channel !== channel || sent.partnerId !== partner) return null;
    this.keep(null);
    return sent;
  }

  /** What was picked into it is known until a reload only. */
  private keep(line: Sent | null): void {
    this.sent = line;
    storage.setJSON(this.key, line && { ...line, picked: [] });
  }
}
