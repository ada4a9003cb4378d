/*
 * Checks when a hero can rise in star, stage or level, and which red points follow, on small
 * tables made up for these tests. `beforeEach` fills the tables and sets the role's level and
 * silver; a test then calls `owns` for the hero and `fillBag` for what can be paid, and asks
 * `HeroDataCenter` directly. The centre, the tables and the role's state are shared by all tests,
 * so `afterEach` resets them.
 */
import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_goods, p_hero } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { provideRoleState, roleState } from '#core/roleState';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { startStage } from '#test/testStage';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { m_hero_list_toc, p_hero_lineup } from './heroMessages.ts';

const { COST_DEBRIS_STAR, ITEM_KIND_HERO_CHIP } = ItemConst;
const { TAB_STAR, TAB_STAGE, TAB_LEVEL } = HeroDataCenter;
const type = 230101;
const own = 1;
/** Common chips and those of other heroes, by their stars. */
const common = (star: number) => 10 + star;
const foreign = (star: number) => 20 + star;
const rareChip = 30;
const stageStone = 40;
const heroes = HeroDataCenter.instance;

const tables = [
  ConfigManager.cfg_hero_base,
  ConfigManager.cfg_hero_star,
  ConfigManager.cfg_hero_chip_star,
  ConfigManager.cfg_hero_stage,
  ConfigManager.cfg_hero_level,
  ConfigManager.cfg_hero_level_attr,
  ConfigManager.cfg_hero_level_limit,
  ConfigManager.cfg_item,
];

/**
 * The spread comes last, so a test can override any default, even `hero_id`. The line-up names id
 * 1 all the same.
 */
const owns = (hero: Partial<p_hero>, lineUp = 1) =>
  heroes.setHeroInfo(
    new m_hero_list_toc({
      hero_list: [new p_hero({ hero_id: 1, type_id: type, level: 10, star: 2, ...hero })],
      lineup_list: [new p_hero_lineup({ type: lineUp, hero_id_list: [1] })],
    }),
  );

/**
 * The key serves as both the id and the type of a stack, so a type has one stack here.
 */
function fillBag(stacks: Readonly<Record<number, number>>): void {
  const goods = Object.entries(stacks).map(([id, num]) => new p_goods({ id: Number(id), type_id: Number(id), num }));
  GoodsManager.SetGoodsList(goods, 1);
}

beforeEach(() => {
  startStage();
  forgetRole();
  // A level costs 400 silver, so 500 pays for one but not for two. Any other field reads 0.
  provideRoleState({ ...roleState, myLevel: 50, getValueByFieldName: (field) => (field === 'silver' ? 500 : 0) });
  const stars = [1, 2, 3, 4, 5];
  fillTable(ConfigManager.cfg_item, [
    { type_id: own, kind: ITEM_KIND_HERO_CHIP, star: 5 },
    ...stars.map((star) => ({ type_id: common(star), kind: COST_DEBRIS_STAR, star })),
    ...stars.map((star) => ({ type_id: foreign(star), kind: ITEM_KIND_HERO_CHIP, star })),
    { type_id: rareChip, kind: ITEM_KIND_HERO_CHIP, star: 5 },
    { type_id: stageStone },
    { type_id: ItemConst.COST_SILVER, trans_attr: 'silver' },
  ]);
  // The second hero is there only for his chip: his `rare_type` is what sets `rareChip` apart from
  // the foreign chip of five stars.
  fillTable(ConfigManager.cfg_hero_base, [
    { type_id: type, career: 3, max_star: 5, hero_chip_id: own, compose_chip_num: 50, is_hero: 1 },
    { type_id: type + 1, rare_type: 4, hero_chip_id: rareChip },
  ]);
  fillTable(ConfigManager.cfg_hero_star, [
    { type_id: type, star: 2, cost_chip_1: `${own}|20`, comm_hero_chip: `${common(5)}|10` },
    { type_id: type, star: 5 },
  ]);
  fillTable(ConfigManager.cfg_hero_chip_star, [{ star: 4, target_star: 5, need_num: 5 }]);
  // The row of a stage asks for a hero level equal to its number. At stage 11, a hero of level 10
  // therefore has to gain a level first.
  fillTable(
    ConfigManager.cfg_hero_stage,
    [...Array(26).keys()].map((stage) => ({ career: 3, stage, hero_lv_limit: stage, cost_1: `${stageStone}|5` })),
  );
  fillTable(
    ConfigManager.cfg_hero_level_attr,
    [...Array(40).keys()].map((index) => ({ star: 2, career: 3, level: index + 1 })),
  );
  fillTable(
    ConfigManager.cfg_hero_level,
    [...Array(40).keys()].map((index) => ({ level: index + 1, cost_2: `${ItemConst.COST_SILVER}|400` })),
  );
  // Rows of type 1 cap the level by the stage: a hero of stage 0 stops at level 20, and from stage
  // 20 on no row is left. The row of type 3 is what holds back the hero of level 16.
  fillTable(ConfigManager.cfg_hero_level_limit, [
    { type: 1, from_star: 0, end_star: 9, max_level: 20 },
    { type: 1, from_star: 10, end_star: 19, max_level: 30 },
    { type: 2, from_star: 2, end_star: 2, max_level: 30 },
    { type: 3, from_star: 15, end_star: 19, max_level: 15, need_hero_num: 2 },
  ]);
});

