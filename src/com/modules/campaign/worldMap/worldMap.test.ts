/*
 * Plays the campaign's map in a demo game and checks what the player gets to see. A test enters
 * the world, or lets `winCity` bring it to the end of a chapter, then raises module commands or
 * taps, lets time run with `stage.wait`, and looks at texts, open dialogs and the campaign's
 * state. `openMap` has to be awaited, since the dialog is there only after its content has
 * arrived. The campaign's data, the present map, the guide's flags, the config tables and the
 * smoke are shared, so a test that swaps a table entry or resizes the stage puts it back.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { UrlConfig } from '#core/UrlConfig';
import { campaignOf } from '#demo/world/campaign/progress';
import type { Handler } from '#engine/core/Handler';
import { Point } from '#engine/geom/Point';
import { loader } from '#engine/io/Loader';
import { Dialog } from '#engine/ui/Dialog';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { ScriptDialog } from '#modules/start/plot/ScriptDialog';
import { WarWorldSmallMapDialog } from '#modules/wars/wars/dialog/WarWorldSmallMapDialog';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive, serveContent } from '#test/fakes/fakeContent';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { CityMarker } from '#world/mapRules';
import { SmallMap } from '#world/SmallMap';
import { TiledMapVo } from '#world/TiledMapVo';
import { WorldSmallMapCityItem } from '#world/WorldSmallMapCityItem';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { GuajiWorldSceneDialog } from './dialog/GuajiWorldSceneDialog.ts';
import { UnlockChapterDialog } from './dialog/UnlockChapterDialog.ts';
import { WorldUnlockSmallMapDialog } from './dialog/WorldUnlockSmallMapDialog.ts';
import type { GuajiCityItem } from './GuajiCityItem.ts';
import { SceneOverAnimation } from './SceneOverAnimation.ts';

const demo = useDemoWorld();
/**
 * City ids double as chapter numbers: the map finds the city of `curChapter` under that same
 * number, so these constants serve for both.
 */
const luoyang = 6;
const xuchang = 7;

/** The player has just won the last fight before the next city. */
function winCity(city: number): DemoGame {
  const game = demo.enter();
  // The passes of the chapter are done, but the chapter itself hasn't moved on: for Luoyang, pass
  // 24 * 6 = 144 with chapter still 6. That gap is what makes a new chapter due.
  Object.assign(campaignOf(game.player), { pass: 24 * city, chapter: city });
  // The line above changes only the server's record of the player, so the client has to ask for it
  // again, and the wait gives the answer time to come.
  GuaJiDataCenter.instance.m_main_battle_info_tos();
  game.stage.wait(100);
  // Stops a test here if the starting point is wrong, instead of at some later expectation that is
  // harder to read.
  expect(GuaJiDataCenter.instance.isNeedNewChapter).toBe(true);
  return game;
}

const winLuoyang = () => winCity(luoyang);

async function openMap(game: DemoGame): Promise<GuajiWorldSceneDialog> {
  game.raise(ModuleCommand.OPEN_GUA_JI_WROLD_MAP_DIALOG);
  await arrive(game.stage);
  // Gives undefined if no dialog has opened, which the test of the link that waits for the idle
  // screen relies on.
  return game.findAll(GuajiWorldSceneDialog)[0];
}

/** Over a city on the map, for taps. */
const nameOf = (city: number) => (TiledMapVo.now!.getCity(city)!.showCityShow() as GuajiCityItem).boxName;

