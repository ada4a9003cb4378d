// What makes heroes stronger beside their own level: war souls, biographies, totems and the hero temple.

import { foldBy, rowBy, rowsBy, where } from '../caches.ts';
import { attributes, goods, int, key, numbered, table, text } from '../table.ts';

/**
 * The slots for war souls.
 *
 * What the client relies on:
 * - slots 1 to 4
 */
export class cfg_hero_soul2 extends table({
  slot: key(int), // war-soul slot, from 1
  unlock_lv: int, // role level needed
  icon: text, // picture name
  name: text,
  career: key(int), // hero career
  unlock_cost_: goods, // item cost of the unlock
  unlock_chip_cost_: numbered(text, 1, 1), // star|count: hero chips of that star; used when unlock_cost_1 is empty
  refresh_cost_1: text, // item|count: cost of a refresh; empty none
  refresh_cost_2: text, // item|count: second cost; empty none
}) {}
export const cfg_hero_soul2Cache = rowBy(cfg_hero_soul2, 'slot', 'career');

/** The war soul that a slot holds for heroes of a career. */
export function get_cfg_hero_soul2(slot: number, career: number): cfg_hero_soul2 | undefined {
  return cfg_hero_soul2Cache.get(slot)?.get(career);
}

export class cfg_hero_soul2_level extends table({
  slot: key(int), // war-soul slot, from 1
  level: key(int), // slot level
  cost_: goods, // item costs
  attr_: attributes,
}) {}
export const cfg_hero_soul2_levelCache = rowBy(cfg_hero_soul2_level, 'slot', 'level');

/** The row of a slot at a level. */
export function get_cfg_hero_soul2_level(slot: number, level: number): cfg_hero_soul2_level | undefined {
  return cfg_hero_soul2_levelCache.get(slot)?.get(level);
}

/** The highest level of a slot. */
export function getHeroSoulUpgradeMaxLevel(slot: number): number {
  return Math.max(0, ...(cfg_hero_soul2_levelCache.get(slot)?.keys() ?? []));
}

export class cfg_hero_soul2_star extends table({
  slot: key(int), // war-soul slot, from 1
  star: key(int), // slot star
  cost_: goods, // item costs
}) {}
export const cfg_hero_soul2_starCache = rowBy(cfg_hero_soul2_star, 'slot', 'star');

/** The row of a slot at a star. */
export function get_cfg_hero_soul2_star(slot: number, star: number): cfg_hero_soul2_star | undefined {
  return cfg_hero_soul2_starCache.get(slot)?.get(star);
}

/** The highest star of a slot. */
export function getHeroSoulUpgradeMaxStar(slot: number): number {
  return Math.max(0, ...(cfg_hero_soul2_starCache.get(slot)?.keys() ?? []));
}

/** Skills that a war soul can get. */
export class cfg_hero_soul2_refresh extends table({
  skill_id: key(int), // war-soul skill id
  career: int, // hero career; 0 general
}) {}
export const cfg_hero_soul2_refreshCache = rowBy(cfg_hero_soul2_refresh, 'skill_id');

/** Soul suits that fit a hero. */
export class cfg_hero_recommend_soul extends table({
  hero_id: key(int), // hero type id (cfg_hero_base)
  hero_suit_id: key(int), // soul suit; empty or 0 none
}) {}
export const cfg_hero_recommend_soulCache = rowsBy(cfg_hero_recommend_soul, 'hero_id');
export const cfg_hero_recommend_soul_suitCache = rowsBy(
  where(cfg_hero_recommend_soul, ({ hero_suit_id }) => hero_suit_id > 0),
  'hero_suit_id',
);

/** Biographies: groups of heroes. */
export class cfg_hero_book extends table({
  group_id: key(int), // group id, ascending
  hero_id_: numbered(text, 1, 6), // hero type id of a slot; 0 empty (cfg_hero_base)
  bg: text, // background picture
}) {}
export const cfg_hero_bookCache = rowBy(cfg_hero_book, 'group_id');

/** Bonuses of the biographies by hero colour. */
export class cfg_hero_book_level extends table({
  color: key(int), // hero colour
  level: key(int), // level, from 1
  cost_num: int, // hero chips of the step to the next level; row 1 also serves level 0
  attr_: attributes, // whole bonus at this level (fightAttr)
}) {}
export const cfg_hero_book_levelCache = rowBy(cfg_hero_book_level, 'color', 'level');

/** Skills of the biographies. */
export class cfg_hero_book_skill extends table({
  id: key(int), // biography skill id
  star: key(int), // star, from 1
  group_id: int, // biography group of the skill
  name: text, // skill name
  skill_icon: text, // picture name
  skill_id: int, // cfg_skill id whose description the star brings
  need_process: int, // group progress needed
  cost_item: text, // item|count: cost; braces are ignored
  attr_type: int, // 1: counts in the group's bonus, else only shown
  attr_: attributes, // whole bonus at this star (fightAttr)
}) {}
export const cfg_hero_book_skillCache = rowBy(cfg_hero_book_skill, 'id', 'star');

/** The skill ids of a group. */
export const cfg_hero_book_skillGroupCache = foldBy(cfg_hero_book_skill, 'group_id', ({ id }, ids: number[] = []) =>
  ids.includes(id) ? ids : [...ids, id],
);

export class cfg_totem_level extends table({
  totem_id: key(int),
  level: key(int), // level, from 0 without gaps
  name: text, // totem name
  skin: text, // picture name
  need_level: int, // role level needed; empty or 0 none
  cost_1: text, // item|count: fragment item; at level 0 the number before activation
  cost_2: text, // item|count: second cost, a currency
  attr_: attributes,
}) {}
export const cfg_totem_levelCache = rowBy(cfg_totem_level, 'totem_id', 'level');

/** Places of the hero temple. */
export class cfg_temple_grid extends table({
  id: key(int), // ordinal of the share position to unlock, from 1
  cost_item: text, // item|count: item cost
  cost_gold: int, // gold price when the items are missing
}) {}
export const cfg_temple_gridCache = rowBy(cfg_temple_grid, 'id');

/** Prices that end a cool-down of the hero temple. */
export class cfg_temple_cd extends table({
  hours: key(int), // whole hours
  cost_gold: int, // gold price
  cd_secs: int, // cool-down in seconds
}) {}