// A table that `beforeEach` fills must also stand in `tables`, or its rows would leak into later
// tests.
afterEach(() => {
  owns({ hero_id: 0 });
  forgetRole();
  for (const table of tables) forgetRows(table);
  provideRoleState();
  forgetRole();
});

// The star costs 20 own chips and 10 of five stars, and five chips of four stars make one of five.
// So 5 + 25 / 5 = 10 is enough, while 24 lower chips only make 4, which gives 9.
test.each<[isEnough: boolean, why: string, bag: Record<number, number>]>([
  [true, 'lower chips count for less', { [own]: 20, [common(5)]: 5, [common(4)]: 25 }],
  [false, 'what is left over counts for nothing', { [own]: 20, [common(5)]: 5, [common(4)]: 24 }],
  [true, 'chips of other heroes serve as well', { [own]: 20, [common(5)]: 4, [foreign(5)]: 6 }],
  [
    false,
    'but not those of one star, of precious heroes and of its own',
    { [own]: 99, [foreign(1)]: 99, [rareChip]: 99 },
  ],
  [false, 'its own chips are a must', { [own]: 19, [common(5)]: 10 }],
])('a star can be raised: %s, as %s', (isEnough, _why, bag) => {
  owns({});
  fillBag(bag);
  expect(heroes.IsCanStarUpdate(heroes.getHero(1)!)).toBe(isEnough);
  owns({ star: 5 });
  expect(heroes.IsCanStarUpdate(heroes.getHero(1)!)).toBe(false);
});

test('no hero calls for an awakening that isn’t open yet', () => {
  fillTable(ConfigManager.cfg_hero_base, [{ type_id: type, max_star: 8, is_hero: 1 }]);
  // The row names no cost, so only the opening level decides: the role has level 50, and the tab
  // will ask for 60.
  fillTable(ConfigManager.cfg_hero_star, [{ type_id: type, star: 6 }]);
  owns({ star: 6 });
  const canRise = () => heroes.IsCanStarUpdate(heroes.getHero(1)!);
  expect(canRise()).toBe(true);
  const { HERO_INFO: eventId } = PanelEventConstants;
  fillTable(ConfigManager.cfg_sys_openlv, [{ eventId, childId: HeroDataCenter.TAB_UPDATE_AWAKE, openLevel: 60 }]);
  // This table isn't in `tables`, so the test empties it itself, even if an expectation fails.
  onTestFinished(() => forgetRows(ConfigManager.cfg_sys_openlv));
  expect(canRise()).toBe(false);
});

// Stars come before stages, and stages before levels. The first bag pays for all three and leads
// to the star; with 4 of the 5 stones only the level is left, paid with silver.
test.each<[what: number, hero: Partial<p_hero>, bag: Record<number, number>]>([
  [TAB_STAR, {}, { [own]: 20, [common(5)]: 10, [stageStone]: 5 }],
  [TAB_STAGE, {}, { [stageStone]: 5 }],
  [TAB_LEVEL, {}, { [stageStone]: 4 }],
  // The stage asks for a higher level first.
  [TAB_LEVEL, { stage: 11 }, { [stageStone]: 5 }],
  // Nothing can be raised: held back by the stage, by too few heroes of this level, by the last big stage, by the
  // temple.
  [0, { level: 20 }, {}],
  [0, { level: 16 }, {}],
  [0, { level: 30, stage: 20 }, { [stageStone]: 5 }],
  [0, { temple_id: 101, temple_hero_id: 99 }, { [stageStone]: 5 }],
])('what can be raised first leads to tab %i', (tab, hero, bag) => {
  owns(hero);
  fillBag(bag);
  expect(heroes.isCanUpdate(1)).toEqual({ type: tab, bol: tab > 0 });
});

test('red points tell of heroes in the line-up that can grow, of chips, and of untrained heroes', () => {
  const { ACT_HERO_LIST, ALL_HERO, CHAOS } = PanelEventConstants;
  const dots = () => {
    heroes.CheckHeroInfoRedPoint();
    heroes.CheckListRedPoint();
    heroes.CheckLineUpInitialRedPoint();
    const places = [
      [ACT_HERO_LIST, 0],
      [ALL_HERO, HeroDataCenter.TAB_DEBRIS],
      [ACT_HERO_LIST, 9],
      [CHAOS, 9],
    ] as const;
    return places.map(([panelId, subId]) => RedPointMgr.ins.getRedNum(panelId, subId));
  };
  fillBag({});
  owns({});
  expect(dots()).toEqual([1, 0, 0, 0]);
  // Heroes outside the main line-up have no red point when they can grow.
  owns({ level: 1 }, HeroDataCenter.LINE_UP_CHAOS_FB);
  expect(dots()).toEqual([0, 0, 0, 1]);
  owns({ type_id: 0 });
  // Exactly the `compose_chip_num` of this hero, so the chips are enough to make one.
  fillBag({ [own]: 50 });
  expect(dots()).toEqual([1, 1, 0, 1]);
});
