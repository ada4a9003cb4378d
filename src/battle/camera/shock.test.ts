/*
 * Runs the shaking frame by frame and checks how its force shapes the distances.
 */
import { expect, test } from 'vitest';
import { shock } from './shock.ts';

// Force 0.5 starts at 10 × 0.5 = 5 and halves with each frame; 3 stays at 30.
test.each([
  [1, 10, 10],
  [0.5, 5, 0.7],
  [3, 30, 30],
])('of a force of %d, the ground moves %d pixels at first and %d in the end', (force, first, last) => {
  const moves: number[] = [];
  const shaking = shock(`85,1,10,0,${force},1`, (x) => moves.push(Math.abs(x)));
  while (!shaking.next(0.017).done) {}
  expect([moves[0], moves.at(-2), moves.at(-1)]).toEqual([first, expect.closeTo(last, 0), 0]);
});
