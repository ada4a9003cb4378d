import { engine } from '#engine/Engine';
import { ModuleCommand } from '../constants/ModuleCommand.ts';
import { DispatchManager } from '../DispatchManager.ts';
import { perRole } from '../perRole.ts';
import { Connection } from './Connection.ts';
import type { Message } from './codec.ts';
import { tell } from './send.ts';

interface Sent {
  readonly request: Message;
  /** In ms; `never` for what found no line, or was lost with it. */
  readonly sentAt: number;
}
const never = Number.POSITIVE_INFINITY;

const sendNow = (request: Message): Sent => ({ request, sentAt: tell(request) ? engine.clock.now() : never });

/** What the server may not have heard yet. It is the role's own: nobody else may send it. */
class Unheard {
  private all: Sent[] = [];

  send(request: Message): void {
    if (this.all.length === 0) this.watch();
    this.all.push(sendNow(request));
  }

  private watch(): void {
    DispatchManager.addEventListener(ModuleCommand.SOCKET_CLOSED, this, this.onCut);
    DispatchManager.addEventListener(ModuleCommand.RECONNECT_SUCCESS, this, this.sendAgain);
    engine.timer.loop(1000, this, this.forgetHeard);
  }

  /** Whatever went out before an answered heartbeat has arrived. */
  private forgetHeard(): void {
    const { answeredUntil } = Connection.instance.netManager;
    this.all = this.all.filter(({ sentAt }) => sentAt >= answeredUntil);
    if (this.all.length > 0) return;
    DispatchManager.removeEventListenerAllCaller(this);
    engine.timer.clearAll(this);
  }

  /** The line may have been dead for long before anybody noticed. */
  private onCut(): void {
    this.forgetHeard();
    this.all = this.all.map(({ request }) => ({ request, sentAt: never }));
  }

  private sendAgain(): void {
    this.all = this.all.map((sent) => (sent.sentAt === never ? sendNow(sent.request) : sent));
  }
}

/**
 * Sends what nobody will ask for again. What may have been lost with the line goes out once more when the player is back:
 * the server has to stand hearing it twice.
 */
export const sendSurely = (request: Message): void => perRole(Unheard).send(request);