test('a city falls, its chest is opened, the hero marches on, and the next fight waits', async () => {
  const game = winLuoyang();
  await openMap(game);
  // Set in `onOpen` from `isCityDue`. It locks the screen and makes `onMap` start the unlocking of
  // the chapter.
  expect(GuideConst.isOpenWarCity).toBe(true);
  game.stage.wait(5000);
  expect(GuaJiDataCenter.instance.curChapter).toBe(xuchang);
  expect(game.texts).toContain('元宝');
  // The next fight isn't offered as long as the player looks at his reward.
  game.stage.wait(20_000);
  // Long enough for the dialog's own limit, 1500 ms of title and then `longestMs` of 8000. `leave`
  // has run by then, but doesn't close the dialog while the reward is still open.
  expect(game.texts).not.toContain('攻 城');
  // This hint belongs to the reward, as `onReward` has hidden that of the chapter dialog. Once the
  // reward closes, the chapter dialog closes with it, and only then may the hero set out.
  game.tapOn('点击空白处关闭');
  const { now: map } = TiledMapVo;
  // Taps on the city don't offer the fight before the hero has arrived.
  for (let second = 0; second < 4; second++) {
    game.stage.wait(1000);
    game.tap(nameOf(xuchang));
    expect(game.texts).not.toContain('攻 城');
  }
  game.stage.wait(8000);
  const hero = map!.getHero(game.player.id)!;
  const city = map!.getCityPoint(xuchang)!;
  // Leaves room for a hero who stands beside the city and not on its very point: the place before
  // the gate, (100, 50) away, is already about 112 off.
  expect(Math.hypot(hero.x - city.x, hero.y - city.y)).toBeLessThan(200);
  expect(GuideConst.isOpenWarCity).toBe(false);
  if (game.texts.includes('跳 过')) game.tapOn('跳 过');
  game.stage.wait(5000);
  game.tapOn('攻 城');
  expect(game.findAll(GuajiWorldSceneDialog)).toEqual([]);
  game.stage.wait(1500);
  expect(game.texts).toContain('我');
});

test('the hero waits for the reward of the chest, however often the player taps and however late it comes', async () => {
  const game = winLuoyang();
  await openMap(game);
  // Late, but within the 1500 ms of `answerMs`, so the reward still comes before `letGo` would
  // allow a tap to close the dialog. Set only after `winCity`, whose wait of 100 ms is too short
  // for such an answer.
  game.server.delayMs = 700;
  for (let waited = 0; waited < 10_000 && !game.texts.includes('元宝'); waited += 500) {
    game.stage.wait(500);
    // Asks again, because the reward may have come during the wait. A tap would then close it and
    // send the hero off, which is just what must not happen here.
    if (!game.texts.includes('元宝')) game.stage.tapAt(360, 900);
  }
  const { x, y } = TiledMapVo.now!.getHero(game.player.id)!;
  // Outlasts the 8000 ms of `longestMs`, so the dialog's last timer has run too and still hasn't
  // set the hero in motion.
  game.stage.wait(10_000);
  expect(game.texts).toContain('元宝');
  expect(TiledMapVo.now!.getHero(game.player.id)).toMatchObject({ x, y });
});

test('whoever gets something else as a city without a chest falls goes on once he has seen it', async () => {
  const game = winLuoyang();
  // Without a reward `showChest` takes its short branch and calls `leave` after 200 ms. Left
  // alone, the dialog would close about 1700 ms after it opened.
  vi.spyOn(GuaJiDataCenter.instance, 'getPassReward').mockReturnValue(null);
  await openMap(game);
  // Looks in small steps, so that the other reward is on the screen before those 1700 ms are over
  // and `leave` finds it there.
  for (let waited = 0; waited < 5000 && game.findAll(UnlockChapterDialog).length === 0; waited += 200) {
    game.stage.wait(200);
  }
  TipsUtil.showRewardDialog([GoodsVO.GetVoByTypeId(ItemConst.COST_GOLD, 10)]);
  // Both calls of `leave` fall into this time, at about 1700 and 9500 ms. Each only sets
  // `mayClose`, as a reward is open.
  game.stage.wait(10_000);
  expect(game.findAll(UnlockChapterDialog)).toHaveLength(1);
  game.tapOn('点击空白处关闭');
  expect(game.findAll(UnlockChapterDialog)).toEqual([]);
});

