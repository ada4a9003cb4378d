// Activities with a screen of their own: city activity, quiz, fashion, races and sharing.

import { foldBy, insert, rowBy, rowsBy } from '../caches.ts';
import { goods, int, key, numbered, table, text } from '../table.ts';

/** People on patrol and what they ask. */
export class cfg_city_act_game extends table({
  npc_id: key(int),
  npc_name: text,
  npc_profile: int, // cfg_role_profile id of figure and head
  question: text,
  choice_desc_: numbered(text, 1, 2), // answers
  npc_answer_: numbered(text, 1, 2), // the NPC's replies
  end_: numbered(text, 1, 2), // log texts
}) {}
export const cfg_city_act_gameCache = rowBy(cfg_city_act_game, 'npc_id');

/** Steps of public order. */
export class cfg_city_act_game_score extends table({
  id: key(int), // step
  need_score: int, // public order of the step
  reward_: goods,
}) {}
export const cfg_city_act_game_scoreCache = rowBy(cfg_city_act_game_score, 'id');

/** Places to patrol. */
export class cfg_city_act_game_type extends table({
  address_id: key(int),
  cost: int, // stamina of a patrol
  show_reward_: goods, // rewards on show
}) {}
export const cfg_city_act_game_typeCache = rowBy(cfg_city_act_game_type, 'address_id');

/** News of the city. */
export class cfg_city_act_look extends table({
  rewards_id: key(int), // news set
  position_id: key(int),
  content: text, // rich text
  is_show: int, // 1: a number is shown with it
}) {}
export const cfg_city_act_lookCache = rowBy(cfg_city_act_look, 'rewards_id', 'position_id');

/** Shops that public order opens. */
export class cfg_city_act_shop_type extends table({
  rewards_id: key(int), // market set
  shop_id: key(int),
  shop_name: text,
  need_score: int, // public order that opens it
}) {}
export const cfg_city_act_shop_typeCache = rowBy(cfg_city_act_shop_type, 'rewards_id', 'shop_id');

/** Questions of the quiz. */
export class cfg_activity_exam extends table({
  id: key(int), // question id
  question: text, // question text
  choice_desc_: numbered(text, 1, 4), // answers
  right_id: int, // right answer, 1 to 4
}) {}
export const cfg_activity_examCache = rowBy(cfg_activity_exam, 'id');

/** Riddles of the spring festival. */
export class cfg_spring_activity_question extends table({
  id: key(int), // question id
  question: text, // question text
  choice_desc_: numbered(text, 1, 5), // options, leading non-empty ones
  right_id: int, // number of the right option, from 1
}) {}
export const cfg_spring_activity_questionCache = rowBy(cfg_spring_activity_question, 'id');

/** Missions of the fashion activity. */
export class cfg_fashion_activity extends table({
  id: key(int), // mission id
  big_type: int, // activity big type
  type: int, // mission tab
  type_name: text, // tab label
  group: int, // mission chain within the tab
  score: int, // points
  max_progress: int, // target
  event_name: text, // rich text
  link: text, // id|id|id
  reward_: goods,
}) {}
export const cfg_fashion_activityCache = rowBy(cfg_fashion_activity, 'id');

/** Its stages, with a reward for men and for women. */
export class cfg_fashion_activity_type extends table({
  big_type: key(int), // activity kind
  score: key(int), // threshold of the stage; six stages
  duration: int, // days; read from the first stage
  fashionid: text, // id|id: last stage: male and female cfg_fashion id
  m_reward_: numbered(text, 1, 1), // item|count: male reward
  w_reward_: numbered(text, 1, 1), // item|count: female reward
  m_out_time_reward_: numbered(text, 1, 1), // item|count: male replacement after the end
  w_out_time_reward_: numbered(text, 1, 1), // item|count: female replacement after the end
}) {}

