/*
 * Opens a map on a test stage and checks what the pointer, the map's methods and passing time do
 * to the view and the armies. Each test first awaits openMap, which fills the shared game, map and
 * host and registers their clean-up. Results are read mainly as the middle of the view in map
 * pixels, or as the land point under a finger. MapTouch is made only where drags, pinches or the
 * wheel must work.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import type { cfg_world_city } from '#core/config/tables/campaign';
import { GameConst } from '#core/constants/GameConst';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { MapTouch } from './MapTouch.ts';
import { TiledMapVo } from './TiledMapVo.ts';
import '#modules/campaign/worldMap/campaignMap';

const demo = useDemoWorld();
const luoyang = 6;
const xuchang = 7;
let game: DemoGame;
let map: TiledMapVo<cfg_world_city>;
/** What the map lies on: it takes the presses. */
let host: Sprite;

/** Enters the world and shows its map. */
async function openMap(): Promise<void> {
  game = demo.enter();
  map = new TiledMapVo(GameConst.MATCH_MAP_WORLD);
  // Registered before the build, so that a build that fails is cleaned up too. The host is read
  // only when the test ends, after it has been set.
  onTestFinished(() => {
    map.destroy();
    host.destroy();
  });
  const done = vi.fn();
  host = game.stage.stage.addChild(new Sprite()).size(720, 1280);
  map.build(host, 720, 1280, done);
  await arrive(game.stage);
  expect(done).toHaveBeenCalledExactlyOnceWith(true);
}

const middle = () => {
  const { x, y, width, height } = map.tiledMap!.seen;
  return [Math.round(x + width / 2), Math.round(y + height / 2)];
};

test('a map knows its cities before it is shown, and they stay where they are', async () => {
  await openMap();
  const places = new TiledMapVo(GameConst.MATCH_MAP_WORLD);
  expect(places.getCityPoint(luoyang)).toEqual(map.getCityPoint(luoyang));
  expect(map.getCity(luoyang)!.cityName).toBe('洛阳');
});

test('the view never leaves the land, however large the window is', async () => {
  await openMap();
  map.scale = 1;
  map.quickMoveTo(0, 0);
  // The land runs from 6000 to 14,000 across and from 2000 to 8000 down. At scale 1 the window
  // covers 720 by 1280 of it, so the middle stays 360 and 640 away from the edges.
  expect(middle()).toEqual([6000 + 360, 2000 + 640]);
  map.quickMoveTo(1e6, 1e6);
  expect(middle()).toEqual([14_000 - 360, 8000 - 640]);
  // There is less land than window from top to bottom: the view comes nearer, until it fills the window.
  map.resize(720, 7000);
  map.quickMoveTo(0, 0);
  // The land is 6000 high, so 7000 window pixels need a scale of about 1.167. The width of 720
  // then shows 617 of land, half of which rounds to 309, and the height fixes the middle at 5000.
  expect(map.scale).toBeCloseTo(7000 / 6000);
  expect(middle()).toEqual([6000 + 309, 5000]);
});

test('the view glides to a city in the time that the way takes, and not for a few steps', async () => {
  await openMap();
  map.quickMoveTo(9000, 5000);
  map.MoveTo(9200, 5000);
  game.stage.wait(400);
  expect(middle()).toEqual([9100, 5000]);
  game.stage.wait(500);
  expect(middle()).toEqual([9200, 5000]);
  map.MoveTo(9300, 5000);
  game.stage.wait(500);
  expect(middle()).toEqual([9200, 5000]);
  // Once the player has moved it himself, it comes back.
  map.offsetPos(300, 0);
  map.MoveTo(9200, 5000);
  game.stage.wait(1500);
  expect(middle()).toEqual([9200, 5000]);
});

test('an army marches in time, loses the arrows behind it, and strikes when it has arrived', async () => {
  await openMap();
  const path = map.getPath(luoyang, xuchang);
  const onArrive = vi.fn();
  const army = map.addHeroByTypeId(501, 150101, map.getCityPoint(luoyang))!;
  // Stopping at the gate cuts off the last two points, so the way ends at path.at(-3). At 100 ms
  // each, four points are passed after 450 ms, and the second wait ends 50 ms after the arrival.
  // The path needs at least seven points, or the army would have arrived by the first check.
  map.heroWalkMoveTo(501, path, { msPerTile: 100, showsWay: true, stopsAtGate: true, onArrive });
  game.stage.wait(450);
  expect(army.getNowPathIndex()).toBe(4);
  expect(onArrive).not.toHaveBeenCalled();
  game.stage.wait((path.length - 2) * 100 - 400);
  expect(onArrive).toHaveBeenCalledOnce();
  expect([army.x, army.y, army.action]).toEqual([path.at(-3)!.x, path.at(-3)!.y, 'attack']);
});