test('the marker of a new city that comes into sight only now tells of no fight before the hero is there', async () => {
  const game = winCity(luoyang - 1);
  await openMap(game);
  const map = TiledMapVo.now!;
  // Any action but running counts as being at home, so the loop below ends as soon as the march
  // begins.
  const isAtHome = () => map.getHero(game.player.id)!.action !== ESkeletonAction.RUN;
  for (let waited = 0; waited < 30_000 && isAtHome(); waited += 500) {
    expect(game.texts).not.toContain('攻城中');
    game.stage.wait(500);
  }
  game.stage.wait(500);
  expect(game.texts).not.toContain('攻城中');
});

test('nobody fights for a city before his hero is there and its story is told, however long the road is', async () => {
  const game = winCity(luoyang - 1);
  // Taken from the dialog itself, because the story shows a skip button of its own and the two
  // have to be told apart.
  const { skipBtn } = await openMap(game);
  for (let waited = 0; waited < 30_000 && !game.texts.includes('跳 过'); waited += 500) {
    expect(game.texts).not.toContain('攻 城');
    game.stage.wait(500);
  }
  // During a story, the map's own skip button is hidden.
  expect(skipBtn.visible).toBe(false);
  // The story waits as long as the player reads.
  game.stage.wait(30_000);
  expect(game.texts).not.toContain('攻 城');
  game.tapOn('跳 过');
  game.stage.wait(5000);
  expect(game.texts).toContain('攻 城');
  // The end of the story calls `onStory(false)`, which offers the map's button again. `offerSkip`
  // does so only while no guide is running.
  expect(skipBtn.visible).toBe(true);
});

test('a city falls when the talk after the victory is over', async () => {
  const game = winLuoyang();
  await openMap(game);
  // Any talk will do, so the first one in the table is taken.
  const [script] = ConfigManager.cfg_chapter_scriptCache.keys();
  PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_SCRIPT_DIALOG, script);
  game.stage.wait(5000);
  // Without a talk, the chapter moves on within these same 5 seconds, as the first test shows.
  // Here the open dialog holds it back.
  expect(GuaJiDataCenter.instance.curChapter).toBe(luoyang);
  game.findAll(ScriptDialog)[0].close();
  game.stage.wait(5000);
  expect(GuaJiDataCenter.instance.curChapter).toBe(xuchang);
  expect(game.texts).toContain('元宝');
});

test('after the very last victory no city is fought for any more', async () => {
  const game = demo.enter();
  const passes = ConfigManager.cfg_main_battleCache;
  // Uses the size of the table as the number of the last pass, which holds as long as passes are
  // numbered from 1 without gaps. Its `group` is the chapter that the player is in.
  Object.assign(campaignOf(game.player), { pass: passes.size, chapter: passes.get(passes.size)!.group });
  GuaJiDataCenter.instance.m_main_battle_info_tos();
  game.stage.wait(100);
  await openMap(game);
  game.stage.wait(1000);
  game.tap(TiledMapVo.now!.getCity(GuaJiDataCenter.instance.curChapter)!.showCityShow()!);
  expect(game.texts).not.toContain('攻 城');
  expect(game.texts).not.toContain('攻城中');
});

test('where the fog lifts from several cities at once, only those that are taken belong to the player', () => {
  winLuoyang();
  const city = ConfigManager.cfg_world_cityCache.get(xuchang)!;
  // Puts a changed copy in the table and keeps the original entry for restoring. Xuchang now
  // shares its fog group with the city before Luoyang.
  ConfigManager.cfg_world_cityCache.set(xuchang, { ...city, group: luoyang - 1 });
  // Registered before the expectation, so the entry is put back even if that fails.
  onTestFinished(() => void ConfigManager.cfg_world_cityCache.set(xuchang, city));
  const { instance: campaign } = GuaJiDataCenter;
  // Chapter 6 is still being fought for, so only city 5 is taken. City 7 has the same group as 5,
  // which shows that `isOwn` can't go by the fog.
  expect([luoyang - 1, luoyang, xuchang].map((id) => campaign.isOwn(id))).toEqual([true, false, false]);
});

