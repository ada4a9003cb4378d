/*
 * Checks that of two attributes that set the same value the later one wins.
 */
import { expect, test } from 'vitest';
import { embedded, Image } from './markup.ts';

test('what the user of a piece sets holds, also when the piece says the same in other words', () => {
  const Icon = (attributes: Parameters<typeof Image>[0]) => Image({ size: 60, anchor: 0.5, ...attributes });
  // The size of 60 becomes width and height first; then width alone is replaced by 80.
  expect(Icon({ width: 80, anchorY: 1 }).props).toEqual({ width: 80, height: 60, anchorX: 0.5, anchorY: 1 });
  const Cell = embedded('Cell', { width: 96, height: 90 });
  expect(Cell({ size: 48 }).props).toEqual({ width: 48, height: 48 });
});