test("nobody's arrival takes the view away, but that of the player's own army", async () => {
  await openMap();
  map.quickMoveTo(9000, 5000);
  // An empty path counts as arrival at once, so only the pull on the view is tested, with two
  // seconds for it to get there. A repeated id replaces the earlier figure.
  const march = (id: number) => {
    map.addHeroByTypeId(id, 150101, map.getCityPoint(xuchang));
    map.heroWalkMoveTo(id, [], { cityId: xuchang });
    game.stage.wait(2000);
  };
  // Ids here are the role times 100 plus the team: this is team 1 of role 77,777.
  march(77_777_01);
  expect(middle()).toEqual([9000, 5000]);
  march(game.player.id * 100 + 1);
  const city = map.getCityPoint(xuchang)!;
  expect(middle()).toEqual([city.x, city.y]);
  // Nor does it, while the player holds the land under his finger or chooses from the menu of another city.
  map.quickMoveTo(9000, 5000);
  engine.pointer.down(360, 640);
  march(game.player.id * 100 + 1);
  expect(middle()).toEqual([9000, 5000]);
  engine.pointer.up(360, 640);
  game.stage.wait(1000);
  map.addPanel(new Sprite(), new Point(9000, 5000));
  march(game.player.id * 100 + 1);
  expect(middle()).toEqual([9000, 5000]);
  // He has gone on from there.
  map.quickMoveTo(7000, 5000);
  march(game.player.id * 100 + 1);
  expect(middle()).toEqual([city.x, city.y]);
});

test('the land stays under the fingers, also under the second pair, and flies on behind a quick one', async () => {
  await openMap();
  map.scale = 0.5;
  map.quickMoveTo(10_000, 5000);
  new MapTouch(map, host);
  const landAt = (x: number, y: number) => {
    const place = map.tiledMap!.land.globalToLocal(new Point(x, y));
    return [Math.round(place.x), Math.round(place.y)];
  };
  const { pointer } = engine;
  // The fingers go from 200 to 300 apart, then from 200 to 260: the scale grows from 0.5 to 0.75
  // and then to 0.975.
  for (const [from, to] of [
    [100, 150],
    [100, 130],
  ] as const) {
    const under = [landAt(360, 640 - from), landAt(360, 640 + from)];
    pointer.down(360, 640 - from, 0, true);
    pointer.down(360, 640 + from, 1, true);
    pointer.move(360, 640 - to, 0);
    pointer.move(360, 640 + to, 1);
    expect([landAt(360, 640 - to), landAt(360, 640 + to)]).toEqual(under);
    // A call comes in: the host takes one finger away without a release.
    pointer.leave(1);
    pointer.up(360, 640 - to, 0);
    game.stage.wait(500);
  }
  expect(map.scale).toBeCloseTo(0.975);

  game.stage.drag(500, 600, 300, 600, 100);
  const [released] = middle();
  game.stage.wait(1000);
  expect(middle()[0] - released).toBeGreaterThan(100);
});

test('a land that still glides stops for a press beside it, which may lead to another place', async () => {
  await openMap();
  new MapTouch(map, host);
  const button = game.stage.stage.addChild(new Sprite()).size(100, 100);
  button.mouseEnabled = true;
  map.quickMoveTo(10_000, 5000);
  game.stage.drag(500, 600, 300, 600, 100);
  // Set after the drag, whose glide is still under way. If the glide outlived the tap, it would
  // carry the view off 10,000 during the next second.
  button.on(EventType.CLICK, null, () => map.quickMoveTo(10_000, 5000));
  game.stage.tap(button);
  game.stage.wait(1000);
  expect(middle()).toEqual([10_000, 5000]);
  button.destroy();
});

test('the wheel enlarges the land around the pointer', async () => {
  await openMap();
  map.scale = 0.5;
  map.quickMoveTo(10_000, 5000);
  new MapTouch(map, host);
  // This point is not the middle of the window, so enlarging around the middle would shift the
  // land under it and fail the check.
  const under = map.tiledMap!.land.globalToLocal(new Point(100, 200));
  engine.pointer.wheel(100, 200, 2);
  game.stage.wait(300);
  expect(map.scale).toBeCloseTo(0.5 * 1.15 ** 2);
  const now = map.tiledMap!.land.globalToLocal(new Point(100, 200));
  expect([now.x, now.y].map(Math.round)).toEqual([under.x, under.y].map(Math.round));
});
