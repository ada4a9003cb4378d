// Line-ups: places, nation halos and recommendations.

import { eachRow, foldBy, rowBy, rowsBy, where } from '../caches.ts';
import { goodsCells } from '../cells.ts';
import { attributes, goods, int, key, numbered, table, text } from '../table.ts';
import { cfg_itemCache } from './items.ts';

/** Line-ups of several teams. */
export class cfg_lineup_num extends table({
  match_type: key(int), // match type with several teams
  num: int, // number of teams
  maxnum: int, // heroes per team
}) {}
export const cfg_lineup_numCache = rowBy(cfg_lineup_num, 'match_type');

/**
 * Bonuses for heroes of one nation.
 *
 * What the client relies on:
 * - ids 1 to 6 by hero count per nation, 7 for grades 5 or 6, 8 for grade 7
 */
export class cfg_nation_lineup extends table({
  id: key(int), // buff id, 1 to 8 without gaps
  name: text, // buff name
  desc: text, // rich text
  buff_desc: text, // attribute line
}) {}
export const cfg_nation_lineupCache = rowBy(cfg_nation_lineup, 'id');

/** Halos that heroes of a nation or colour light together. */
export class cfg_nation_halo extends table({
  type: key(int), // halo type
  name: text, // halo name
  condition: text, // kind|value: kind 1 nation, 2 hero colour
}) {}
export const cfg_nation_haloCache = rowBy(cfg_nation_halo, 'type');

/**
 * What the client relies on:
 * - hero_num 6: this row of a level holds its costs, needs and full bonus
 */
export class cfg_nation_halo_level extends table({
  type: key(int), // halo type (cfg_nation_halo)
  level: key(int), // halo level, from 1
  hero_num: key(int), // heroes of the nation needed
  cost_: goods, // price of the level
  other_cost: text, // n,n,n: hero chips paid: nation (0 any), star, count
  halo_limit_: numbered(text), // type|level: other halos that must have reached that level
  attr_: attributes,
}) {}
export const cfg_nation_halo_levelCache = rowBy(
  cfg_nation_halo_level,
  ({ type, level, hero_num }) => `${type}_${level}_${hero_num}`,
);

export const cfg_nation_halo_levelOneCache = rowBy(
  where(cfg_nation_halo_level, (row) => row.level === 1),
  'type',
  'hero_num',
);

/** The fewest heroes that light a halo. */
export const cfg_nation_halo_minActiveCache = foldBy(
  cfg_nation_halo_level,
  'type',
  ({ hero_num }, fewest: number | undefined) => Math.min(hero_num, fewest ?? hero_num),
);

/** The items that levels cost: those of the first row that has a cost. */
export const cfg_nation_halo_costList: number[] = [];
eachRow(
  cfg_nation_halo_level,
  (row) => {
    if (cfg_nation_halo_costList.length > 0) return;
    const costs = goodsCells(row, 'cost_').map((cost) => cost.typeId);
    cfg_nation_halo_costList.push(...costs.filter((typeId) => cfg_itemCache.has(typeId)));
  },
  () => cfg_nation_halo_costList.splice(0),
);

/** Recommended line-ups. */
export class cfg_tui_jian_lineup extends table({
  nation: key(int), // nation 1 to 4
  index: key(int), // order within the nation
  name: text,
  heroIds: text, // n|n|n: up to six hero type ids in position order (cfg_hero_base)
  lienup_id: int, // key of its texts
}) {}
export const cfg_tui_jian_lineupCache = rowsBy(cfg_tui_jian_lineup, 'nation');

/** Their texts. */
export class cfg_tui_jian_lineup_desc extends table({
  lienup_id: key(int), // line-up id
  desc_type: key(int), // 1 advice, 2 core heroes
  desc: text, // rich text
}) {}
export const cfg_tui_jian_lineup_descCache = rowsBy(cfg_tui_jian_lineup_desc, 'lienup_id');
