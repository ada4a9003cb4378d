// Bosses, travel missions and treasure hunts.

import { roleState } from '#core/roleState';
import { rowBy, rowList, rowsBy, where } from '../caches.ts';
import { numberList } from '../cells.ts';
import { attributes, goods, int, key, numbered, parsed, table, text } from '../table.ts';

/**
 * What the client relies on:
 * - every boss has a row of type 2 and, to unlock it, a row of type 1 with the same boss_id
 */
export class cfg_team_boss extends table({
  type: key(int), // 1 or 2; other types are dropped
  boss_id: key(int),
  kind: int, // type 2: 1 normal, 2 elite
  need_powers: parsed(numberList), // type 2: power needed
  recommend_powers: parsed(numberList), // type 1: recommended powers
  monster_lineup_: numbered(parsed(numberList), 1, 3), // type 1: cfg_monster ids of a team, 0 empty
  pass: int, // floor number
  name: text, // boss name
  title: text,
  desc: text, // description
  boss_icon: text, // hero type id, as text, of head and model (cfg_hero_base)
  display_reward: text, // n|n|n: item type ids shown
  fst_reward_: numbered(text, 1, 2), // item|count: first-pass or first-unlock reward
  normal_skill: int, // cfg_skill id
  anger_skill: int, // cfg_skill id
  scenename: text, // cfg_scene name
  activity_pass_reward_: numbered(text, 1, 2), // item|count: first-pass rewards of the welfare view; three characters or less none
  activity_global_reward_: numbered(text, 1, 2), // item|count: server-wide rewards
}) {}

/** The bosses, and those of a single fight that unlocks them. */
export const cfg_team_bossCache = rowBy(
  where(cfg_team_boss, (boss) => boss.type === 2),
  'boss_id',
);

export const cfg_team_bossCache1 = rowBy(
  where(cfg_team_boss, (boss) => boss.type === 1),
  'boss_id',
);

export const cfg_team_bossnormal = rowList(where(cfg_team_boss, (boss) => boss.type === 2 && boss.kind === 1));
export const cfg_team_bosselite = rowList(where(cfg_team_boss, (boss) => boss.type === 2 && boss.kind === 2));

/** Bonuses for companions. */
export class cfg_team_boss_addn extends table({
  num: key(int), // companion count 1 to 3
  attr_: numbered(text, 1, 2), // code|value: damage and immunity, value in hundredths of a percent (fightAttr)
}) {}
export const cfg_team_boss_addnCache = rowBy(cfg_team_boss_addn, 'num');

/** Rewards for the team. */
export class cfg_team_boss_reward extends table({
  boss_id: key(int), // boss id (looked up as text)
  team_reward_1: text, // item|count: team bonus; empty none
}) {}
export const cfg_team_boss_rewardCache = rowBy(cfg_team_boss_reward, 'boss_id');

export class cfg_vip_boss extends table({
  type: key(int), // boss kind, 1 and 2
  openDays: key(int), // days since the server opened
  vip_level: int, // VIP level needed
  event_name_: numbered(text, 1, 2), // text of a pre-fight task
  sys_id_: numbered(text, 1, 2), // id|id|id: panel link of the task
  debuff_attr_: attributes,
  rewards_: goods,
}) {}
export const cfg_vip_bossCache = rowBy(cfg_vip_boss, 'type', 'openDays');

/** The boss of a kind on a day since the server opened. */
export function getCfgVipBossByType(type: number, openedDay = roleState.originalOpenedDay): cfg_vip_boss | undefined {
  return cfg_vip_bossCache.get(type)?.get(openedDay);
}

/** Rewards for the damage of a day. */
export class cfg_world_boss_hurt_rewards extends table({
  id: key(int), // tier id
  acc_hurt: int, // damage of the day needed
  reward_: goods,
}) {}
export const cfg_world_boss_hurt_rewardsCache = rowBy(cfg_world_boss_hurt_rewards, 'id');

/** Travel missions. */
export class cfg_travel extends table({
  type: key(int), // mission type
  name: text,
  color: int, // quality 1 to 6 = stars shown
  rewards: text, // item|count: the one reward item
  finish_time: int, // duration in seconds
  need_hero_num: int, // heroes that go
  need_hero_star: int, // star one of them must reach
}) {}
export const cfg_travelCache = rowBy(cfg_travel, 'type');

/** Prices for finishing a travel at once. */
export class cfg_travel_ext extends table({
  id: key(int), // 1 to the row count
  min_interval: int, // remaining seconds, from (inclusive)
  max_interval: int, // to (inclusive)
  quick_cost_gold: int, // gold price of the speed-up
}) {}
export const cfg_travel_extCache = rowBy(cfg_travel_ext, 'id');

/** What a treasure hunt can give, with its chances. */
export class cfg_treasure_desc extends table({
  type: key(int), // 1 common, 2 advanced
  item_id: key(int), // item type id
  chance: int, // hundredths of a percent
}) {}
export const cfg_treasure_descCache = rowsBy(cfg_treasure_desc, 'type');

/** Tickets of the treasure hunt. */
export class cfg_hunt_cost extends table({
  type: key(int), // hunt kind
  size: key(int), // 1 single, 2 multi draw
  cost: text, // item|count: ticket item
}) {}
export const cfg_hunt_costCache = rowBy(cfg_hunt_cost, 'type', 'size');

/** The price of a single (1) or a multi draw (2). */
export function getHuntTypeCost(kind: number, size: number): cfg_hunt_cost | undefined {
  return cfg_hunt_costCache.get(kind)?.get(size);
}

/** Gifts for luck in the treasure hunt. */
export class cfg_hunt_gift extends table({
  type: key(int), // hunt kind: common, advanced
  lucky_score: key(int), // tier
  big_type: int, // see the hunt activities
  reward_: goods, // rewards; the first is shown
}) {}
export const cfg_hunt_giftCache = rowsBy(cfg_hunt_gift, 'type');

/** The gift tiers of a hunt. */
export function getHuntTypeGift(kind: number): cfg_hunt_gift[] {
  return cfg_hunt_giftCache.get(kind) ?? [];
}
