/*
 * Plays the daily dungeons in a demo world: the tests raise commands and tap buttons, then look at
 * texts, marked levels, red points and the requests sent. Some rely on the demo server's own
 * bookkeeping, while those that begin with `open` get a fixed state of entries and victories. A
 * few skip the dialog and check the tables and the demo's battles directly.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { FinishType } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { DataOf } from '#core/EventData';
import { LayerManager } from '#core/LayerManager';
import { p_kv3 } from '#core/net/sharedRecords';
import { DateUtil } from '#core/util/DateUtil';
import { Player } from '#demo/server/World';
import { Battle } from '#demo/world/campaign/battle';
import { copyFights, dailyCopies } from '#demo/world/campaign/dailyCopies';
import { roleOf } from '#demo/world/role';
import { ownSide } from '#demo/world/sides';
import type { Sprite } from '#engine/display/Sprite';
import { GoodsController } from '#modules/gear/itemTips/GoodsController';
import { HeroController } from '#modules/heroes/hero/HeroController';
import { LineUpController } from '#modules/heroes/lineUp/LineUpController';
import { BagController } from '#modules/items/bag/BagController';
import { CommonController } from '#modules/items/common/CommonController';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RoleController } from '#modules/people/role/RoleController';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FightResultController } from '../fight/FightResultController.ts';
import { m_fight_start_tos } from '../fight/fightMessages.ts';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { GrowDailyMissionController } from './GrowDailyMissionController.ts';
import { GrowDailyMissionDataCenter } from './GrowDailyMissionDataCenter.ts';
import {
  m_daily_copy_process_toc,
  m_daily_copy_process_tos,
  m_daily_copy_sweep_tos,
} from './growDailyMissionMessages.ts';
import { GrowDailyMissionItem } from './view/GrowDailyMissionItem.ts';
import { GrowDailyMissionTab } from './view/GrowDailyMissionTab.ts';

const demo = useDemoWorld({
  controllers: [
    GrowDailyMissionController,
    FightResultController,
    LineUpController,
    BagController,
    GoodsController,
    CommonController,
    RoleController,
    HeroController,
  ],
});
type Game = ReturnType<typeof demo.enter>;

/**
 * The same order as `tabTypeList`, so the kind at index 3 has the tab at place 4.
 */
const kinds = [1001, 1002, 1003, 1004, 1006];

/** Opens the dialog for a player who has used `used` entries of each kind today and won `won` levels. */
function open(used: number, won: number, param: DataOf<'OPEN_GROW_DAILY_MISSION_DIALOG'> = null): Game {
  const game = demo.enter();
  // Kind 1001 with 5 levels won gives the map id 100105. With none won, `three` stays 0, which
  // matches no level, so the first one is next.
  const type_process = kinds.map((key) => new p_kv3({ key, val: used, three: won && key * 100 + won }));
  // Has to be set before the command, because the dialog asks for the state as soon as it opens.
  game.server.answer(m_daily_copy_process_tos, () => new m_daily_copy_process_toc({ type_process }));
  game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG, param);
  return game;
}

/**
 * Finds a row by the end of its level picture. The `!` only quiets the compiler: a level without a
 * row gives undefined, which `marked` allows for.
 */
const rowOf = (game: Game, level: number) =>
  game.findAll(GrowDailyMissionItem).find(({ imgLevel }) => imgLevel.skin.endsWith(`_${level}.png`))!;
const enter = (game: Game, level: number) => game.tap(rowOf(game, level).btn);
const marked = (game: Game) => [1, 2, 3, 4, 5, 6, 7, 8].filter((level) => rowOf(game, level)?.imgMark.visible);
const tabOf = (game: Game, place: number) =>
  game.findAll(GrowDailyMissionTab)[0].getChildByName(`tab${place}`) as Sprite;
const isChosen = (game: Game, place: number) => (tabOf(game, place).getChildByName('selected') as Sprite).visible;
/**
 * Leaves out the requests for the state, so an empty list means that neither a sweep nor a fight
 * was asked for.
 */
