// The national war and the king war.

import { roleState } from '#core/roleState';
import { atLevel, cellBy, rowBy, rowList, rowsBy, where } from '../caches.ts';
import { goods, int, key, numbered, table, text } from '../table.ts';

/** The cities on the war maps. */
export class cfg_wars_city extends table({
  map_type: key(int), // war map type
  id: key(int), // city id
  tiledxy: text, // x_y: the city's tile
  name: text, // city name
  type: int, // city type (GameConst WARS_CITY_TYPE_)
  model: text, // city image name
  miwu: text, // x_y|x_y: tiles free of fog
  neighbour: text, // n|n|n: neighbouring city ids
  is_open: int, // 1: takes part; 0 no marker on the small map
  cityshow: text, // x_y|x_y: the city's tiles
  group: int, // campaign group of the city
  five_cost: int, // gold price of the five-fold sacrifice
  child_city: text, // n|n|n: ids of the child cities
  x: int, // position x read by a city tap
  y: int, // position y read by a city tap
}) {}
export const cfg_wars_cityCache = rowBy(cfg_wars_city, 'map_type', 'id');
export const cfg_wars_cityPosCache = rowBy(cfg_wars_city, 'map_type', 'tiledxy');
/** Of the two maps whose cities have ids of their own. */
export const cfg_wars_city_commonCache = rowBy(
  where(cfg_wars_city, ({ map_type }) => map_type === 301 || map_type === 304),
  'id',
);

/** Kinds of cities and their pictures. */
export class cfg_wars_city_type extends table({
  map_type: key(int), // war map type
  type: key(int), // city type
  city_wide: int, // picture width, px
  city_high: int, // picture height, px
  name: text, // type name
  model: text, // city image name
}) {}
export const cfg_wars_city_typeCache = rowBy(cfg_wars_city_type, 'map_type', 'type');

/** What a kind of city gives in the cross-server wars. */
export class cfg_wars_city_rewards extends table({
  map_type: key(int), // war type
  type: key(int), // city type
  reward_1: text, // item|count: first yield per hour
  reward_2: text, // item|count: second yield per hour
  score: int, // points per hour
}) {}
export const cfg_wars_city_rewardsCache = rowBy(cfg_wars_city_rewards, 'map_type', 'type');

/**
 * Settings of the wars.
 *
 * What the client relies on:
 * - max_outer_ring_city_num: number
 * - war_start_time, war_night_time, war_end_time, war_truce_time: h|m daily times
 * - war_merge_close_tip: toast text
 * - war_preview_reward: {id,count}|{id,count}
 * - open_tips_day: days of the advance notice
 * - helper_reward: its reward_ cells are read
 */
export class cfg_wars_misc_config extends table({
  key: key(text), // setting name
  value: text, // setting value
  reward_: goods, // rewards of the row "helper_reward"
}) {}
export const cfg_wars_misc_config_VoCache = rowBy(cfg_wars_misc_config, 'key');
export const cfg_wars_misc_configCache = cellBy(cfg_wars_misc_config, 'key', 'value');

/** Rewards for a score. */
export class cfg_wars_score_reward extends table({
  map_type: key(int), // war type
  id: key(int), // reward id
  type: int, // 1 personal, else family
  score: int, // score needed
  reward_: goods,
}) {}
export const cfg_wars_score_rewardCache = rowBy(cfg_wars_score_reward, 'map_type', 'id');

/** Days on which a war is fought. */
export class cfg_wars_time extends table({
  map_type: key(int), // war type
  open_tips: text, // opening days in Chinese numerals and "开启"
  start_week: int, // first war day of the week, 1 to 7
  duration: int, // number of consecutive war days
  reward_receive_limit: int, // see the score rewards
}) {}
export const cfg_wars_timeCache = rowBy(cfg_wars_time, 'map_type');

/** Settings and texts of the national war. */
export class cfg_war_misc extends table({
  key: key(text), // setting name
  desc: text, // text or template with "{0}"
  value: text, // setting value
}) {}
export const cfg_war_miscCache = rowBy(cfg_war_misc, 'key');

