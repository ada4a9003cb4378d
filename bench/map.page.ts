import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { live } from '#engine/core/live';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { TiledMapVo } from '#world/TiledMapVo';
import { measure } from './compare.ts';
import { leftSince } from './leftBehind.ts';

const armies = 30;
const soldier = 150_101;
const smallest = 0.4;

const until = async (isSo: () => boolean) => {
  while (!isSo()) await new Promise((resolve) => setTimeout(resolve, 50));
};
const isShown = () => (TiledMapVo.now?.tiledMap ?? null) !== null && !loader.isLoading;

export async function openMap(): Promise<void> {
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_GUA_JI_WROLD_MAP_DIALOG, null);
  await until(isShown);
}

async function closeMap(): Promise<void> {
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_GUA_JI_WROLD_MAP_DIALOG);
  await until(() => TiledMapVo.now === null);
}

export interface MapFigures {
  /** Milliseconds of script in a frame in which the land moves. */
  frameMs: number;
  /** And for the longest way between two cities. */
  pathMs: number;
  tiles: number;
}

/** Drags the whole land about under marching armies. Runs in a page of the demo world. */
export async function dragMap(): Promise<MapFigures> {
  await openMap();
  const map = TiledMapVo.now!;
  map.scale = smallest;
  sendArmies(map);
  // Their pictures come a moment later.
  await until(isShown);
  await new Promise((resolve) => setTimeout(resolve, 3000));
  let frame = 0;
  const drag = () => {
    frame++;
    map.offsetPos(frame % 80 < 40 ? 12 : -12, frame % 60 < 30 ? 9 : -9);
    engine.stage.step();
  };
  const frameMs = measure(drag, 200, letCardDraw);
  const { columns, rows } = map.grid;
  const figures = { frameMs, pathMs: slowestPath(map), tiles: columns * rows };
  await closeMap();
  return figures;
}

/** Where the processor draws, the next frame would wait for this one. */
function letCardDraw(): void {
  const card = document.querySelector('canvas')!.getContext('webgl2')!;
  card.readPixels(0, 0, 1, 1, card.RGBA, card.UNSIGNED_BYTE, new Uint8Array(4));
}

/** Between the cities in the middle, so that all of them are seen. */
function sendArmies(map: TiledMapVo): void {
  const { seen } = map.tiledMap!;
  const middle = { x: seen.x + seen.width / 2, y: seen.y + seen.height / 2 };
  const away = ({ truePos: { x, y } }: { truePos: { x: number; y: number } }) => Math.hypot(x - middle.x, y - middle.y);
  const near = [...map.cities.values()].sort((one, other) => away(one) - away(other));
  for (let army = 1; army <= armies; army++) {
    const [from, to] = [near[army % 8], near[(army + 1 + (army >> 3)) % 8]];
    const hero = map.addHeroByTypeId(army, soldier, map.getCityPoint(from.id));
    hero!.addInfo(2_000_000_000, '张三', to.cityName, soldier);
    map.heroWalkMoveTo(army, map.getPath(from.id, to.id), { msPerTile: 3000, showsWay: true });
  }
}

function slowestPath(map: TiledMapVo): number {
  const [first, ...others] = [...map.cities.keys()];
  const wayTo = (city: number) => map.getPath(first, city).length;
  const farthest = others.reduce((best, city) => (wayTo(city) > wayTo(best) ? city : best));
  const times = 20;
  const walk = () => {
    for (let time = 0; time < times; time++) map.getPath(first, farthest);
  };
  return measure(walk, 50) / times;
}

/** The city's pictures come one after the other for some seconds, and so does what it shows to whom has come back. */
async function cityAtRest(): Promise<void> {
  for (let look = 0, seen = -1; look < 20 && seen !== live.pictureReferences; look++) {
    seen = live.pictureReferences;
    await new Promise((resolve) => setTimeout(resolve, 2000));
  }
}

/** Opens and closes the map again and again. Returns what each time has left behind. */
export async function reopenMap(times: number): Promise<Record<string, number>> {
  const openAndClose = async () => {
    await openMap();
    engine.stage.step();
    await closeMap();
  };
  await openAndClose();
  await cityAtRest();
  const before = { ...live };
  for (let time = 0; time < times; time++) await openAndClose();
  await cityAtRest();
  return leftSince(before, live, times);
}