const asked = (game: Game) =>
  game.server.requests.filter((one) => one instanceof m_daily_copy_sweep_tos || one instanceof m_fight_start_tos);

/** Changes a row of the tables for one test. */
function change<Row extends object>(row: Row | undefined, values: Partial<Row>): void {
  const before = { ...row! };
  Object.assign(row!, values);
  onTestFinished(() => void Object.assign(row!, before));
}
const kindRow = (kind: number) => ConfigManager.cfg_daily_copy_typeCache.get(kind);

test('a sweep brings its goods and uses an entry up', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG);
  expect(game.texts).toContain('今日剩余免费次数：2');
  const { silver } = roleOf(game.player).attr;
  enter(game, 5);
  expect(roleOf(game.player).attr.silver).toBe(silver + 100_000);
  // One of the two free entries is used, and both the text and the red point have to follow.
  expect(game.texts).toEqual(expect.arrayContaining(['扫荡成功！', '今日剩余免费次数：1']));
  expect(RedPointMgr.ins.getRedNum(PanelEventConstants.DAILY_COPY, 1001)).toBe(1);
});

test('the free entries of a new day call whoever stays', () => {
  const game = demo.enter();
  // A function, because the count is read twice: once before the new day and once after.
  const dot = () => RedPointMgr.ins.getRedNum(PanelEventConstants.DAILY_COPY, 1001);
  game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG);
  enter(game, 5);
  game.closeDialogs();
  const before = dot();
  game.nextDay();
  // The client has to ask again to learn of the new day. The count goes from 2 - 1 = 1 back to 2 -
  // 0 = 2.
  game.raise(ModuleCommand.ASK_FOR_STATE);
  game.stage.wait(100);
  expect([before, dot()]).toEqual([1, 2]);
});

test('whoever hasn’t entered any copy yet is called to his free entries', () => {
  // Replaces the state with one that names no kinds. Missing kinds count as unused and without a
  // victory, so the red point shows and level 1 is recommended.
  const game = demo.enter((answer) =>
    answer instanceof m_daily_copy_process_toc ? new m_daily_copy_process_toc() : answer,
  );
  expect(RedPointMgr.ins.getRedNum(PanelEventConstants.DAILY_COPY, 1001)).toBeGreaterThan(0);
  game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG);
  expect(marked(game)).toEqual([1]);
});

test('of two levels that are tapped one after the other only the first takes the last free entry: the other has a price', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG);
  const { gold } = roleOf(game.player).attr;
  // Uses the first of two free entries while the server still answers at once, so exactly one is
  // left for the two taps below.
  enter(game, 5);
  game.stage.wait(300);
  // With 800 ms of delay and 400 ms between the taps, the second tap comes before the answer to
  // the first.
  game.server.delayMs = 800;
  for (const level of [5, 4]) {
    game.stage.wait(400);
    enter(game, level);
  }
  game.stage.wait(900);
  // Two entries used leave 2 - 2 = 0 free ones and all 3 purchases. A second sweep that got
  // through would leave 2, and the unchanged gold shows that nothing was paid unasked.
  expect(game.texts).toContain('今日可购买次数：3');
  expect(roleOf(game.player).attr.gold).toBe(gold);
});

test('a level that was won in a fight can be swept, and the next one is recommended', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG, { child_id: 1004 });
  // Level 3 is marked because the demo player has won level 2 of this kind.
  expect(marked(game)).toEqual([3]);
  enter(game, 3);
  game.tapOn('开始挑战');
  game.closeDialogs();
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_DAILY_FB, FinishType.Skipped);
  game.stage.wait(400);
  expect(game.texts).toEqual(expect.arrayContaining(['精炼石']));
  game.closeDialogs();
  // Fights lead back to the tab by its place.
  game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG, GrowDailyMissionDataCenter.tarTabIndex);
  // The three levels behind the next one are so easy for him that they count as won.
  expect([isChosen(game, 4), marked(game), rowOf(game, 5).btn.label]).toEqual([true, [7], '扫 荡']);
});

