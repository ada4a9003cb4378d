// The family, its buildings, tasks and red packets.

import { rowBy, rowList, rowsBy } from '../caches.ts';
import { goods, int, key, numbered, table, text } from '../table.ts';

export class cfg_family extends table({
  level: key(int), // family level
  max_member: int, // member maximum
  exp_limit: int, // experience cap; 99999999 or more = top level
  contrib_limit: int, // contribution cap
  cost_contrib: int, // contribution that the level-up spends
  title_num_: numbered(text, 1, 10), // title|count: places per title; title 8 vice-owner
  war_city_: numbered(text, 1, 3), // n|count: national-war cities allowed: pass, county, capital
  across_war_city_: numbered(text, 4, 8), // n|count: the same for city types 4 to 8
}) {}
export const cfg_familyCache = rowBy(cfg_family, 'level');

/**
 * Settings of the families.
 *
 * What the client relies on:
 * - leave_interval_time: seconds before joining again
 * - free_quit_times: 2 when missing
 * - free_quit_level: 20 when missing
 * - auto_rivive_vip_level: VIP level
 */
export class cfg_family_etc extends table({
  key: key(text), // setting name
  value: text, // setting value
}) {}
export const cfg_family_etcCache = rowBy(cfg_family_etc, 'key');

/** Texts of a family's log. */
export class cfg_family_log extends table({
  log_type: key(int),
  template: text, // text|token|text: chat template whose tokens take the entry's parameters
  page_id: int, // 0 events, 1 members
}) {}
export const cfg_family_logCache = rowBy(cfg_family_log, 'log_type');

/**
 * Tasks that a family does together.
 *
 * What the client relies on:
 * - type_id 101: donation task
 */
export class cfg_family_task extends table({
  type_id: key(int), // task kind
  max_progress: int, // limit of the progress
  score: int, // task score per completion
  reward_exp: int, // family experience
  reward_contrib: int, // family contribution
  other_reward_: goods, // further rewards
  present_gift_: goods, // contents of a gift (gift kind)
}) {}
export const cfg_family_taskCache = rowBy(cfg_family_task, 'type_id');

/** Prices of a task by how often it was done. */
export class cfg_family_task_cost extends table({
  type_id: key(int), // task kind
  min_times: key(int), // first time of the band, from 1
  max_times: int, // last time of the band
  cost_gold: int, // gold price
}) {}
export const cfg_family_task_costCache = rowList(cfg_family_task_cost);

/** Boxes for the score of the tasks. */
export class cfg_family_task_gift extends table({
  score: key(int), // threshold of a box, ascending
  reward_: goods,
}) {}
export const cfg_family_task_giftCache = rowList(cfg_family_task_gift);

/** Kinds of red packets. */
export class cfg_family_hongbao extends table({
  type: key(int), // packet kind
  name: text,
  bg_type: int, // number of the card background
  buy_type: int, // badge: 0 none, 1 badge, 2 by the server's mark
  blessing_list: text, // n|n|n: three or more cfg_family_hongbao_blessing ids
  total_rewards: text, // item|count: whole content
  total_num: int, // shares
  item_type_id: int, // item type id of the kind's packet
  price: int, // yuan shown on the packet
}) {}
export const cfg_family_hongbaoCache = rowBy(cfg_family_hongbao, 'type');

/** Red packets that are items. */
export class cfg_family_hongbaoItem extends table({
  type_id: key(int), // red-packet item type id
  total_rewards: text, // item|count: whole content, shown on the icon
  reward_: numbered(text, 1, 1), // item|count: shown amount
}) {}
export const cfg_family_hongbaoItemCache = rowBy(cfg_family_hongbaoItem, 'type_id');

/** What to write on a red packet. */
export class cfg_family_hongbao_blessing extends table({
  id: key(int), // blessing id
  content: text, // blessing text
}) {}
export const cfg_family_hongbao_blessingCache = rowBy(cfg_family_hongbao_blessing, 'id');

/** What the sender of a red packet gets. */
export class cfg_family_hongbao_reward extends table({
  type: key(int), // packet kind
  min_level: key(int), // first role level
  max_level: int, // last role level
  reward_: goods, // rewards of the sender
}) {}
export const cfg_family_hongbao_rewardCache = rowsBy(cfg_family_hongbao_reward, 'type');

/** Levels of the statue. */
export class cfg_family_cast_level extends table({
  level: key(int), // statue level
  exp: int, // family experience credited
}) {}
export const cfg_family_cast_levelCache = rowBy(cfg_family_cast_level, 'level');

/** Levels of the places around the statue. */
export class cfg_family_cast_pos extends table({
  level: key(int), // position level, from 0
  need_exp: int, // experience that completes the level
  add_family_exp: int, // family experience of the level reward
  reward_: goods, // level rewards
  cost_item: int, // row 0: item type id of the casting stone
  max_num: int, // row 0: daily stone cap
  single_reward_: goods, // row 0: items every cast gives, at least two
  family_exp: int, // row 0: family experience every cast gives
}) {}
export const cfg_family_cast_posCache = rowBy(cfg_family_cast_pos, 'level');

/**
 * The dial that multiplies a gift.
 *
 * What the client relies on:
 * - ids 1 to 5 must exist
 */
export class cfg_family_cast_dial extends table({
  id: key(int), // dial sector, 1 to 5
  value: int, // multiplier
}) {}
export const cfg_family_cast_dialCache = rowBy(cfg_family_cast_dial, 'id');

/** Boxes of the statue. */
export class cfg_family_cast_box extends table({
  level: key(int), // statue level
  sort: key(int), // display order
  num: int, // copies among the boxes; 0 no limit
  reward_: goods,
}) {}
export const cfg_family_cast_boxCache = rowsBy(cfg_family_cast_box, 'level');
