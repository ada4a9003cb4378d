// Star charts, formation charts, companions, prefixes and casting souls.

import { rowBy, rowList, rowsBy, rowsByEach } from '../caches.ts';
import { numberList } from '../cells.ts';
import { attributes, goods, int, key, numbered, table, text } from '../table.ts';

/** Star charts. */
export class cfg_xingtu extends table({
  chapter: key(int), // chart number
  cost_xingtu: int, // star value that opens it
  desc: text, // tab label
  title: text, // tab image in "xingTu/"
  bg: text, // background image in "xingTu/"
  bg_x: int, // background x
  bg_y: int, // background y
  x: int, // x of the centre box
  y: int, // y of the centre box
  posList: text, // {id,x,y}|{id,x,y}: point layout
}) {}
export const cfg_xingtuCache = rowBy(cfg_xingtu, 'chapter');

/** Points of the star charts. */
export class cfg_xingtu_upgrade extends table({
  id: key(int), // point id, unique over all charts
  chapter: int, // chart; key of cfg_xingtu
  pre_id: int, // parent point; 0 a root
  type: int, // point kind, picks image and glow
  name: text, // point title
  desc: text, // label beside the point; empty none
  xingtu_grade: int, // star value
  cost_: goods, // cost; the count of cost_1 is also its price in codex score
  attr_: attributes,
}) {}
export const cfg_xingtu_upgradeAllCache = rowBy(cfg_xingtu_upgrade, 'id');
export const cfg_xingtu_upgradeGroupCache = rowsBy(cfg_xingtu_upgrade, 'chapter');

/**
 * Formation charts by chapter.
 *
 * What the client relies on:
 * - chapter 4: the special chapter
 */
export class cfg_zhentu extends table({
  chapter: key(int),
  level: int, // role level that opens it
  cost_zhentu: int, // total chart value that opens it
  upgrade_level: int, // role level from which stars can be raised
  isAuto: int, // 1: one-key buttons, composable materials count
  reset_time: int, // days of the reset cool-down
}) {}
export const cfg_zhentuCache = rowBy(cfg_zhentu, 'chapter');

/**
 * Filters of the formation charts.
 *
 * What the client relies on:
 * - types 10001, 10002 and 10003
 */
export class cfg_zhentu_combo extends table({
  comobo_type: key(int), // 10001 all, 10002 wish list, 10003 with skill, else an attribute code
  comobo_name: text, // label
}) {}
export const cfg_zhentu_comboCache = rowList(cfg_zhentu_combo);

/** Skills of the formation charts. */
export class cfg_zhentu_skill extends table({
  mission_id: key(int), // chart skill id
  level: key(int), // level, from 0
  chapter: int,
  name: text,
  skill_id: int, // cfg_skill id
  skill_icon: text, // picture name
  cost_zhentu: int, // chart value needed for the next level
  cost_item: text, // item|count: cost of the next level
  attr_: attributes,
}) {}
export const cfg_zhentu_skill_id_Cache = rowsBy(cfg_zhentu_skill, 'mission_id');
export const cfg_zhentu_skill_chapter_all_Cache = rowsBy(cfg_zhentu_skill, 'chapter');
export const cfg_zhentu_skill_Cache = rowBy(cfg_zhentu_skill, ({ mission_id, level }) => `${mission_id}_${level}`);

/**
 * Entries of the formation charts.
 *
 * What the client relies on:
 * - attribute codes 11, 12 and 21 are a chapter's base attributes
 */
export class cfg_zhentu_upgrade extends table({
  mission_id: key(int), // chart mission id
  level: key(int), // level, from 0 (not activated)
  chapter: int,
  name: text,
  icon_type: int, // picture number
  cost_item: text, // {id,count}|{id,count}: cost of the step to the next level
  get_zhentu: int, // chart value gained at this level
  pass_limit: int, // campaign pass needed (read on the level 0 row)
  skill_id: int, // skill granted; 0 none
  attr_: attributes,
  skill_attr_: attributes, // skill attributes of this level (fightAttr)
}) {}
export const cfg_zhentu_upgrade_mission_id_Cache = rowsBy(cfg_zhentu_upgrade, 'mission_id');
export const cfg_zhentu_upgrade_chapter_all_Cache = rowsBy(cfg_zhentu_upgrade, 'chapter');
export const cfg_zhentu_upgrade_mission_Cache = rowBy(
  cfg_zhentu_upgrade,
  ({ mission_id, level }) => `${mission_id}_${level}`,
);

