/*
 * Checks that what a survey works out of a map's file agrees with the tables that the game reads,
 * and that it reports faults in a file. The demo world's plan yields one file for all tests; those
 * that need a fault or a mark spread it into a changed copy, so the shared one stays whole. Each
 * test builds a new map and compares the survey's text line by line.
 */
import { expect, test, vi } from 'vitest';
import type { cfg_world_city } from '#core/config/tables/campaign';
import { GameConst } from '#core/constants/GameConst';
import { Scatter } from '#demo/content/worldMap/scatter';
import { tiledMap } from '#demo/content/worldMap/tiled';
import { chinaPlan } from '#demo/world/campaign/worldMap';
import type { TiledFile } from '#engine/map/TiledFile';
import { useDemoWorld } from '#test/demoGame';
import { CityMap } from './CityMap.ts';
import { MapSurvey } from './MapSurvey.ts';
import '#modules/campaign/worldMap/campaignMap';

const demo = useDemoWorld();
const { scenery } = new Scatter(chinaPlan);
const file: TiledFile = { tilewidth: 100, tileheight: 50, ...tiledMap(chinaPlan, scenery) };

/**
 * The map's constructor already asks the rules for the cities, so the demo game is entered first.
 */
function campaignMap(): CityMap<cfg_world_city> {
  demo.enter();
  return new CityMap<cfg_world_city>(GameConst.MATCH_MAP_WORLD);
}

test('what is worked out of a map is what the tables tell of it', () => {
  const map = campaignMap();
  const rows = [...map.cities.values()].map(({ cityCfg }) => cityCfg).sort((one, other) => one.id - other.id);
  const survey = new MapSurvey(map, file);
  // One line for each city, in the order of ids. Tiles within a line are sorted on both sides, as
  // their order means nothing.
  const tiles = (lines: string) => lines.split('\n').map((line) => line.split('|').sort());
  expect(tiles(survey.testCityShowTiledXY())).toEqual(rows.map(({ cityshow }) => cityshow.split('|').sort()));
  expect(tiles(survey.testMiwu())).toEqual(rows.map(({ miwu }) => miwu.split('|').sort()));
  const near = survey.testNearCity().split('\n');
  // After a line for each city and one more line, names follow: the first of them holds the first
  // neighbour of the first city.
  expect(near.slice(rows.length + 1)[0]).toContain(map.getCity(Number(near[0].split('|')[0]))!.cityName);
  for (const [index, { neighbour }] of rows.entries()) {
    // The survey may find more neighbours than the table has, but none may be missing.
    expect(near[index].split('|')).toEqual(expect.arrayContaining(neighbour.split('|')));
  }
  const ways = vi.spyOn(console, 'log').mockImplementation(() => {});
  const roads = survey.testRoadToNext().split('\n');
  // Entry 0 tells whether the second city is a neighbour of the first, and so on: one entry fewer
  // than cities, like the lines of roads.
  const isNear = rows.slice(1).map(({ id }, index) => near[index].split('|').includes(String(id)));
  expect(roads.map((line) => line.endsWith('成功'))).toEqual(isNear);
  expect(ways.mock.calls.map(([ends]) => `${ends} 成功`)).toEqual(roads.filter((_, index) => isNear[index]));
});

test('a city without a road is told, and the others are looked at, too', () => {
  const map = campaignMap();
  const layers = file.layers.map((layer) =>
    layer.name === 'road' ? { ...layer, data: layer.data!.map(() => 0) } : layer,
  );
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const faults = new MapSurvey(map, { ...file, layers }).testRoad().split('\n');
  expect(faults.length).toBeGreaterThan(map.cities.size);
  expect(log).toHaveBeenCalledTimes(faults.length);
  log.mockRestore();
  expect(faults[0]).toContain(`起点:${map.getCity(1)!.cityName}`);
});

test('a corner of the fog that was drawn beside the tiles is told, with its area', () => {
  const map = campaignMap();
  const survey = (x: number) => {
    // Corners count from the area's own place, and a tile is 50 wide here: 100 + 100 = 200 lies on
    // a tile's edge, 100 + 75 = 175 lies between two.
    const area = {
      id: 1,
      name: '7',
      x: 100,
      y: 100,
      ...{ width: 0, height: 0 },
      polygon: [
        { x: 0, y: 0 },
        { x, y: 100 },
        { x: 0, y: 200 },
      ],
    };
    return new MapSurvey(map, { ...file, layers: [{ name: 'miwu', visible: true, objects: [area] }] });
  };
  const log = vi.spyOn(console, 'warn').mockImplementation(() => {});
  survey(100).testMiwu();
  expect(log).not.toHaveBeenCalled();
  survey(75).testMiwu();
  expect(log.mock.calls).toEqual([['当前顶点有误! 7: 75, 100']]);
  log.mockRestore();
});

test('marks in the picture for makers say what moves where', () => {
  const map = campaignMap();
  const firstgid = 5000;
  const marks = { ...file.tilesets[0], firstgid, image: '../res/map_src.png' };
  // Index 1005 is column 5 of row 10, as 10 * 100 + 5. The tile used everywhere else adds no entry
  // to the result.
  const data = Array.from({ length: 100 * 100 }, (_, index) => (index === 1005 ? firstgid + 236 : firstgid + 200));
  const marked = {
    ...file,
    width: 100,
    height: 100,
    tilesets: [marks],
    layers: [{ name: 'marks', visible: true, data }],
  };
  expect(new MapSurvey(map, marked).testEffectPos()).toBe('6_5_10');
});
