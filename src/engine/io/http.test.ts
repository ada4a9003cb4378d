import { beforeEach, expect, test } from 'vitest';
import { arrive, type FakeContent, serveContent } from '#test/fakeContent';
import { startStage, type TestStage } from '#test/harness';
import { EventType } from '../core/EventType.ts';
import { type HttpOptions, HttpRequest } from './http.ts';

let stage: TestStage;
let content: FakeContent;
let heard: unknown[];

beforeEach(() => {
  stage = startStage();
  content = serveContent({ list: [1, 2], text: 'hello' });
  heard = [];
});

function send(address: string, options?: HttpOptions): HttpRequest {
  const request = new HttpRequest();
  request.on(EventType.COMPLETE, null, (...answer: unknown[]) => heard.push(...answer));
  request.on(EventType.ERROR, null, (reason: string) => heard.push(`error: ${reason}`));
  return request.send(address, options);
}

test.each<[string, HttpOptions, unknown]>([
  ['text', {}, 'hello'],
  ['list', { answer: 'json' }, [1, 2]],
  ['text', { answer: 'json' }, expect.stringContaining('error: Unexpected token')],
  ['missing', {}, 'error: answer 404'],
])('%s with %o ends once, with its answer or the reason', async (address, options, end) => {
  send(address, options);
  expect(heard).toEqual([]);
  await arrive(stage);
  expect(heard).toEqual([end]);
});

test('a time-out or an abort is a failure, and a late answer is not heard', async () => {
  const slow = send('text', { timeoutMs: 4000 });
  stage.wait(4100);
  const aborted = send('text');
  aborted.abort();
  aborted.abort();
  await arrive(stage);
  expect(heard).toEqual(['error: no answer within 4000 ms', 'error: aborted']);
  slow.offAll();
  aborted.offAll();
  expect([content.asked, stage.leftBehind()]).toEqual([['text', 'text'], {}]);
});
