/*
 * Checks the angle, curve, weight and fan helpers on cases small enough to work out by hand,
 * rounding points to whole pixels because sines and cosines rarely give exact ones.
 */
import { expect, test } from 'vitest';
import { bezierat2, bezierat3, calcAtkFanPos, calcDegree2ByVec2, calcDegreeBy2Pos2, randInWeight } from './paths.ts';

const whole = ({ x, y }: { x: number; y: number }) => [Math.round(x), Math.round(y)];

test('angles begin in the east and turn towards the south', () => {
  const [east, south, west, north] = [
    [1, 0],
    [0, 1],
    [-1, 0],
    [0, -1],
  ].map(([x, y]) => ({ x: x, y: y }));
  expect([east, south, west, north].map(calcDegreeBy2Pos2)).toEqual([0, 90, 180, 270]);
  // North to east wraps: 0 - 270 + 360 = 90.
  expect([calcDegree2ByVec2(south, north), calcDegree2ByVec2(north, east)]).toEqual([180, 90]);
});

test('curves go from the first place to the last, drawn to those between them', () => {
  const [start, pull, end] = [
    { x: 0, y: 0 },
    { x: 100, y: 100 },
    { x: 200, y: 0 },
  ] as const;
  expect([0, 0.5, 1].map((share) => whole(bezierat2(start, pull, end, share)))).toEqual([
    [0, 0],
    [100, 50],
    [200, 0],
  ]);
  // At half way both pulls weigh 3/8, so y is 2 * 0.375 * 100 = 75.
  expect(whole(bezierat3(start, pull, pull, end, 0.5))).toEqual([100, 75]);
});

test('what weighs more is drawn more often', () => {
  // The weights sum to 4: 0.24 gives 0.96, still inside the first weight, while 0.26 gives 1.04
  // and passes over the weight of 0.
  expect([0, 0.24, 0.26, 0.99].map((chance) => randInWeight([1, 0, 3], () => chance))).toEqual([0, 0, 2, 2]);
});

test('the first attacker stands where he comes from, the others beside him in the order in which they come', () => {
  const defender = { x: 0, y: 0 };
  const [front, left, right] = [
    { x: 500, y: 0 },
    { x: 400, y: -300 },
    { x: 400, y: 300 },
  ] as const;
  const places = calcAtkFanPos(front, defender, [front, right, left]).map(whole);
  expect(places).toEqual([
    [100, 0],
    [71, 71],
    [71, -71],
  ]);
});
