/*
 * Plays the temple through the demo world: the tests tap items, push server messages and read the
 * texts on the screen or the data centre. Several raise the server's delay, so that a second step
 * happens while the first answer is still under way. They check that state shown ahead of the
 * answer, repeated answers and outdated questions don't upset the places, the price or an open
 * chooser. Others check what sharing means for line-ups, gear and the hero dialogs.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import { middleOf } from '#engine/display/middleOf';
import { MasterHaloHeroItem } from '#modules/gear/masterHalo/view/MasterHaloHeroItem';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { m_wars_team_info_tos } from '#modules/wars/wars/warsMessages';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { HeroItemBig } from '../hero/HeroItemBig.ts';
import { HeroStageView } from '../hero/view/HeroStageView.ts';
import { isReady } from '../lineUp/readiness.ts';
import { EHeroTempleGridState, EHeroTempleOperateType, HeroTemple2DataCenter } from './HeroTemple2DataCenter.ts';
import {
  m_temple_drag_tos,
  m_temple_info_toc,
  m_temple_operate_toc,
  p_temple_grid,
  p_temple_pos,
} from './heroTemple2Messages.ts';
import { HeroTemple2LoadSelectItem } from './view/HeroTemple2LoadSelectItem.ts';
import { HeroTemple2MainItem } from './view/HeroTemple2MainItem.ts';
import { HeroTemple2ShareItem } from './view/HeroTemple2ShareItem.ts';

const demo = useDemoWorld();
const { LINE_UP_WAR_AUTO } = HeroDataCenter;
const isRed = () => RedPointMgr.ins.getRedNum(PanelEventConstants.HERO_TEMPLE);

test('a hero shares the level of the main hero until he leaves the temple', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_TEMPLE2_DIALOG);
  // Looks the item up on each call, since the dialog is closed and opened again on the way.
  const place = () => game.findAll(HeroTemple2ShareItem).find(({ seat }) => seat.row_id === 1 && seat.grid_id === 1)!;
  game.tap(place());
  // A place can't be opened while its row has no main hero, so the tap brings a hint instead of a
  // question.
  expect(game.texts).toContain('请先装载所属主星位');

  game.tap(game.findAll(HeroTemple2MainItem)[0]);
  // The place is empty, so no hero is chosen yet.
  game.tapOn('装 载');
  expect(game.texts).toContain('请选择要装载的武将');
  game.tap(game.findAll(HeroTemple2LoadSelectItem)[0]);
  game.tapOn('装 载');
  expect(isRed()).toBe(1);
  // The first tap asks whether to open the place, and the tap after the confirmation brings up the
  // chooser.
  game.tap(place());
  game.tapOn('确 认');
  game.tap(place());
  // Stronger heroes stand beside the main hero in the arena's line-up: loading one of them would raise a question.
  game.tapOn('关羽');
  game.tapOn('装 载');
  const main = HeroTemple2DataCenter.instance.rows[0].hero_id;
  const hero = place().hero!;
  const { old_level } = place().seat;
  expect([hero.level, HeroDataCenter.checkIsInTemple(hero)]).toEqual([
    HeroDataCenter.instance.getHero(main)!.level,
    true,
  ]);
  // The left number is the level saved when he came, the right one the level he shares now.
  expect(place().gainTxt.text).toBe(`Lv.${old_level}→${hero.level}`);

  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_HERO_TEMPLE2_DIALOG);
  game.tap(place());
  game.tapOn('卸 载');
  // Leaving gives back the saved level and clears the link to the main hero.
  expect(HeroDataCenter.instance.getHero(hero.hero_id)).toMatchObject({ level: old_level, temple_hero_id: 0 });
});

test('a hero in the temple needs no gear or skills of his own, and can’t be raised or reborn', () => {
  const game = demo.enter();
  const heroes = HeroDataCenter.instance;
  const main = heroes.getHero(1)!;
  const sharer = heroes.getHero(6)!;
  // The link is written straight into the hero, without a place in the temple. Power 1 makes him
  // the weakest, so he would lead the recycling list if he weren't kept out.
  Object.assign(sharer, { temple_hero_id: main.hero_id, level: main.level, stage: main.stage, power: 1 });
  expect([isReady(main), isReady(sharer), heroes.IsCanTabSumSingle(sharer)]).toEqual([true, true, false]);

  game.raise(ModuleCommand.OPEN_HERO_IFNO_DIALOG, { hero: sharer, type_id: 0, index: HeroDataCenter.TAB_STAGE });
  expect(game.texts).toContain('占星台中不可进阶');
  const [{ updateBtn, oneKeyBtn }] = game.findAll(HeroStageView) as [HeroStageView];
  expect([updateBtn, oneKeyBtn].map(({ disabled }) => disabled)).toEqual([true, true]);
  game.closeDialogs();

  // The weakest come first.
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  const offered = game.findAll(HeroItemBig).map(({ hero }) => hero);
  // The length is checked as well, because an empty list would also leave the sharer out.
  expect([offered.length > 0, offered.includes(sharer)]).toEqual([true, false]);
  game.closeDialogs();

  game.raise(ModuleCommand.OPEN_MASTER_HALO_DIALOG, [[main.hero_id, sharer.hero_id]]);
  const [first, second] = game.findAll(MasterHaloHeroItem).map(({ lbLv }) => lbLv.text);
  expect(first).toMatch(/强化大师[1-9]/);
  // The sharer shows the same master level as the main hero, and the pattern above makes sure that
  // it isn't zero.
  expect(second).toBe(first);
});

test('a row that has nothing open locks no heroes of other rows', () => {
  const game = demo.enter();
  const heroId = 2;
  const show_list = [1, 2].map((row_id) => {
    // Row 1 has hero 1 and three open places; row 2 has neither a main hero nor an open place.
    return new p_temple_pos({ row_id, hero_id: row_id === 1 ? 1 : 0, open_grid_num: row_id === 1 ? 3 : 0 });
  });
  const load_list = [new p_temple_grid({ row_id: 1, grid_id: 3, hero_id: heroId })];
  game.server.push(new m_temple_info_toc({ max_grid_num: 6, show_list, load_list }));
  const { instance: temple } = HeroTemple2DataCenter;
  // The empty second row must not turn the filled third place of row 1 back into a locked one.
  expect(temple.getShareGridState(temple.getShareGridByPos(1, 3))).toBe(EHeroTempleGridState.LOADED);
  // Place 4 comes next in row 1, but row 2 lags behind with no open places, so it can't be opened
  // yet.
  expect(temple.checkCanUnlockShareHero(temple.getShareGridByPos(1, 4), false)).toBe(false);
});

test('an answer that comes twice opens one place', () => {
  const game = demo.enter();
  const { instance: temple } = HeroTemple2DataCenter;
  const unlocked = new m_temple_operate_toc({ op_type: EHeroTempleOperateType.UNLOCK_GRID, row_id: 1, grid_id: 1 });
  // The same answer arrives twice. Counting up by one for each would give 2 open places.
  game.server.push(unlocked, unlocked);
  expect(temple.rows[0].open_grid_num).toBe(1);
});

test('if the price of a place rises while the question is open, the player is asked again', () => {
  const game = demo.enter();
  const { instance: temple } = HeroTemple2DataCenter;
  // Hero 1 goes to row 1 and hero 2 to row 2, so that both rows can open places.
  for (const row of [1, 2]) temple.m_temple_operate_tos(EHeroTempleOperateType.LOAD_MAIN_HERO, row, 0, row);
  game.raise(ModuleCommand.OPEN_HERO_TEMPLE2_DIALOG);
  const open = (row: number) =>
    game.tap(game.findAll(HeroTemple2ShareItem).find(({ seat }) => seat.row_id === row && seat.grid_id === 1));
  const souls = () => GoodsManager.instance.GetGoodsNumByTypeId(HeroTemple2DataCenter.COST_GOODS_ID);
  const before = souls();
  // Long enough for the second question to be asked while the first purchase is unanswered.
  game.server.delayMs = 700;
  open(1);
  game.tapOn('确 认');
  open(2);
  // Row 1's place isn't confirmed yet, so the question for row 2 still names the old price of 3.
  expect(game.texts).toContain('是否消耗3星魂来解锁槽位？');
  game.stage.wait(1000);
  game.server.delayMs = 0;
  game.tapOn('确 认');
  // By now the first place is open and the next costs 4. Agreeing to 3 spends nothing: the total
  // stays at 3 and a new question appears.
  expect([before - souls(), game.texts.includes('是否消耗4星魂来解锁槽位？')]).toEqual([3, true]);
  game.tapOn('确 认');
  // 3 for the first place and 4 for the second make 7.
  expect(before - souls()).toBe(7);
});

test('a late answer about one main hero leaves the choice of the next one open', () => {
  const game = demo.enter();
  game.server.delayMs = 900;
  game.raise(ModuleCommand.OPEN_HERO_TEMPLE2_DIALOG);
  game.tap(game.findAll(HeroTemple2MainItem)[0]);
  game.tap(game.findAll(HeroTemple2LoadSelectItem)[0]);
  game.tapOn('装 载');
  game.tap(game.findAll(HeroTemple2MainItem)[1]);
  game.stage.wait(2000);
  // Row 1 has its hero, and the button of the chooser for row 2 is still on the screen.
  expect([HeroTemple2DataCenter.instance.hasMainHero(1), game.texts.includes('装 载')]).toEqual([true, true]);
  game.server.delayMs = 0;
});

test('a main hero who is sent on to an empty row before the first answer stays where he was', () => {
  const game = demo.enter();
  const { instance: temple } = HeroTemple2DataCenter;
  // Hero 2 replaces hero 1 in row 1 and is sent on to row 2 before any time has passed for the
  // answers.
  for (const [row, hero] of [
    [1, 1],
    [1, 2],
    [2, 2],
  ] as const) {
    temple.m_temple_operate_tos(EHeroTempleOperateType.LOAD_MAIN_HERO, row, 0, hero);
  }
  game.stage.wait(500);
  // Hero 2 stays in row 1, and row 2 remains empty.
  expect(temple.rows.map(({ hero_id }) => hero_id)).toEqual([2, 0, 0, 0, 0]);
});

test('a hero stands at once where the player puts him, and the answer for one place leaves the choice for another', () => {
  const game = demo.enter();
  const { instance: temple } = HeroTemple2DataCenter;
  for (const row of [1, 2]) {
    temple.m_temple_operate_tos(EHeroTempleOperateType.LOAD_MAIN_HERO, row, 0, row);
    temple.m_temple_operate_tos(EHeroTempleOperateType.UNLOCK_GRID, row, 1, 0);
    game.stage.wait(100);
  }
  game.raise(ModuleCommand.OPEN_HERO_TEMPLE2_DIALOG);
  const places = () => game.findAll(HeroTemple2ShareItem).filter(({ seat }) => seat.grid_id === 1);
  game.server.delayMs = 900;
  game.tap(places()[0]);
  game.tapOn('关羽');
  game.tapOn('装 载');
  // Closes the chooser of the first place by hand, so that the one for the second is open when the
  // late answer comes.
  game.raise(ModuleCommand.CLOSE_HERO_TEMPLE2_SELECT_HERO_DIALOG);
  game.tap(places()[1]);
  game.stage.wait(1000);
  expect(game.texts).toContain('装 载');
  game.closeDialogs();

  game.raise(ModuleCommand.OPEN_HERO_TEMPLE2_DIALOG);
  const drag = () => {
    const [from, to] = places().map(middleOf);
    game.stage.drag(from.x, from.y, to.x, to.y);
    game.stage.wait(100);
  };
  drag();
  // The answer takes 900 ms and only 100 have passed: the hero is shown at his new place ahead of
  // it.
  expect(places()[1].hero).not.toBeNull();
  drag();
  // The second drag starts from the place that the first one emptied, so it sends nothing.
  expect(game.server.sent(m_temple_drag_tos)).toHaveLength(1);
  game.stage.wait(2000);
  // After the answer the hero is still in row 2 and linked to its main hero, who is hero 2.
  expect([places()[0].hero, places()[1].hero?.temple_hero_id]).toEqual([null, 2]);
  game.server.delayMs = 0;
});

test('a team of the war that has two heroes of one star parts, as the player was told', () => {
  const game = demo.enter();
  send(new m_wars_team_info_tos({ war_type: GameConst.MATCH_TYPE_WAR }));
  const { instance: temple } = HeroTemple2DataCenter;
  // The first hero of each of three teams stands for the team; undefined means that the team is
  // empty.
  const teams = () => [0, 1, 2].map((team) => HeroDataCenter.instance.getLineUpListByType(LINE_UP_WAR_AUTO + team)[0]);
  game.raise(ModuleCommand.OPEN_HERO_TEMPLE2_DIALOG);
  temple.m_temple_operate_tos(EHeroTempleOperateType.LOAD_MAIN_HERO, 1, 0, 7);
  game.stage.wait(100);
  temple.m_temple_operate_tos(EHeroTempleOperateType.UNLOCK_GRID, 1, 1, 0);
  game.stage.wait(100);
  expect(teams()).toEqual([1, 7, 13]);
  temple.sendLoadShareHero(temple.getShareGridByPos(1, 1), 8);
  expect(game.texts.some((text) => text.includes('会自动解散对应编队'))).toBe(true);
  game.tapOn('确 认');
  game.stage.wait(100);
  // The team led by 7 is gone and the one led by 13 has moved up, which leaves the third empty.
  expect(teams()).toEqual([1, 13, undefined]);
});
