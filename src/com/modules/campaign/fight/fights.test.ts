import { expect, onTestFinished, test, vi } from 'vitest';
import { HurtItem } from '#battle/hurt/HurtItem';
import { HurtLine } from '#battle/hurt/HurtLine';
import type { MainBattleLayer } from '#battle/MainBattleLayer';
import { BuffDataVo } from '#battle/playback/BuffDataVo';
import { buff, event, fightOf, hurt, lostBuff, round, skill } from '#battle/playback/fight.fixture';
import { p_fight_actor, p_fight_kv, p_fight_wpn } from '#battle/recordMessages';
import type { RoleBase } from '#battle/role/RoleBase';
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import type { cfg_main_battle } from '#core/config/tables/campaign';
import type { cfg_chapter_dialog } from '#core/config/tables/guides';
import type { cfg_sweapon } from '#core/config/tables/lord';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { send } from '#core/net/send';
import { p_item } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { UrlConfig } from '#core/UrlConfig';
import { Buff, blows } from '#demo/world/blows';
import { rescue } from '#demo/world/campaign/chapterOne';
import { fights } from '#demo/world/campaign/fights';
import { campaignOf } from '#demo/world/campaign/progress';
import { fighters } from '#demo/world/fighters';
import { heroes, lineUpOf, lineUpsOf, mainLineUp, rosterOf } from '#demo/world/heroes/heroes';
import { items } from '#demo/world/items/catalogue';
import { others } from '#demo/world/others';
import { friend } from '#demo/world/people/friend';
import type { Handler } from '#engine/core/Handler';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { loader } from '#engine/io/Loader';
import { Box } from '#engine/ui/Box';
import { Clip } from '#engine/ui/Clip';
import { dialogs } from '#engine/ui/dialogs';
import { SkillItem } from '#modules/heroes/skill/SkillItem';
import { MainUIBottomLayer } from '#modules/home/mainui/MainUIBottomLayer';
import { MainUIManager } from '#modules/home/mainui/MainUIManager';
import { MenuChatView } from '#modules/home/mainui/MenuChatView';
import { CommonRewardItem } from '#modules/items/common/CommonRewardItem';
import { FriendController } from '#modules/people/friend/FriendController';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { m_role_setting_tos } from '#modules/start/setting/settingMessages';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { openDialogs } from '#test/screens/openPages';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { stageLayers } from '#ui/stageLayers';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { GuaJiController } from '../guaJi/GuaJiController.ts';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { BossInfoDialog } from './dialog/BossInfoDialog.ts';
import { FightBuffDialog } from './dialog/FightBuffDialog.ts';
import { FightBuffInfoDialog } from './dialog/FightBuffInfoDialog.ts';
import { FightDialog } from './dialog/FightDialog.ts';
import { FightPlayBackDialog } from './dialog/FightPlayBackDialog.ts';
import { FightStatisticsDialog } from './dialog/FightStatisticsDialog.ts';
import { FightSuccCommon } from './dialog/FightSuccCommon.ts';
import { FightController } from './FightController.ts';
import { FightDataCenter } from './FightDataCenter.ts';
import { FightKeeper } from './FightKeeper.ts';
import { FightResultController } from './FightResultController.ts';
import {
  m_fight_finish_times_toc,
  m_fight_finish_toc,
  m_fight_finish_tos,
  m_fight_replay_tos,
  m_vip_boss_fight_result_toc,
} from './fightMessages.ts';
import { bestFighterOf } from './statistics.ts';
import { BuffIconItem } from './view/BuffIconItem.ts';
import { FightBuffItem } from './view/FightBuffItem.ts';
import { FightCounters } from './view/FightCounters.ts';
import { FightSBItem } from './view/FightSBItem.ts';

const demo = useDemoWorld({
  features: [items, heroes, blows, fighters, fights, friend],
  controllers: [MainUIManager, FightController, FightResultController, GuaJiController, FriendController],
});
const second = 1000;
const minute = 60_000;

/** The game with the place for its fights, below all screens, and the fighters there. */
function enter() {
  const game = demo.enter();
  game.server.answer(m_role_setting_tos, () => []);
  const stage = dialogs.addChild(stageLayers.battle!()) as MainBattleLayer;
  stage.zOrder = -4;
  onTestFinished(async () => {
    LayerManager.destroyMap(0);
    forgetRole();
    stage.destroy();
    // The content server of the tests has no models, about which the client logs warnings.
    const logs = [vi.spyOn(console, 'warn'), vi.spyOn(console, 'error')].map((log) => log.mockImplementation(() => {}));
    await arrive(game.stage);
    // Moves away from the second of the heartbeat, whose answer would count as left behind.
    game.stage.wait(100);
    for (const log of logs) log.mockRestore();
  });
  return { game, stage, scene: stage.scene };
}

const showResult = { isLineUp: false, finishevent: ModuleCommand.OPEN_FIGHT_RESULT_DIALOG };

/** A fight on the stage that has just begun. */
function startFight(matchType: number = GameConst.MATCH_TYPE_CONTEST, target = others[0].role_id, freeSkipsUsed = 0) {
  const { game, scene } = enter();
  game.server.push(new m_fight_finish_times_toc({ finish_times: freeSkipsUsed }));
  const go = () => FightDataCenter.instance.m_fight_start_tos(matchType, target, showResult);
  go();
  game.stage.wait(5 * second);
  return {
    game,
    scene,
    go,
    /** How each end was told to the server. */
    ends: () => game.server.sent(m_fight_finish_tos),
    round: () => Number.parseInt(game.texts.find((text) => text.endsWith('/15')) ?? '', 10),
  };
}

/** Collects the damage of the player's side in each round from now on. */
function roundDamages(): number[] {
  const listener = {};
  const damages: number[] = [];
  DispatchManager.addEventListener(ModuleCommand.UPDATE_ROUND_HURT, listener, (damage: number) => damages.push(damage));
  onTestFinished(() => DispatchManager.removeEventListenerAllCaller(listener));
  return damages;
}

/** Lets a guide speak in the fight for a pass; by default before it begins. */
function guideTellsOf(pass: number, guide: number, actor = 0, round = 0): void {
  const { cfg_main_battleCache: passes } = ConfigManager;
  passes.set(pass, { id: pass, guide: [[guide, actor, round]] } as unknown as cfg_main_battle);
  onTestFinished(() => void passes.delete(pass));
}

/** The digits of a counter, from left to right. */
const clipsOf = (line: HurtLine) =>
  line.children
    .filter((one) => one instanceof HurtItem)
    .flatMap((item) => item.children.filter((one) => one instanceof Clip));

/** Plays fights in the background to their end, which the client checks every second. */
function letFightsEnd({ stage }: ReturnType<typeof enter>['game']): void {
  for (let passed = 0; passed < 2 * minute; passed += second) {
    stage.wait(second);
    hooks.fights.checkMultiFight();
  }
}

const result = '点击空白处关闭';