test('whoever is strong climbs to his level on the day on which a kind opens, and has all entries left for it', () => {
  const game = demo.enter();
  // Kind 1006 opens at level 70, so the role has just reached it.
  game.setRole({ level: 70, power: 787_000 });
  game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG, { child_id: 1006 });
  // The first victory also opens all levels that are easy for him. The next one is a real fight again.
  for (const level of [1, 7]) {
    enter(game, level);
    game.tapOn('开始挑战');
    game.closeDialogs();
    GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_DAILY_FB, FinishType.Skipped);
    game.stage.wait(400);
    game.closeDialogs();
    game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG, { child_id: 1006 });
  }
  // Still two free entries after two victories: here, winning a level for the first time uses
  // none. Only the sweep below takes one.
  expect([rowOf(game, 7).btn.label, game.texts.includes('今日剩余免费次数：2')]).toEqual(['扫 荡', true]);
  const { attr } = roleOf(game.player);
  // Copies the number before the sweep, while `attr` is read again afterwards for the difference.
  const { hero_soul } = attr;
  enter(game, 7);
  expect([attr.hero_soul - hero_soul, game.texts.includes('今日剩余免费次数：1')]).toEqual([3500, true]);
});

test('the way to an item leads to the copies that have it', () => {
  demo.enter();
  // Follows an item's ways to their links, each a panel and perhaps a kind. Links to other panels
  // drop out, and one without a kind counts as 0.
  const kindsFor = ({ get_path }: ConfigManager.cfg_item) =>
    numberList(get_path)
      .flatMap((way) => ConfigManager.cfg_huoqutujing_Cache.get(way) ?? [])
      .map(({ link }) => numberList(link))
      .flatMap(([panel, kind = 0]) => (panel === PanelEventConstants.DAILY_COPY ? [kind] : []));
  // Looks only at the first level in the table, so an item that drops only at later levels would
  // be reported.
  const hasIt = (kind: number, typeId: number) =>
    GoodsVO.parseRewards(ConfigManager.cfg_daily_copyCache.get(kind)?.[0] ?? {}).some((vo) => vo.typeId === typeId);
  const found = [...ConfigManager.cfg_itemCache.values()].filter((item) => kindsFor(item).length > 0);
  const misleading = found.filter((item) => kindsFor(item).some((kind) => !hasIt(kind, item.type_id)));
  // The first value guards the second: if no item led to the copies at all, the list of misleading
  // ones would be empty, too.
  expect([found.length > 0, misleading.map(({ name }) => name)]).toEqual([true, []]);
});

test('a young account has a level before it that it may enter', () => {
  const player = new Player('start', 1);
  const { level } = roleOf(player).attr;
  // Calls the demo server's handler directly, without a game or a dialog. The cast gives it the
  // types of this one request.
  const answer = dailyCopies.answers.get(m_daily_copy_process_tos) as unknown as (
    ...asked: [m_daily_copy_process_tos, Player]
  ) => m_daily_copy_process_toc;
  const next = answer(new m_daily_copy_process_tos(), player)
    .type_process.filter(({ key }) => kindRow(key)!.need_level <= level)
    .map(({ key, three }) => ConfigManager.cfg_daily_copyCache.get(key)![three % 100].need_level);
  // Two kinds are open to a new account, and the next level of each needs only role level 1.
  expect(next).toEqual([1, 1]);
});

test('whoever has just the power that a level recommends wins it, also without a divine weapon', () => {
  const player = new Player('start', 1);
  const beaten = kinds
    .flatMap((kind) => ConfigManager.cfg_daily_copyCache.get(kind)!.slice(1))
    .filter((level) => {
      // Set before the two sides are built, as both are made from this player. The filter keeps
      // the levels that he loses.
      roleOf(player).attr.power = level.need_power;
      const { MATCH_TYPE_DAILY_FB: copies } = GameConst;
      const foes = copyFights.foes(player, level.map_id, []);
      return !new Battle(ownSide(player, copies), foes, `${copies} ${level.map_id}`).isWon;
    });
  expect(beaten).toEqual([]);
});

