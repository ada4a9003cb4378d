/*
 * Searches a small drawn map twice for each case and compares the ways, written as strings of
 * tiles, with the expected ones.
 */
import { expect, test } from 'vitest';
import { Point } from '#engine/geom/Point';
import { RoadFinder } from './RoadFinder.ts';

const land = `
  #########
  #.......#
  #.#####.#
  #.#...#.#
  #...#...#
  #########`
  .trim()
  .split('\n')
  .map((row) => row.trim());

/**
 * The size has to match the drawing: with a seventh row, `land[y]` would be undefined and the
 * lookup would throw.
 */
const roads = new RoadFinder(9, 6, (x, y) => land[y][x] === '.');
/**
 * Column and row are joined without a separator, so 7,3 becomes 73; this is unambiguous only while
 * both stay below ten.
 */
const way = (from: [number, number], to: [number, number]) =>
  roads
    .find(new Point(...from), new Point(...to))
    ?.map(({ x, y }) => `${x}${y}`)
    .join(' ') ?? null;

// From 2,4 to 7,3 the lower passage takes 8 steps, the way round by the top 12.
test.each<[string, [number, number], [number, number], string | null]>([
  ['leaves out the start', [1, 1], [3, 1], '21 31'],
  ['takes the shorter side', [2, 4], [7, 3], '34 33 43 53 54 64 74 73'],
  ['may end off the road', [1, 3], [0, 3], '03'],
  ['is none to where one is', [1, 1], [1, 1], null],
  ['is none where nothing leads', [1, 1], [4, 5], null],
  ['is none beyond the map', [1, 1], [9, 1], null],
])('a way %s', (_, from, to, expected) => {
  // Twice: an earlier search leaves nothing behind.
  expect([way(from, to), way(from, to)]).toEqual([expected, expected]);
});
