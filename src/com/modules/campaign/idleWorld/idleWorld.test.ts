/*
 * Runs the idle world without a player and checks what he would notice: marches and fights that go
 * on, enemies who appear out of sight, and lands and pictures that come late. Worlds built
 * directly are driven by hand, with `update` for the time that passes and `follow` for the size of
 * the screen. The tests of the whole layer and of loading let time pass on the stage and change
 * the served files on the way. The tables are shared, so a test that needs another map spreads a
 * copy of it.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { modelFile } from '#demo/art/models/models';
import { idleWorldGroup } from '#demo/content/idleMap/idleMap';
import { EventType } from '#engine/core/EventType';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { loader } from '#engine/io/Loader';
import { Dialog } from '#engine/ui/Dialog';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { useDemoWorld } from '#test/demoGame';
import { arrive, picture, serveContent } from '#test/fakes/fakeContent';
import { modelFile as skeletonFile } from '#ui/animation/modelFile.fixture';
import { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import type { Effect3D } from '#ui/model3d/Effect3D';
import { stageLayers } from '#ui/stageLayers';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { Brawl } from './Brawl.ts';
import { CnfMgr } from './CnfMgr.ts';
import { lookOf } from './GuajiMapLayer.ts';
import { GuideWays } from './GuideWays.ts';
import { LoneHero } from './LoneHero.ts';
import { MapPicture } from './MapPicture.ts';
import { MapTile } from './MapTile.ts';
import { MarchingTeam } from './MarchingTeam.ts';
import { Walker } from './Walker.ts';

const demo = useDemoWorld();
const maps = new CnfMgr(idleWorldGroup([8001, 10001]));

test('a walk takes the shortest way between the points next to its ends', () => {
  // Point 2 lies far off at (100, 400), so the way from 1 to 3 through it is about 825 long, while
  // the direct link measures 200. Point 4 has no link, and one link leads to an id that isn't in
  // the list.
  const points = [0, 100, 200, 300].map((x, index) => ({ id: index + 1, x, y: index === 1 ? 400 : 0 }));
  const ways = new GuideWays(points, [
    { id1: 1, id2: 2 },
    { id1: 2, id2: 3 },
    { id1: 1, id2: 3 },
    { id1: 3, id2: 9 },
  ]);
  const target = { x: 210, y: 10 };
  // The walk starts next to point 1 and ends next to point 3. The route leaves out the start and
  // point 1, and it ends with the target itself.
  expect(ways.route({ x: 5, y: 5 }, target)).toEqual([points[2], target]);
  // No link leads to point 4, so the route is the straight line to the target.
  expect(ways.route({ x: 5, y: 5 }, { x: 300, y: 0 })).toEqual([{ x: 300, y: 0 }]);
});

test.each([
  ['the line-up', MarchingTeam, 8001],
  ['the strongest hero', LoneHero, 10001],
])('%s walks and fights for an hour without coming to a halt', (_, World, mapId) => {
  const game = demo.enter();
  const map = maps.getMap(mapId)!;
  const world = game.stage.stage.addChild(new World(map));
  onTestFinished(() => world.destroy());
  const walkers = () => game.findAll(Walker);
  // Steps this coarse keep an hour affordable, at about 180 updates a minute. No time is lost by
  // them, as `Walker.live` hands what one task leaves over to the next.
  const seconds = 1 / 3;
  const places = new Set<string>();
  let fallen = 0;
  for (let minute = 0; minute < 60; minute++) {
    // Somebody who is down stays so for several updates, and the set counts him once a minute.
    // Whoever lies there across the end of a minute is counted in both, so the sum is only roughly
    // the number of the fallen.
    const beaten = new Set<Walker>();
    for (let passed = 0; passed < 60; passed += seconds) {
      world.update(seconds);
      world.follow(720, 1280);
      for (const walker of walkers()) if (walker.isDown) beaten.add(walker);
    }
    fallen += beaten.size;
    // Written as text, since a set would take two equal objects for different places.
    places.add(`${world.x} ${world.y}`);
    // Guards against walkers and pieces of ground that pile up while the land is crossed.
    expect([walkers().length < 12, game.findAll(MapPicture)[0].children.length < 40]).toEqual([true, true]);
  }
  expect(fallen).toBeGreaterThan(60);
  // A world that stops moving for good within the first 30 minutes leaves at most 30 different
  // places here.
  expect(places.size).toBeGreaterThan(30);
});

test.each([
  ['the line-up', MarchingTeam, 8001],
  ['the strongest hero', LoneHero, 10001],
])('%s meets nobody who appears before their eyes', (_, World, mapId) => {
  const game = demo.enter();
  const world = game.stage.stage.addChild(new World(maps.getMap(mapId)!));
  onTestFinished(() => world.destroy());
  // The list is taken out once and read after each update, so this relies on the world changing
  // the same array and not replacing it.
  const { enemies } = world as unknown as { enemies: Walker[] };
  const places = new Map<Walker, Point>();
  for (let seconds = 0; seconds < 1800; seconds += 0.1) {
    // The view is set before the update here, unlike in the test above. A new enemy is thus
    // measured against the view in which he appeared, before the land moves on.
    world.follow(720, 1560);
    world.update(0.1);
    // Only the first place counts, because later the enemy comes into sight as the heroes approach
    // him.
    for (const enemy of enemies) if (!places.has(enemy)) places.set(enemy, enemy.localToGlobal(new Point()));
  }
  // Without enough enemies the check below would pass with nothing to look at.
  expect(places.size).toBeGreaterThan(50);
  // The first enemy may be in sight, as he appears together with the land.
  const isSeen = ({ x, y }: Point) => x > 0 && x < 720 && y > 0 && y < 1560;
  expect([...places.values()].slice(1).filter(isSeen)).toEqual([]);
});

test('the strongest hero swallows nobody whom the player doesn’t see', () => {
  const game = demo.enter();
  // With this chance all enemies are weak.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const world = game.stage.stage.addChild(new LoneHero(maps.getMap(10001)!));
  onTestFinished(() => world.destroy());
  const inside = world as unknown as { enemies: Walker[]; whirl: unknown };
  // Stops at the first whirl, so that the enemy is measured at the moment when he is being
  // swallowed. The limit of 60 seconds ends the loop if no whirl comes, and the next check then
  // fails.
  for (let seconds = 0; seconds < 60 && !inside.whirl; seconds += 0.1) {
    world.update(0.1);
    world.follow(720, 1560);
  }
  expect(inside.whirl).not.toBe(null);
  // The screen is 720 wide, so the enemy must stand more than 20 pixels inside its right edge.
  expect(inside.enemies[0].localToGlobal(new Point()).x).toBeLessThan(700);
});

test('the strongest hero can be seen until the whirl has come that he turns into', async () => {
  const game = demo.enter();
  // With this chance all enemies are weak.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const whirls = ['tunshi', 'tun_back', 'tun_front'].map((name) =>
    UrlConfig.getSkeletonUrl(name, ESkeletonType.EFFECT),
  );
  // Each picture lies in the folder of its skeleton: the pattern replaces what follows the last
  // slash of the address.
  const pictures = whirls.map((url) => [url.replace(/[^/]*$/, 'box.png'), picture(10, 10)]);
  const { files } = serveContent({});
  const world = game.stage.stage.addChild(new LoneHero(maps.getMap(10001)!));
  onTestFinished(() => world.destroy());
  const { leader } = world as unknown as { leader: Walker };
  // Plays up to a minute, in steps of half a second, and tells whether the hero has been hidden.
  // After each step, files that were asked for get the chance to arrive.
  const vanishes = async () => {
    for (let seconds = 0; seconds < 60 && leader.visible; seconds += 0.5) {
      world.update(0.5);
      await arrive(game.stage);
    }
    return !leader.visible;
  };
  // This must run to its end before the files are added: a whole minute without them shows that
  // the hero doesn't vanish when there is no whirl to take his place.
  const before = await vanishes();
  const file = skeletonFile({ actions: ['stand'], skins: ['default'] });
  Object.assign(files, Object.fromEntries([...pictures, ...whirls.map((url) => [url, file])]));
  expect([before, await vanishes()]).toEqual([false, true]);
});

test('dust that got lost on its way rises with the next fight', async () => {
  const { stage } = demo.enter();
  const { files } = serveContent({});
  const brawl = stage.stage.addChild(new Brawl());
  onTestFinished(() => brawl.destroy());
  await arrive(stage);
  const { effect } = brawl as unknown as { effect: Effect3D };
  // The address is read from the effect itself, so the file lies exactly where the first, vain
  // request looked for it. Only `showAt` can then lead to another request.
  files[effect._useurl] = (await modelFile('effects/Conventional/dadou')).buffer as ArrayBuffer;
  brawl.showAt(300, 600);
  await arrive(stage);
  expect(effect.isAlive2()).toBe(true);
});

test('whoever walks alone finds a land without end, also where none goes with the map', () => {
  const map = { ...maps.getMap(8001)!, endlessId: 0 };
  // With no endless land named by the map, the one in the tables is taken. Tables that have none
  // give null.
  expect(maps.endlessFor(map)?.id).toBe(10001);
  expect(new CnfMgr(idleWorldGroup([8001])).endlessFor(map)).toBe(null);
});

test('tables with lists for rows are read as those with names', () => {
  const group = idleWorldGroup([8001]);
  const city = JSON.parse(group.city!)[8001] as Record<string, unknown>;
  // In this form the names of the columns stand once in `tblkeys`, and each row is a bare list.
  // `Object.keys` and `Object.values` have the same order, so every value keeps its name.
  const listed = { tblkeys: Object.keys(city), tblids: [8001], 8001: Object.values(city) };
  const map = new CnfMgr({ ...group, city: JSON.stringify(listed) }).getMap(8001)!;
  expect([map.width, map.height]).toEqual([city.width, city.height]);
});

test.each(['8001', '8001_v_4244fde0'])(
  'the ground is found in the folder %s, and looked for there from then on',
  async (folder) => {
    const game = demo.enter();
    // The version is the same in both cases, but only one of the two folders is served. The
    // picture must therefore try both names.
    const group = { ...idleWorldGroup([8001]), mapver: JSON.stringify({ 8001: '4244fde0' }) };
    const { asked } = serveContent({ [`res/t8res/map/${folder}/mini_map.jpg`]: picture(100, 80) });
    const ground = game.stage.stage.addChild(new MapPicture(new CnfMgr(group).getMap(8001)!));
    onTestFinished(() => ground.destroy());
    const isThere = vi.fn();
    ground.once(EventType.LOADED, null, isThere);
    await vi.waitFor(() => {
      game.stage.frame();
      expect(isThere).toHaveBeenCalled();
    });
    // Emptied in place, as the fake goes on writing to this very array.
    asked.length = 0;
    ground.show(new Rectangle(0, 0, 100, 100));
    // The first request after the small map goes straight to the folder that was found, with no
    // try at the other one.
    expect(asked[0]).toBe(`res/t8res/map/${folder}/1X1.jpg`);
  },
);

test.each([
  ['the northern', 60],
  ['the southern', 2660],
])('at %s end of the land the team is neither behind the top bar nor behind the foot of the screen', (_, y) => {
  const game = demo.enter();
  // With a single point there is no choice of where to start. It is also the place of the first
  // enemy: no point is far enough away, so `drawPlace` falls back on the whole list.
  const ways = new GuideWays([{ id: 1, x: 1600, y }], []);
  const world = game.stage.stage.addChild(new MarchingTeam({ ...maps.getMap(8001)!, ways }));
  onTestFinished(() => world.destroy());
  world.follow(720, 1280);
  // The offset of the land plus the place on it gives the height on the screen. For y = 2660 the
  // offset must lie between -2560 and -1680, which keeps the lowest 300 of 1280 pixels free.
  expect(world.y + y).toBeGreaterThan(100);
  expect(world.y + y).toBeLessThan(980);
});

test('each chapter has its land, and the line-up walks as it is by now', async () => {
  const game = demo.enter();
  // Set before the layer is made, because its constructor already begins to load.
  Object.assign(globalThis, { guaji_index: 1 });
  const url = 'res/t8res/cnfgrp/cnfgrp1.json';
  const { files, asked } = serveContent({});
  const place = game.stage.stage.addChild(stageLayers.idleWorld!());
  onTestFinished(() => {
    place.destroy();
    Object.assign(globalThis, { guaji_index: undefined });
  });
  // The first try has failed: the world is loaded when the player opens the idle screen.
  await vi.waitFor(() => expect(asked).toContain(url));
  expect(place.children.length).toBe(0);
  files[url] = idleWorldGroup([8001, 8002]);
  // The event is raised again with each try, as `load` returns at once while an earlier attempt is
  // still running. After a success further events do no harm, since the layer then has its child.
  await vi.waitFor(() => {
    game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
    expect(place.children.length).toBe(1);
  });
  const heroes = () => game.findAll(Walker).length;
  const before = heroes();
  expect(before).toBeGreaterThan(4);

  const land = () => game.findAll(MapPicture)[0];
  const first = land();
  vi.spyOn(GuaJiDataCenter.instance, 'curChapter', 'get').mockReturnValue(1);
  game.stage.wait(1100);
  // The old land must be destroyed, not merely covered by the new one.
  expect([land() === first, first!.destroyed]).toEqual([false, true]);

  const lineUp = HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  // `regroup` compares each walker with the hero now in his slot. From the third slot on there is
  // none, so those walkers are removed while the first two may stay.
  vi.spyOn(HeroDataCenter.instance, 'getLineUpListByType').mockReturnValue(lineUp.slice(0, 2));
  game.stage.wait(1100);
  expect(heroes()).toBeLessThan(before);
  // Under another page the heroes are hidden.
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  expect(heroes()).toBe(0);
  game.findAll(BagDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(500);
  expect(heroes()).toBeGreaterThan(0);
  game.raise(ModuleCommand.CLOSE_GUA_JI_DIALOG);
  expect(place.visible).toBe(false);
});

test('whoever waits before an empty land gets it as soon as the line is back', async () => {
  const game = demo.enter();
  const { files } = serveContent({});
  const place = game.stage.stage.addChild(stageLayers.idleWorld!());
  onTestFinished(() => place.destroy());
  await arrive(game.stage);
  files['res/t8res/cnfgrp/cnfgrp1.json'] = idleWorldGroup([8001]);
  await arrive(game.stage);
  // The file is there by now, but nobody has asked for it again: the layer waits for `askAgainMs`,
  // the 20 seconds that pass next.
  expect(place.children.length).toBe(0);
  game.stage.wait(20_000);
  await arrive(game.stage);
  expect(place.children.length).toBe(1);
});

test('what the ground lacks since the line was down comes when it is back', async () => {
  const game = demo.enter();
  const { files } = serveContent({});
  const ground = game.stage.stage.addChild(new MapPicture(maps.getMap(8001)!));
  onTestFinished(() => ground.destroy());
  const isThere = vi.fn();
  ground.once(EventType.LOADED, null, isThere);
  await arrive(game.stage);
  files['res/t8res/map/8001/mini_map.jpg'] = picture(100, 80);
  await arrive(game.stage);
  expect(isThere).not.toHaveBeenCalled();
  game.stage.wait(20_000);
  await arrive(game.stage);
  expect(isThere).toHaveBeenCalled();
});

test('soldiers run to their places when their hero turns round, and fall with him', () => {
  const game = demo.enter();
  // Only a hero with soldiers consists of several figures, which the test needs to see them change
  // places.
  const hero = [...ConfigManager.cfg_hero_baseCache.values()].find((row) => Number(row.soldier_skin) > 0);
  const walker = game.stage.stage.addChild(new Walker(lookOf({ type_id: hero!.type_id, skin_id: 0 })));
  onTestFinished(() => walker.destroy());
  const places = () => game.findAll(T8AnimationGrp).map((figure) => figure.localToGlobal(new Point()).x);
  const steps: number[] = [];
  let before = places();
  const home = before;
  walker.turn({ x: -1, y: 1 });
  for (let frame = 0; frame < 60; frame++) {
    const now = places();
    steps.push(...now.map((x, index) => Math.abs(x - before[index])));
    before = now;
    game.stage.frame();
  }
  expect(home.length).toBeGreaterThan(1);
  // Soldiers who jumped to their new places would show up as one large step between two frames.
  expect(Math.max(...steps)).toBeLessThan(6);
  // The walker stands at x = 0, so turning round mirrors the places: 30 becomes -30. Adding 0
  // turns -0, as `Math.round(-0.3)` gives it, into 0, since `toEqual` tells the two apart.
  expect(before.map((x) => Math.round(x) + 0)).toEqual(home.map((x) => Math.round(-x) + 0));
  // The fall isn't repeated like other movements.
  walker.fall();
  expect(game.findAll(T8AnimationGrp).map(({ isLoop }) => isLoop)).not.toContain(true);
});

test('the grid of a map bars ways and half hides who stands in the woods, also beyond the edge of an endless one', () => {
  demo.enter();
  const grid = new MapTile({ width: 160, height: 96, isEndless: true, repeatY: 0 });
  const barred = 1;
  const woods = 2;
  const cells = new Uint32Array(grid.tile_width * grid.tile_height);
  // Row 1, column 2. The extra 4 sets another bit, so the grid has to test the single bit and not
  // the whole number.
  cells[1 * grid.tile_width + 2] = barred + 4;
  cells[0] = woods;
  // Answers within the call itself, so the cells are in place when `loadTile` returns.
  const load = vi.spyOn(loader, 'load').mockImplementation((_url, done) => done?.runWith(cells.buffer));
  grid.loadTile(8001);
  load.mockRestore();
  // The line from (0, 0) to (4, 2) passes through the barred cell (2, 1) halfway.
  expect(grid.isBlockBetweenTiles(0, 0, 4, 2)).toBe(true);
  // There are no cells between neighbours, and the two cells themselves don't count.
  expect(grid.isBlockBetweenTiles(1, 1, 2, 1)).toBe(false);
  const walker = new Walker(null);
  walker.grid = grid;
  // 170 lies 10 pixels into the second repetition of a land that is 160 wide, and so falls on the
  // same woods as 10.
  const alphas = [10, 50, 170].map((x) => {
    walker.put({ x, y: 10 });
    return walker.alpha;
  });
  walker.destroy();
  expect(alphas).toEqual([0.5, 1, 0.5]);
  // If each repetition of the land lies lower, its cells do as well.
  const slope = new MapTile({ width: 160, height: 96, isEndless: true, repeatY: 40 });
  // The three places lie in repetitions 0, 1 and 2, which are lowered by 0, 40 and 80. Within the
  // land the height of 85 thus becomes 85, 45 and 5, in rows 2, 1 and 0.
  expect([10, 170, 330].map((x) => slope.pos_world_2_tile(x, 85))).toEqual([
    [0, 2],
    [0, 1],
    [0, 0],
  ]);
});

test('whoever blinks away stays gone until he is revived', () => {
  const game = demo.enter();
  const walker = game.stage.stage.addChild(new Walker(null));
  onTestFinished(() => walker.destroy());
  walker.disappear();
  // The changes come after 200, 400, 600, 800 and 1000 ms, and the looks fall 50 ms behind them,
  // at 250, 450 and so on up to 1050. The last look, a second later, shows that nothing brings the
  // walker back by itself.
  const seen = [250, 200, 200, 200, 200, 1000].map((ms) => {
    game.stage.wait(ms);
    return walker.visible;
  });
  expect(seen).toEqual([false, true, false, true, false, false]);
  walker.revive();
  expect(walker.visible).toBe(true);
});