test('a map that is asked for with a delay opens once, a moment later', async () => {
  const game = demo.enter();
  // The first request sets `isDelayed`, and the second, though it asks for no delay, is dropped by
  // `onMap` because of that.
  for (const isDelay of [true, false]) game.raise(ModuleCommand.OPEN_GUA_JI_WROLD_MAP_DIALOG, { isDelay });
  await arrive(game.stage);
  expect(game.findAll(GuajiWorldSceneDialog)).toHaveLength(0);
  // Just the `delayMs` of the controller. Only now does the dialog begin to load, so its content
  // has to be awaited once more.
  game.stage.wait(1000);
  await arrive(game.stage);
  expect(game.findAll(GuajiWorldSceneDialog)).toHaveLength(1);
});

test('one city at a time is the chosen one, and none after a tap on the land', async () => {
  const game = demo.enter();
  await openMap(game);
  const { now: map } = TiledMapVo;
  const { curChapter } = GuaJiDataCenter.instance;
  const isRinged = (marker: CityMarker | null) =>
    marker?.children.some(({ name, visible }) => visible && name.startsWith('chengchixuanzhong'));
  const ringsShown = () => [...map!.cities.values()].filter(({ cityShow }) => isRinged(cityShow)).length;
  // The second city is chosen while the first still has its ring, so a count of one proves that
  // the old ring went away.
  for (const city of [curChapter, curChapter - 1]) {
    map!.MoveToCity(city);
    game.stage.wait(500);
    game.tap(nameOf(city));
    expect(ringsShown()).toBe(1);
  }
  // Meets the land and no marker, so the target is the container itself and `forgetCity` takes the
  // choice back.
  game.stage.tapAt(60, 400);
  expect(ringsShown()).toBe(0);
});

test('a server that says nothing locks nobody in', async () => {
  const game = winLuoyang();
  // Reports the question as sent but sends nothing, so no answer ever comes.
  vi.spyOn(GuaJiDataCenter.instance, 'm_main_battle_next_tos').mockReturnValue(true);
  const screen = await openMap(game);
  game.stage.wait(2000);
  // News of a mission raise the same event, but don't open the chapter.
  game.raise(ModuleCommand.UPDATE_MAIN_BATTLE_INFO);
  screen.close(Dialog.CLOSE);
  // `isOpenWarCity` is still set, so `close` returns before it reaches the base class.
  expect(screen.destroyed).toBe(false);
  game.stage.wait(10_000);
  screen.close(Dialog.CLOSE);
  expect(screen.destroyed).toBe(true);
});

test('a chapter opens also when the question for it is lost with the line', async () => {
  const game = winLuoyang();
  // Swallows only the first question. The one asked after the reconnection reaches the real
  // method.
  vi.spyOn(GuaJiDataCenter.instance, 'm_main_battle_next_tos').mockReturnValueOnce(true);
  await openMap(game);
  game.stage.wait(2000);
  expect(GuaJiDataCenter.instance.curChapter).toBe(luoyang);
  game.raise(ModuleCommand.RECONNECT_SUCCESS);
  // After each login the state of the campaign is sent again.
  GuaJiDataCenter.instance.m_main_battle_info_tos();
  game.stage.wait(5000);
  expect(GuaJiDataCenter.instance.curChapter).toBe(xuchang);
  expect(game.texts).toContain('元宝');
});

test('whoever doesn’t wait for a map that can’t be had leaves its screen, and the log says why', async () => {
  const game = winLuoyang();
  // Otherwise a map file that is already loaded would be used, and nothing would fail.
  loader.clearRes(`${UrlConfig.BASE_WORLD_MAP_TILED_URL}china/map.json`);
  serveContent({});
  const log = vi.spyOn(console, 'warn').mockImplementation(() => {});
  await openMap(game);
  expect(log.mock.calls.flat().join()).toContain('china/map.json');
  game.stage.wait(1000);
  game.tapOn('取 消');
  expect(game.findAll(GuajiWorldSceneDialog)).toHaveLength(0);
  expect(GuideConst.isOpenWarCity).toBe(false);
  log.mockRestore();
});