/** The stages of an activity by rising score. */
export const cfg_fashion_activity_typeCache = foldBy(
  cfg_fashion_activity_type,
  'big_type',
  (stage, stages: cfg_fashion_activity_type[] | undefined) => insert(stages, stage, (a, b) => a.score - b.score),
);

/**
 * Cards to exchange.
 *
 * What the client relies on:
 * - id 1: its brand lists the whole set of cards
 */
export class cfg_gather_activity_exchange extends table({
  id: key(int), // exchange group
  brand: text, // n|n|n: card item type ids needed; empty any single card
  can_exchange_num: int, // times an option may be exchanged
}) {}
export const cfg_gather_activity_exchangeCache = rowBy(cfg_gather_activity_exchange, 'id');

export class cfg_gather_activity_mission extends table({
  id: key(int), // mission id
  event_name: text, // title
  max_progress: int, // target
  link: text, // id|id|id: panel link; one character or less none
}) {}
export const cfg_gather_activity_missionCache = rowBy(cfg_gather_activity_mission, 'id');

/** How often a VIP level may ask the fortune cat. */
export class cfg_cat_activity_vip_times extends table({
  id: key(int), // row key, ascending by VIP level
  vip: int, // VIP level
  all_times: int, // rolls at that level
}) {}
export const cfg_cat_activity_vip_timesCache = rowBy(cfg_cat_activity_vip_times, 'id');

/** Items to choose from. */
export class cfg_option_act_item extends table({
  id: key(int), // item group id
  show_type: int, // 1 precious
  items_: goods, // candidates
}) {}
export const cfg_option_act_itemCache = rowBy(cfg_option_act_item, 'id');

/** Races and their rank lists. */
export class cfg_tops_activity extends table({
  act_type: key(int), // race
  rank_key: int, // rank list key
}) {}
export const cfg_tops_activityCache = rowBy(cfg_tops_activity, 'act_type');

export class cfg_tops_activity_mission extends table({
  id: key(int), // mission id
  event_name: text, // title
  max_progress: int, // target
  act_type: int, // race
  link: text, // id|id|id
}) {}
export const cfg_tops_activity_missionCache = rowBy(cfg_tops_activity_mission, 'id');

export class cfg_tops_activity_rewards extends table({
  act_type: key(int), // race
  from_rank: key(int), // first place
  end_rank: int, // last place
  reward_: goods,
}) {}
export const cfg_tops_activity_rewardsCache = rowsBy(cfg_tops_activity_rewards, 'act_type');

/**
 * Rewards for invited friends, again and again.
 *
 * What the client relies on:
 * - id 1: the single invite
 */
export class cfg_share_cycle_reward extends table({
  id: key(int), // reward id
  level_limit: int, // friend's level
  icon: int, // item type id shown
  reward_: numbered(text, 1, 1), // item|count: payout
  fix_reward_: goods, // preview
}) {}
export const cfg_share_cycle_rewardCache = rowBy(cfg_share_cycle_reward, 'id');

/**
 * Rewards for the invitations of a day.
 *
 * What the client relies on:
 * - five rows
 */
export class cfg_share_daily_reward extends table({
  id: key(int), // reward id
  times: int, // invitations needed
  icon: int, // item type id shown
  reward_: goods,
}) {}
export const cfg_share_daily_rewardCache = rowBy(cfg_share_daily_reward, 'id');

/** Rewards for the levels of invited friends. */
export class cfg_share_level_reward extends table({
  id: key(int), // reward id
  level_limit: int, // friend's level
  max_times: int, // times it can be taken
  icon: int, // item type id shown
  reward_: goods,
}) {}
export const cfg_share_level_rewardCache = rowBy(cfg_share_level_reward, 'id');

/** Rewards for following the game on a platform. */
export class cfg_sdk_concern_reward extends table({
  platform_name: key(text),
  reward_: goods, // follow reward
}) {}
export const cfg_sdk_concern_rewardCache = rowBy(cfg_sdk_concern_reward, 'platform_name');
