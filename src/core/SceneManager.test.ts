/*
 * Counts the calls that the one-second timer makes through the hooks, first with freeing off, then
 * with it on.
 */
import { afterEach, expect, test } from 'vitest';
import { startStage } from '#test/testStage';
import { hooks } from './hooks.ts';
import { SceneManager } from './SceneManager.ts';

const higherParts = { ...hooks };

afterEach(() => {
  Object.assign(hooks, higherParts);
  SceneManager.ENABLE_FREE = false;
});

test('fights in the background end in time; what nobody shows is freed once the game is entered', () => {
  const { wait } = startStage();
  const counts = { fights: 0, free: 0, unused: 0 };
  hooks.fights = { ...hooks.fights, checkMultiFight: () => counts.fights++ };
  hooks.animations = { free: () => counts.free++, checkUnused: () => counts.unused++ };
  SceneManager.init();
  wait(2100);
  expect(counts).toEqual({ fights: 2, free: 0, unused: 0 });
  SceneManager.ENABLE_FREE = true;
  // Four more ticks: each one frees, but only the second and fourth look for unused ones, as
  // `seconds` stood still while freeing was off.
  wait(4000);
  expect(counts).toEqual({ fights: 6, free: 4, unused: 2 });
});
