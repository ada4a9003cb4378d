// The hub of the timed activities and its activities.

import { cellBy, eachRow, rowBy, rowList, rowsBy } from '../caches.ts';
import { goods, int, key, numbered, table, text } from '../table.ts';

/** Tabs of the activity hub. */
export class cfg_activity_client extends table({
  id: key(int), // activity sub type
  sort: int, // order of the hub tabs
  skin: text, // tab icon name
  icon_id: text, // n|n|n: system ids of its icons
}) {}
export const cfg_activity_clientCache = rowBy(cfg_activity_client, 'id');

/** Systems that a page of the hub leads to. */
export class cfg_activity_page extends table({
  id: key(int), // page id
  sys_id: int, // system id
  sub_id: int,
}) {}
export const cfg_activity_pageCache = rowBy(cfg_activity_page, 'id');

/** Texts of an activity's rows. */
export class cfg_activity_desc extends table({
  type: key(int), // activity sub type
  title_format: text, // condition text with "{0}", "{1}", "{2}"
  desc: text, // rich text
  button_name: text, // label of the go button
  sys_id: text, // id|id|id: panel link of the go button
}) {}
export const cfg_activity_descCache = rowBy(cfg_activity_desc, 'type');

export class cfg_activity_mission extends table({
  type: key(int), // activity sub type
  id: key(int), // mission id
  event_name: text, // title
  max_progress: int, // target
  add_score: text, // item|count: item added after the rewards; one character or less none
  link: text, // id|id|id
  act_type: int, // sub type sent with the fetch
}) {}
export const cfg_activity_missionCache = rowBy(cfg_activity_mission, 'type', 'id');

/** The mission of an activity sub type. */
export function getActivityMission(subType: number, missionId: number): cfg_activity_mission | undefined {
  return cfg_activity_missionCache.get(subType)?.get(missionId);
}

/**
 * Settings of the activities.
 *
 * What the client relies on:
 * - dice_dragon_cost: gold price of a dragon die
 * - exam_remain_time: seconds to answer
 * - exam_refresh_interval: seconds between questions
 * - exam_wrong_cost_time: penalty seconds
 * - exam_undo_cost_time: penalty seconds without an answer
 */
export class cfg_activity_misc extends table({
  key: key(text), // setting name
  value: text, // setting value
}) {}
export const cfg_activity_miscCache = cellBy(cfg_activity_misc, 'key', 'value');

/** Week days of an activity. */
export class cfg_activity_open_week extends table({
  id: key(int), // activity id
  big_type: int, // activity big type
  week: text, // n|n|n: week days 1 to 7; "0" none
}) {}
export const cfg_activity_open_weekCache = rowBy(cfg_activity_open_week, 'big_type');

/** What the preview of the week says. */
export class cfg_activity_week_preview extends table({
  id: key(int), // activity id (big type or war type)
  name: text,
  desc: text, // text
  icon_id: text, // tab icon name
  link: text, // id|id: panel link (cfg_sys_openlv)
  rewards_id: text, // n|n|n: item type ids; empty none
}) {}
export const cfg_activity_week_previewCache = rowBy(cfg_activity_week_preview, 'id');

/**
 * What the client relies on:
 * - types 10301 (power rank) and 10302 (family rank)
 */
export class cfg_rank_activity_rewards extends table({
  type: key(int), // activity sub type
  from_rank: key(int), // first place
  end_rank: int, // last place
  show_str: text, // hint text; the first row's is shown
  reward_: goods, // for every member
  ower_reward_: goods, // for the owner
  ower2_reward_: goods, // for the second owner
}) {}
export const cfg_rank_activity_rewardsCache = rowsBy(cfg_rank_activity_rewards, 'type');

/** Items that drop during an activity. */
export class cfg_time_activity_drop extends table({
  type: key(int), // activity sub type
  item_id: int, // item type id of the activity
}) {}
export const cfg_time_activity_dropCache = rowBy(cfg_time_activity_drop, 'type');

/** Prices of dice. */
export class cfg_time_activity_dice_buy extends table({
  times: key(int), // purchase number
  cost_gold: int, // gold price; the client does not read it
}) {}
export const cfg_time_activity_dice_buyCache = rowBy(cfg_time_activity_dice_buy, 'times');

/** Guards on the way of the dice. */
export class cfg_time_activity_dice_npc extends table({
  npc_id: key(int), // guard id
  skin: text, // hero type id or hero skin id of the model, as text
}) {}
export const cfg_time_activity_dice_npcCache = rowBy(cfg_time_activity_dice_npc, 'npc_id');

/** Blessings: what a row of gifts costs. */
export class cfg_time_activity_blessing extends table({
  reward_id: key(int), // reward set
  refresh_limlt: int, // refreshes allowed
  cost_: goods, // price of taking the row; the first counts
}) {}
export const cfg_time_activity_blessingCache = rowBy(cfg_time_activity_blessing, 'reward_id');

