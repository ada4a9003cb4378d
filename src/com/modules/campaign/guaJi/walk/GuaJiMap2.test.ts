/*
 * Tests the idle screen of the campaign in the demo world, mostly its map on which a hero walks
 * and fights without the server. Each test picks the scene through the global guaji_index, opens
 * the dialog, waits for the content to arrive and closes the dialog at the end. Chance is fixed
 * where the hero's next deed matters, and time passes only as far as the test lets the stage wait.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { RoleBase } from '#battle/role/RoleBase';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { campaignOf } from '#demo/world/campaign/progress';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { TiledMap } from '#engine/map/TiledMap';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { TiledMapVo } from '#world/TiledMapVo';
import { TiledSceneHeroBase } from '#world/TiledSceneHeroBase';
import { TowerBattleMap } from '../../towerBattle/TowerBattleMap.ts';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { GuaJiMap2 } from './GuaJiMap2.ts';

const demo = useDemoWorld();

// The map besieges when the random number is below 0.5 and hunts otherwise, so 0.2 gives a siege
// and 0.8 a fight on the road. Only the fight has a boss that falls, hence 0 and 1.
test.each([
  ['lays siege to the next city', 0.2, 0],
  ['beats somebody on the roads', 0.8, 1],
])('the strongest hero %s, and comes home', async (_, chance, beaten) => {
  vi.stubGlobal('guaji_index', '0');
  vi.spyOn(Math, 'random').mockReturnValue(chance);
  const game = demo.enter();
  // Xuchang isn't far from Luoyang.
  campaignOf(game.player).pass = 24 * 6 + 1;
  // The pass was changed in the demo's campaign, so the data centre must ask for it before the map
  // opens and derives its city from the chapter.
  GuaJiDataCenter.instance.m_main_battle_info_tos();
  game.stage.wait(100);
  const told = vi.spyOn(GuaJiMap2.prototype, 'dispatchEvent');
  const falling = vi.spyOn(RoleBase.prototype, 'ToDead');
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  await arrive(game.stage);
  const hero = () => game.findAll(TiledSceneHeroBase).find(({ id }) => id === game.player.id);
  expect(hero()).toBeDefined();
  // This map doesn't count as the open one, which the small map shows and which holds back the war's alarms.
  expect(TiledMapVo.now).toBeNull();
  // The map rests for 1000 ms between removing a hero and calling the next, so steps of a second
  // don't skip the moment without one. The limit of 120 ends the loop if he never comes home.
  for (let seconds = 0; hero() && seconds < 120; seconds++) game.stage.wait(1000);
  expect(hero()).toBeUndefined();
  // The event is the same as in the other idle scenes.
  expect(told.mock.calls.filter(([event]) => event === ModuleCommand.GUA_JI_TOWER_AWARD)).toHaveLength(beaten);
  expect(falling).toHaveBeenCalledTimes(beaten);
  game.raise(ModuleCommand.CLOSE_GUA_JI_DIALOG);
});

test('where the campaign goes on beyond the land, the hero fights around its last city', async () => {
  vi.stubGlobal('guaji_index', '0');
  vi.spyOn(Math, 'random').mockReturnValue(0.8);
  const game = demo.enter();
  const lastCity = Math.max(...ConfigManager.cfg_world_cityCache.keys());
  // The map takes the smaller of the chapter minus one and the last city: if that is city 50, the
  // chapter is 52 and min(51, 50) gives 50. Without this limit the hunt would look up a city that
  // has no row.
  vi.spyOn(GuaJiDataCenter.instance, 'curChapter', 'get').mockReturnValue(lastCity + 2);
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  await arrive(game.stage);
  expect(game.findAll(TiledSceneHeroBase).map(({ id }) => id)).toContain(game.player.id);
  game.raise(ModuleCommand.CLOSE_GUA_JI_DIALOG);
});

test('a land that can’t be had at first comes while the player waits for it', async () => {
  vi.stubGlobal('guaji_index', '0');
  // Only the first build fails; the next one runs the real method.
  vi.spyOn(TiledMapVo.prototype, 'build').mockImplementationOnce((_host, _width, _height, done) => done(false));
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  await arrive(game.stage);
  const isThere = () => game.findAll(TiledMap).length > 0;
  const atFirst = isThere();
  // The map tries again after 20 seconds, so 21 are enough for one retry.
  game.stage.wait(21_000);
  await arrive(game.stage);
  expect([atFirst, isThere()]).toEqual([false, true]);
  game.raise(ModuleCommand.CLOSE_GUA_JI_DIALOG);
});

test.each([
  ['the land of the campaign', '0'],
  ['the tower game', '2'],
])('in a wide window, %s behind the idle screen reaches from edge to edge', async (_, scene) => {
  vi.stubGlobal('guaji_index', scene);
  vi.spyOn(GlobalConfig, 'isYeGame', 'get').mockReturnValue(true);
  const game = demo.enter();
  const { stage } = engine;
  const { width } = stage;
  // The engine's stage outlives this test, so its width is put back even if an expectation fails.
  onTestFinished(() => void stage.size(width, stage.height));
  stage.size(2276, stage.height);
  game.raise(ModuleCommand.DEVICE_WH_CHANGE);
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  await arrive(game.stage);
  const land = game.findAll(GuaJiMap2)[0] ?? game.findAll(TowerBattleMap)[0].panel;
  // Both edges are converted to stage coordinates, since the land may be shifted or scaled by its
  // parents. It may reach beyond the window, but not fall short of it.
  const [left, right] = [0, land.width].map((x) => land.localToGlobal(new Point(x, 0)).x);
  expect([left <= 0, right >= stage.width]).toEqual([true, true]);
  game.raise(ModuleCommand.CLOSE_GUA_JI_DIALOG);
});
