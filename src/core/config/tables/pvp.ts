// Arena, match, random PvP and rank lists.

import { cellBy, rowBy, rowList, rowsBy } from '../caches.ts';
import { goods, int, key, numbered, table, text } from '../table.ts';

/**
 * Settings of the arena.
 *
 * What the client relies on:
 * - refresh_list_cd: seconds between opponent refreshes; 0 when missing
 * - arena_show_goods: {id,count}|{id,count} items of the arena card
 * - arena_match_show_goods: items of the match card
 * - cs_random_show_goods: items of the random PvP card
 */
export class cfg_arena extends table({
  key: key(text), // setting name
  value: text, // setting value
}) {}
export const cfg_arenaCache = rowBy(cfg_arena, 'key');

/** Rewards for the challenges of a day. */
export class cfg_arena_reward extends table({
  id: key(int),
  min_times: int, // challenges needed today
  reward_: goods,
}) {}
export const cfg_arena_rewardCache = rowBy(cfg_arena_reward, 'id');

/**
 * What the client relies on:
 * - at least two bands per kind, best first
 */
export class cfg_arena_rank_reward extends table({
  type: key(int), // reward kind: daily, season
  from_rank: key(int), // first place
  end_rank: int, // last place
  reward_: goods,
}) {}
export const cfg_arena_rank_rewardCache = rowsBy(cfg_arena_rank_reward, 'type');

/** The rewards of one kind, best places first. */
export function getArenaRankType(type: number): cfg_arena_rank_reward[] {
  return cfg_arena_rank_rewardCache.get(type) ?? [];
}

/**
 * Dates of the match.
 *
 * What the client relies on:
 * - id 1: the only row read
 */
export class cfg_arena_match extends table({
  id: key(int),
  start_time: text, // h:m:s: start of the match
  final_start_time: text, // h:m:s: start of the finals
  end_time: text, // h:m:s: end
}) {}
export const cfg_arena_matchCache = rowBy(cfg_arena_match, 'id');

/**
 * Rewards for good guesses.
 *
 * What the client relies on:
 * - the same item in all rows
 */
export class cfg_arena_match_guess extends table({
  min_rank: key(int), // first list position
  max_rank: int, // last list position
  reward_: numbered(text, 1, 1), // item|count: guess reward
}) {}
export const cfg_arena_match_guessCache = rowList(cfg_arena_match_guess);

/** Grades of the random PvP. */
export class cfg_random_pvp extends table({
  id: key(int), // grade id
  big_name: text, // grade name
  sub_name: text, // sub-grade name; equal to big_name = shown once
  min_score: int, // lowest score
  max_score: int, // highest score; -1 or 999999 and more = open end
  big_level: int,
  sub_level: int, // level within it
  pic_name: text, // grade name image
  pic_big_name: text, // big-level name image
  icon: text, // grade icon image
  icon_eff: text, // looping effect over the icon; empty none
  desc: text, // text
  reward_: goods, // grade rewards
}) {}
export const cfg_random_pvpAllCache = rowBy(cfg_random_pvp, 'id');
export const cfg_random_pvpGroupCache = rowsBy(cfg_random_pvp, 'big_level');

export class cfg_random_pvp_reward extends table({
  min_rank: key(int), // first place
  max_rank: int, // last place
  reward_: goods,
}) {}
export const cfg_random_pvp_rewardCache = rowList(cfg_random_pvp_reward);

export class cfg_random_pvp_task extends table({
  id: key(int), // mission id
  event_name: text, // text
  max_progress: int, // target
}) {}
export const cfg_random_pvp_taskCache = rowBy(cfg_random_pvp_task, 'id');

/** Head frames for the best. */
export class cfg_random_pvp_head_frame extends table({
  id: key(int), // head frame id
  icon: text, // picture name
  icon_num: int, // how many pictures show, 1 to 3
}) {}
export const cfg_random_pvp_head_frameCache = rowBy(cfg_random_pvp_head_frame, 'id');

/** The rank lists. */
export class cfg_rank_desc extends table({
  rank_key: key(int), // rank list key
  rank_simple: text, // short name of the ranked value
  is_refresh: int, // 1: the player's own current value replaces the list's
  sort_num: int, // order in the rank hub
  desc: text, // rich text of the list
}) {}
export const cfg_rank_descCache = rowBy(cfg_rank_desc, 'rank_key');
export const cfg_rank_descStringCache = cellBy(cfg_rank_desc, 'rank_key', 'desc');

export class cfg_rank_rewards extends table({
  rank_key: key(int), // rank list key
  min_rank: key(int), // first place
  max_rank: int, // last place
  reward_: goods,
}) {}
export const cfg_rank_rewardsCache = rowsBy(cfg_rank_rewards, 'rank_key');

/**
 * Settings for lent heroes.
 *
 * What the client relies on:
 * - max_used_time: borrowers per lent hero
 * - max_power_rate: percent of the own heroes' power
 */
export class cfg_rent_hero_misc extends table({
  key: key(text), // setting name
  value: text, // a number as text
}) {}
export const cfg_rent_hero_miscCache = rowBy(cfg_rent_hero_misc, 'key');