/** What another row costs. */
export class cfg_time_activity_blessing_refresh extends table({
  reward_id: key(int), // reward set
  count: key(int), // refresh number
  cost_: goods, // price of the n-th re-roll of the day
}) {}
export const cfg_time_activity_blessing_refreshCache = rowBy(cfg_time_activity_blessing_refresh, 'reward_id', 'count');

export class cfg_time_activity_blessing_reward extends table({
  reward_id: key(int), // reward set
  level: key(int), // level, 1 to 5 (highest)
  id: key(int),
  desc: text, // title of the level (first row)
  reward_: numbered(text, 1, 1), // item|count: one possible item
}) {}
export const cfg_time_activity_blessing_rewardCache = rowsBy(cfg_time_activity_blessing_reward, 'reward_id', 'level');

/** The pieces of the puzzle. */
export class cfg_time_activity_puzzle extends table({
  id: key(int), // piece id, 1 to 15
  col: int, // column, 1 to 5
  row: int, // row, 1 to 3
  cost_item: int, // item type id a piece of the column costs
}) {}
export const cfg_time_activity_puzzle_allCache = rowBy(cfg_time_activity_puzzle, 'id');
export const cfg_time_activity_puzzleCache = rowBy(cfg_time_activity_puzzle, 'col', 'row');

export class cfg_time_activity_puzzle_mission extends table({
  id: key(int), // mission id
  skip_link: text, // id|id|id
  reward_: goods,
}) {}
export const cfg_time_activity_puzzle_missionCache = rowBy(cfg_time_activity_puzzle_mission, 'id');

export class cfg_time_activity_puzzle_reward extends table({
  rewards_id: key(int), // reward set
  round: key(int),
  reward_: numbered(text, 1, 1), // item|count: reward of the round
}) {}
export const cfg_time_activity_puzzle_rewardCache = rowBy(cfg_time_activity_puzzle_reward, 'rewards_id', 'round');

/** Missions of the preparation festival. */
export class cfg_arms_act_mission extends table({
  id: key(int), // mission id
  page: int, // 1 or 2
  event_name: text, // text
  max_progress: int, // target
  link: text, // id|id|id
  reward_: goods,
}) {}
export const cfg_arms_act_missionCache = rowBy(cfg_arms_act_mission, 'id');

/** Rewards for one's own sacrifices. */
export class cfg_arms_act_sacrifice extends table({
  id: key(int), // personal stage id
  need_score: int, // score needed
  reward_: goods,
}) {}
export const cfg_arms_act_sacrificeCache = rowBy(cfg_arms_act_sacrifice, 'id');

/** Rewards for the sacrifices of the whole server. */
export class cfg_arms_act_sacrifice_global extends table({
  id: key(int), // server-wide stage id
  level: int, // 1 to 6, colour class
  need_score: int, // score needed
  reward_: goods,
}) {}
export const cfg_arms_act_sacrifice_globalCache = rowBy(cfg_arms_act_sacrifice_global, 'id');

/** Icons of the hunt activity's themes. */
export class cfg_hunt_activity_icon extends table({
  theme_type: key(int),
  icon: int, // panel id of the main-screen icon
}) {}
export const cfg_hunt_activity_iconCache = rowBy(cfg_hunt_activity_icon, 'theme_type');

export class cfg_hunt_activity_mission extends table({
  id: key(int), // mission id
  event_name: text, // title
  max_progress: int, // target
  link: text, // id|id|id
}) {}
export const cfg_hunt_activity_missionCache = rowBy(cfg_hunt_activity_mission, 'id');

/** The grid of the ice cave. The table has one row. */
export class cfg_ice_cave_treasure extends table({
  id: key(int),
  row: int, // rows of the grid, 5
}) {}

export let cfg_ice_cave_treasureCache: cfg_ice_cave_treasure | undefined;
eachRow(
  cfg_ice_cave_treasure,
  (row) => {
    cfg_ice_cave_treasureCache = row;
  },
  () => {
    cfg_ice_cave_treasureCache = undefined;
  },
);

/** Rewards for equal letters. */
export class cfg_ice_cave_treasure_gear extends table({
  gear: key(int), // gear number
  min_num: int, // least number of equal letters
  reward_: goods,
}) {}
export const cfg_ice_cave_treasure_gearCache = rowList(cfg_ice_cave_treasure_gear);

/** Packs with hammers. */
export class cfg_ice_cave_treasure_gift extends table({
  item_id: key(int), // payment item id of the hammer pack
  item_name: text, // pack name
  desc: text, // text
  iocn: text, // picture name
  reward_: goods, // contents
}) {}
export const cfg_ice_cave_treasure_giftCache = rowBy(cfg_ice_cave_treasure_gift, 'item_id');

/** Gifts of the first eight days. */
export class cfg_eight_login extends table({
  id: key(int), // gift id
  day: int, // login day, 1 to 8
  show_goods: text, // item|count: item shown; empty none
  reward_: goods,
}) {}
export const cfg_eight_loginCache = rowBy(cfg_eight_login, 'id');