test('hits in a row are counted beside what they come to, whichever side strikes next', () => {
  demo.enter();
  const screen = new Box();
  const counters = screen.addChild(new FightCounters(screen));
  for (const isMine of [false, true, false]) {
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_BATTER, [isMine, 3, -2665]);
    const shown = counters.children.filter(({ visible }) => visible) as HurtItem[];
    expect(shown.map(({ anchorX }) => anchorX)).toEqual(isMine ? [1, 1] : [0, 0]);
    // Damage to the player's own heroes isn't golden, but red.
    expect(shown.map(({ filters }) => filters === null)).toEqual([isMine, isMine]);
  }
  // The sum of the round has the same place as the hits, so only one of them shows.
  const isTotal = () =>
    [...screen.children, ...counters.children].flatMap((one) =>
      one.visible && one instanceof HurtItem ? one.parent === screen : [],
    );
  DispatchManager.dispatchEvent(ModuleCommand.UPDATE_ROUND_HURT, 4846);
  expect(isTotal()).toEqual([true]);
  DispatchManager.dispatchEvent(ModuleCommand.UPDATE_BATTER, [true, 3, -2665]);
  expect(isTotal()).toEqual([false, false]);
  screen.destroy();
});

test('who only watches a fight has nothing else before his eyes until he touches the screen', () => {
  const { game } = enter();
  game.openCity();
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  game.stage.wait(5 * second);
  const { gifts } = game.findAll(FightDialog)[0];
  const isThere = () => [gifts.alpha > 0, game.findAll(MainUIBottomLayer).length > 0];
  expect(isThere()).toEqual([false, false]);
  game.stage.tapAt(60, 1250);
  game.stage.wait(second);
  // The first touch only brings the tabs back: one that chose a tab would leave the fight.
  expect([...isThere(), game.findAll(FightDialog).length]).toEqual([true, true, 1]);
  game.stage.wait(4 * second);
  expect(isThere()).toEqual([false, false]);
});

test('what a victory shows has been loaded before the fight ends', async () => {
  for (const channel of ['warn', 'error'] as const) vi.spyOn(console, channel).mockImplementation(() => {});
  const load = vi.spyOn(loader, 'load');
  const { game, ends } = startFight();
  await arrive(game.stage);
  game.stage.wait(second);
  expect(ends()).toEqual([]);
  const best = filesOfHero(bestFighterOf(GameConst.MATCH_TYPE_CONTEST)!.heroType);
  expect(load.mock.calls.map(([files]) => files)).toContainEqual([UrlConfig.FIGHT_SUCC_RES, ...best]);
});

test('a fight is played to its end; the server hears of it, and the result is shown', () => {
  const { game, ends, round } = startFight();
  expect([round(), ends()]).toEqual([1, []]);
  const damages = roundDamages();
  game.stage.wait(2 * minute);
  expect(Math.max(...damages)).toBeGreaterThan(0);
  expect(ends()).toMatchObject([{ match_type: GameConst.MATCH_TYPE_CONTEST, finish_type: 1, operate_type: 0 }]);
  expect(game.texts).toContain(result);
});

test('heavy blows and the last fall shake the ground and slow time down, for a moment only', () => {
  const { game, scene } = enter();
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CONTEST, others[0].role_id, showResult);
  const { mapLayer, time } = scene;
  let furthest = 0;
  const steps: number[] = [];
  for (let passed = 0; passed < 2 * minute; passed += 50) {
    const before = time.now;
    game.stage.wait(50);
    steps.push((time.now - before) / time.speed);
    furthest = Math.max(furthest, Math.abs(mapLayer.pivotX));
  }
  expect(furthest).toBeGreaterThan(3);
  expect([mapLayer.pivotX, mapLayer.pivotY]).toEqual([0, 0]);
  const dragging = steps.filter((step) => step > 10 && step < 20);
  expect(dragging.length).toBeGreaterThan(5);
  expect(steps.at(-1)).toBeCloseTo(50);
});

test('the camera comes back to the victors, however many fall one after the other', () => {
  const { game, scene } = enter();
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CONTEST, others[0].role_id, showResult);
  const isOver = () => {
    const standing = [...scene.allRole.values()].filter(({ visible, hp }) => visible && hp > 0);
    return new Set(standing.map(({ camp }) => camp)).size === 1;
  };
  game.stage.waitUntil(isOver);
  game.stage.wait(5 * second);
  const { x } = scene.mapLayer;
  const fallen = [...scene.allRole.values()].find(({ visible, hp }) => visible && hp <= 0)!;
  scene.onFall?.(fallen);
  game.stage.wait(300);
  expect(scene.mapLayer.x).not.toBeCloseTo(x);
  game.stage.wait(5 * second);
  expect(scene.mapLayer.x).toBeCloseTo(x);
});

test('who falls last, at the edge of the window, can be seen until he is gone', () => {
  const { game, scene } = enter();
  const record = fightOf([round([[1, [skill(1, [hurt(104, 1000, 0)])]]])]);
  record.turns[0].right_actors = [new p_fight_actor({ actor_sn: 104, actor_type: 1, hp: 1000, max_hp: 1000 })];
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const victim = () => scene.findRole(104)!;
  game.stage.waitUntil(() => victim().hp === 0);
  let furthest = 0;
  for (let passed = 0; passed < 1200; passed += 50) {
    game.stage.wait(50);
    furthest = Math.max(furthest, scene.mapLayer.localToGlobal(new Point(victim().x, victim().y)).x);
  }
  expect(furthest).toBeLessThan(GlobalConfig.DeviceW - 80);
});

test('whoever leaves a fight sees its fighters until something else is there, but not for long', () => {
  const { game, scene } = startFight();
  const fighters = scene.allRole.size;
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  game.stage.wait(second);
  expect([fighters > 0, scene.allRole.size]).toEqual([true, fighters]);
  game.stage.wait(3 * second);
  expect(scene.allRole.size).toBe(0);
});

test('skipping leads to the same result at once', () => {
  const { game, ends } = startFight();
  game.stage.wait(5 * second);
  game.tapOn('跳 过');
  expect(ends()).toMatchObject([{ finish_type: 2 }]);
  expect(game.texts).toContain(result);
});

test.each([
  { who: 'beginners', level: 15, used: 0, label: '（20级开启）', offer: '20级可获得10次免费跳过战斗' },
  { who: 'those with free attempts', level: 20, used: 9, label: '（免费次数：1/10）', offer: '' },
  { who: 'those without', level: 49, used: 10, label: '（50级开启）', offer: '50级可获得跳过战斗特权' },
  { who: 'everybody else', level: 50, used: 10, label: '', offer: '' },
])('the button to skip tells $who what a tap on it does', ({ level, used, label, offer }) => {
  vi.spyOn(PaymentDataCenter, 'isOpenPrivilege').mockReturnValue(false);
  vi.spyOn(DataCenter, 'vipLevel', 'get').mockReturnValue(0);
  vi.spyOn(DataCenter, 'myLevel', 'get').mockReturnValue(level);
  const { game, ends } = startFight(GameConst.MATCH_TYPE_CONTEST, others[0].role_id, used);
  game.stage.wait(5 * second);
  const { jumpbtn, labTimes } = game.findAll(FightDialog)[0];
  expect([labTimes.visible ? labTimes.text : '', jumpbtn.gray]).toEqual([label, offer !== '']);
  game.tap(jumpbtn);
  expect([ends().length, game.texts.join()]).toEqual([offer ? 0 : 1, expect.stringContaining(offer)]);
  // The offer to buy skips closes when the fight ends, so that its result can be seen.
  game.stage.wait(2 * minute);
  expect(game.texts.join()).not.toContain('终身跳过战斗特权');
  expect(game.texts).toContain(result);
});

