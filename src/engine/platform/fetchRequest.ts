/*
 * Sends the request at once and returns a promise of its answer, together with a way to abort it.
 */
import type { HttpAnswer, HttpCall, HttpTransfer } from './HostAdapter.ts';
import { NoAnswer } from './NoAnswer.ts';

/** A request through `fetch`, as browsers and Node have it. */
export function fetchRequest({ address, method, body, contentType, answer }: HttpCall): HttpTransfer {
  const aborter = new AbortController();
  const headers = contentType === null ? undefined : { 'Content-Type': contentType };
  const read = async (): Promise<HttpAnswer> => {
    const response = await fetch(address, { method, body, headers, signal: aborter.signal });
    const content = answer === 'text' ? await response.text() : await response.arrayBuffer();
    return { status: response.status, content };
  };
  // An abort rejects the fetch or the reading of its body, so it passes through `NoAnswer.fail` as
  // a broken connection does. A status like 404 is still an answer.
  return { answer: read().catch(NoAnswer.fail), abort: () => aborter.abort() };
}
