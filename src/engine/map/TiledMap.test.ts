/*
 * Loads a small map through the loader and checks the drawing commands, visibility, order of
 * children and picture references that come of it. Each test gets a fresh stage and fresh content;
 * those that need a map call `open`, which waits for the pictures and then sets a window of 720 ×
 * 1280. The expected numbers follow from the grid: its top corner is at x = 2000, so objects with
 * equal x and y stand in a column below it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { arrive, type FakeContent, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import type { MeshCommand, TextureCommand } from '../display/Graphics.ts';
import { Sprite } from '../display/Sprite.ts';
import { loader } from '../io/Loader.ts';
import { sweepResources } from '../resource/sweep.ts';
import { loadTiledFile } from './loadTiledFile.ts';
import type { PlaceLayer } from './PlaceLayer.ts';
import type { TiledFile } from './TiledFile.ts';
import { TiledMap } from './TiledMap.ts';
import { TileSheets } from './TileSheets.ts';

const url = 'maps/plain/map.json';
const size = 40;
const grid = { width: size, height: size, tilewidth: 100, tileheight: 50 };

/**
 * The tile count equals the columns, so each sheet has a single row and v runs from 0 to 1.
 */
const tileset = (firstgid: number, image: string, width: number, height: number, columns = 1) => ({
  firstgid,
  image,
  columns,
  tilecount: columns,
  tilewidth: width,
  tileheight: height,
});

/** Tufts on every fifth tile, trees along the middle, and two cities. */
const file: TiledFile = {
  ...grid,
  tilesets: [tileset(1, 'ground.png', 100, 50, 2), tileset(3, '../res/things.png', 60, 90, 2)],
  layers: [
    { name: 'grass', visible: true, data: Array.from({ length: size * size }, (_, cell) => (cell % 5 === 0 ? 2 : 0)) },
    { name: 'road', visible: false, data: new Array(size * size).fill(1) },
    {
      name: 'city',
      visible: true,
      objects: [
        { id: 7, x: 1000, y: 1000, width: 200, height: 100, gid: 3 },
        { id: 8, x: 100, y: 100, width: 200, height: 100, gid: 3 },
      ],
    },
    {
      name: 'trees',
      visible: true,
      objects: Array.from({ length: size }, (_, at) => ({
        id: at,
        x: at * 50,
        y: at * 50,
        width: 30,
        height: 45,
        gid: 4,
      })),
    },
  ],
};

let stage: TestStage;
let content: FakeContent;

beforeEach(() => {
  stage = startStage();
  content = serveContent({
    [url]: file,
    'maps/plain/ground.png': picture(400, 100),
    'maps/res/things.png': picture(120, 90),
  });
});

// The loader is shared by all tests, so what one has loaded is cleared before the next.
afterEach(() => {
  for (const path of Object.keys(content.files)) loader.clearRes(path);
});

async function open(): Promise<TiledMap> {
  let sheets: TileSheets | null = null;
  TileSheets.load(file.tilesets, url, (loaded) => {
    sheets = loaded;
  });
  // `sheets` is null until the callback has run, so the map can't be built before this.
  await arrive(stage);
  // Naming 'city' makes it a `PlaceLayer` with nodes to ask for; 'trees' becomes a `SceneryLayer`.
  const map = stage.stage.addChild(new TiledMap(file, sheets!, ['city']));
  map.size(720, 1280);
  return map;
}

test('a map draws what lies around its window, and that only', async () => {
  const map = await open();
  map.look(2000, 1000);
  // The hidden road gets no layer, so the children are grass, city and trees; the gap skips the
  // city.
  const [grass, , trees] = map.land.children;
  const mesh = grass.graphics.commands[0] as MeshCommand;
  const corners = Array.from({ length: mesh.vertices.length / 8 }, (_, quad) =>
    mesh.vertices.subarray(quad * 8, quad * 8 + 8),
  );
  // A mesh has room for more quads than it shows. The spare ones have all corners in one point, so
  // their right is not beyond their left.
  const tufts = corners.filter(([left, , right]) => right > left);
  // The window and 200 pixels around it hold 1120 × 1680 / 2500 tiles; those that stick out belong to it, too.
  expect(tufts.length).toBeGreaterThan(752 / 5);
  expect(tufts.length).toBeLessThan((752 + 160) / 5);
  // Nothing reaches beyond them: a mask of tiles would be as large as all that lies between.
  expect(Math.min(...mesh.vertices.filter((_, at) => at % 2 === 0))).toBeGreaterThan(1300);
  // Tree n covers y from 50n - 45 to 50n, and the drawn land reaches from 160 to 1840. That leaves
  // trees 4 to 37, which are 34.
  expect(trees.graphics.commands).toHaveLength(34);
  expect(map.land.getChildByName('road')).toBeNull();

  const places = (map.land.getChildByName('city') as PlaceLayer).places;
  expect([places.get(7)!.visible, places.get(8)!.visible]).toEqual([true, false]);
  // The drawn land now ends at y = 840. City 7 begins at 900 and drops out, while city 8, from 0
  // to 100, comes in.
  map.look(2000, 0);
  expect([places.get(7)!.visible, places.get(8)!.visible]).toEqual([false, true]);
});

