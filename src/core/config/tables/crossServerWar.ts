// The cross-server wars and the family trial war.

import { rowBy, rowsBy } from '../caches.ts';
import { attributes, goods, int, key, numbered, table, text } from '../table.ts';

/**
 * Blessings of the flying-general war.
 *
 * What the client relies on:
 * - three rows of big_type 1 fit the choice dialog
 */
export class cfg_csfjj_war_bless extends table({
  id: key(int), // blessing id
  big_type: int, // 1: offered in the choice
  name: text,
  desc: text, // rich text
  icon: text, // image name
}) {}
export const cfg_csfjj_war_blessCache = rowBy(cfg_csfjj_war_bless, 'id');

/** Its missions. */
export class cfg_csfjj_war_mission extends table({
  id: key(int), // mission id
  group: int,
  plot_id: int, // cfg_plot_dialogue plot
  desc: text, // text
  max_progress: int, // target
  link: text, // city id as text; "0" any attackable city
}) {}
export const cfg_csfjj_war_missionCache = rowBy(cfg_csfjj_war_mission, 'id');

/**
 * Its star levels.
 *
 * What the client relies on:
 * - ids 1 to 3 must exist
 */
export class cfg_csfjj_war_star extends table({
  id: key(int), // star level 1 to 3
  desc: text, // condition text
  reward_: goods,
}) {}
export const cfg_csfjj_war_starCache = rowBy(cfg_csfjj_war_star, 'id');

/**
 * War equipment: forging and raising a piece.
 *
 * What the client relies on:
 * - colours of a kind run from 1 without gaps
 */
export class cfg_csm_war_equip extends table({
  type: key(int), // piece kind
  color: key(int), // quality colour
  id: int, // item type id of the piece
  group_1_cost_1: text, // item|count: forge cost of this colour
  group_2_cost_: numbered(text, 1, 3), // item|count: upgrade costs of this colour
}) {}
export const cfg_csm_war_equipCache = rowBy(cfg_csm_war_equip, 'type', 'color');

/** What a piece gives. */
export class cfg_csm_war_equip_attr extends table({
  id: key(int), // attribute row id
  type: int, // piece kind
  color: int, // quality colour
  min_level: int, // first world level
  max_level: int, // last world level
  career: int, // hero career of the attr_ cells, 1 to 6
  all_attr_: attributes,
  attr_: attributes,
}) {}
export const cfg_csm_war_equip_allattrCache = rowBy(cfg_csm_war_equip_attr, 'id');

/** The cities of the family trial war. */
export class cfg_fmlwar_fb extends table({
  id: key(int), // trial city id in campaign order
  name: text, // city name
  map_city_id: int, // cfg_wars_city id it is shown on
  open_level: int, // role level needed
  chapter_id: int,
  npc_level: int, // level of the defenders
  reward_: goods,
}) {}
export const cfg_fmlwar_fbCache = rowBy(cfg_fmlwar_fb, 'id');

/** Their rank rewards. */
export class cfg_fmlwar_fb_rank_rewards extends table({
  city_id: key(int), // trial city id
  min_rank: key(int), // first place
  max_rank: int, // last place
  reward_: goods,
}) {}
export const cfg_fmlwar_fb_rank_rewardsCache = rowsBy(cfg_fmlwar_fb_rank_rewards, 'city_id');
