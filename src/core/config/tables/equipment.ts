// Equipment of the heroes: strengthening, refining, carving, enchanting, stars and suits.

import { rowBy, rowsBy } from '../caches.ts';
import { attributes, goods, int, key, numbered, table, text } from '../table.ts';

/** Strengthening. */
export class cfg_equip_reinforce extends table({
  type_id: key(int), // equipment type id
  level: key(int), // strengthen level, from 0
  cost_silver: int, // silver for the next level
  attr_: attributes,
}) {}
export const cfg_equip_reinforceCache = rowBy(cfg_equip_reinforce, 'type_id', 'level');

/** The strengthen rows of an equipment type by level. */
export function getEquipReinforce(typeId: number): Map<number, cfg_equip_reinforce> | undefined {
  return cfg_equip_reinforceCache.get(typeId);
}

/**
 * Master levels: bonuses when all pieces have reached a level.
 *
 * What the client relies on:
 * - each kind needs a row that covers level 0
 */
export class cfg_equip_reinforce_suit extends table({
  type: key(int), // master kind: strengthen, refine, enchant
  show_level: key(int), // shown master level, one row per level from 0 up
  min_level: int, // lowest level of the worn pieces, from
  max_level: int, // to, inclusive; 9999 or more = open end
  attr_: attributes,
}) {}
export const cfg_equip_reinforce_suitCache = rowBy(cfg_equip_reinforce_suit, 'type', 'show_level');

/** The master level of a kind of forging. */
export function getCfgEquipTeinforce(kind: number, showLevel: number): cfg_equip_reinforce_suit | undefined {
  return cfg_equip_reinforce_suitCache.get(kind)?.get(showLevel);
}

export const cfg_equip_reinforce_suitTypeCache = rowsBy(cfg_equip_reinforce_suit, 'type');

/** Refining. */
export class cfg_equip_refine extends table({
  type_id: key(int), // equipment type id
  level: key(int), // refine level, from 0
  cost_exp: int, // experience for the next level
  attr_: attributes,
}) {}
export const cfg_equip_refineCache = rowBy(cfg_equip_refine, 'type_id', 'level');

/** The refine rows of an equipment type by level. */
export function getEquiprefine(typeId: number): Map<number, cfg_equip_refine> | undefined {
  return cfg_equip_refineCache.get(typeId);
}

/** Carving. */
export class cfg_equip_carve extends table({
  type_id: key(int), // equipment type id
  level: key(int), // carve level, from 0
  cost_item: int, // item type id of the cost
  cost_num: int, // count
  level_limit: int, // role level needed
  open_day: int, // server day needed
  attr_: attributes,
}) {}
export const cfg_equip_carveCache = rowBy(cfg_equip_carve, 'type_id', 'level');

/** The carve row of an equipment type at a level. */
export function getEquipCarve(typeId: number, level: number): cfg_equip_carve | undefined {
  return cfg_equip_carveCache.get(typeId)?.get(level);
}

/**
 * Bonuses for several pieces carved to a level.
 *
 * What the client relies on:
 * - a level with more than one row names its suit by its first row
 */
export class cfg_equip_carve_suit extends table({
  id: key(int), // row id, order of the rows
  level: int, // carve level
  num: int, // pieces needed
  suit_name: text, // quality name of the carve level
  color: int, // quality colour
  attr_: attributes,
}) {}
export const cfg_equip_carve_suitCache = rowsBy(cfg_equip_carve_suit, 'level');

/** Enchanting. */
export class cfg_equip_enchant_ extends table({
  type_id: key(int), // equipment type id
  level: key(int), // enchant level, from 0
  cost_item_: goods, // cost of the next level
  attr_: attributes,
}) {}
export const cfg_equip_enchant_Cache = rowBy(cfg_equip_enchant_, 'type_id', 'level');

/** The enchant rows of an equipment type by level. */
export function getEquipEnchant(typeId: number): Map<number, cfg_equip_enchant_> | undefined {
  return cfg_equip_enchant_Cache.get(typeId);
}

/** What a piece becomes when it is awakened. */
export class cfg_equip_awake extends table({
  type_id: key(int), // equipment type id that can awaken
  target_item_id: int, // equipment type id it becomes
  costs_: numbered(text, 1, 2), // item|count: costs; 2 = the material shown
}) {}
export const cfg_equip_awakeCache = rowBy(cfg_equip_awake, 'type_id');

export class cfg_equip_star extends table({
  type_id: key(int), // equipment type id
  star: key(int), // star, from 0; the row count minus 1 is the top star
  desc_1: text, // talent text; empty none
  cost_exp: int, // star experience for the next star; 0 none
  level_limit: int, // level needed
  cost_1: text, // item|count: item cost; one character or less none
  cost_2: text, // item|count: item cost; one character or less none
  attr_: attributes,
  exp_attr_: attributes,
  desc_2: text, // second talent text, shown after a break-through; empty none
}) {}
export const cfg_equip_starCache = rowsBy(cfg_equip_star, 'type_id');

/** The row of an equipment type at a star. */
export function getEquipStar(typeId: number, star: number): cfg_equip_star | undefined {
  return cfg_equip_starCache.get(typeId)?.find((row) => row.star === star);
}

/** What pieces are worth as material for stars. */
export class cfg_equip_star_exp extends table({
  color: key(int), // quality of the material
  big_type: key(int), // big type of the material
  exp: int, // star experience of one piece
}) {}
export const cfg_equip_star_expCache = rowBy(cfg_equip_star_exp, 'color', 'big_type');

/** The star experience that one piece of a material gives. */
export function getEquipStarExp(color: number, bigType: number): number {
  return cfg_equip_star_expCache.get(color)?.get(bigType)?.exp ?? 0;
}

/**
 * Filters that choose material for stars.
 *
 * What the client relies on:
 * - filter_type 7, 8 and 9 ask for a confirmation when chosen
 */
export class cfg_equip_star_ext extends table({
  filter_type: key(int), // filter id of star material
  filter_color: int, // quality it accepts
  item_type: int, // big_type it accepts
  is_select: int, // 1: chosen by default
}) {}
export const cfg_equip_star_extCache = rowBy(cfg_equip_star_ext, 'filter_type');

/** Bonuses for several pieces of a suit. */
export class cfg_suit_attr_ extends table({
  suit_id: key(int), // equipment suit (cfg_item suit_id)
  num: key(int), // pieces worn needed
  attr_: attributes,
}) {}
export const cfg_suit_attr_Cache = rowsBy(cfg_suit_attr_, 'suit_id');