// With two free entries a day, 0 used leaves some and 3 used means that the next one costs gold.
// The order of levels has to be checked before the price in both cases.
test.each([0, 3])('levels are won one after the other, and no entry is sold for a later one: %i used', (used) => {
  const game = open(used, 1);
  enter(game, 3);
  expect(game.texts).toContain('请先通关上一关卡');
  expect(game.texts).not.toContain('是否花费20元宝购买挑战次数');
  expect([2, 3].map((level) => rowOf(game, level).btn.gray)).toEqual([false, true]);
  expect(asked(game)).toEqual([]);
});

test('without free entries the player is asked to pay first, as often as the VIP level allows', () => {
  const game = open(3, 5);
  // VIP 8 may buy three.
  expect(game.texts).toContain('今日可购买次数：2');
  expect([rowOf(game, 5).btn.label, rowOf(game, 6).btn.label]).toEqual(['20扫荡', '20挑战']);
  enter(game, 6);
  expect(game.texts).toContain('是否花费20元宝购买挑战次数');
  game.tapOn('取 消');
  enter(game, 5);
  // Neither the cancelled fight nor the question that is still open may have sent anything. Only
  // the confirmation does, and exactly once.
  expect(asked(game)).toEqual([]);
  game.tapOn('确 认');
  expect(asked(game)).toMatchObject([{ map_id: 100105 }]);
});

test('when no entry can be bought any more, a higher VIP level is offered', () => {
  // Five used are two free and three bought entries: 3 + (2 - 5) = 0 purchases are left.
  const game = open(5, 5);
  enter(game, 5);
  expect(game.texts).toContain('提升VIP');
  expect(asked(game)).toEqual([]);
});

test.each([
  ['the first level', 0, 68, [1]],
  ['none, when the role is too low for the first', 0, 7, []],
  ['the highest won, when the role is too low for the next', 2, 20, [2]],
])('recommends %s', (_, won, level, recommended) => {
  // Level 1 now needs role level 8, so the role of level 7 in the second case just misses it.
  change(ConfigManager.cfg_daily_copyCache.get(1001)![0], { need_level: 8 });
  // The kind itself must be open at each role level used here, so that only the levels decide.
  change(kindRow(1001), { need_level: 1 });
  const game = open(0, won);
  game.setRole({ level });
  // Makes the open dialog work out the recommendation again for the new role level.
  game.raise(ModuleCommand.UPDATE_GROW_DAILY_MISSION_INFO);
  expect(marked(game)).toEqual(recommended);
});

test('a kind that isn’t open yet says when it will be, and the tab of before stays', () => {
  const game = open(0, 0, { child_id: 1002 });
  expect(game.texts).toContain('70级开启');
  game.tap(tabOf(game, 5));
  expect(game.texts).toContain('将魂副本70级开启');
  // The tap on the closed kind 1006, the fifth tab, must not move the choice away from 1002.
  expect([isChosen(game, 2), isChosen(game, 5)]).toEqual([true, false]);
});

test('opens with the first kind of the day, unless the wanted one is open, too', () => {
  const today = DateUtil.getWeek();
  // A day that is never today: 3 becomes 4, and 7 wraps round to 1.
  const other = (today % 7) + 1;
  for (const kind of [1001, 1002]) change(kindRow(kind), { open_week: String(other) });
  const game = open(0, 0);
  // 1001 and 1002 are closed today, so the first open kind in the order of the tabs is 1003, at
  // place 3.
  expect(isChosen(game, 3)).toBe(true);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG, { child_id: 1004 });
  expect(isChosen(game, 4)).toBe(true);
});

test('while a fight still goes on, the way leads back to it', () => {
  const game = demo.enter();
  // Pretends that a fight is running. The controller then returns before it opens the dialog, so
  // no tabs exist.
  const goBack = vi.spyOn(LayerManager, 'rebackFight').mockReturnValue(true);
  onTestFinished(() => goBack.mockRestore());
  game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG);
  expect(game.findAll(GrowDailyMissionTab)).toEqual([]);
});
