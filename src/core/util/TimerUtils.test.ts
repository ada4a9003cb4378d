/*
 * Steps a stage through simulated time and checks when callInFreeFrame runs its method, how often
 * and with which arguments. The first test builds its own clock, so that it can decide how long
 * the work of a frame takes; the others let startStage pass the time.
 */
import { expect, test } from 'vitest';
import { Clock } from '#engine/core/Clock';
import { faults } from '#engine/core/faults';
import { createStage } from '#engine/display/Stage';
import { engine } from '#engine/Engine';
import { startStage } from '#test/testStage';
import { TimerUtils } from './TimerUtils.ts';

test.each([
  ['busy frames run it at its latest moment', 30, 1500],
  ['free frames run it at its earliest moment', 1, 500],
])('%s, once', (_name, workMs, expected) => {
  let now = 1000;
  engine.reset(new Clock(() => now));
  const stage = createStage(720, 1280);
  // Uses up 30 or 1 ms of each frame: 30 is over both limits for a free frame, 10 and 24 ms, and 1
  // is under both.
  engine.timer.frameLoop(1, stage, () => {
    now += workMs;
  });
  const ranAt: number[] = [];
  TimerUtils.callInFreeFrame(500, 1500, stage, () => ranAt.push(engine.clock.frameTime - 1000));
  // Goes on well past the latest moment, 2500 on this clock, so that a second run would show.
  while (now < 5000) {
    now += 10;
    stage.step();
  }
  expect(ranAt).toHaveLength(1);
  expect(ranAt[0]).toBeGreaterThanOrEqual(expected);
  expect(ranAt[0]).toBeLessThan(expected + 50);
});

test('a pair waits once, with its newest arguments, and can be cancelled', () => {
  const { wait } = startStage();
  const calls: unknown[] = [];
  const note = (value: unknown) => calls.push(value);
  TimerUtils.callInFreeFrame(500, 600, calls, note, ['first']);
  wait(400);
  // The maximum lies below the minimum, so the call is due exactly 500 ms on, at 900. The replaced
  // one would have run by 600, before the check at 800.
  TimerUtils.callInFreeFrame(500, 100, calls, note, ['second']);
  wait(400);
  expect(calls).toEqual([]);
  wait(200);
  expect(calls).toEqual(['second']);

  TimerUtils.callInFreeFrame(0, 100, calls, note, ['beside'], false, false);
  TimerUtils.callInFreeFrame(0, 100, calls, note, ['each other'], false, false);
  wait(200);
  expect(calls).toEqual(['second', 'beside', 'each other']);

  TimerUtils.callInFreeFrame(0, 100, calls, note, ['never']);
  TimerUtils.clearLastTimer(calls, note);
  wait(200);
  expect(calls).toHaveLength(3);
});

test('a repeating call goes on between its delays; a failing one ends after its first run', () => {
  const { wait, leftBehind } = startStage();
  const reported: unknown[] = [];
  faults.report = (error) => reported.push(error);
  let rounds = 0;
  const count = () => rounds++;
  // Each run may come 500 ms after the last, so 5200 ms hold ten, with 200 ms to spare for rounds
  // that wait for their frame.
  TimerUtils.callInFreeFrame(500, 1000, reported, count, null, true);
  TimerUtils.callInFreeFrame(0, 1000, null, () => {
    throw new Error('broken');
  });
  wait(5200);
  expect([rounds, reported.length]).toEqual([10, 1]);
  TimerUtils.clearLastTimer(reported, count);
  expect(leftBehind()).toEqual({});
});
