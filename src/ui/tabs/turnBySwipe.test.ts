/*
 * Plays presses and lifts on a 600 by 300 box and compares the turns reported by the swipe handler
 * with the expected ones.
 */
import { expect, test } from 'vitest';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { startStage } from '#test/testStage';
import { turnBySwipe } from './turnBySwipe.ts';

// The limits differ by side: a move of -100 already turns, while 100 doesn't and 101 does.
test.each([
  ['to the left', [[400, 300]], [1]],
  ['to the right', [[300, 401]], [-1]],
  ['not far enough', [[300, 400]], []],
  [
    'with two fingers',
    [
      [400, 100],
      [500, 200],
    ],
    [1],
  ],
])('a swipe %s', (_name, fingers, pages) => {
  const screen = startStage().stage.addChild(new Box());
  screen.size(600, 300);
  const turned: number[] = [];
  turnBySwipe(screen, (by) => turned.push(by));
  for (const [finger, [from]] of fingers.entries()) engine.pointer.down(from!, 100, finger, true);
  // The last press counts, so lifting finger 0 does nothing and finger 1 turns once.
  for (const [finger, [, to]] of fingers.entries()) engine.pointer.up(to!, 100, finger);
  expect(turned).toEqual(pages);
});