test('whoever has no button to skip yet reads nothing about it', () => {
  vi.spyOn(DataCenter, 'vipLevel', 'get').mockReturnValue(0);
  vi.spyOn(DataCenter, 'myLevel', 'get').mockReturnValue(1);
  const { game } = startFight();
  game.stage.wait(5 * second);
  expect(game.texts.filter((text) => /级开启|跳 过/.test(text))).toEqual([]);
});

test('whoever may not skip a fight goes on watching, and finds it where it is when he comes back', () => {
  vi.spyOn(PaymentDataCenter, 'isOpenPrivilege').mockReturnValue(false);
  vi.spyOn(DataCenter, 'vipLevel', 'get').mockReturnValue(0);
  vi.spyOn(DataCenter, 'myLevel', 'get').mockReturnValue(15);
  const { game, go, ends } = startFight();
  game.stage.wait(5 * second);
  game.tapOn('跳 过');
  game.stage.wait(10 * second);
  const { current } = SceneBaseMap;
  go();
  expect([ends(), SceneBaseMap.current]).toEqual([[], current]);
});

test.for([
  ['a screen', false],
  ['a screen that has put others out of sight', true],
] as const)('a duel can be seen where %s has covered the stage, and it comes back after it', async ([, isAlone]) => {
  const { game, stage } = enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  (dialogs.getChildByName('FriendDialog') as BaseDialog)._visible_ = isAlone;
  await arrive(game.stage);
  game.stage.wait(second);
  expect(stage.visible).toBe(false);
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CONTEST, others[0].role_id);
  game.stage.wait(5 * second);
  expect([stage.visible, game.texts.includes('一键领赠')]).toEqual([true, false]);
  game.raise(ModuleCommand.CLOSE_FIGHT_DIALOG);
  game.stage.wait(second);
  expect(game.texts).toContain('一键领赠');
});

test('whoever leaves a duel as soon as it has begun finds the screen from which he came', async () => {
  const { game } = enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  await arrive(game.stage);
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CONTEST, others[0].role_id);
  game.stage.wait(300);
  game.raise(ModuleCommand.CLOSE_FIGHT_DIALOG);
  game.stage.wait(second);
  expect(game.texts).toContain('一键领赠');
});

test('what a screen has covered can be seen when that closes while a fight has the whole stage', async () => {
  const { game, stage } = enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  await arrive(game.stage);
  game.stage.wait(second);
  game.raise(ModuleCommand.HIDE_ALL_UI, true);
  game.raise(ModuleCommand.CLOSE_FRIEND_DIALOG);
  expect(stage.visible).toBe(false);
  game.raise(ModuleCommand.HIDE_ALL_UI, false);
  expect(stage.visible).toBe(true);
});

test('a fight that was left goes on, and can be gone back to', () => {
  const { game, go, ends, round } = startFight();
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  expect(round()).toBeNaN();
  game.stage.wait(20 * second);
  go();
  game.stage.wait(second);
  expect(round()).toBe(2);
  game.stage.wait(2 * minute);
  expect(ends()).toMatchObject([{ finish_type: 1, operate_type: 0 }]);
});

test('the way into the chat lies on other screens, never on the fighters', () => {
  const { game } = enter();
  game.openCity();
  const chats = () => game.findAll(MenuChatView).length;
  const openPage = () => {
    game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
    game.stage.wait(second);
  };
  openPage();
  expect(chats()).toBe(1);
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  game.stage.wait(5 * second);
  expect(chats()).toBe(0);
  openPage();
  expect(chats()).toBe(1);
  LayerManager.rebackFight(GameConst.MATCH_TYPE_MAIN_BATTLE);
  game.stage.wait(second);
  expect(chats()).toBe(0);
});

test('after a fight the main music comes back; where the player has gone meanwhile, the music goes on', () => {
  const { game } = startFight();
  const { instance: sounds } = GameSoundManager;
  const heard = () => sounds.bgMusicName;
  expect(heard()).toBe('fight');
  LayerManager.destroyMap(0);
  game.stage.wait(2 * second);
  expect(heard()).toBe(MusicUtil.BG_MUSIC);

  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CONTEST, others[1].role_id);
  game.stage.wait(5 * second);
  sounds.playMusic('bg_campaign');
  game.stage.wait(2 * second);
  LayerManager.destroyMap(0);
  expect(heard()).toBe('bg_campaign');
  sounds.stopMusic();
});

test('one whose end the server has not heard of yet still shows its fighters', () => {
  const { game, scene, go, ends } = startFight();
  game.server.answer(m_fight_finish_tos, () => []);
  game.stage.wait(2 * minute);
  const asked = ends().length;
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  go();
  game.stage.wait(10 * second);
  expect(scene.findRole(1)).not.toBeNull();
  expect(ends().length).toBeGreaterThan(asked);
});

test('an end that the server confirms late is not told once more, nor gone back to', () => {
  const { game, ends } = startFight();
  game.server.answer(m_fight_finish_tos, () => []);
  game.stage.waitUntil(() => ends().length > 0);
  game.stage.wait(2 * second);
  game.server.push(new m_fight_finish_toc({ match_type: GameConst.MATCH_TYPE_CONTEST, finish_type: 1 }));
  game.stage.wait(10 * second);
  game.raise(ModuleCommand.FIGHT_JUMP);
  expect([ends().length, FightKeeper.FIGHT_DATA_MAP.size]).toEqual([1, 0]);
});

test('on a slow line the end that is told twice leaves the fight behind its result', () => {
  const { game, ends } = startFight();
  game.server.delayMs = 4 * second;
  game.stage.waitUntil(() => ends().length === 2);
  game.stage.wait(5 * second);
  expect(game.texts).toContain(result);
  expect(LayerManager.runningFight(GameConst.MATCH_TYPE_CONTEST)).toBe(true);
});

test('a fight that the server has ended long ago lets the player go', () => {
  const { game } = enter();
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  game.server.push(fightOf([round([])]));
  game.stage.wait(minute);
  expect([LayerManager.currentMap, FightKeeper.FIGHT_DATA_MAP.size]).toEqual([null, 0]);
  told.mockRestore();
});

test('one that nobody goes back to ends by itself, with its result', () => {
  const { game, ends } = startFight();
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  letFightsEnd(game);
  expect(ends()).toMatchObject([{ finish_type: 1, operate_type: 1 }]);
  expect(game.texts).toContain(result);
});

test('whoever taps on elsewhere as his fight ends sees its result when he has paused', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  for (let passed = 0; passed < 2 * minute; passed += second) {
    game.stage.tapAt(5, 5);
    game.stage.wait(second);
    hooks.fights.checkMultiFight();
    expect(game.texts).not.toContain(result);
  }
  game.stage.wait(3 * second);
  expect(game.texts).toContain(result);
});

test('whoever reads a page as his fight ends hears of it, and of what it has brought, after that', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  letFightsEnd(game);
  expect(openDialogs().at(-1)?.name).toBe('FriendDialog');
  dialogs.getChildByName('FriendDialog')!.destroy();
  game.stage.wait(2 * second);
  expect(game.texts).toEqual(expect.arrayContaining(['获得奖励', result]));
});

