/*
 * Checks the score by which mounts are compared for a hero. The test fills the four config tables
 * with just the rows it needs, and they are emptied after each test because the tables are shared.
 */
import { afterEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { p_goods, p_hero, p_ride_slot } from '#core/net/sharedRecords';
import { GoodsVO } from '../goods/GoodsVO.ts';
import { RideDataCenter } from './RideDataCenter.ts';

const [horse, rider, stranger] = [1, 2, 3];
const [forRiders, forAll] = [11, 12];

const tables = [
  ConfigManager.cfg_item,
  ConfigManager.cfg_hero_base,
  ConfigManager.cfg_skill,
  ConfigManager.cfg_ride_skill,
];

afterEach(() => {
  for (const table of tables) forgetRows(table);
});

test('a mount suits those whose career its skill is for', () => {
  fillTable(ConfigManager.cfg_item, [{ type_id: horse, color: 5 }]);
  fillTable(ConfigManager.cfg_hero_base, [
    { type_id: rider, career: 2 },
    { type_id: stranger, career: 4 },
  ]);
  fillTable(
    ConfigManager.cfg_skill,
    [forRiders, forAll].map((skill_id) => ({ skill_id, color: 4 })),
  );
  // The rider has career 2 and the stranger 4; a limit of 0 suits everybody.
  fillTable(ConfigManager.cfg_ride_skill, [
    { skill_id: forRiders, level: 1, career_limit: 2 },
    { skill_id: forAll, level: 1, career_limit: 0 },
  ]);
  const scoreOf = (skill_id: number, type_id: number) => {
    const ride_slots = [new p_ride_slot({ skill_id, skill_lv: 2 })];
    const mount = GoodsVO.GetVoByGoods(new p_goods({ type_id: horse, star: 3, strength: 40, ride_slots }));
    return RideDataCenter.instance.calcRideScore(mount, type_id ? new p_hero({ type_id }) : null);
  };
  // Without the fit the score is 5e12 for colour, 4e8 and 2e6 for the skill, 30,000 for three
  // stars and 40 for strength: 5,000,402,030,040. A matching career adds 2e10, a skill for all
  // 1e10.
  expect([scoreOf(forRiders, rider), scoreOf(forAll, rider)]).toEqual([5_020_402_030_040, 5_010_402_030_040]);
  // A wrong career takes 2e10 away, so it scores below having no hero, which adds nothing.
  expect([scoreOf(forRiders, stranger), scoreOf(forRiders, 0)]).toEqual([4_980_402_030_040, 5_000_402_030_040]);
});
