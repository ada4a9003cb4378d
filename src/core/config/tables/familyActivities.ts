// Activities that a family takes part in together.

import { eachRow, rowBy, rowList, rowsBy } from '../caches.ts';
import { goods, int, key, table, text } from '../table.ts';

/** Themes of the family activity. */
export class cfg_family_activity_mission extends table({
  type: key(int), // mission type
  act_name: text, // theme name
  desc_id: int, // cfg_game_desc id of the rules
  link: text, // id|id|id
}) {}
export const cfg_family_activity_missionCache = rowBy(cfg_family_activity_mission, 'type');

/** Rewards for the family's score. */
export class cfg_family_activity_reward extends table({
  type: key(int), // mission type
  score: key(int), // gear score; up to seven per type
  gear_reward: int, // number of the extra cell in cfg_family_activity_reward_gear
  reward_: goods, // rewards; the first gives the icon
}) {}
export const cfg_family_activity_rewardCache = rowBy(cfg_family_activity_reward, 'type', 'score');

/** The extra reward of a day. */
export class cfg_family_activity_reward_gear extends table({
  day: key(int), // day number, from 1
  reward_: goods, // extra reward per gear number
}) {}
export const cfg_family_activity_reward_gearCache = rowBy(cfg_family_activity_reward_gear, 'day');

/** The last day. */
export let cfg_family_activity_reward_gear_maxDay = 0;
eachRow(
  cfg_family_activity_reward_gear,
  ({ day }) => {
    cfg_family_activity_reward_gear_maxDay = Math.max(cfg_family_activity_reward_gear_maxDay, day);
  },
  () => {
    cfg_family_activity_reward_gear_maxDay = 0;
  },
);

/** Rewards for the best members. */
export class cfg_family_activity_single_reward extends table({
  start_rank: key(int), // first place
  end_rank: int, // last place
  gear_reward: int, // number of the extra cell
  reward_: goods,
}) {}
export const cfg_family_activity_single_rewardCache = rowList(cfg_family_activity_single_reward);

/** Missions of the family rank activity. */
export class cfg_family_buildup_act_missions extends table({
  id: key(int), // mission id
  type: int, // tab, key of cfg_family_buildup_act_missions_tab
  event_name: text, // title
  max_progress: int, // target
  scores: int, // score the mission adds
  link: text, // id|id|id
  reward_: goods,
}) {}
export const cfg_family_buildup_act_missionsCache = rowBy(cfg_family_buildup_act_missions, 'id');

/** Their tabs. */
export class cfg_family_buildup_act_missions_tab extends table({
  id: key(int), // tab id
  mission_name: text, // tab label
}) {}
export const cfg_family_buildup_act_missions_tabCache = rowBy(cfg_family_buildup_act_missions_tab, 'id');

/**
 * Rank rewards of the families.
 *
 * What the client relies on:
 * - type 10601: rows of the family rank activity
 */
export class cfg_family_buildup_act_rewards extends table({
  type: key(int), // activity sub type
  from_rank: key(int), // first place
  end_rank: int, // last place
  ower_reward_: goods, // for the owner
  ower2_reward_: goods, // for vice-owners
  reward_: goods, // for every member
}) {}
export const cfg_family_buildup_act_rewardsCache = rowsBy(cfg_family_buildup_act_rewards, 'type');

/** Items that give score. */
export class cfg_family_buildup_act_shop extends table({
  item_id: key(int), // item type id
  score: int, // score it gives
}) {}
export const cfg_family_buildup_act_shopCache = rowList(cfg_family_buildup_act_shop);
