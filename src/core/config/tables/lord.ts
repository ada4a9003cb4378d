// The lord: divine weapons and the lord's own equipment.

import { eachRow, foldBy, rowBy, rowsBy, rowsByEach } from '../caches.ts';
import { numberList } from '../cells.ts';
import { attributes, goods, int, key, numbered, table, text } from '../table.ts';

/** Divine weapons. */
export class cfg_sweapon extends table({
  type_id: key(int), // divine weapon type id
  min_round: int, // first round of use
  cd_rounds: int, // rounds between two uses
  model_skin_id: int, // model skin in the fight
  is_open: int, // not 0: listed
  show_img: int, // 1: badge while not owned
  skin: text, // looping frame effect
}) {}
export const cfg_sweaponCache = rowBy(cfg_sweapon, 'type_id');

/** When the places for divine weapons open. */
export class cfg_sweapon_open extends table({
  slot: key(int), // slot position, from 1
  min_open: int, // server day needed
  min_level: int, // role level needed
}) {}
export const cfg_sweapon_openCache = rowBy(cfg_sweapon_open, 'slot');

/**
 * What the client relies on:
 * - star 1 first: the first row of a weapon shows it while not owned
 */
export class cfg_sweapon_star extends table({
  type_id: key(int), // divine weapon type id
  star: key(int),
  chip_id: int, // item type id of the chip
  chip_num: int, // chips needed for this star
  name: text, // weapon name
  skill_id: int, // cfg_skill id of the weapon skill
  skill_lv: int, // its level at this star
  attr_: attributes,
}) {}
export const cfg_sweaponStarCache = rowBy(cfg_sweapon_star, 'type_id', 'star');

/** The first star row of a weapon. */
export const cfg_sweaponStarZeroCache = foldBy(
  cfg_sweapon_star,
  'type_id',
  (row, first: cfg_sweapon_star | undefined) => first ?? row,
);

/** The weapon that a chip makes. */
export const cfg_sweaponChipComposeCache = foldBy(
  cfg_sweapon_star,
  'chip_id',
  ({ type_id }, weapon: number | undefined) => weapon ?? type_id,
);

/** The row of a divine weapon at a star. */
export function getSweaponStar(typeId: number, star: number): cfg_sweapon_star | undefined {
  return cfg_sweaponStarCache.get(typeId)?.get(star);
}

export class cfg_sweapon_stage extends table({
  type_id: key(int), // divine weapon type id
  stage: key(int), // stage, from 0 without gaps
  items_: numbered(text, 1, 3), // item|count: stones that the stage needs; empty or "0" none
  talent_attr: text, // code|value: attribute of the talent; empty none (fightAttr)
  talent_desc: text, // rich text of the talent
  color: int, // quality colour of the stage
}) {}
export const cfg_sweapon_stageCache = rowsBy(cfg_sweapon_stage, 'type_id');

/** The row of a divine weapon at a stage. */
export function getSweaponStage(typeId: number, stage: number): cfg_sweapon_stage | undefined {
  return cfg_sweapon_stageCache.get(typeId)?.find((row) => row.stage === stage);
}

/** Bonuses of weapons that belong together. */
export class cfg_sweapon_karma extends table({
  id: key(int), // karma id
  items_: numbered(text, 1, 2), // id|star: weapon and the star it needs; 2 may be empty (cfg_sweapon)
  attr_: attributes,
}) {}

/** The bonds of a weapon: a bond stands under each of its weapons. */
export const cfg_sweapon_karmaCache = rowsByEach(cfg_sweapon_karma, (karma) =>
  [karma.items_1, karma.items_2].filter(Boolean).map((item) => numberList(item)[0]),
);

export const cfg_sweapon_karmaByIdCache = rowBy(cfg_sweapon_karma, 'id');

/** Strengthening of the lord's equipment. */
export class cfg_role_equip_reinforce extends table({
  kind: key(int), // lord equipment kind
  level: key(int), // strengthen level, from 0
  cost_: numbered(text, 1, 10), // item|count: costs of this level
  attr_: attributes,
}) {}
export const cfg_role_equip_reinforceCache = rowBy(cfg_role_equip_reinforce, ({ kind, level }) => `${kind}_${level}`);
eachRow(
  cfg_role_equip_reinforce,
  (row) => {
    // The row of the highest level is also found without knowing that level.
    const last = `${row.kind}_max`;
    if (row.level >= (cfg_role_equip_reinforceCache.get(last)?.level ?? 0))
      cfg_role_equip_reinforceCache.set(last, row);
  },
  () => {},
);

/** Its refining. */
export class cfg_role_equip_refine extends table({
  kind: key(int), // lord equipment kind
  level: key(int), // refine level, from 0
  cost_: numbered(text, 1, 10), // item|count: costs of this level
  attr_: attributes,
}) {}
export const cfg_role_equip_refineCache = rowBy(cfg_role_equip_refine, ({ kind, level }) => `${kind}_${level}`);
eachRow(
  cfg_role_equip_refine,
  (row) => {
    // The row of the highest level is also found without knowing that level.
    const last = `${row.kind}_max`;
    if (row.level >= (cfg_role_equip_refineCache.get(last)?.level ?? 0)) cfg_role_equip_refineCache.set(last, row);
  },
  () => {},
);

/** Bonuses for several refined pieces. */
export class cfg_role_equip_refine_suit extends table({
  suit_id: key(int), // suit row id
  show_level: int, // suit group
  min_level: int, // refine level each counted slot must reach
  min_num: int, // slots needed
  attr_: attributes, // bonus (fightAttr)
}) {}
export const cfg_role_equip_refine_suitCache = rowBy(cfg_role_equip_refine_suit, 'suit_id');

/**
 * What a piece can be composed into.
 *
 * What the client relies on:
 * - the rows of a kind form one chain
 */
export class cfg_role_equip_compose extends table({
  item_id: key(int), // lord equipment piece
  target_item_id: int, // piece it becomes
  item_list_: goods, // costs
}) {}
export const cfg_role_equip_composeCache = rowBy(cfg_role_equip_compose, 'item_id');

export class cfg_role_equip_skill extends table({
  skill_id: key(int), // equipment skill id
  level: key(int), // skill level, from 1
  name: text,
  attr_: numbered(text, 1, 1), // code|value: attribute (fightAttr)
  cost_: goods, // costs of this level
}) {}
export const cfg_role_equip_skillCache = rowBy(cfg_role_equip_skill, 'skill_id', 'level');

/** The row of an equipment skill at a level. */
export function getRoleEquipUpSkill(skillId: number, level: number): cfg_role_equip_skill | undefined {
  return cfg_role_equip_skillCache.get(skillId)?.get(level);
}

/**
 * Skills that the special pieces can learn.
 *
 * What the client relies on:
 * - every special kind needs a row
 */
export class cfg_role_equip_ext_skill extends table({
  kind: key(int), // special equipment kind
  skills: text, // n|n|n: equipment skill ids
}) {}
export const cfg_role_equip_ext_skillCache = rowBy(cfg_role_equip_ext_skill, 'kind');

/** How far a piece of a grade can rise. */
export class cfg_role_equip_misc extends table({
  stage: key(int), // grade of the worn piece (cfg_item stage)
  reinforce_max_level: int, // strengthen cap
  refine_max_level: int, // refine cap
  skill_max_level: int, // equipment skill cap
}) {}
export const cfg_role_equip_miscCache = rowBy(cfg_role_equip_misc, 'stage');