test('tiles and objects stand where the map file says, under any zoom', async () => {
  const map = await open();
  map.look(2000, 1025, 0.5);
  const [grass, , trees] = map.land.children;
  const mesh = grass.graphics.commands[0] as MeshCommand;
  // Tile (20, 20) has its middle in the middle of the map. The second tile of the sheet is its right half.
  const at = [...mesh.vertices].findIndex((x, index, all) => index % 8 === 0 && x === 1950 && all[index + 1] === 1000);
  // The corners go round from the upper left: upper right, lower right, lower left.
  expect([...mesh.vertices.subarray(at, at + 8)]).toEqual([1950, 1000, 2050, 1000, 2050, 1050, 1950, 1050]);
  expect([...mesh.uvs.subarray(at, at + 8)]).toEqual([0.5, 0, 1, 0, 1, 1, 0.5, 1]);
  // Tree 20 has its foot at y = 1000 and is 45 high, so its top is at 955.
  const tree = trees.graphics.commands.find((one) => 'y' in one && one.y === 955) as TextureCommand;
  // Tile 4 is the second of a sheet that begins at 3, so it is cut from x = 60. The picture is
  // twice as fine as the size drawn.
  expect(tree).toMatchObject({ x: 1985, width: 30, height: 45, texture: { x: 60, width: 60, height: 90 } });
  const middle = map.land.localToGlobal(map.grid.centreOf(20, 20));
  expect(middle).toMatchObject({ x: 360, y: 640 });
  // At half zoom the window shows twice its size: 1440 × 2560 around (2000, 1025), so it begins at
  // 1280 and -255.
  expect(map.seen).toMatchObject({ x: 1280, y: -255, width: 1440, height: 2560 });
});

test('pictures that are there already stay while the others of a map are on their way', async () => {
  (await open()).destroy();
  sweepResources();
  loader.clearRes('maps/plain/ground.png');
  // Starting with true makes the test fail as well if the callback never comes.
  let missing = true;
  TileSheets.load(file.tilesets, url, (sheets) => {
    missing = sheets.pictureOf(3) === null;
    sheets.release();
  });
  // The sweep runs while the ground is still loading and no `TileSheets` holds the things picture
  // yet.
  stage.frame(31_000);
  sweepResources();
  await arrive(stage);
  expect(missing).toBe(false);
});

test('the pictures of a map stay as long as it does', async () => {
  const before = stage.leftBehind();
  const map = await open();
  // Without this check the last comparison would also pass if references were never counted.
  expect(stage.leftBehind().pictureReferences).toBeGreaterThan(0);
  map.destroy();
  expect(stage.leftBehind()).toEqual(before);
});

test.each([
  ['without a grid', { ...file, width: 0 }, 'it has no grid'],
  [
    'with a layer cut short',
    { ...file, layers: [{ name: 'road', data: [1, 1] }] },
    '"road": 1600 tiles wanted, 2 there',
  ],
  ['of something else', 'oops', 'it has no grid'],
])('a map file %s is told by name', async (_, damaged, reason) => {
  content.files[url] = JSON.stringify(damaged);
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const done = vi.fn();
  loadTiledFile(url, done);
  await arrive(stage);
  // The callback must come for a damaged file too, or whoever waits for the map would wait on.
  expect(done).toHaveBeenCalledExactlyOnceWith(null);
  // Only the first 30 characters are compared here, which reach just past the file's name; the
  // reason is checked by itself below.
  expect(errors.mock.lastCall![0]).toContain(`Map "${url}" is damaged: ${reason}`.slice(0, 30));
  expect(errors.mock.lastCall![0]).toContain(reason);
});

test('what is put on the map lies below the named layer, or on top of all', async () => {
  const map = await open();
  const shade = new Sprite();
  const flag = new Sprite();
  const cloud = new Sprite();
  map.put(shade, 'city');
  map.put(flag);
  map.put(cloud);
  const { children } = map.land;
  // The shade takes the city's index and pushes it up by one. The two without a layer name go to
  // the end in the order they were put.
  expect(children.map((child) => child.name)).toEqual(['grass', '', 'city', 'trees', '', '']);
  expect([children[1], children[4], children[5]]).toEqual([shade, flag, cloud]);
  map.destroy();
});
