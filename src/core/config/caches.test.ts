/*
 * Fills tables of `ConfigManager` with small hand-written rows and checks what its caches and
 * lookups give back. Rows carry just the columns that a test looks at. The caches outlive a single
 * test, so `fill` remembers each table it has filled and the hook after each test empties them
 * again. A table filled past `fill` would leak its rows into the tests behind it.
 */
import { afterEach, expect, test } from 'vitest';
import { provideRoleState, roleState } from '#core/roleState';
import { ConfigManager } from './ConfigManager.ts';
import { goodsCell } from './cells.ts';
import { fillTable, forgetRows, type Table } from './table.ts';

const filled = new Set<Table>();

const fill: typeof fillTable = (table, rows) => {
  fillTable(table, rows);
  filled.add(table as Table);
};

// The role state is provided anew as well, because the test of rewards puts a role of its own in
// place.
afterEach(() => {
  for (const table of filled) forgetRows(table);
  provideRoleState();
});

test('a preview lists a system at every level of its range', () => {
  fill(ConfigManager.cfg_sys_openlv, [
    { eventId: 1, preview_level: '3|5' },
    { eventId: 2, preview_level: '4' },
    { eventId: 3, preview_level: '0' },
    { eventId: 4, preview_level: '' },
  ]);
  // The range 3 to 5 opens three levels and the single 4 joins the second of them. The cells "0"
  // and "" name no level, so events 3 and 4 appear nowhere.
  const preview = [...ConfigManager.cfg_sys_previewCache].map(([level, rows]) => [
    level,
    rows.map((row) => row.eventId),
  ]);
  expect(preview).toEqual([
    [3, [1]],
    [4, [1, 2]],
    [5, [1]],
  ]);
});

test('chapters of the chaos copy stand in the order of their texts', () => {
  fill(
    ConfigManager.cfg_chaos_base,
    [10, 2, 1, 2].map((chapter) => ({ level: 7, chapter })),
  );
  // The second 2 adds nothing, and 10 stands before 2 because "10" is the smaller text.
  expect(ConfigManager.cfg_chaos_lvList.get(7)).toEqual([1, 10, 2]);
});

test('cells with several values are lists in the row', () => {
  fill(ConfigManager.cfg_main_battle, [{ id: 1, guide: [[1, 2, 3]], group: 4 }]);
  expect(ConfigManager.MaxMainBattleGroup).toBe(4);
  // `parse` is called by hand, since the row above already holds its list in parsed form.
  const { guide } = ConfigManager.cfg_main_battle.columns;
  expect([guide.parse?.('1|2|3,4|5|6'), guide.parse?.('0')]).toEqual([
    [
      [1, 2, 3],
      [4, 5, 6],
    ],
    [],
  ]);
});

test.each(['1002|300', '{1002,300}', '[1002,"300"]'])('what %s costs is known', (cell) => {
  expect(goodsCell(cell)).toMatchObject({ typeId: 1002, num: 300 });
});

test('rewards go by the highest minimum level that the role has reached', () => {
  fill(
    ConfigManager.cfg_war_kill_achievement,
    [1, 30, 60].map((level) => ({ level })),
  );
  fill(ConfigManager.cfg_war_city_rewards, [
    { level: 1, type: 2, reward_1: 'low' },
    { level: 30, type: 2, reward_1: 'high' },
  ]);
  provideRoleState({ ...roleState, myRoleID: 1, myLevel: 29 });

  // Level 0 is below the lowest minimum and finds nothing, 59 still belongs to 30, and 60 is
  // reached exactly.
  const levels = [0, 59, 60].map((level) => ConfigManager.getCfgWarKillList(level)?.[0]?.level);
  expect(levels).toEqual([undefined, 30, 60]);
  // Without a level the role's own counts: 29 is one short of 30, so the row of level 1 applies.
  expect(ConfigManager.getWarCityRewards(2)?.reward_1).toBe('low');
  expect(ConfigManager.getWarCityRewards(2, 99)?.reward_1).toBe('high');
});

test('the next limit of a hero begins with the next band', () => {
  fill(ConfigManager.cfg_hero_level_limit, [
    { type: 1, from_star: 1, end_star: 10 },
    { type: 1, from_star: 11, end_star: 20 },
  ]);
  // Level 5 lies in the band 1 to 10, so the next one begins at 11. Level 15 is in the last band
  // and 25 in none; both give 0.
  expect([5, 15, 25].map((level) => ConfigManager.GetHeroNextUpdateLimit(1, level))).toEqual([11, 0, 0]);
});

test('rows are found by what they have in common', () => {
  fill(ConfigManager.cfg_hero_stage, [
    { career: 1, stage: 3, hero_lv_limit: 40 },
    { career: 1, stage: 4, hero_lv_limit: 40 },
    { career: 1, stage: 5, hero_lv_limit: 50 },
  ]);
  fill(ConfigManager.cfg_hero_recommend_soul, [{ hero_id: 7, hero_suit_id: 2 }, { hero_id: 7 }]);
  fill(ConfigManager.cfg_hero_rollcall_skin_task, [
    { plan_id: 1, stage: 1, time: '2|5' },
    { plan_id: 1, stage: 2, time: '4|9' },
  ]);
  fill(ConfigManager.cfg_hero_collect_mission, [
    { id: 1, plan_id: 3, days: 1 },
    { id: 2, plan_id: 3, days: 2 },
  ]);
  // Stages 3 and 4 share the limit 40, and 4 remains. The soul row without a suit counts among the
  // two rows of hero 7 but adds no suit key.
  expect([
    ConfigManager.cfg_hero_stageCache.get('1_4')?.stage,
    [...ConfigManager.cfg_hero_stage_level_max_careerCache.get(1)!.values()],
    ConfigManager.cfg_hero_recommend_soulCache.get(7)?.length,
    [...ConfigManager.cfg_hero_recommend_soul_suitCache.keys()],
    ConfigManager.cfg_hero_rollcall_skin_end_dayCache.get(1),
    ConfigManager.getHeroCollectMissionByDay(3, 2).map(({ id }) => id),
  ]).toEqual([
    4,
    [
      [40, 4],
      [50, 5],
    ],
    2,
    [2],
    9,
    [2],
  ]);
});
