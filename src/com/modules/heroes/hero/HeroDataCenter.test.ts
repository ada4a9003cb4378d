/*
 * Tests the hero roster through its public calls, with small config tables whose numbers can be
 * followed by hand. Each test gets a new `HeroDataCenter`, while config tables, hooks and
 * `HeroEquipManager.instance` are shared by the whole process. So the setup fills the base table
 * for every test, a test adds the further rows or hooks it needs, and the teardown puts hooks and
 * tables back. Expected values are written out as literals.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_goods, p_hero, p_hero_fight } from '#core/net/sharedRecords';
import { startStage } from '#test/testStage';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { HeroEquipManager } from './HeroEquipManager.ts';
import { heroHooks } from './heroHooks.ts';
import { m_hero_list_toc, p_hero_lineup } from './heroMessages.ts';
import { powerOf } from './heroPower.ts';

const general = 220101;
const archer = 230701;
/**
 * Copied after the imports have run, so it holds the `getHero` that `HeroDataCenter.ts` installs,
 * and before a test replaces a hook.
 */
const usualHooks = { ...heroHooks };
let heroes: HeroDataCenter;

beforeEach(() => {
  startStage();
  heroes = new HeroDataCenter();
  fillTable(ConfigManager.cfg_hero_base, [
    { type_id: general, color: 5, career: 2, max_star: 10, stage_talent_id: 2, is_hero: 1 },
    { type_id: archer, color: 6, career: 3, max_star: 10, is_hero: 1 },
  ]);
});

// Rows and hooks outlive a test, so a table that a new test fills has to join this list, or its
// rows reach the tests after it.
afterEach(() => {
  Object.assign(heroHooks, usualHooks);
  const { cfg_hero_base, cfg_hero_star, cfg_hero_level_attr, cfg_hero_stage, cfg_hero_stage_talent } = ConfigManager;
  const { fightAttr, cfg_hero_card_facade } = ConfigManager;
  const tables = [cfg_hero_base, cfg_hero_star, cfg_hero_level_attr, cfg_hero_stage, cfg_hero_stage_talent];
  for (const table of [...tables, fightAttr, cfg_hero_card_facade]) forgetRows(table);
});

// Powers are whole numbers. The second and third rows pin that a speed of 1 leaves the result at 1
// and that the two rates alone give 0.
test.each<[number, Partial<p_hero_fight>]>([
  [1500, { attack: 1000, hp: 10_000 }],
  [1, { attack: 1, speed: 1 }],
  [0, { speed_inc: 5000, heal_be_inc: 5000 }],
  [
    2122,
    {
      attack: 1000,
      attack_inc: 2000,
      hp: 10_000,
      phy_defence: 300,
      mgc_defence: 200,
      speed: 150,
      crit: 500,
      block_dec: 200,
      damage_amplify: 100,
    },
  ],
])('power %i', (power, fight) => {
  expect(powerOf(new p_hero_fight(fight))).toBe(power);
});

test('a hero stands in the smallest of its line-ups, in the maze or in a match', () => {
  // The arena is set before the main line-up, so the answer 1 for hero 5 comes from the smaller
  // type and not from the order of the calls.
  heroes.setLineUpListByType([5, 0, 7], HeroDataCenter.LINE_UP_AREAN);
  heroes.setLineUpListByType([5, 0, 8, 0, 0, 9], HeroDataCenter.LINE_UP_FIGHT);
  heroHooks.isMazeHero = (heroId) => heroId === 3;
  // This covers hero 3 too, so his answer of 3 shows that the maze goes before a match. Hero 4
  // gets 109, and hero 6, who is nowhere, gets 0.
  heroHooks.getMatchTypeByHeroId = (heroId) => (heroId <= 4 ? 109 : 0);
  expect([5, 7, 3, 4, 6].map((heroId) => heroes.getHeroLineUpType(heroId))).toEqual([1, 101, 3, 109, 0]);
  // A mode without a line-up of its own fights with the main one.
  expect(heroes.getLineUpListNumByType(GameConst.MATCH_TYPE_MAZE)).toBe(3);
});

// The rows with `+ 6` and `+ 1` check types counted up from a base. An empty name doesn't mean
// that there is no screen: 109 and 114 open the match dialog with their own number.
test.each([
  [HeroDataCenter.LINE_UP_FIGHT, '征战', [ModuleCommand.OPEN_LINE_UP_DIALOG, [1]]],
  [HeroDataCenter.LINE_UP_YUAN_JUN, '援军', [ModuleCommand.OPEN_YUAN_JUN_DIALOG, null]],
  [HeroDataCenter.LINE_UP_WAR_AUTO + 6, '国战托管', [ModuleCommand.OPEN_WAR_AUTO_DIALOG, null]],
  [
    HeroDataCenter.LINE_UP_CSGD_WAR_AUTO,
    '官渡之战托管',
    [ModuleCommand.OPEN_CSGD_WAR_AUTO, GameConst.MATCH_TYPE_CSGD_WAR],
  ],
  [
    HeroDataCenter.LINE_UP_FLY_WAR_AUTO,
    '飞将崛起托管',
    [ModuleCommand.OPEN_CSGD_WAR_AUTO, GameConst.MATCH_TYPE_FLY_WAR],
  ],
  [HeroDataCenter.LINE_UP_FAMILY_TRIAL_WAR_AUTO + 1, '', [ModuleCommand.EDIT_WAR_TEAM, [136, 1]]],
  // As the server numbers the teams of a match.
  [10801, '天下试炼', [ModuleCommand.OPEN_TRAINING_TEAM_DIALOG, 108]],
  [109, '', [ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, 109]],
  [114, '', [ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, 114]],
])('line-up %i is called "%s" and has its screen', (type, name, opens) => {
  expect([heroes.getLineUpTypeName(type), heroes.getLineUpTypePanelEvent(type)]).toEqual([name, opens]);
});