test('whoever opens a page just before the server ends his fight finds its result when he closes that', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.stage.wait(5 * second);
  game.server.delayMs = 700;
  game.tapOn('跳 过');
  engine.pointer.replaceClick(() => game.raise(ModuleCommand.OPEN_FRIEND_DIALOG));
  game.stage.wait(3 * second);
  expect(openDialogs().at(-1)?.name).toBe('FriendDialog');
  dialogs.getChildByName('FriendDialog')!.destroy();
  game.stage.wait(3 * second);
  expect(game.texts).toEqual(expect.arrayContaining(['获得奖励', result]));
});

test('a pass that was won while the player was elsewhere can be watched after its result, and what came with it waits', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  letFightsEnd(game);
  expect(game.texts).toEqual(expect.arrayContaining(['获得奖励', '统 计', '回 放']));
  const onLevel = vi.fn();
  DispatchManager.addEventListener(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, onLevel, onLevel);
  onTestFinished(() => DispatchManager.removeEventListenerAllCaller(onLevel));
  PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, null as never);
  // The review can be skipped, even though the next pass can't.
  vi.spyOn(GuaJiDataCenter.instance, 'canSkipPass').mockReturnValue(false);
  game.tapOn('回 放');
  game.stage.wait(4 * second);
  expect([game.findAll(FightDialog)[0]?.lock.visible, game.texts.includes('统 计')]).toEqual([false, false]);
  game.tapOn('跳 过');
  expect(game.texts).toContain('统 计');
  expect(onLevel).not.toHaveBeenCalled();
  game.tapOn(result);
  expect(onLevel).toHaveBeenCalledOnce();
});

test('a story waits until the fight is over that has taken the place of its victory', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.stage.wait(5 * second);
  game.tapOn('跳 过');
  vi.spyOn(ConfigManager.cfg_chapter_dialog_cache, 'values').mockImplementation(() => {
    const story = { script_id: 5, condition_type: 2, condition_param: GuaJiDataCenter.instance.curPass };
    return [story as cfg_chapter_dialog].values();
  });
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  const isTold = () => told.mock.calls.some(([event]) => event === ModuleCommand.OPEN_SCRIPT_DIALOG);
  game.server.push(fightOf([round([])]));
  game.stage.wait(3 * second);
  expect(isTold()).toBe(false);
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  game.stage.wait(2 * second);
  expect(isTold()).toBe(true);
});

test('whoever joins with a victory speaks before he is celebrated', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.stage.wait(5 * second);
  game.tapOn('跳 过');
  const condition_param = GuaJiDataCenter.instance.curPass;
  const story = { script_id: 5, condition_type: 2, condition_param } as cfg_chapter_dialog;
  vi.spyOn(ConfigManager.cfg_chapter_dialog_cache, 'values').mockImplementation(() => [story].values());
  const raised = vi.spyOn(DispatchManager, 'dispatchEvent');
  TipsUtil.showHeroGainDialog(rosterOf(game.player)[0].type_id);
  game.tapOn(result);
  game.stage.wait(3 * second);
  const shown = [ModuleCommand.OPEN_SCRIPT_DIALOG, ModuleCommand.OPEN_HERO_SHOW_DIALOG] as const;
  const order = raised.mock.calls.map(([event]) => event).filter((event) => shown.some((one) => one === event));
  expect(order).toEqual(shown);
});

test('power that a line-up has brought is no news any more after its fight, but what the fight itself brings is', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.stage.wait(5 * second);
  const { power } = tipsHooks;
  power._oldPower = power.current - 100;
  FlyTexts.showFlyPower();
  expect(power._oldPower).toBe(power.current);
  game.tapOn('跳 过');
  power._oldPower = power.current - 50;
  FlyTexts.showFlyPower();
  expect(power._oldPower).toBe(power.current - 50);
});

test('an attacker stays before all others until he is back in his place, and only those whom it is about are named', () => {
  const { game, scene } = enter();
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([[1, [skill(1, [hurt(101, 10, 990)])]]])])]);
  const [attacker, target, other] = [1, 101, 102].map((actor) => scene.findRole(actor)!);
  game.stage.waitUntil(() => attacker.isAttackState());
  game.stage.wait(200);
  expect([target, other].map((role) => role!.bloodView.plate.alpha === 1)).toEqual([true, false]);
  let isHidden = false;
  for (let passed = 0; passed < 400 && attacker.isAttackState(); passed++) {
    isHidden ||= attacker.zOrder <= other.zOrder;
    game.stage.wait(17);
  }
  game.stage.wait(2 * second);
  expect([isHidden, attacker.zOrder, other.bloodView.plate.alpha]).toEqual([false, attacker.birthZOrder, 1]);
});

test('names step back for the numbers of a blow on many, and come back after it', () => {
  const { game, scene } = enter();
  const numbers = [101, 102, 103];
  const hurts = numbers.map((actor) => hurt(actor, 10, 990));
  const record = fightOf([round([[1, [skill(1, hurts)]]])]);
  record.turns[0].right_actors = numbers.map(
    (actor_sn) => new p_fight_actor({ actor_sn, actor_type: 1, hp: 1000, max_hp: 1000 }),
  );
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const areNamed = () => numbers.map((actor) => scene.findRole(actor)!.bloodView.plate.alpha === 1);
  game.stage.waitUntil(() => game.findAll(HurtLine).length > 0);
  expect(areNamed()).toEqual([false, false, false]);
  game.stage.wait(3 * second);
  expect(areNamed()).toEqual([true, true, true]);
});

test('a blow on the back row falls between those before it: the nearer one keeps his face, the other lets it be seen', () => {
  const { game, scene } = enter();
  const record = fightOf([round([[1, [skill(1, [hurt(105, 10, 990)])]]])]);
  record.turns[0].right_actors = [102, 103, 105].map(
    (actor_sn) => new p_fight_actor({ actor_sn, actor_type: 1, hp: 1000, max_hp: 1000 }),
  );
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const [attacker, further, nearer] = [1, 102, 103].map((actor) => scene.findRole(actor)!);
  game.stage.waitUntil(() => attacker.isAttackState());
  expect([nearer.zOrder > attacker.zOrder, nearer.filters, further.filters !== null]).toEqual([true, null, true]);
  game.stage.wait(3 * second);
  expect([nearer.zOrder, further.filters]).toEqual([nearer.birthZOrder, null]);
});

test('whoever leads the enemies has his name on a plate', () => {
  const { game, scene } = enter();
  const [hero_id, { skin }] = [...ConfigManager.cfg_hero_baseCache][0];
  const size = ConfigManager.cfg_client_p6_skinCache.get(Number(skin))!.size;
  const monsters = [0, 1.3 * size].map((scale, index) => ({ type_id: index + 1, hero_id, skin, scale, name: '华雄' }));
  fillTable(ConfigManager.cfg_monster, monsters);
  onTestFinished(() => fillTable(ConfigManager.cfg_monster, []));
  const record = fightOf([round([])]);
  record.turns[0].right_actors = monsters.map(
    ({ type_id }) => new p_fight_actor({ actor_sn: 100 + type_id, actor_type: 2, type_id, hp: 1, max_hp: 1 }),
  );
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.wait(2 * second);
  expect([101, 102].map((actor) => scene.findRole(actor)!.bloodView.leaderPlate.visible)).toEqual([false, true]);
});