test('whoever is led elsewhere while the map loads can go on at once', async () => {
  const game = demo.enter();
  // The map never gets ready, so the loading display stays up until something else takes it away.
  const build = vi.spyOn(TiledMapVo.prototype, 'build').mockImplementation(() => {});
  await openMap(game);
  const { instance: waiting } = DialogLoadingProgress;
  expect(waiting.parent).not.toBeNull();
  game.raise(ModuleCommand.CLOSE_GUA_JI_WROLD_MAP_DIALOG);
  // Checked without any wait: the display has to go in the same step as the dialog, or it would
  // keep blocking the player.
  expect(waiting.parent).toBeNull();
  build.mockRestore();
});

test('a link to the map waits for the idle screen while that loads, and for nothing else', async () => {
  const game = demo.enter();
  const menu = vi.spyOn(hooks.menu, 'openTab').mockReturnValue(MainIconConst.TAB_GUAJI);
  const loading: Handler[] = [];
  // Holds back the next load, that of the idle screen, until the test runs its handler. Meanwhile
  // `openMap` of the controller finds `GuaJiDialog` coming and keeps the request in `waiting`.
  vi.mocked(BaseDialog.toLoadRes).mockImplementationOnce((_files, handler) => loading.push(handler));
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  expect(await openMap(game)).toBeUndefined();
  loading[0].run();
  await arrive(game.stage);
  expect(game.findAll(GuajiWorldSceneDialog)).toHaveLength(1);
  game.raise(ModuleCommand.CLOSE_GUA_JI_WROLD_MAP_DIALOG);
  game.raise(ModuleCommand.CLOSE_GUA_JI_DIALOG);
  // With the idle screen closed and no longer coming, the same request opens the map directly.
  expect(await openMap(game)).toBeDefined();
  menu.mockRestore();
});

test('whoever comes to the map by a link gets from it to the fight for his city', async () => {
  const game = demo.enter();
  game.openCity();
  await openMap(game);
  game.tap(nameOf(GuaJiDataCenter.instance.curChapter));
  game.tapOn('攻 城');
  expect(game.texts).toContain('攻击城池');
});

test('the map opens by itself only where the player comes back from the fight to the idle screen', () => {
  const game = winLuoyang();
  game.raise(ModuleCommand.ENTERED_AUTO_FIGHT);
  // Only notes the victory in `isCityWon`. The map could open at the next ENTERED_AUTO_FIGHT at
  // the earliest.
  game.raise(ModuleCommand.REQUEST_UNLOCK_CITY_BY_FIGHT_SUCC);
  expect(game.findAll(GuajiWorldSceneDialog)).toEqual([]);
  // On another tab both requests are forgotten.
  game.raise(ModuleCommand.ENTERED_AUTO_FIGHT);
  // `onIdleScreen` clears `isCityWon` before it looks at the tab, so this victory doesn't open the
  // map on a later visit either.
  expect(game.findAll(GuajiWorldSceneDialog)).toEqual([]);
});

test('a tap on the small map shows the place on the large one', async () => {
  const game = demo.enter();
  await openMap(game);
  game.tap(game.findAll(GuajiWorldSceneDialog)[0].btnSmallMap);
  const { now: map } = TiledMapVo;
  const before = map!.getSmallMapPos();
  const { view } = game.findAll(WarWorldSmallMapDialog)[0];
  // `tapAt` takes places on the stage, so the point at a quarter of the view has to be converted
  // first.
  const { x, y } = view.localToGlobal(new Point(view.width / 4, view.height / 4));
  game.stage.tapAt(x, y);
  const after = map!.getSmallMapPos();
  expect(Math.hypot(after.x - before.x, after.y - before.y)).toBeGreaterThan(0);
  game.stage.drag(300, 600, 200, 600, 100);
  // A drag over the small map moves no place into view, unlike a tap.
  expect(map!.getSmallMapPos()).toEqual(after);

  // A tap on an arrow scrolls the land, and chooses no place.
  const [land] = game.findAll(SmallMap);
  const leftEdge = () => land.localToGlobal(new Point()).x;
  const edge = leftEdge();
  const { leftArrow, rightArrow } = game.findAll(WarWorldSmallMapDialog)[0];
  // Which arrow shows depends on where the land lies, and so does the direction of the scrolling.
  // Hence the absolute distance below.
  game.tap(rightArrow.visible ? rightArrow : leftArrow);
  game.stage.wait(1000);
  expect(Math.abs(leftEdge() - edge)).toBeGreaterThan(100);
  expect(map!.getSmallMapPos()).toEqual(after);
});

