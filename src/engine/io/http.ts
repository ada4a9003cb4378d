import { EventDispatcher } from '../core/EventDispatcher.ts';
import { EventType } from '../core/EventType.ts';
import { guarded, reasonOf } from '../core/faults.ts';
import { engine } from '../Engine.ts';
import type { HttpTransfer } from '../platform/HostAdapter.ts';
import { host } from '../platform/host.ts';

export interface HttpOptions {
  method?: 'get' | 'post';
  /** Ignored by "get". Texts go out as form data unless `contentType` says otherwise. */
  body?: string | Uint8Array<ArrayBuffer> | null;
  contentType?: string;
  answer?: 'text' | 'json' | 'buffer';
  /** 0 for none. */
  timeoutMs?: number;
}

const formData = 'application/x-www-form-urlencoded;charset=UTF-8';

/**
 * One request to a web server. Raises "complete" with the answer or "error" with the reason, never both and never
 * within `send`.
 */
export class HttpRequest extends EventDispatcher {
  private transfer: HttpTransfer | null = null;

  send(address: string, options: HttpOptions = {}): this {
    const { method = 'get', body = null, contentType = formData, answer = 'text', timeoutMs = 0 } = options;
    const isPost = method === 'post';
    this.transfer?.abort();
    this.transfer = host.adapter.request({
      address,
      method: isPost ? 'POST' : 'GET',
      body: isPost ? body : null,
      contentType: isPost ? contentType : null,
      answer: answer === 'buffer' ? 'buffer' : 'text',
    });
    if (timeoutMs > 0) engine.timer.once(timeoutMs, this, this.fail, [`no answer within ${timeoutMs} ms`]);
    this.receive(this.transfer, answer === 'json');
    return this;
  }

  /** Ends the request as a failure. */
  abort(): void {
    this.fail('aborted');
  }

  private async receive(transfer: HttpTransfer, isJson: boolean): Promise<void> {
    let answer: unknown;
    try {
      answer = await readAnswer(transfer, isJson);
    } catch (error) {
      if (this.transfer === transfer) this.fail(reasonOf(error));
      return;
    }
    // In a list of its own: a list as answer would be spread into arguments.
    if (this.end(transfer)) guarded(() => this.event(EventType.COMPLETE, [answer]));
  }

  private fail(reason: string): void {
    const { transfer } = this;
    if (!transfer || !this.end(transfer)) return;
    transfer.abort();
    guarded(() => this.event(EventType.ERROR, reason));
  }

  /** False when the request has ended already. */
  private end(transfer: HttpTransfer): boolean {
    if (this.transfer !== transfer) return false;
    this.transfer = null;
    engine.timer.clear(this, this.fail);
    return true;
  }
}

async function readAnswer(transfer: HttpTransfer, isJson: boolean): Promise<unknown> {
  const { status, content } = await transfer.answer;
  if (status < 200 || status > 299) throw new Error(`answer ${status}`);
  return isJson ? JSON.parse(content as string) : content;
}
