// Skills, buffs and the attributes that fights count with.

import { rowBy, rowsBy } from '../caches.ts';
import { float, int, key, table, text } from '../table.ts';

export class cfg_skill extends table({
  skill_id: key(int),
  name: text, // skill name
  icon: text, // skill icon
  skill_desc: text, // description
  color: int, // quality colour
  type: int, // an `ESkillType`: normal ones count down buffs, active ones are announced by name
  word: text, // floating word image; two characters or less none
  cd_rounds: int, // cool-down in rounds
  min_round: int, // first round of use
  skill_seq: int, // number n of the attribute key "skill_n_reduce_cd"
}) {}
export const cfg_skillCache = rowBy(cfg_skill, 'skill_id');

/** Descriptions of a skill by level. */
export class cfg_skill_level extends table({
  skill_id: key(int), // skill; key of cfg_skill
  level: key(int), // skill level, from 1
  skill_desc: text, // description of this level
  active_cond: text, // {kind,value}: activation condition; fewer than 3 characters none
  is_close: int, // 1: level not open
  power: float, // power of the level
}) {}
export const cfg_skill_levelCache = rowsBy(cfg_skill_level, 'skill_id');

export class cfg_buff_type extends table({
  type_id: key(int), // buff type
  name: text,
  icon: text, // skill-folder icon; must not be empty
  desc: text, // description; names in "【" "】"
  effect: int, // cfg_client_p6_effect id that plays while the buff lasts; 0 none
  effect_order: int, // drawing order of the effect
  scale_size: float, // role scale factor while it lasts; 0 none
  del_buff_types: text, // n|n|n: buff types it removes; "0" or empty none
  word: text, // floating word image; empty none
  gain_type: int, // 1 gain, 0 loss
  duration_type: int, // 3: counts down with the holder's skills of cfg_skill type 1
}) {}
export const cfg_buff_typeCache = rowBy(cfg_buff_type, 'type_id');

/** The attributes of fighters. */
export class fightAttr extends table({
  attrID: key(int), // attribute code; 400 to 499 divine-weapon attributes
  attrKey: text, // field of the fight record that holds it
  attrDesc: text, // shown name
  valType: int, // value type: plain or percent
  sort: int, // order, ascending
  show_type: int, // display group: base, nation, advanced, formation
  get_type: int, // where the record holds it: own field, nation list, extra list
  icon: text, // icon name; empty none
  desc: text, // description; may hold "{0}"
  initVal: int, // value shown when a hero has none
  score: float, // weight in the fashion's power
}) {}
export const cfg_fightAttrByIdCache = rowBy(fightAttr, 'attrID');
export const cfg_fightAttrByKeyCache = rowBy(fightAttr, 'attrKey');
export const cfg_fightAttrByTypeCache = rowsBy(fightAttr, 'show_type');

/**
 * Conditions under which a fight is won.
 *
 * What the client relies on:
 * - types 1, 2, 3, 5 put the value into the text, type 4 value / 100 and "%"
 */
export class victoryMacro extends table({
  type: key(int), // victory-condition type 1 to 5
  desc: text, // text with "{0}"
  value: text, // default value; type 4 in hundredths of a percent
}) {}
export const victoryMacroCache = rowBy(victoryMacro, 'type');