test('whoever comes to the small map by a link sees the city that he fights for', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_WROLD_SMALL_MAP_DIALOG);
  const cities = game.findAll(WorldSmallMapCityItem);
  const { x } = cities.find(({ txtName }) => txtName.text === '洛阳')!.localToGlobal(new Point());
  expect(Math.abs(x - 360)).toBeLessThan(20);
});

test('the eye closes in on the new city, and smoke takes the picture away', async () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WORLD_UNLOCK_SMALL_MAP_DIALOG);
  expect(game.findAll(WorldUnlockSmallMapDialog)).toHaveLength(1);
  // The frame takes 800 ms, the smoke starts 200 ms into the zoom, meets after 600 and clears in
  // 250, about 1850 ms in all. Even the fallback of `latestMs`, at about 2200, lies within this
  // time.
  game.stage.wait(3500);
  expect(game.findAll(WorldUnlockSmallMapDialog)).toEqual([]);
  expect(SceneOverAnimation.isShown).toBe(false);
});

test('a window that is flatter than the land is covered by it all the same', () => {
  const game = demo.enter();
  const { width, height } = game.stage.stage;
  // About 1.78 times as wide as high. `layLand` then derives the land's height from the window's
  // width, as the window's height alone would leave bare strips at the sides.
  game.stage.stage.size(2276, 1280);
  onTestFinished(() => void game.stage.stage.size(width, height));
  game.raise(ModuleCommand.OPEN_WORLD_UNLOCK_SMALL_MAP_DIALOG);
  const [land] = game.findAll(SmallMap);
  const [left, right] = [0, land.width].map((x) => land.localToGlobal(new Point(x, 0)).x);
  expect(left).toBeLessThanOrEqual(0);
  expect(right).toBeGreaterThanOrEqual(2276);
  // Lets the dialog and its smoke come to an end. `Show` does nothing while smoke is up, so
  // leftover smoke would disturb the next test.
  game.stage.wait(3500);
});

test('smoke over the stage clears slowly or at once, and what comes after it waits for that', () => {
  const game = demo.enter();
  const told: string[] = [];
  // There is no smoke yet, so `Next` returns early and this callback stays out of `told`.
  SceneOverAnimation.Next(() => told.push('without any'));
  SceneOverAnimation.Show();
  // The banks have met after 600 ms, and the timer of `Stay` is due at 1200, so `Close` comes
  // while that is still pending.
  game.stage.wait(1000);
  SceneOverAnimation.Close(() => told.push('closed'));
  expect([told, SceneOverAnimation.isShown]).toEqual([['closed'], false]);
  // A second smoke doesn't end with the first one's timers.
  SceneOverAnimation.Show(() => {});
  game.stage.wait(1000);
  // The first smoke's timer would have fired 200 ms into this wait and cleared the second smoke,
  // had `release` not removed it.
  expect(SceneOverAnimation.isShown).toBe(true);
  SceneOverAnimation.Next(() => told.push('cleared'));
  // `isShown` turns false as soon as `Next` is called, but the callback comes only after the 250
  // ms of fading.
  expect(told).toHaveLength(1);
  game.stage.wait(500);
  expect(told).toEqual(['closed', 'cleared']);
});