/**
 * What a kind of city gives in the national war, by role level.
 *
 * What the client relies on:
 * - a group with level 0 or 1 must exist
 */
export class cfg_war_city_rewards extends table({
  level: key(int), // minimum role level of the group
  type: key(int), // city type
  reward_1: text, // item|count: merit per hour
  reward_2: text, // item|count: silver per hour
}) {}
export const cfg_war_city_rewardsCache = rowBy(cfg_war_city_rewards, 'level', 'type');

/** What a type of city gives at a role level. */
export function getWarCityRewards(type: number, roleLevel = 0): cfg_war_city_rewards | undefined {
  return atLevel(cfg_war_city_rewardsCache, roleLevel || roleState.myLevel)?.get(type);
}

/** Affairs levels that a family earns with its cities. */
export class cfg_war_family_affairs extends table({
  affairs_level: key(int), // affairs level, 1 to 4
  condition: text, // type|count: cities of a type the family must hold
}) {}
export const cfg_war_family_affairsCache = rowBy(cfg_war_family_affairs, 'affairs_level');

/**
 * Posts that a family can give at an affairs level.
 *
 * What the client relies on:
 * - title_id 1 at every affairs level
 */
export class cfg_war_family_title extends table({
  affairs_level: key(int), // affairs level of the family, 1 to 4
  title_id: key(int), // post id; 1 the top post
  name: text, // post name
  class: int, // post class: colour and background; 2 heads a side
  type: int, // 1 left side, 2 right side
  privilege_: numbered(text), // id|value
}) {}
export const cfg_war_family_titleCache = rowsBy(cfg_war_family_title, 'affairs_level');

/** A post at an affairs level. */
export function getWarFamilyTitle(titleId: number, affairsLevel: number): cfg_war_family_title | undefined {
  return cfg_war_family_titleCache.get(affairsLevel)?.find((row) => row.title_id === titleId);
}

/**
 * The boxes of the victorious.
 *
 * What the client relies on:
 * - id 1: the row that is read
 */
export class cfg_war_family_box extends table({
  id: key(int),
  lottery_cost: text, // item|count: price of a draw
  reset_time: text, // h|h|h: hours at which boxes are produced
}) {}
export const cfg_war_family_boxCache = rowBy(cfg_war_family_box, 'id');

/** How much forage a hero eats. */
export class cfg_war_forage_cost extends table({
  star: key(int), // hero star
  cost: int, // forage rate in ten-thousandths
}) {}
export const cfg_war_forage_costCache = cellBy(cfg_war_forage_cost, 'star', 'cost');

/** Rewards for many kills. */
export class cfg_war_kill_achievement extends table({
  level: key(int), // minimum world level of the group
  id: key(int), // order within the group
  key: int, // mission key
  name: text, // header title
  kill_num: int, // kills needed
  level_limit: int, // role level that opens it
  reward_: goods,
}) {}
export const cfg_war_kill_achievementCache = rowsBy(cfg_war_kill_achievement, 'level');

/** The group of a role level: that of the highest minimum level not above it. */
export function getCfgWarKillList(roleLevel: number): cfg_war_kill_achievement[] | undefined {
  return atLevel(cfg_war_kill_achievementCache, roleLevel);
}

/** The specialities that cities give in an hour. */
export class cfg_war_speciality_fix extends table({
  weekday: key(int), // 1 Monday to 7 Sunday
  hour: key(int), // hour 0 to 23
  reward_: numbered(text, 1, 1), // item|count: top speciality; empty none
}) {}
export const cfg_war_speciality_fixCallCache = rowsBy(cfg_war_speciality_fix, 'weekday');

/** Hours in which sacrifices are made. */
export class cfg_war_wield_time extends table({
  id: key(int),
  start: int, // first hour of a sacrifice window, 0 to 23
  end: int, // hour after its end
}) {}
export const cfg_war_wield_timeCache = rowList(cfg_war_wield_time);

