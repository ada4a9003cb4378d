import { expect, test } from 'vitest';
import { Point } from '#engine/geom/Point';
import { IsoGrid } from '#engine/map/IsoGrid';
import { MapLand } from './MapLand.ts';
import type { CityRow, MapRules } from './mapRules.ts';

const cityOf = (id: number, miwu: string, cityshow = ''): CityRow => ({
  id,
  name: '',
  type: 1,
  model: '',
  neighbour: '',
  miwu,
  cityshow,
});

/** Two cities in three columns each; the walls of the second one stand on its middle tile. */
const cities = [cityOf(1, '0_0|1_0|0_1|1_1|0_2|1_2'), cityOf(2, '2_0|3_0|4_0|2_1|3_1|4_1|2_2|3_2|4_2', '3_1')];

/** Each city belongs to a side of its own, and the second one is closed. */
function landOfTwo() {
  const open = new Set([1]);
  const sides = new Map([
    [1, 1],
    [2, 2],
  ]);
  const rules: MapRules = {
    cities: () => cities,
    tileOf: () => new Point(),
    depthOf: () => 0,
    isNoShowMiwu: ({ id }) => open.has(id),
    sideOf: ({ id }) => sides.get(id) ?? 0,
  };
  return { land: new MapLand(new IsoGrid(6, 3), rules), open, sides };
}

const drawn = (tileAt: (x: number, y: number) => number) =>
  [0, 1, 2].map((y) => [0, 1, 2, 3, 4, 5].map((x) => tileAt(x, y)).join(' '));

test('borders run around the land of each side, in its colour, and walls have their ground', () => {
  const { land, sides } = landOfTwo();
  // Corners and edges by the sides on which strangers live; those of the second side begin 15 later.
  expect(drawn(land.borderAt)).toEqual(['8 7 23 19 22 0', '2 5 17 31 20 0', '6 9 21 18 24 0']);
  sides.set(1, 2);
  land.refresh();
  expect(drawn(land.borderAt)).toEqual(['23 19 19 19 22 0', '17 0 0 31 20 0', '21 18 18 18 24 0']);
});

test('fog lies over closed and unknown land, and tells where it lifts', () => {
  const { land, open } = landOfTwo();
  expect(drawn(land.fogAt)[0]).toBe('0 0 1 1 1 1');
  expect(land.refresh()).toBeNull();
  open.add(2);
  const liftedAt = land.refresh()!;
  expect(drawn(liftedAt)[0]).toBe('0 0 1 1 1 0');
  expect(drawn(land.fogAt)[0]).toBe('0 0 0 0 0 1');
});
