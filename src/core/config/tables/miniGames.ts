// The mini-games: siege and tower battle.

import { cellBy, rowBy } from '../caches.ts';
import { goods, int, key, numbered, table, text } from '../table.ts';

/** Kinds of cities. */
export class cfg_siegelord_city_type extends table({
  type: key(int), // city type
  name: text,
  model: text, // picture name
  width: int, // picture width
  height: int, // picture height
}) {}
export const cfg_siegelord_city_typeCache = rowBy(cfg_siegelord_city_type, 'type');

/** Cities of a level. */
export class cfg_siegelord_level extends table({
  id: key(int), // level number
  city_id: key(int), // 1 to 8, unique within the level
  city_type: int, // key of cfg_siegelord_city_type
  owner: int, // owner code at the start
  inital_power: int, // power at the start
  power_limit: int, // growth cap
  area_x: int, // x of the city's area
  area_y: int, // y of the city's area
  city_x: int, // x of the picture inside the area
  city_y: int, // y of the picture inside the area
  hit_area_x: int, // offset of the hit polygon
  hit_area_y: int, // offset of the hit polygon
  hit_area_points: text, // x,y,x,y: vertices of the hit polygon
}) {}
export const cfg_siegelord_levelCache = rowBy(cfg_siegelord_level, 'id', 'city_id');

export class cfg_siegelord_level_reward extends table({
  id: key(int), // level number, 1 on without gaps
  lv_reward_: goods, // level gift; the first is shown
  reward_: goods, // pass reward
}) {}
export const cfg_siegelord_level_rewardCache = rowBy(cfg_siegelord_level_reward, 'id');

/**
 * Settings of the siege.
 *
 * What the client relies on:
 * - enemy_action_interval: seconds between two enemy moves
 * - move_speed: px per second
 * - player_increase_speed: pair a, b = a points every b seconds
 * - enemy_increase_speed: pair a, b
 * - loss_speed: pair a, b
 */
export class cfg_siegelord_misc extends table({
  key: key(text), // setting name
  value: text, // setting value
}) {}
export const cfg_siegelord_miscCache = cellBy(cfg_siegelord_misc, 'key', 'value');

/**
 * Floors of the houses and who waits there.
 *
 * What the client relies on:
 * - every level has house 1, floor 1
 */
export class cfg_tower_battle extends table({
  game_level: key(int), // mini-game level
  house: key(int), // house number, 1 to N
  floor: key(int), // floor number within the house
  chapter: int, // chapter 1 to 4 (read on the level's last row)
  monster_ids: text, // n|n|n: one to three cfg_tower_battle_monster ids
  rewards_: goods, // level reward (read on the level's last row)
}) {}
export const cfg_tower_battle_Game_rewardCache = rowBy(cfg_tower_battle, 'game_level');
export const cfg_tower_battleCache = rowBy(cfg_tower_battle, 'game_level', 'house', 'floor');

export class cfg_tower_battle_monster extends table({
  monster_id: key(int),
  value: int, // number of the figure
  type: int, // 1 monster, 2 weapon
  monster_name: text,
  skin: text, // hero type id of its action skin, as text (cfg_hero_base)
}) {}
export const cfg_tower_battle_monsterCache = rowBy(cfg_tower_battle_monster, 'monster_id');

/** Rewards for passed levels. */
export class cfg_tower_battle_reward extends table({
  id: key(int), // bar id
  num: int, // passed levels needed
  rewards_: numbered(text, 1, 1), // item|count: the bar's item
}) {}
export const cfg_tower_battle_rewardCache = rowBy(cfg_tower_battle_reward, 'id');

export function get_cfg_tower_battle_rewards(): cfg_tower_battle_reward[] {
  return [...cfg_tower_battle_rewardCache.values()];
}