test('the roster follows what the server says', () => {
  const hero = (hero_id: number, type_id: number, star = 1) => new p_hero({ hero_id, type_id, star });
  const lineUp = new p_hero_lineup({ type: 1, hero_id_list: [2] });
  heroes.setHeroInfo(new m_hero_list_toc({ hero_list: [hero(1, general), hero(2, archer)], lineup_list: [lineUp] }));
  // The same hero is sent twice, yet the list below holds him once.
  for (const _time of ['first', 'again']) heroes.updateHeroList(1, [hero(3, general)]);
  heroes.updateHeroList(2, [hero(1, general, 4)]);
  // The 4 doesn't become the star: hero 2 keeps star 1, and only his `upgrade_color` turns to 7.
  heroes.upgradeHero(2, 4, 7);
  expect(heroes.hero_list.map(({ hero_id, star, upgrade_color }) => [hero_id, star, upgrade_color])).toEqual([
    [1, 4, 0],
    [2, 1, 7],
    [3, 1, 0],
  ]);
  // Another hero of the same type takes the place of the deleted one.
  heroes.delHero(1);
  expect(heroes.getHeroByTypeId(general)?.hero_id).toBe(3);
  // A hero who is gone leaves the line-up and his equipment.
  HeroEquipManager.instance.addHero(2, [new p_goods({ kind: 2001 })]);
  heroes.delHero(2);
  // The place is emptied to 0 and not cut out, so the other positions of a line-up wouldn't shift.
  expect(heroes.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT)).toEqual([0]);
  expect(HeroEquipManager.instance.getAllEquips(2)).toEqual([]);
});

test('a preview shows a type at its best and at its beginning', () => {
  fillTable(ConfigManager.fightAttr, [
    { attrID: 11, attrKey: 'attack' },
    { attrID: 99, attrKey: 'unknown' },
  ]);
  // Star 3 isn't the last row, so taking the last one would give 2. It is also below the
  // `max_star` of 10, so the rows set the limit here.
  fillTable(
    ConfigManager.cfg_hero_star,
    [1, 3, 2].map((star) => ({ type_id: general, star })),
  );
  // Attack is 100 × star × level, which makes each pair easy to tell from the sum.
  const levels = [1, 2, 3].flatMap((star) =>
    [1, 2].map((level) => ({ star, career: 2, level, attr_1: `11|${100 * star * level}`, attr_2: '99|5' })),
  );
  fillTable(ConfigManager.cfg_hero_level_attr, levels);
  fillTable(
    ConfigManager.cfg_hero_stage,
    [0, 1, 2].map((stage) => ({ career: 2, stage, attr_1: `11|${stage}` })),
  );
  fillTable(ConfigManager.cfg_hero_stage_talent, [{ stage_talent_id: 2, level: 1, attr_1: '11|10' }]);

  const best = heroes.getFullLevelHero(general);
  // 612 is 600 for star 3 at level 2, 2 for stage 2 and 10 for the talent. The power equals the
  // attack, so attribute 99 adds nothing.
  expect([best.star, best.level, best.stage, best.upgrade_color, best.fight.attack, best.power]).toEqual([
    3, 2, 2, 5, 612, 612,
  ]);
  // 111 is 100 + 1 + 10: the beginning is stage 1, although there is a row for stage 0, and the
  // talent counts already.
  const least = heroes.getMinLevelHero(general);
  expect([least.star, least.level, least.stage, least.fight.attack]).toEqual([1, 1, 1, 111]);
  // An unknown type still yields a hero, with no power, instead of null.
  expect(heroes.getFullLevelHero(999).power).toBe(0);
});

test('of the card pictures that a hero has reached, the later ones replace the earlier ones', () => {
  fillTable(ConfigManager.cfg_hero_card_facade, [
    { hero_id: general, star: 3, card_frame: 'silver' },
    { hero_id: general, stage: 20, card_frame: 'gold', hero_info: 'flames' },
  ]);
  // The row's `hero_info` comes out as `card_info`, empty if no reached row sets it.
  const look = (star: number, stage: number) => {
    const { card_frame, card_info } = HeroDataCenter.getHeroCardFacade(general, star, stage)!;
    return [card_frame, card_info];
  };
  // At stage 25 both rows are reached and gold wins; at stage 10 only the star row is.
  expect([look(4, 25), look(4, 10)]).toEqual([
    ['gold', 'flames'],
    ['silver', ''],
  ]);
  expect(HeroDataCenter.getHeroCardFacade(archer, 9, 90)).toBeNull();
});