/** Fates: heroes that belong together. */
export class cfg_buddy extends table({
  id: key(int), // fate id
  attr_: attributes,
  name: text, // fate name
  heroes: text, // n|n|n: hero type ids (cfg_hero_base)
  color: int, // quality 3, 4 or 5
  score: int, // fate score
}) {}
export const cfg_buddyCache = rowBy(cfg_buddy, 'id');

/** The fates that name a hero. */
export const cfg_HerobuddyCache = rowsByEach(cfg_buddy, (fate) => numberList(fate.heroes));

/**
 * What the client relies on:
 * - level 0 must exist
 */
export class cfg_buddy_level extends table({
  level: key(int), // fate level, from 0
  attr_: attributes,
  score: int, // fate score needed to rise; 0 at the top
}) {}
export const cfg_buddy_levelCache = rowBy(cfg_buddy_level, 'level');

/**
 * Titles that a role earns with its power.
 *
 * What the client relies on:
 * - id 0: no title, must exist
 */
export class cfg_prefix extends table({
  id: key(int), // title level, from 0
  icon: text, // longer than two characters: a title picture is shown
  prefix_level: int, // number of the title picture
  level_limit: int, // role level needed for the next title
  power_limit: int, // power needed for the next title
  need_item: text, // item|count: promotion cost; five characters or less none
  skill_points: int, // total tactic points up to this level
  attr_: attributes,
}) {}
export const cfg_prefixCache = rowBy(cfg_prefix, 'id');

/** Tactics: skills of the titles. */
export class cfg_prefix_skill extends table({
  id: key(int),
  skill_type: int, // page 1 to 4
  skill_id: int, // tactic skill
  skill_level: int, // level, from 0 without gaps
  position: int, // 0 root skill of the page, 1 to 4 grid column
  open_limit: text, // id|level: prerequisite skill; empty none
  icon: int, // icon number
  name: text, // skill name
  cost_points: int, // points of the next level
  attr_type: text, // kind|param: 1 all heroes, 2 nation, 3 job, 4 front row, 5 back row
  attr_: attributes,
}) {}
export const cfg_prefix_skillCache = rowBy(cfg_prefix_skill, 'id');

/** Pages of the tactics. */
export class cfg_prefix_skill_open extends table({
  type: key(int), // page number 1 to 4
  name: text, // page name
  open_limit: text, // page|points: points needed on an earlier page; empty none
}) {}
export const cfg_prefix_skill_openCache = rowBy(cfg_prefix_skill_open, 'type');

/** Casting souls: what their slots ask for and give. */
export class cfg_casting_soul extends table({
  soul_id: key(int),
  stage: key(int), // stage, from 1
  solt_id: key(int), // slot number within the stage, from 1
  solt_name: text, // slot name
  slot_skin: text, // slot image in "castingSoul/"
  role_lv: int, // role level needed
  open_day: int, // server day needed
  cost_: goods, // cost; the first is shown
  attr_: attributes,
}) {}
export const cfg_casting_soulCache = rowsBy(cfg_casting_soul, 'soul_id', 'stage');

/** Where the slots stand. */
export class cfg_casting_soul_layout extends table({
  soul_id: key(int),
  bg_res: text, // background in "castingSoul/"
  slot_pos_: numbered(text), // x|y: position of the n-th slot
  line_pos_: numbered(text), // x|y|width|height|rotation: n-th line
}) {}
export const cfg_casting_soul_layoutCache = rowBy(cfg_casting_soul_layout, 'soul_id');

export class cfg_casting_soul_open extends table({
  soul_id: key(int), // soul id, in tab order
  name: text,
  skill_id: int, // skill of the soul
}) {}
export const cfg_casting_soul_openCache = rowBy(cfg_casting_soul_open, 'soul_id');
