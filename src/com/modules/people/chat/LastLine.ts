import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { storage } from '#engine/io/Storage';
import { ChatDataCenter } from './ChatDataCenter.ts';
import type { ChatItemDataVO } from './ChatItemDataVO.ts';
import type { ChatMultiItemDataVO } from './ChatMultiItemDataVO.ts';

interface Sent {
  readonly channel: number;
  /** The reader of a private line; 0 for lines to a channel. */
  readonly partnerId: number;
  readonly text: string;
  readonly picked: readonly ChatMultiItemDataVO[];
  /** When the line was sent, in server seconds. */
  readonly sentAt: number;
}

export const isMine = ({ sendRoleInfo }: ChatItemDataVO) => sendRoleInfo?.role_id === roleState.myRoleID;

/**
 * The last line that the player has sent, until it stands among the others. If it is refused or lost, it waits where he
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

  /** To be called when one of the player's lines has come back, which may be an earlier one. */
  arrive({ time }: ChatItemDataVO): void {
    if (this.sent && time >= this.sent.sentAt) this.keep(null);
  }

  /** To be called when the connection is gone: nobody is told to try again whose line stands among the others. */
  awaitReturn(): void {
    const isSeenDone = () => this.hasArrived();
    if (this.sent && !this.isLost) Connection.instance.unheard.awaitReturn(() => {}, isSeenDone);
  }

  /** To be called when the line may have been refused, or lost with the connection. */
  lose(): void {
    if (!this.sent) return;
    this.isLost = !this.hasArrived();
    DispatchManager.dispatchEvent(ModuleCommand.CHAT_LINE_LOST);
  }

  private hasArrived(): boolean {
    // The history of private lines comes as a whole, and no line of it is passed to `arrive`.
    const said = this.sent ? ChatDataCenter.instance.getPrivateChatMsgByRoleId(this.sent.partnerId) : [];
    for (const line of said.filter(isMine)) this.arrive(line);
    return this.sent === null;
  }

  /** Hands back the lost line as the player writes to the same channel or partner again; null if there is none. */
  takeBack(channel: number, partner: number): Sent | null {
    const { sent } = this;
    if (!this.isLost || sent?.channel !== channel || sent.partnerId !== partner) return null;
    this.keep(null);
    return sent;
  }

  /** Keeps the line on the device as well, but without the emotes and items in it: those are lost with a reload. */
  private keep(line: Sent | null): void {
    this.sent = line;
    storage.setJSON(this.key, line && { ...line, picked: [] });
  }
}
