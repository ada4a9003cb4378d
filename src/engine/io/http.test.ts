/*
 * Sends requests to a faked content server and collects answers and errors in one list, so that a
 * second call of either callback would show up as an extra entry.
 */
import { beforeEach, expect, test } from 'vitest';
import { arrive, type FakeContent, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { ask, type HttpOptions } from './http.ts';

let stage: TestStage;
let content: FakeContent;
let heard: unknown[];

beforeEach(() => {
  stage = startStage();
  content = serveContent({ list: [1, 2], text: 'hello' });
  heard = [];
});

function send(address: string, options: HttpOptions = {}): void {
  ask(
    address,
    options,
    (answer) => heard.push(answer),
    (reason) => heard.push(`error: ${reason}`),
  );
}

test.each<[string, HttpOptions, unknown]>([
  ['text', {}, 'hello'],
  ['list', { answer: 'json' }, [1, 2]],
  ['text', { answer: 'json' }, expect.stringContaining('error: Unexpected token')],
  ['missing', {}, 'error: answer 404'],
])('%s with %o ends once, with its answer or the reason', async (address, options, end) => {
  send(address, options);
  // Still empty right after the call: callers may finish their own setup before they hear
  // anything.
  expect(heard).toEqual([]);
  await arrive(stage);
  expect(heard).toEqual([end]);
});

test('a time-out is a failure, and a late answer is not heard', async () => {
  send('text', { timeoutMs: 4000 });
  // 100 ms past the limit, so the time-out ends the request before the answer is let through; that
  // answer must then add nothing.
  stage.wait(4100);
  await arrive(stage);
  expect(heard).toEqual(['error: no answer within 4000 ms']);
  expect([content.asked, stage.leftBehind()]).toEqual([['text'], {}]);
});
