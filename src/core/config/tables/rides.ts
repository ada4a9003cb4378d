// Mounts.

import { rowBy, rowsBy } from '../caches.ts';
import { attributes, goods, int, key, table, text } from '../table.ts';

export class cfg_ride_upgrade extends table({
  type_id: key(int), // mount type id
  star: key(int), // mount star
  level: key(int), // level within the star
  need_exp: int, // experience for the next level
  level_limit: int, // role level needed
  show: text, // picture name in the mount folder
  color: int, // quality colour
  attr_: attributes,
}) {}
export const cfg_ride_upgradeCache = rowBy(cfg_ride_upgrade, 'type_id', ({ star, level }) => `${star}_${level}`);
export const cfg_ride_upgradeByStarCache = rowsBy(cfg_ride_upgrade, ({ type_id, star }) => `${type_id}_${star}`);

/** The row of a mount at a star and level. */
export function getRideUpdate(typeId: number, star: number, level: number): cfg_ride_upgrade | undefined {
  return cfg_ride_upgradeCache.get(typeId)?.get(`${star}_${level}`);
}

export class cfg_ride_star extends table({
  type_id: key(int), // mount type id
  star: key(int), // mount star
  icon: text, // mount item icon
  level_limit: int, // role level needed
  cost_item_1: text, // item|count: cost; "0" none
  cost_item_2: text, // item|count: cost; "0" none
  attr_: attributes,
}) {}
export const cfg_ride_starCache = rowBy(cfg_ride_star, 'type_id', 'star');

/** The row of a mount at a star. */
export function getRideStar(typeId: number, star: number): cfg_ride_star | undefined {
  return cfg_ride_starCache.get(typeId)?.get(star);
}

/** Refining a mount. */
export class cfg_ride_refine extends table({
  type_id: key(int), // mount type id
  slot_id: key(int), // refine slot
  level: key(int), // refine level, from 0 (the cost of opening the slot)
  level_limit: int, // role level needed
  cost_1: text, // item|count: cost of the next level; empty none
  cost_2: text, // item|count: second cost; empty none
  attr_: attributes,
}) {}
export const cfg_ride_refineCache = rowBy(cfg_ride_refine, 'type_id', 'slot_id', 'level');

export class cfg_ride_skill extends table({
  skill_id: key(int), // mount skill id
  level: key(int), // skill level
  career_limit: int, // hero career it works for; 0 every career
  upgrade_cost_1: text, // item|count: cost of raising a book from this level
  effect: text, // quality glow; empty none
}) {}
export const cfg_ride_skillCache = rowsBy(cfg_ride_skill, 'skill_id');

/** The row of a mount skill at a level. */
export function getCfgRideSkill(skillId: number, level: number): cfg_ride_skill | undefined {
  return cfg_ride_skillCache.get(skillId)?.find((row) => row.level === level);
}

/** Levels of the stable and the mounts it gives. */
export class cfg_ride_stable_upgrade extends table({
  level: key(int), // stable level
  n_rate: int, // percent of a purple mount
  r_rate: int, // percent of an orange mount
  sr_rate: int, // percent of a red mount
  ssr_rate: int, // percent of a gold mount
  total_time: int, // training seconds
  rise_cost: text, // item|count: fee per mount
  speed_cost: text, // item|count: item speed-up per mount
  gold_speed_cost: text, // item|count: gold speed-up per mount
}) {}
export const cfg_ride_stable_upgradeCache = rowBy(cfg_ride_stable_upgrade, 'level');

/** The collection book: bonuses for levels. */
export class cfg_ride_tujian_level extends table({
  tujian_id: key(int),
  tujian_group: int,
  sort_index: int, // place in the group's chain, from 1
  pre_tujian_id: int, // row before it; 0 the first
  level: int, // mount level every type needs
  ride_list: text, // n|n: mount type ids; the first two are shown
  name_img: text, // title image in "rideTuJian/"
  tuanjian_name: text, // row name
  skill_id: int, // mount skill that the group stands for; 0 none
  cost_: goods,
  attr_: attributes,
}) {}
export const cfg_ride_tujian_levelCache = rowsBy(cfg_ride_tujian_level, 'tujian_group');
export const cfg_ride_tujian_levelSingleCache = rowBy(cfg_ride_tujian_level, 'tujian_id');

/** The collection book: bonuses for stars. */
export class cfg_ride_tujian_star extends table({
  tujian_id: key(int), // row id; ids of the two codex tables do not overlap
  ride_id: int, // mount type id
  sort_index: int, // place in the type's chain, from 1
  pre_tujian_id: int, // row before it; 0 the first
  star: int, // stars needed
  show_icon: text, // icon in "rideTuJian/"
  tuanjian_name: text, // row name
  attr_: attributes,
}) {}
export const cfg_ride_tujian_starCache = rowsBy(cfg_ride_tujian_star, 'ride_id');
export const cfg_ride_tujian_starSingleCache = rowBy(cfg_ride_tujian_star, 'tujian_id');
