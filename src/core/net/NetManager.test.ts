/*
 * Runs heartbeats against a fake server on simulated time and checks the clock, frame rate and
 * poor-network tips that result. The replaced hooks read `isInGame` and fill `tips`, both reset
 * before each test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { FakeServer } from '#test/fakes/fakeServer';
import { startStage, type TestStage } from '#test/testStage';

let time: TestStage;
let server: FakeServer;
let tips: string[];
let isInGame: boolean;
const untouchedHooks = { ...hooks.connection };
const untouchedTips = hooks.tips;

beforeEach(() => {
  time = startStage();
  server = new FakeServer();
  tips = [];
  isInGame = true;
  hooks.connection.isLoginComplete = () => isInGame;
  hooks.tips = { ...hooks.tips, showTips: (text) => tips.push(text) };
});

afterEach(() => {
  // `hooks.connection` was changed in place, so its members are copied back; `hooks.tips` was
  // replaced whole.
  Object.assign(hooks.connection, untouchedHooks);
  hooks.tips = untouchedTips;
  server.close();
});

test('a heartbeat a second brings the time of the server', () => {
  server.letIn();
  // Long enough for the counter to pass 127 and start again at 0.
  time.wait(130_500);
  expect(server.heartbeats.slice(0, 3)).toEqual([0, 1, 2]);
  expect(server.heartbeats.slice(126, 130)).toEqual([126, 127, 0, 1]);
  expect(Math.abs(GlobalConfig.serverTime - server.now / 1000)).toBeLessThan(2);
  expect(GlobalConfig.FPS).toBeGreaterThan(25);
  expect(tips).toEqual([]);
});

test('a silent server is called a poor network, to players in the game', () => {
  server.letIn();
  server.answersHeartbeat = false;
  isInGame = false;
  // Unanswered beats push 2000 to 8000 ms over samples of 80, so the mean passes 3000 after about
  // eight seconds.
  time.wait(8_500);
  expect(tips).toEqual([]);
  isInGame = true;
  time.wait(1_000);
  expect(tips).toEqual(['您的网络状况较差，请检查网络!']);
  time.wait(4_000);
  expect(tips).toHaveLength(2);
});

test('an answer that a page has slept through is no poor network', () => {
  server.letIn();
  time.wait(2_500);
  server.delayMs = 200;
  while (server.heartbeats.length < 4) time.frame();
  // Counted as a delay, this one frame would lift the mean of ten samples to about 6000 ms.
  time.frame(60_000);
  time.wait(5_000);
  expect(tips).toEqual([]);
});