test('names of the front and the back row stay apart, however long they are', () => {
  const { game, scene } = enter();
  const [type_id, hero] = [...ConfigManager.cfg_hero_baseCache][0];
  const { name } = hero;
  hero.name = '常山赵子龙将军';
  onTestFinished(() => {
    hero.name = name;
  });
  const fighter = (actor_sn: number) =>
    new p_fight_actor({ actor_sn, actor_type: 1, type_id, level: 120, stage: 120, hp: 1, max_hp: 1 });
  const record = fightOf([round([])]);
  record.turns[0].left_actors = [1, 4].map(fighter);
  LayerManager.runMap(false, { mapId: record, index1: 0, index2: 0 });
  game.stage.wait(3 * second);
  const [front, back] = [1, 4].map((actor) => {
    const row = scene.findRole(actor)!.bloodView.rolename.parent as Sprite;
    return { x: row.localToGlobal(new Point(0, 0)).x, width: row.width * scene.mapLayer.scaleX };
  });
  expect(back.x + back.width).toBeLessThanOrEqual(front.x);
});

test('whoever runs up to an enemy covers nobody with his name, and has it again in his place', () => {
  const { game, scene } = startFight();
  const wayOf = ({ x, y, birthPosX, birthPosY }: RoleBase) => Math.hypot(x - birthPosX, y - birthPosY);
  const findRunner = () => [...scene.allRole.values()].find((role) => role.hp > 0 && wayOf(role) > 150);
  game.stage.waitUntil(() => findRunner() !== undefined);
  const runner = findRunner()!;
  expect(runner.bloodView.alpha).toBeLessThan(0.5);
  game.stage.waitUntil(() => wayOf(runner) === 0);
  game.stage.wait(200);
  expect(runner.bloodView.alpha).toBe(1);
});

test('whoever is elsewhere meets neither the boss nor the guide of a fight that has begun', async () => {
  const { game } = enter();
  const pass = GuaJiDataCenter.instance.curGuajiPass;
  guideTellsOf(pass, GuideConst.GUA_YU);
  ConfigManager.cfg_main_battleCache.get(pass)!.hero_id = ConfigManager.cfg_hero_baseCache.keys().next().value!;
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  game.stage.wait(second);
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  await arrive(game.stage);
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  const guides = () => told.mock.calls.filter(([event]) => event === ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG).length;
  game.stage.wait(10 * second);
  expect([game.findAll(BossInfoDialog).length, SceneBaseMap.current?.isStarted, guides()]).toEqual([0, true, 0]);
  dialogs.topDialog()!.close();
  game.stage.wait(second);
  expect(guides()).toBe(1);
});

test('a boss goes by himself, a new one later, and none while the player reads what he can do', () => {
  const { game } = enter();
  const others = ConfigManager.cfg_hero_baseCache.keys();
  const boss = others.next().value!;
  const isThere = () => game.findAll(BossInfoDialog).length > 0;
  new BossInfoDialog(boss).open(false);
  game.stage.wait(3 * second);
  // A tap on the skill's name counts as one on the skill.
  game.tap(game.findAll(SkillItem)[0].lbName);
  game.stage.wait(10 * second);
  expect(isThere()).toBe(true);
  const [dialog] = game.findAll(BossInfoDialog);
  game.tap(dialog.infoBox);
  expect(isThere()).toBe(false);
  new BossInfoDialog(boss).open(false);
  game.stage.wait(3 * second);
  expect(isThere()).toBe(false);
  new BossInfoDialog(others.next().value!).open(false);
  game.stage.wait(3 * second);
  expect(isThere()).toBe(true);
  game.stage.wait(3 * second);
  expect(isThere()).toBe(false);
});

test('a won pass shows its rewards and statistics, and can be watched once more', () => {
  const { game, ends, round } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  guideTellsOf(campaignOf(game.player).pass + 2, GuideConst.GUA_YU);
  game.stage.wait(5 * second);
  game.tapOn('跳 过');
  expect(game.texts).toEqual(expect.arrayContaining(['获得奖励', '银币']));
  // The experience comes after the result, which then shows it.
  DataCenter.setMyLevel(DataCenter.myLevel, 77, 100);
  game.raise(ModuleCommand.ROLE_ATTR_CHANGE);
  expect(game.texts).toContain('77/100');

  game.tapOn('统 计');
  expect(game.texts).toEqual(expect.arrayContaining([expect.stringMatching(/^战斗回合数：[1-9]/), '曹操', '神兵']));
  game.findAll(FightStatisticsDialog)[0].close();

  vi.spyOn(PaymentDataCenter, 'getFightSpeed').mockReturnValue(99);
  game.tapOn('回 放');
  game.stage.wait(4 * second);
  expect([round(), game.texts.includes('获得奖励')]).toEqual([1, false]);
  // The bubble about VIP speeds shows only in the fight itself, not in the review.
  expect(game.findAll(FightDialog)[0].imgRateTips.visible).toBe(false);
  game.stage.wait(2 * minute);
  expect(game.texts).toContain('获得奖励');
  expect(ends()).toHaveLength(1);
});

test('a victory in a fight that the guide shows tells who has done most', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_FIGHT_SHOW, 1);
  game.stage.wait(2 * minute);
  expect(game.findAll(FightSuccCommon).map(({ fightSuccTopIns }) => fightSuccTopIns.boxMvpHero.visible)).toEqual([
    true,
  ]);
  game.tapOn('统 计');
  expect(game.texts).toContainEqual(expect.stringMatching(/^战斗回合数：[1-9]/));
});

test('a victory leaves out what the client doesn’t know', () => {
  const game = demo.enter();
  const [silver, unknown] = [ItemConst.COST_SILVER, 999].map((type_id) => new p_item({ type_id, num: 5 }));
  game.answer(new m_vip_boss_fight_result_toc({ is_success: true, rewards: [unknown, silver] }));
  game.stage.wait(1000);
  expect(game.findAll(CommonRewardItem)).toHaveLength(1);
});

test('the guide goes on only after the result, also while that loads', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_FIGHT_SHOW, 1);
  GuideMgr.ins.isStartGuide = true;
  const onLoaded: Handler[] = [];
  vi.mocked(BaseDialog.toLoadRes).mockImplementation((_files, handler) => onLoaded.push(handler));
  game.stage.wait(2 * minute);
  expect([game.findAll(FightDialog), GuideMgr.ins.isHideGuide]).toEqual([[], true]);
  for (const handler of onLoaded) handler.run();
  game.findAll(FightSuccCommon)[0].close();
  expect(GuideMgr.ins.isHideGuide).toBe(false);
});

test('a hero whom a guide announces comes into the fight after it', () => {
  const { game, scene } = enter();
  guideTellsOf(1, GuideConst.ZHAO_YUN_HELP);
  const pass = vi.spyOn(GuaJiDataCenter.instance, 'curGuajiPass', 'get').mockReturnValue(1);
  onTestFinished(() => pass.mockRestore());
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  const isThere = () => [1, 2].map((number) => scene.findRole(number)?.visible);
  game.stage.wait(10 * second);
  expect(isThere()).toEqual([false, true]);
  game.raise(ModuleCommand.GUIDE_END_ID, GuideConst.ZHAO_YUN_HELP);
  expect(isThere()).toEqual([true, true]);
  // A tap that was meant for the talk doesn't reach the gifts. The first touch after it shows them.
  const gift = game.findAll(FightDialog)[0].gifts.addChild(new Sprite().size(80, 80));
  const heard = vi.fn();
  gift.on('click', null, heard);
  const { x, y } = gift.localToGlobal(new Point(40, 40));
  engine.pointer.move(x, y);
  game.raise(ModuleCommand.FIGHT_PAUSE, false);
  for (const pause of [1 * second, 1 * second, 2 * second, 1 * second]) {
    expect(heard).not.toHaveBeenCalled();
    game.stage.wait(pause);
    game.stage.tapAt(x, y);
  }
  expect(heard).toHaveBeenCalledOnce();
});