/** What armies say. */
export class cfg_war_bubble extends table({
  id: key(int), // bubble id
  type: int, // 1 win-streak lines, 2 random chatter
  value: int, // type 1: win count it answers to
  rate: int, // chance out of 10000
  dialog: text, // rich text
}) {}
export const cfg_war_bubbleCache = rowsBy(cfg_war_bubble, 'type');

/** Figures of the armies without a player. */
export class cfg_war_npc_skin extends table({
  id: key(int), // skin id of an NPC army
  warskin: int, // hero type id of its figure (cfg_hero_base)
}) {}
export const cfg_war_npc_skinCanhe = rowBy(cfg_war_npc_skin, 'id');

export class cfg_war_score extends table({
  id: key(int),
}) {}

/**
 * Settings of the king war.
 *
 * What the client relies on:
 * - city_rewards_interval: interval of city rewards
 * - open_tips_day: days of the advance notice
 * - pre_duration: days of preparation
 * - open_days: list of server days on which a king war starts
 * - join_family_num: families that take part
 * - total_round: number of rounds
 * - start_time: [h:m:s] start of the fights
 * - rewards_time: [h:m:s] daily settlement
 */
export class cfg_king_match extends table({
  key: key(text), // setting name
  value: text, // setting value, a number or a list
}) {}
export const cfg_king_matchCache = rowBy(cfg_king_match, 'key');

/** How many gates are fought for. */
export class cfg_king_match_city_num extends table({
  round: key(int),
  num: int, // gate quota; 5 without a row
}) {}
export const cfg_king_match_city_numCache = rowBy(cfg_king_match_city_num, 'round');

/** Rewards for a family's score. */
export class cfg_king_match_family_rewards extends table({
  id: key(int),
  need_score: int, // family score needed
  reward_: goods,
}) {}
export const cfg_king_match_family_rewardsCache = rowBy(cfg_king_match_family_rewards, 'id');

/** What held gates do to the defender. */
export class cfg_king_match_reduce extends table({
  num: key(int), // number of held gates
  attack_reduce: int, // hundredths of a percent
  defence_reduce: int, // hundredths of a percent
}) {}
export const cfg_king_match_reduceCache = rowBy(cfg_king_match_reduce, 'num');

/** The effect of holding a number of gates. */
export function getKingMatchReduce(gates: number): cfg_king_match_reduce | undefined {
  return cfg_king_match_reduceCache.get(gates);
}

/** Rewards for a player's score. */
export class cfg_king_match_rewards extends table({
  id: key(int),
  round: int,
  need_score: int, // personal score needed
  reward_: goods,
}) {}
export const cfg_king_match_rewardsCache = rowsBy(cfg_king_match_rewards, 'round');

/**
 * The scores of the king war.
 *
 * What the client relies on:
 * - key 12: the row the city panel reads
 */
export class cfg_king_match_score extends table({
  key: key(int), // score kind
  type: key(int), // city type
  kill_score: int,
  occupy_role_score: int, // score of an occupation
  score: int, // score per hour
}) {}
export const cfg_king_match_scoreCache = rowBy(cfg_king_match_score, 'key', 'type');

/** The scores that a kind of city gives. */
export function getCfgKingMatchScore(key: number, cityType: number): cfg_king_match_score | undefined {
  return cfg_king_match_scoreCache.get(key)?.get(cityType);
}

/**
 * Offices that the emperor gives.
 *
 * What the client relies on:
 * - career_id 1001: post above the two groups
 * - career_id 9999: row of a member without a post
 */
export class cfg_king_family_career extends table({
  career_id: key(int), // office id
  name: text, // office name
  type: int, // 1 or 2: group of offices
  level: int, // rank; 2 heads its group; gives colour and background
  salary_rewards_: goods,
}) {}
export const cfg_king_family_careerCache = rowBy(cfg_king_family_career, 'career_id');
