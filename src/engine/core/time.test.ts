/*
 * Checks the order and number of calls that timers, tweens and deferred calls make. Each test
 * starts a stage, schedules on the shared `engine`, moves time on with `wait` or `frame`, and then
 * compares what the callbacks recorded.
 */
import { expect, test } from 'vitest';
import { engine } from '#engine/Engine';
import { startStage } from '#test/testStage';
import { faults } from './faults.ts';
import { Tween } from './Tween.ts';

test('a pair of caller and method waits once, with its newest time and arguments', () => {
  const play = startStage();
  const calls: unknown[] = [];
  const note = (value: unknown) => calls.push(value);
  engine.timer.once(100, calls, note, ['first']);
  play.wait(90);
  // Counts a fresh 100 ms from here, so after 90 more neither the old due time nor the new one has
  // brought a call.
  engine.timer.once(100, calls, note, ['second']);
  play.wait(90);
  expect(calls).toEqual([]);
  play.wait(20);
  expect(calls).toEqual(['second']);

  engine.timer.once(10, calls, note, ['kept']);
  engine.timer.once(10, calls, note, ['beside it'], false);
  play.wait(50);
  expect(calls.slice(1)).toEqual(['kept', 'beside it']);
});

test('a loop keeps its pace, fires once a frame at most and does not catch up', () => {
  const play = startStage();
  let count = 0;
  engine.timer.loop(17, play, () => count++);
  // Each due time is the last one plus 17, which gives about 58 calls. Counted from the frame that
  // fired, the loop would run at every second frame, about 30 times.
  play.wait(1000);
  expect(count).toBeGreaterThanOrEqual(57); // a 17 ms loop on a 60 Hz screen
  count = 0;
  play.frame(5000);
  play.frame();
  expect(count).toBeLessThanOrEqual(2);
});

test('timers, tweens, then deferred calls; a deferred call that asks for itself waits for the next frame', () => {
  const play = startStage();
  const order: string[] = [];
  const later = () => {
    order.push('later');
    // The limit lets the chain run out by itself.
    if (order.length < 9) engine.later.add(play, later);
    engine.later.add(null, nested);
  };
  const nested = () => order.push('nested');
  engine.later.add(play, later);
  engine.later.add(play, later);
  Tween.to({ value: 0 }, { value: 1 }, 1, { onComplete: () => order.push('tween') });
  engine.timer.once(1, play, () => order.push('timer'));
  play.frame();
  expect(order).toEqual(['timer', 'tween', 'later', 'nested']);
  play.frame();
  expect(order.slice(4)).toEqual(['later', 'nested']);
});

test('two deferred calls that ask for each other let the frame end', () => {
  const play = startStage();
  let count = 0;
  const there = () => engine.later.add(play, back);
  const back = () => {
    count++;
    engine.later.add(play, there);
  };
  there();
  play.frame();
  const inOneFrame = count;
  play.frame();
  expect(count).toBeGreaterThan(inOneFrame);
  // The two would ask for each other without end.
  engine.later.clearAll(play);
});

test('a call that fails is reported and does not stop the frame', () => {
  const play = startStage();
  const reported: unknown[] = [];
  faults.report = (error) => reported.push(error);
  let went = false;
  engine.timer.once(1, play, () => {
    throw new Error('broken');
  });
  // Scheduled after the failing call and so run after it: `went` turns true only if the update
  // loop survived the throw.
  engine.timer.once(1, reported, () => {
    went = true;
  });
  play.frame();
  expect([reported.length, went]).toEqual([1, true]);
});