test('whoever leaves a fight and comes back meets the announced hero no earlier', () => {
  const { game, scene } = enter();
  const afterAll = 100;
  guideTellsOf(GuaJiDataCenter.instance.curGuajiPass, GuideConst.GUA_YU, 0, afterAll);
  const go = () => FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  const isThere = () => scene.findRole(3)?.visible;
  go();
  game.stage.wait(12 * second);
  expect(isThere()).toBe(false);
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  game.stage.wait(second);
  go();
  game.stage.wait(second);
  expect([SceneBaseMap.current!.roundIndex > 0, isThere()]).toEqual([true, false]);
});

test('the hero who is announced comes late also where he takes another place than the usual', () => {
  const { game, scene } = enter();
  const { player } = game;
  guideTellsOf(GuaJiDataCenter.instance.curGuajiPass, GuideConst.GUA_YU, 0, 100);
  campaignOf(player).pass = rescue.pass - 1;
  lineUpsOf(player).set(mainLineUp, lineUpOf(player).with(1, 0));
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  game.stage.waitUntil(() => scene.findRole(1)?.visible === true);
  expect([1, 2, 3].map((actor) => scene.findRole(actor)?.visible)).toEqual([true, false, true]);
});

test('watched once more, an announced hero comes when he came, without a word', () => {
  const { game, scene } = enter();
  const pass = GuaJiDataCenter.instance.curGuajiPass;
  guideTellsOf(pass, GuideConst.GUA_YU, 101, 2);
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, pass, { isLineUp: false });
  game.stage.wait(10 * second);
  game.tapOn('跳 过');
  expect(GuaJiDataCenter.instance.curGuajiPass).toBeGreaterThan(pass);
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  game.tapOn('回 放');
  const isThere = () => scene.findRole(3)?.visible;
  game.stage.wait(4 * second);
  expect(isThere()).toBe(false);
  game.stage.wait(minute);
  expect(isThere()).toBe(true);
  expect(told).not.toHaveBeenCalledWith(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, GuideConst.GUA_YU);
});

test('a guide has his say also when the fight screen has taken long to load', () => {
  const { game } = enter();
  guideTellsOf(GuaJiDataCenter.instance.curGuajiPass, GuideConst.GUA_YU);
  const onLoaded: Handler[] = [];
  vi.mocked(BaseDialog.toLoadRes).mockImplementationOnce((_files, handler) => onLoaded.push(handler));
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  game.stage.wait(20 * second);
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  onLoaded[0].run();
  expect(told).toHaveBeenCalledWith(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, GuideConst.GUA_YU);
});

test('a fight goes on when its record lets the dead protect others', () => {
  const { game } = enter();
  const record = fightOf([round([[1, [skill(1, [hurt(101, 10, 990, { prot_actor_sn: 102 })])]]])]);
  record.turns[0].right_actors[1].hp = 0;
  game.server.push(record);
  game.stage.wait(minute);
  expect(game.server.sent(m_fight_finish_tos)).not.toEqual([]);
});

test('whoever gives something before he strikes stands again after it; the dead only give it', () => {
  const { game, scene } = enter();
  const blessing = { add_buffs: [buff(1, 1, [2], 1)] };
  const record = fightOf([
    round([
      [1, [skill(0, [], { trig_skill_id: 7, ...blessing })]],
      [101, [skill(1, [], blessing)]],
    ]),
  ]);
  record.turns[0].right_actors[0].hp = 0;
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const posed = new Set<number>();
  for (let passed = 0; passed < 10 * second; passed += 50) {
    game.stage.wait(50);
    for (const [actor, { avtoar }] of scene.allRole) if (avtoar.aniName === ESkeletonAction.KILL) posed.add(actor);
  }
  expect([...posed]).toEqual([1]);
  expect(scene.findRole(1)?.avtoar.aniName).not.toBe(ESkeletonAction.KILL);
});

test('what the dead have left behind hurts at once and as a whole, whatever their skill looked like', () => {
  const { game, scene } = enter();
  const look = [...ConfigManager.cfg_client_p6_skillCache.values()].find(({ effect_id }) => effect_id.length > 1)!;
  const effect = ConfigManager.cfg_client_p6_effectCache.get(Number(look.effect_id.split('|').at(-1)))!;
  const { delay_harm } = effect;
  effect.delay_harm = '{300,50}|{300,50}';
  onTestFinished(() => void Object.assign(effect, { delay_harm }));
  const record = fightOf([round([[101, [skill(look.skill_id, [hurt(1, 200, 800)])]]])]);
  record.turns[0].right_actors[0].hp = 0;
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.waitUntil(() => scene.findRole(1)?.hp === 800);
  game.stage.wait(100);
  expect(game.findAll(HurtLine).flatMap((line) => clipsOf(line).map(({ value }) => value))).toEqual([-200]);
});

test('whoever is revived without a blow stands up, and strikes again', () => {
  const { game, scene } = enter();
  const revival = { update_max_hps: [new p_fight_kv({ key: 101, val1: 1000, val2: 500 })] };
  const steps: Parameters<typeof round>[0] = [
    [1, [skill(1, [hurt(101, 1000, 0)])]],
    [102, [skill(1, [hurt(2, 10, 990)])], revival],
    [101, [skill(1, [hurt(1, 100, 900)])]],
  ];
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round(steps)])]);
  const hitPoints = () => [1, 101].map((actor) => scene.findRole(actor)?.hp);
  game.stage.waitUntil(() => hitPoints()[0] === 900);
  expect(hitPoints()).toEqual([900, 500]);
});

test('whoever falls larger than he is stands up in his own size', () => {
  const { game, scene } = enter();
  const { Courage } = Buff;
  const steps: Parameters<typeof round>[0] = [
    [102, [skill(1, [], { add_buffs: [buff(Courage, 1, [101])] })]],
    [1, [skill(1, [hurt(101, 1000, 0)])], { del_buffs: [lostBuff(101, Courage)] }],
    [102, [], { update_max_hps: [new p_fight_kv({ key: 101, val1: 1000, val2: 500 })] }],
  ];
  const record = fightOf([round(steps)]);
  for (const actor of record.turns[0].right_actors) actor.type_id = rosterOf(game.player)[0].type_id;
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const sizeOf = (actor: number) => scene.findRole(actor)!.scaleSize;
  game.stage.waitUntil(() => scene.findRole(101)?.hp === 0);
  expect(sizeOf(101)).toBeGreaterThan(sizeOf(102));
  game.stage.waitUntil(() => scene.findRole(101)!.hp > 0);
  game.stage.wait(second);
  expect([scene.findRole(101)!.hp, sizeOf(101)]).toEqual([500, sizeOf(102)]);
});

