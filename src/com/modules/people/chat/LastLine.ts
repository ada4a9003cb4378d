import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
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
 * has written it, also after he has left the chat.
 */
export class LastLine {
  static get instance(): LastLine {
    return perRole(LastLine);
  }

  private sent: Sent | null = null;
  private isLost = false;

  send(line: Sent): void {
    this.sent = line;
    this.isLost = false;
  }

  arrive(): void {
    this.sent = null;
  }

  lose(): void {
    if (!this.sent) return;
    const { partnerId, sentAt } = this.sent;
    // What partners have said comes all at once, and no line is told of.
    const said = ChatDataCenter.instance.getPrivateChatMsgByRoleId(partnerId);
    if (said.some((line) => isMine(line) && line.time >= sentAt)) this.arrive();
    this.isLost = this.sent !== null;
    DispatchManager.dispatchEvent(ModuleCommand.CHAT_LINE_LOST);
  }

  /** Gives it back to whoever writes there again. */
  takeBack(channel: number, partner: number): Sent | null {
    const { sent } = this;
    if (!this.isLost || sent?.channel !== channel || sent.partnerId !== partner) return null;
    this.sent = null;
    return sent;
  }
}
