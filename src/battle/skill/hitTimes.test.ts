/*
 * Checks that shares cut from running totals, each truncated toward zero, still add up to the
 * whole hurt.
 */
import { expect, test } from 'vitest';
import { hitParts, shareOf } from './hitTimes.ts';

test.each([
  [-1, [0, 0, -1]],
  [-571, [-142, -172, -257]],
  [10, [2, 3, 5]],
])('the parts of a hurt of %i leave nothing of it out', (hurt, shares) => {
  const parts = hitParts('{0,25}|{150,30}|{190,45}');
  expect(parts.map((part) => shareOf(hurt, part) + 0)).toEqual(shares);
});