test('a skill that ends with the same effect twice hits once', () => {
  const { game, scene } = enter();
  const look = [...ConfigManager.cfg_client_p6_skillCache.values()].find(({ effect_id }) => effect_id.length > 1)!;
  const { effect_id } = look;
  const last = effect_id.split('|').at(-1);
  look.effect_id = `${last}|${last}`;
  onTestFinished(() => void Object.assign(look, { effect_id }));
  const land = vi.spyOn(scene.landing, 'show');
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([[1, [skill(look.skill_id, [hurt(101, 10, 990)])]]])])]);
  game.stage.wait(10 * second);
  expect(land).toHaveBeenCalledOnce();
});

test('of a skill in several blows nobody goes back to his place before the last one', () => {
  const { game, scene } = enter();
  const blows = skill(1, [hurt(101, 10, 990), hurt(102, 10, 990), hurt(101, 10, 980)], { play_cnt: 3 });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([[1, [blows]]])])]);
  game.stage.waitUntil(() => scene.findRole(101)?.hp === 990);
  const goBack = vi.spyOn(scene.casting, 'settle');
  game.stage.waitUntil(() => scene.findRole(101)?.hp === 980);
  expect(goBack).not.toHaveBeenCalled();
  game.stage.wait(2 * second);
  expect(goBack).toHaveBeenCalled();
});

test('a fight that the server may still refuse leaves the place of the present one as it is', () => {
  const { game, scene } = enter();
  const record = fightOf([round([])]);
  record.common_info.scenename = 'scene1';
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const { background } = scene.mapLayer;
  const place = background!.skin;
  expect(place).not.toBe('');
  const elsewhere = [...ConfigManager.cfg_sceneCache.values()].find(({ bg_img }) => !place.includes(bg_img))!;
  game.raise(ModuleCommand.FIGHT_START_LOADING, elsewhere.name);
  expect(background!.skin).toBe(place);
});

test('whoever comes back to a fight reads how many rounds a divine weapon still needs', () => {
  const { game } = enter();
  const weapon = new p_fight_wpn({ wpn_sn: 1001, type_id: 1 });
  ConfigManager.cfg_sweaponCache.set(weapon.type_id, { cd_rounds: 3 } as cfg_sweapon);
  onTestFinished(() => void ConfigManager.cfg_sweaponCache.delete(weapon.type_id));
  const blow = skill(1, [hurt(101, 10, 990)]);
  const rounds = Array.from({ length: 4 }, () => round([weapon.wpn_sn, 1, 2].map((actor) => [actor, [blow]])));
  const record = fightOf(rounds, rounds);
  for (const turn of record.turns) turn.left_wpns = [weapon];
  const comeBack = (step: number, index2: number, turnindex: number) => {
    LayerManager.runMap(false, { mapId: record, index1: step, index2, turnindex });
    const { turn, grayIcon } = game.findAll(FightSBItem)[0];
    return grayIcon.visible ? turn.value : 'ready';
  };
  expect(comeBack(0, 2, 0)).toBe('1');
  game.stage.wait(2 * second);
  expect(game.findAll(FightSBItem)[0].turn.value).toBe('1');
  expect(comeBack(0, 2, 1)).toBe('1');
  expect(comeBack(0, 3, 0)).toBe('ready');
  // The weapon has already struck in this round.
  expect(comeBack(1, 3, 0)).toBe('3');
});

test('under another screen a fight stays silent, also in its next turn', () => {
  const { game, scene } = enter();
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([])], [round([])])]);
  game.raise(ModuleCommand.FIGHT_MUTE, true);
  game.stage.wait(6 * second);
  expect([SceneBaseMap.current?.turnIndex, scene.mapLayer.isMute]).toEqual([1, true]);
});

test('whom the end of the last round has hurt isn’t marked any more as the victors cheer', () => {
  const { game, scene } = enter();
  const record = fightOf([round([[1, []]], { end_events: [event({ skill_hurts: [hurt(101, 10, 990)] })] })]);
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const isMarked = () => scene.mapLayer.haloOf(101)!.visible;
  game.stage.waitUntil(isMarked);
  game.stage.wait(second);
  expect(isMarked()).toBe(false);
});

const wardedOff = new p_fight_kv({ key: 1001, val1: 300 });
const shielded = new p_fight_kv({ key: 1002, val1: 150, val2: -50 });

test.each([
  ['is told beside his damage, not taken from it', [wardedOff], -200],
  ['leaves what has come through his shield as it is', [shielded, wardedOff], -50],
])('what a fighter wards off %s', (_, extras, damage) => {
  const { game } = enter();
  const blow = hurt(101, 200, 800, { extras });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([[1, [skill(1, [blow])]]])])]);
  const numbers = () => game.findAll(HurtLine).flatMap((line) => clipsOf(line).map(({ value }) => value));
  game.stage.waitUntil(() => numbers().length > 0);
  expect(numbers()).toEqual([damage, '+300']);
});

test('a replay that the player has left calls him back neither with its end nor when he asks for another', () => {
  const { game } = enter();
  const record = Object.assign(fightOf([round([])]), { replay_type: 1, match_type: GameConst.MATCH_TYPE_ARENA_MATCH });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.wait(5 * second);
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  expect(LayerManager.rebackFight(GameConst.MATCH_TYPE_ARENA_MATCH)).toBe(false);
  game.stage.wait(minute);
  expect(LayerManager.currentMap).toBeNull();
  expect(game.findAll(FightPlayBackDialog)).toEqual([]);
});

test('a replay begins for whoever waits for it, not over what he has turned to since', () => {
  const { game } = enter();
  game.server.delayMs = 800;
  const ask = () =>
    engine.pointer.replaceClick(() => {
      send(new m_fight_replay_tos({ match_type: GameConst.MATCH_TYPE_ARENA_MATCH, target_id: 2 }));
    });
  ask();
  engine.pointer.replaceClick(() => game.raise(ModuleCommand.OPEN_FRIEND_DIALOG));
  game.stage.wait(2 * second);
  expect(LayerManager.currentMap).toBeNull();
  ask();
  game.stage.wait(2 * second);
  expect(LayerManager.runningFight(GameConst.MATCH_TYPE_ARENA_MATCH)).toBe(true);
});

test('a fight goes on in silence while a page covers it, and is heard again after that', () => {
  const { game, scene } = startFight();
  const heard = () => [GameSoundManager.instance.bgMusicName, scene.mapLayer.isMute];
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.stage.wait(second);
  GameSoundManager.instance.playMusic(MusicUtil.BG_MUSIC);
  game.stage.wait(2 * second);
  expect(heard()).toEqual([MusicUtil.BG_MUSIC, true]);
  dialogs.getChildByName('FriendDialog')!.destroy();
  game.stage.wait(2 * second);
  expect(heard()).toEqual(['fight', false]);
  GameSoundManager.instance.stopMusic();
});

test('the music of a place ends with it, also where a fight goes on unseen', () => {
  fillTable(ConfigManager.cfg_musicUI, [{ dialog_name: 'FriendDialog', music_type: 2, music_name: 'bg_tavern' }]);
  onTestFinished(() => fillTable(ConfigManager.cfg_musicUI, []));
  const { game } = startFight();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.stage.wait(2 * second);
  expect(GameSoundManager.instance.bgMusicName).toBe('bg_tavern');
  // As if another main tab covered the fight.
  const covered = vi.spyOn(LayerManager, 'isFightCovered', 'get').mockReturnValue(true);
  dialogs.getChildByName('FriendDialog')!.destroy();
  game.stage.wait(2 * second);
  covered.mockRestore();
  expect(GameSoundManager.instance.bgMusicName).toBe(MusicUtil.BG_MUSIC);
  GameSoundManager.instance.stopMusic();
});

