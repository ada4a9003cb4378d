/*
 * Sends one request through the host adapter and reports its end to one of two callbacks. The
 * answer and an optional timer compete, and both go through `end`, which lets only the first of
 * them speak.
 */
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

/** Asks a web server. Exactly one of the two is called, once and never within this call. */
export function ask<Answer>(
  address: string,
  options: HttpOptions,
  onAnswer: (answer: Answer) => void,
  onError: (reason: string) => void = () => {},
): void {
  const { method = 'get', body = null, contentType = formData, answer = 'text', timeoutMs = 0 } = options;
  const isPost = method === 'post';
  const transfer = host.adapter.request({
    address,
    method: isPost ? 'POST' : 'GET',
    body: isPost ? body : null,
    contentType: isPost ? contentType : null,
    answer: answer === 'buffer' ? 'buffer' : 'text',
  });

  let isOver = false;
  const end = (tell: () => void) => {
    if (isOver) return;
    isOver = true;
    // The timer was set under this same pair of transfer and function, so both are needed to find
    // it again.
    engine.timer.clear(transfer, giveUp);
    guarded(tell);
  };
  const giveUp = () => {
    // Whatever the aborted transfer still delivers or rejects with finds `isOver` set and is
    // dropped.
    transfer.abort();
    end(() => onError(`no answer within ${timeoutMs} ms`));
  };
  if (timeoutMs > 0) engine.timer.once(timeoutMs, transfer, giveUp);
  readAnswer(transfer, answer === 'json').then(
    (content) => end(() => onAnswer(content as Answer)),
    (error) => end(() => onError(reasonOf(error))),
  );
}

async function readAnswer(transfer: HttpTransfer, isJson: boolean): Promise<unknown> {
  const { status, content } = await transfer.answer;
  // Checked before parsing, so a 404 with a page of HTML is reported as "answer 404" and not as a
  // JSON error.
  if (status < 200 || status > 299) throw new Error(`answer ${status}`);
  return isJson ? JSON.parse(content as string) : content;
}
