/*
 * Checks the scoring, smelting and collection book of mounts against small config tables that each
 * test fills for itself. Records go through `GoodsVO.GetVoByGoods` or the handlers of server
 * messages, so the tests take the same path as live data. The scores are compared as whole numbers
 * in which each factor has its own digits. The book test keeps state between its steps, so their
 * order matters.
 */
import { afterEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { p_goods, p_hero, p_kv, p_ride_slot, p_ride_tujian } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RideDataCenter } from './RideDataCenter.ts';
import { m_ride_tujian_active_toc, m_ride_tujian_info_toc } from './rideMessages.ts';

const horse = 1;
const rider = 2;
const stranger = 3;
const forRiders = 11;
const forAll = 12;

/**
 * A table that a new test fills belongs in this list too, or its rows outlive the test.
 */
const tables = [
  ConfigManager.cfg_item,
  ConfigManager.cfg_hero_base,
  ConfigManager.cfg_skill,
  ConfigManager.cfg_ride_skill,
  ConfigManager.cfg_ride_tujian_level,
  ConfigManager.cfg_ride_tujian_star,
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
  // The level 1 row decides whom a skill is for, even though the mount's skill has level 2 here. A
  // `career_limit` of 0 stands for everybody.
  fillTable(ConfigManager.cfg_ride_skill, [
    { skill_id: forRiders, level: 1, career_limit: 2 },
    { skill_id: forAll, level: 1, career_limit: 0 },
  ]);
  // A `type_id` of 0 means no hero, which leaves the career term out of the score.
  const scoreOf = (skill_id: number, type_id: number) => {
    const ride_slots = [new p_ride_slot({ skill_id, skill_lv: 2 })];
    const mount = GoodsVO.GetVoByGoods(new p_goods({ type_id: horse, star: 3, strength: 40, ride_slots }));
    return RideDataCenter.instance.calcRideScore(mount, type_id ? new p_hero({ type_id }) : null);
  };
  // Without a hero the sum is 5e12 for color, 4e8 for skill color, 2e6 for skill level, 3e4 for
  // star and 40 for strength. The rider's own career adds 2e10, a skill for all 1e10.
  expect([scoreOf(forRiders, rider), scoreOf(forAll, rider)]).toEqual([5_020_402_030_040, 5_010_402_030_040]);
  // A skill that doesn't work takes 2e10 away, so this mount ranks below the same one scored
  // without a hero.
  expect([scoreOf(forRiders, stranger), scoreOf(forRiders, 0)]).toEqual([4_980_402_030_040, 5_000_402_030_040]);
});

test('a mount outshines another by its quality first', () => {
  fillTable(ConfigManager.cfg_item, [
    { type_id: horse, color: 5 },
    { type_id: 2, color: 4 },
  ]);
  const scoreOf = (record: Partial<p_goods>) =>
    RideDataCenter.instance.calcRideScore(GoodsVO.GetVoByGoods(new p_goods(record)), null);
  // One step of color is worth 1e12, while star 6 and strength 80 bring just 60,080.
  expect(scoreOf({ type_id: horse })).toBeGreaterThan(scoreOf({ type_id: 2, star: 6, strength: 80 }));
});

test.for<[name: string, record: Partial<p_goods>, canSmelt: boolean]>([
  ['an untrained one', { strength: 1 }, true],
  ['one with a level', { strength: 2 }, false],
  ['one with a star', { strength: 1, star: 1 }, false],
  ['one with forged gear', { strength: 1, other_vals: [new p_kv({ key: 20005, val: 1 })] }, false],
])('smelting %s', ([, record, canSmelt]) => {
  fillTable(ConfigManager.cfg_item, [{ type_id: horse, color: 5 }]);
  const mount = GoodsVO.GetVoByGoods(new p_goods({ type_id: horse, ...record }));
  expect(RideDataCenter.instance.checkCanLianhua(mount, false)).toBe(canSmelt);
  // A rider alone rules smelting out, so even the untrained mount fails now.
  mount.hero_id = 7;
  expect(RideDataCenter.instance.checkCanLianhua(mount, false)).toBe(false);
});

test('the book goes on from the highest activated row of each chain', () => {
  const { TYPE_TUJIAN_LEVEL: levels, TYPE_TUJIAN_STAR: stars } = RideDataCenter;
  fillTable(
    ConfigManager.cfg_ride_tujian_level,
    // Rows may stand in any order.
    [3, 1, 2].map((place) => ({
      tujian_id: 10 + place,
      tujian_group: 1,
      sort_index: place,
      level: 10 * place,
      ride_list: `${horse}|2`,
    })),
  );
  fillTable(
    ConfigManager.cfg_ride_tujian_star,
    [1, 2].map((place) => ({ tujian_id: 20 + place, ride_id: horse, sort_index: place, star: 2 * place })),
  );
  const { instance } = RideDataCenter;
  const activate = (tujian_type: number, id: number) =>
    instance.UpdateTuJianInfo(
      new m_ride_tujian_active_toc({
        tujian_type,
        update_info: new p_ride_tujian({ tujian_type, tujian_ids: [id] }),
      }),
    );
  // `SetTuJianInfo` clears the activated rows before it stores levels and stars, so `activate` has
  // to follow `reach`.
  const reach = (level: number, star: number) =>
    instance.SetTuJianInfo(
      new m_ride_tujian_info_toc({
        level_list: [horse, 2].map((key) => new p_kv({ key, val: level })),
        star_list: [new p_kv({ key: horse, val: star })],
      }),
    );

  // Level 19 is enough for the first level row, which wants 10, but star 1 falls short of the 2
  // that the first star row wants.
  reach(19, 1);
  expect([instance.CheckTuJianLevelSum(), instance.CheckTuJianStarTab(horse)]).toEqual([true, false]);
  // With row 11 activated the next one is row 12, which wants level 20.
  activate(levels, 11);
  expect([instance.CheckTuJianLevelSum(), instance.GetTuJianIsActive(levels, 12, 1)]).toEqual([false, false]);

  reach(30, 4);
  activate(levels, 13);
  activate(stars, 22);
  // Just the top id of each chain is stored, and its `sort_index` gives the count: 3 for row 13, 2
  // for row 22.
  expect([levels, stars].map((kind) => instance.GetRideTuJianActiveNum(kind))).toEqual([3, 2]);
  expect(instance.GetTuJianIsActive(levels, 12, 1)).toBe(true);
  // Nothing is left to activate.
  expect([instance.CheckTuJianLevelSum(), instance.CheckTuJianStarTab(horse)]).toEqual([false, false]);
});
