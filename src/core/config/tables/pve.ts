// Trial tower, maze, chaos copy, daily copies and training.

import { byText, foldBy, insert, rowBy, rowsBy } from '../caches.ts';
import { attributes, goods, int, key, numbered, table, text } from '../table.ts';

/**
 * The passes of the trial tower.
 *
 * What the client relies on:
 * - the cache size is the last pass
 */
export class cfg_climb_tower extends table({
  pass: key(int), // pass number, 1 to N without gaps
  simple_victory_condition: text, // type|value: victory macro of the simple difficulty
  normal_victory_condition: text, // type|value: normal difficulty
  hard_victory_condition: text, // type|value: hard difficulty
  floor: int, // floor it belongs to
  monster_id: int, // hero type id of the boss (cfg_hero_base)
  hero_tip: int, // cfg_monster_tips id; 0 none
  scenename: text, // cfg_scene name
  debuff_attr_: attributes, // formation suppression of the enemy (fightAttr)
  event_name_: numbered(text, 1, 2), // condition that lifts it
  sys_id_: numbered(text, 1, 2), // id|id|id: panel link of the condition
  simple_rewards_: goods, // rewards of difficulty 1
  normal_rewards_: goods, // difficulty 2
  hard_rewards_: goods, // difficulty 3
}) {}
export const cfg_climb_towerCache = rowBy(cfg_climb_tower, 'pass');
export const cfg_climb_tower_single_floorCache = rowsBy(cfg_climb_tower, 'floor');

export class cfg_climb_tower_floor extends table({
  floor: key(int), // floor, from 1
  sceneBg: text, // background picture in "trial/"
  simple_star: int, // stars of a pass at difficulty 1
  normal_star: int, // difficulty 2
  hard_star: int, // difficulty 3
  simple_rewards_: goods, // floor box, star tier 1
  normal_rewards_: goods, // star tier 2
  hard_rewards_: goods, // star tier 3
}) {}
export const cfg_climb_tower_floorCache = rowBy(cfg_climb_tower_floor, 'floor');

/**
 * The nodes of the maze.
 *
 * What the client relies on:
 * - three floors; position 24 is the floor's last guard
 */
export class cfg_maze extends table({
  floor: key(int), // floor, from 1
  pos: key(int), // position on the floor, from 1
  row: int, // board row; several positions share one
  next_pos: text, // n|n|n: positions reachable from here; empty at the end
}) {}
export const cfg_mazeCache = rowBy(cfg_maze, 'floor', 'pos');

/** The node at a position of a floor. */
export function getcfgMaze(floor: number, pos: number): cfg_maze | undefined {
  return cfg_mazeCache.get(floor)?.get(pos);
}

/** Kinds of nodes. */
export class cfg_maze_mission_type extends table({
  type: key(int), // node type
  name: text,
  desc: text, // text
}) {}
export const cfg_maze_mission_typeCache = rowBy(cfg_maze_mission_type, 'type');

/** Spoils that help through the maze. */
export class cfg_maze_mission_spoils extends table({
  id: key(int), // spoils id
  color: int, // tier 1 to 3
  color_name: text, // tier label
  name: text,
  desc: text, // text
  icon: text, // goods icon name
  effect_hero: int, // hero type id, or below 100000 a group code
}) {}
export const cfg_maze_mission_spoilsCache = rowBy(cfg_maze_mission_spoils, 'id');

/**
 * The passes of the chaos copy.
 *
 * What the client relies on:
 * - passes of a chapter start at 1; target id = 1000 x chapter + pass
 */
export class cfg_chaos_base extends table({
  level: key(int), // difficulty level
  chapter: key(int),
  pass: key(int), // pass within the chapter
  skin: text, // cfg_monster id as text; its model stands for the pass
  monsters: text, // n|n|n|n|n|n: cfg_monster ids for places 0 to 5; 0 empty
  min_heroes: int, // heroes that fight the pass
  reward_: goods,
}) {}
export const cfg_chaos_baseCache = rowBy(cfg_chaos_base, ({ level, chapter, pass }) => `${level}_${chapter}_${pass}`);

/** The chapters of a level and the passes of a chapter, in the order of their texts: 1, 10, 2. */
export const cfg_chaos_lvList = foldBy(cfg_chaos_base, 'level', ({ chapter }, chapters: number[] = []) =>
  chapters.includes(chapter) ? chapters : insert(chapters, chapter, byText),
);