test('a duel of a war that was watched once more leads nowhere', () => {
  const { game } = enter();
  const record = fightOf([round([])]);
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [
    Object.assign(record, { replay_type: 1, match_type: GameConst.MATCH_TYPE_WAR }),
  ]);
  game.stage.wait(second);
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  game.raise(ModuleCommand.FIGHT_JUMP);
  expect(LayerManager.currentMap).toBeNull();
  expect(told.mock.calls.map(([event]) => event)).not.toContain(ModuleCommand.WAR_RETURN_FIGHT);
});

test("a new turn begins without the name of the last one's skill", () => {
  const { game } = enter();
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([])], [round([])])]);
  game.stage.wait(second);
  game.raise(ModuleCommand.SHOW_SKILL_NAME, [1, 0, 0, false]);
  const isNamed = () => game.findAll(FightDialog).map(({ skdi }) => skdi.visible);
  expect(isNamed()).toEqual([true]);
  game.stage.wait(5 * second);
  expect([SceneBaseMap.current?.turnIndex, isNamed()]).toEqual([1, [false]]);
});

test('a replay that is skipped stops behind the card that tells its result, without those whom it beats', () => {
  const { game, scene } = enter();
  const record = fightOf([round([]), round([[1, [skill(1, [hurt(101, 1000, 0), hurt(102, 10, 990)])]]])]);
  Object.assign(record, { replay_type: 1, match_type: GameConst.MATCH_TYPE_ARENA_MATCH });
  record.turns[0].rounds.at(-1)!.round = 2;
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.wait(second);
  // A blow from before the skip lands only now.
  scene.findRole(101)!.ToHurt(hurt(101, 1, 300), second);
  game.raise(ModuleCommand.SHOW_SKILL_NAME, [1, 0, 0, false]);
  game.raise(ModuleCommand.FIGHT_JUMP);
  expect(game.findAll(FightPlayBackDialog)).toHaveLength(1);
  expect(game.findAll(FightDialog)[0].numtxt.text).toMatch(/^2/);
  expect(game.findAll(FightDialog)[0].skdi.visible).toBe(false);
  game.stage.wait(2 * second);
  expect(scene.isRunStop).toBe(true);
  expect([101, 102].map((actor) => scene.allRole.get(actor)?.visible)).toEqual([false, true]);
});

test('a skipped fight leaves its fighters as they are in the end: revived, and without what has worn off', () => {
  const { game, scene } = enter();
  const { Courage } = Buff;
  const last = {
    update_max_hps: [new p_fight_kv({ key: 101, val1: 1000, val2: 500 })],
    del_buffs: [lostBuff(2, Courage)],
  };
  const record = fightOf([
    round([
      [1, [skill(1, [hurt(101, 1000, 0)], { add_buffs: [buff(Courage, 1, [2])] })]],
      [102, [skill(1, [hurt(2, 10, 990)])], last],
    ]),
  ]);
  Object.assign(record, { replay_type: 1, match_type: GameConst.MATCH_TYPE_ARENA_MATCH });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.waitUntil(() => scene.findRole(101)?.hp === 0);
  const [fallen, brave] = [101, 2].map((actor) => scene.findRole(actor)!.bloodView);
  expect([fallen.visible, brave.buffBox.numChildren]).toEqual([false, 1]);
  game.raise(ModuleCommand.FIGHT_JUMP);
  expect([fallen.visible, brave.buffBox.numChildren]).toEqual([true, 0]);
});

test('a skipped fight of several turns stops with those who have won the last one', () => {
  const { game, scene } = enter();
  const lost = round([[101, [skill(1, [hurt(1, 1000, 0), hurt(2, 1000, 0)])]]]);
  const won = round([[1, [skill(1, [hurt(101, 1000, 0), hurt(102, 1000, 0)])]]]);
  const record = fightOf([round([]), lost], [won]);
  for (const actor of record.turns[1].left_actors) actor.type_id = rosterOf(game.player)[0].type_id;
  Object.assign(record, { replay_type: 1, match_type: GameConst.MATCH_TYPE_ARENA_MATCH });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.wait(second);
  game.raise(ModuleCommand.FIGHT_JUMP);
  game.stage.wait(second);
  const { allRole } = scene;
  expect([1, 101, 102].map((actor) => allRole.get(actor)?.visible)).toEqual([true, false, false]);
  expect(allRole.get(1)?.avtoar.skeleton).not.toBeNull();
});

test('who leaves his heroes at home loses the next pass, and is led to where he can grow', () => {
  const { game } = enter();
  lineUpsOf(game.player).set(mainLineUp, [rosterOf(game.player).at(-1)!.hero_id]);
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, showResult);
  game.stage.wait(10 * second);
  game.tapOn('跳 过');
  expect(game.texts).toContain('铁匠铺');
  expect(campaignOf(game.player).pass).toBe(136);
});

test("buffs of both sides can be looked at, and one fighter's with what they do", () => {
  const { game } = startFight(undefined, others[10].role_id);
  game.stage.waitUntil(() => BuffDataVo.getActorBuff(2).some(({ buffType }) => buffType === Buff.Shield));
  game.tapOn('战 况');
  const row = game.findAll(FightBuffItem)[1];
  game.tap(row.leftClick);
  expect(game.texts).toContain('【护盾】x1');
  game.tapOn('减 益');
  expect(game.texts).toContain('暂无状态');
  // Both views close with the fight, even if the server breaks it off.
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  expect([FightBuffDialog, FightBuffInfoDialog].flatMap((dialog) => game.findAll<BaseDialog>(dialog))).toEqual([]);
});

test('the view of buffs tells of a blow when it lands, not before', () => {
  const { game, scene } = startFight(undefined, others[10].role_id);
  game.tapOn('战 况');
  const counts: [overHeads: number, inView: number][] = [];
  // The view of buffs closes with the fight.
  for (; game.findAll(FightBuffDialog).length > 0; game.stage.wait(200)) {
    const standing = [...scene.allRole.values()].filter(({ hp }) => hp > 0);
    const overHeads = standing.reduce((sum, { bloodView }) => sum + bloodView.buffBox.numChildren, 0);
    counts.push([overHeads, game.findAll(BuffIconItem).length]);
  }
  expect(Math.max(...counts.flat())).toBeGreaterThan(0);
  expect(counts.filter(([overHeads, inView]) => overHeads !== inView)).toEqual([]);
});

test('whoever comes back just when a guide should speak hears him', () => {
  const { game } = enter();
  guideTellsOf(GuaJiDataCenter.instance.curGuajiPass, GuideConst.GUA_YU, 101, 1);
  const record = fightOf([
    round([
      [1, [skill(1, [hurt(101, 10, 990)])]],
      [101, [skill(1, [hurt(1, 10, 990)])]],
    ]),
  ]);
  record.match_type = GameConst.MATCH_TYPE_MAIN_BATTLE;
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  const reached = { step: 1, round: 1 };
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record, reached.step, reached.round]);
  game.stage.wait(10 * second);
  expect(told).toHaveBeenCalledWith(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, GuideConst.GUA_YU);
});
