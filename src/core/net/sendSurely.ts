import { ModuleCommand } from '../constants/ModuleCommand.ts';
import { DispatchManager } from '../DispatchManager.ts';
import { perRole } from '../perRole.ts';
import type { Message } from './codec.ts';
import { tell } from './send.ts';

/** What found no line. It is the role's own: nobody else may send it. */
class Unsent {
  private requests: Message[] = [];

  add(request: Message): void {
    if (this.requests.length === 0) {
      DispatchManager.addEventListenerOnce(ModuleCommand.RECONNECT_SUCCESS, this, this.sendAll);
    }
    this.requests.push(request);
  }

  private sendAll(): void {
    const { requests } = this;
    this.requests = [];
    for (const request of requests) sendSurely(request);
  }
}

/** Sends what nobody will ask for again. When the line is cut, the server hears of it as soon as the player is back. */
export function sendSurely(request: Message): void {
  if (!tell(request)) perRole(Unsent).add(request);
}