export const cfg_chaos_lvChapterList = foldBy(
  cfg_chaos_base,
  ({ level, chapter }) => `${level}_${chapter}`,
  ({ pass }, passes: number[] | undefined) => insert(passes, pass, byText),
);

/** The reward for clearing a whole level first. */
export class cfg_chaos_level_reward extends table({
  level: key(int), // difficulty level
  reward_: goods, // first-clear reward of the level
}) {}
export const cfg_chaos_level_rewardCache = rowBy(cfg_chaos_level_reward, 'level');

/** The reward for clearing a chapter first. */
export class cfg_chaos_reward extends table({
  level: key(int), // difficulty level
  chapter: key(int),
  reward_: goods, // first-clear reward of the chapter
}) {}
export const cfg_chaos_rewardCache = rowBy(cfg_chaos_reward, ({ level, chapter }) => `${level}_${chapter}`);

/** Bonuses for places of the line-up. */
export class cfg_chaos_buff extends table({
  id: key(int), // buff id
  sn_list: text, // n|n|n: buffed positions, 1 to 6
  desc: text, // buff text
}) {}
export const cfg_chaos_buffCache = rowBy(cfg_chaos_buff, 'id');

/** Rules that a line-up must keep. */
export class cfg_chaos_rule extends table({
  id: key(int), // rule id
  desc: text, // rule text
  type: int, // 1 nation, 2 career, 3 sex, 4 rarity
  param: int, // value the heroes must have
  min_num: int, // fewest matching heroes
  max_num: int, // most matching heroes
}) {}
export const cfg_chaos_ruleCache = rowBy(cfg_chaos_rule, 'id');

/** Levels of the daily copies. */
export class cfg_daily_copy extends table({
  copy_type: key(int), // copy kind
  level: key(int), // level within the kind, from 1
  map_id: int, // map id, unique
  need_level: int, // role level needed
  need_power: int, // recommended power
  need_day: int, // server day; 999 not open
  scenename: text, // cfg_scene name
  name: text,
  reward_: goods,
}) {}
export const cfg_daily_copyCache = rowsBy(cfg_daily_copy, 'copy_type');

/**
 * Kinds of daily copies and their days.
 *
 * What the client relies on:
 * - each of the five kinds must exist; together the open_week cells cover every week day
 */
export class cfg_daily_copy_type extends table({
  copy_type: key(int), // copy kind; five kinds
  name: text,
  need_level: int, // role level needed; 999 not open
  need_day: int, // server day; 999 not open
  open_week: text, // n|n|n: week days 1 to 7
  free_enter_times: int, // free entries a day
  sweep_gold: int, // gold price of a bought entry
}) {}
export const cfg_daily_copy_typeCache = rowBy(cfg_daily_copy_type, 'copy_type');

/** The passes of the training. */
export class cfg_training extends table({
  type: key(int), // nation id 1 to 4
  pass: key(int), // pass number, 1 on without gaps, in groups of five
  icon: int, // cfg_monster id of the figure
  first_group_id: int, // cfg_monster_group id of the first fight
  second_group_id: int, // cfg_monster_group id of the second fight
  reward_: goods, // pass rewards
  ext_reward_: goods, // extra rewards of each fifth pass
}) {}
export const cfg_trainingCache = rowBy(cfg_training, ({ type, pass }) => `${type}_${pass}`);

/** The passes of a nation. */
export const cfg_training_nationList = foldBy(cfg_training, 'type', ({ pass }, passes: number[] = []) =>
  passes.includes(pass) ? passes : [...passes, pass],
);

/** The nations to train against. */
export class cfg_training_type extends table({
  type: key(int), // nation id 1 to 4
  open_day: int, // day 1 to 4 of the four-day cycle
  rewards_: goods, // rewards on the nation card
}) {}
export const cfg_training_typeCache = rowBy(cfg_training_type, 'type');

/**
 * The nation of a day.
 *
 * What the client relies on:
 * - days 1 to 4 must exist
 */
export class cfg_training_day extends table({
  day: key(int), // cycle day 1 to 4
  type: int, // nation open that day
}) {}
export const cfg_training_dayCache = rowBy(cfg_training_day, 'day');

/** Generals who watch. */
export class cfg_training_random extends table({
  id: key(int), // general id
  name: text,
  icon: text, // hero type id as text (cfg_hero_base)
  bubble: text, // speech-bubble text
  color: int, // quality; 5 and above red
  reward_: goods,
}) {}
export const cfg_training_randomCache = rowBy(cfg_training_random, 'id');
