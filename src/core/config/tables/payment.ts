// Payment, VIP levels, welfare and passes.

import { eachRow, push, rowBy, rowsBy, where } from '../caches.ts';
import { cellsOf, numberList } from '../cells.ts';
import { goods, int, key, numbered, table, text } from '../table.ts';

/**
 * VIP levels.
 *
 * What the client relies on:
 * - every level from 0 to the highest has a row; level 10 is the target of the VIP task gate
 */
export class cfg_pay_vip extends table({
  level: key(int), // VIP level, from 0
  id: int, // row id, tab id and id of the level's VIP gift
  role_level: int, // role level that grants it; 0 none
  desc: text, // short text of the level's row
  rmb: int, // accumulated recharge in yuan that grants the level
  reward_: goods, // VIP gift
  reward_eff_: numbered(text), // frame effect|item effect: effects of the gift item at the same position; either may be empty
  show_price: int, // shown value of the gift, gold
  cost_price: int, // price of the gift, gold
  svip_show_goods: text, // {id,count}|{id,count}: goods the super-VIP dialog shows
  recommends: text, // n|n|n: cfg_payment_shop_link ids
}) {}
export const cfg_pay_vipCache = rowBy(cfg_pay_vip, 'level');

/** What a VIP level gives. */
export class cfg_pay_vip_privilege extends table({
  level: key(int), // VIP level
  priv_type: key(int), // privilege type
  type_id: int, // privilege function id
  type_value: text, // the amount as shown text; holds "%" for a percent privilege
  priv_val: int, // amount the level gives; percent privileges in hundredths of a percent
}) {}
export const cfg_pay_vip_privilegeCache = rowsBy(cfg_pay_vip_privilege, 'level');
export const cfg_pay_vip_privilege_typeCache = rowsBy(cfg_pay_vip_privilege, 'priv_type');
export const cfg_pay_vip_privilege_idCache = rowsBy(cfg_pay_vip_privilege, 'type_id');

/** Kinds of privileges and their texts. */
export class cfg_pay_vip_privilege_function_type extends table({
  type: key(int), // privilege type (priv_type)
  type_id: int, // function id of cfg_pay_vip_privilege; 0 the text needs no value
  primary_tequan: text, // rich text; "{0}" the amount, "{1}" the level
  open_vip_level: int, // VIP level at which it opens
  display: int, // 1: listed only at its opening level
  condition: text, // n|n|n: fight skip: match types; "forge_strenge" marks the forge rows
  tips_type: int, // badge number; 0 none
}) {}
export const cfg_pay_vip_privilege_function_typeCache = rowBy(cfg_pay_vip_privilege_function_type, 'type');

/** Packs that raise the VIP level. */
export class cfg_svip_pay_gift extends table({
  id: key(int), // pack id, from 1
  price: int, // yuan
  vip: int, // VIP level from which the pack lifts
  promote_vip: int, // VIP level it reaches
  reward_: goods, // items; the first is the headline
}) {}
export const cfg_svip_pay_giftCache = rowBy(cfg_svip_pay_gift, 'id');

/** Gifts for privileged players of the QQ platforms. */
export class cfg_qq_vip extends table({
  id: key(int), // gift id
  vip_type: int, // privilege kind: blue, yellow, QQ game hall
  gift_type: int, // gift kind
  option: int, // level condition or diamond level, by gift type
  desc: text, // title
  reward_: goods,
}) {}
export const cfg_qq_vipCache = rowsBy(cfg_qq_vip, 'vip_type', 'gift_type');

/** Packs for money. */
export class cfg_payment_shop_item extends table({
  item_id: key(int), // payment item id
  iocn: text, // picture name in "paymentShop/"
  item_name: text,
  desc: text, // rich text
  param: text, // description picture in "paymentShop/"
}) {}
export const cfg_payment_shop_itemCache = rowBy(cfg_payment_shop_item, 'item_id');

/** Systems that a pack leads to. */
export class cfg_payment_shop_link extends table({
  id: key(int), // link id
  item_name_img: text, // title picture in "paymentLink/"
  link: text, // id|id|id
}) {}
export const cfg_payment_shop_linkCache = rowBy(cfg_payment_shop_link, 'id');

/** Gifts for the first recharge. */
export class cfg_first_pay extends table({
  gift_id: key(int), // tier id
  tab_name: text, // tab label
  money: int, // price in yuan; the largest is the top tier
  gold: int, // shown amount
  fight_show_id: text, // n|n: cfg_fight_show ids; of several the player chooses one
  day1_reward_: goods, // rewards of day 1
  day2_reward_: goods, // day 2
  day3_reward_: goods, // day 3
  day4_reward_: goods, // day 4
  day5_reward_: goods, // day 5
  day6_reward_: goods, // day 6
  day7_reward_: goods, // day 7
}) {}
export const cfg_first_payCache = rowBy(cfg_first_pay, 'gift_id');

/** Gifts for recharging on several days. */
export class cfg_continue_pay extends table({
  id: key(int), // pack id
  bg: text, // background picture
  reward_: goods,
  show_high: text, // n|n|n: 1 = the reward at that position is highlighted
  show_item: int, // item type id of the show picture
  is_goods_img: int, // 1: the item's big icon
  price: int, // yuan
  is_maze_show: int, // 1: offered at the maze entrance
}) {}
export const cfg_continue_payCache = rowBy(cfg_continue_pay, 'id');

/** The packs that the entrance of the maze offers. */
export const cfg_continue_pay_maze_show_id_list: number[] = [];
eachRow(
  where(cfg_continue_pay, (pack) => pack.is_maze_show === 1),
  (pack) => cfg_continue_pay_maze_show_id_list.push(pack.id),
  () => cfg_continue_pay_maze_show_id_list.splice(0),
);

/**
 * Gifts for a recharge of one's own choice, by day.
 *
 * What the client relies on:
 * - days 1 to 3 must exist
 */
export class cfg_choice_pay extends table({
  day: key(int), // day 1 to 3
  reward_: goods,
  show_high: text, // n|n|n: highlight flags by position
  show_item: int, // item type id of the show picture
  is_goods_img: int, // 1: the item's big icon
  price_value: int, // shown value in gold
  power: text, // power picture name
}) {}
export const cfg_choice_payCache = rowBy(cfg_choice_pay, 'day');

/** The amounts to choose from. */
export class cfg_choice_pay_shop extends table({
  item_id: key(int), // id of the amount
  gold: int, // gold received
  price: int, // yuan
  recommend: int, // 1: recommended; one row needs it
}) {}
export const cfg_choice_pay_shopCache = rowBy(cfg_choice_pay_shop, 'item_id');

export class cfg_daily_gift extends table({
  item_id: key(int), // payment item id
  item_name: text, // pack name
}) {}
export const cfg_daily_giftCache = rowBy(cfg_daily_gift, 'item_id');

/**
 * Periods of the welfare offers.
 *
 * What the client relies on:
 * - types 1 to 3
 */
export class cfg_daily_fuli extends table({
  type: key(int), // offer kind
  desc: text, // period label
}) {}
export const cfg_daily_fuliCallCache = rowBy(cfg_daily_fuli, 'type');

/** Packs that come back. */
export class cfg_fuli_cycle_gift extends table({
  item_id: key(int), // payment item id
  iocn: text, // picture name in "paymentShop/"
  item_name: text, // name with "{0}"
  reward_: numbered(text, 1, 1), // item|count: its shown amount fills "{0}"
}) {}
export const cfg_fuli_cycle_giftCache = rowBy(cfg_fuli_cycle_gift, 'item_id');

/**
 * Sign-in.
 *
 * What the client relies on:
 * - ids 1 to 30 at least
 */
export class cfg_fuli_sign extends table({
  id: key(int), // start_id + day; cycles of 30
  reward_: goods, // rewards; the first is shown
  recharge_again: int, // VIP level of a second fetch; 0 none
}) {}
export const cfg_fuli_signCache = rowBy(cfg_fuli_sign, 'id');

/** Rewards for many days of sign-in. */
export class cfg_fuli_sign_acc extends table({
  id: key(int),
  day: int, // signed days needed
  reward_: goods,
}) {}
export const cfg_fuli_sign_accCache = rowBy(cfg_fuli_sign_acc, 'id');

/** Growth funds. */
export class cfg_fuli_fund extends table({
  fund_type: key(int), // fund kind
  fund_id: key(int),
  need_level: int, // role level needed
}) {}

/** Month cards. */
export class cfg_fuli_yueka extends table({
  yueka_type: key(int), // card kind
  show_num: int, // number shown
  gold: int, // gold per day
  reward_: numbered(text, 1, 1), // item|count: reward at purchase
  duration: int, // days
  sort: int, // order
}) {}
export const cfg_fuli_yuekaCache = rowBy(cfg_fuli_yueka, 'yueka_type');

/** Passes: free and paid rewards by progress. */
export class cfg_fuli_token extends table({
  type: key(int), // pass type 1 to 3: chapter, trial stars, role level
  level: key(int), // token level
  rewards_id: key(int), // reward set
  condition: int, // value needed
  normal_reward_: goods, // free rewards
  buy_reward_: goods, // bought rewards
  sort_id: int, // order
}) {}
export const cfg_fuli_tokenCache = rowBy(
  cfg_fuli_token,
  ({ type, level, rewards_id }) => `${type}_${level}_${rewards_id}`,
);
export const cfg_fuli_tokenByLevelCache = rowsBy(cfg_fuli_token, ({ type, level }) => `${type}_${level}`);

/** Rewards when many players bought a pass. */
export class cfg_fuli_token_global extends table({
  type: key(int), // pass type
  rewards_id: key(int),
  total_buy_times: int, // purchases needed on the server
  reward_: goods,
}) {}
export const cfg_fuli_token_globalCache = rowBy(
  cfg_fuli_token_global,
  ({ type, rewards_id }) => `${type}_${rewards_id}`,
);

/** Editions of a pass. */
export class cfg_fuli_token_type extends table({
  type: key(int), // pass type
  level: key(int), // tier
  price: int, // yuan
  gold: int, // gold granted on buying
  name: text, // edition name
  scale: int, // multiplier shown
}) {}
export const cfg_fuli_token_typeCache = rowBy(cfg_fuli_token_type, 'type', 'level');

/** Month funds: the reward of each day. */
export class cfg_month_fund extends table({
  fund_type: key(int), // fund kind
  turn: key(int), // cycle of the fund
  day: key(int), // day within the cycle
  show_reward: text, // item|count: item shown in the day list
  show_reward_name: text, // name shown under it
  tag: int, // 0 none, 1 or else: two tags
  reward_: goods, // what the day pays
}) {}
export const cfg_month_fundCache = rowsBy(cfg_month_fund, 'fund_type', 'turn');
export const cfg_month_fundSingleCache = rowBy(
  cfg_month_fund,
  ({ fund_type, turn, day }) => `${fund_type}${turn}__${day}`,
);

/** What they cost. */
export class cfg_month_fund_type extends table({
  fund_type: key(int), // fund kind, 1 and 2
  shop_id: int, // payment shop
  goods_id: int, // its entry
  need_money: int, // yuan
  return_gold: int, // gold granted on purchase
  show_gold: int, // gold quoted by the help text
  duration: int, // days of a turn
}) {}
export const cfg_month_fund_typeCache = rowBy(cfg_month_fund_type, 'fund_type');

/** Privileges that are bought once. */
export class cfg_forever_privilege extends table({
  privilege_id: key(int),
  name: text,
  desc: text, // rich text of the list row
  desc2: text, // text|text: rich text of two lines
  is_save: int, // 1: an active privilege with nothing stored shows no amount
  show_max_reserve: int, // full value of the gauge
  goods_id: int, // item type id of the bonus item
  price_type_list: text, // leading number above 0 replaces goods_id
  value: int, // bonus in ten-thousandths
  sort_id: int, // list order
}) {}
export const cfg_forever_privilegeCallCache = rowBy(cfg_forever_privilege, 'privilege_id');

/** Privileges that shut each other out. */
export class cfg_forever_privilege_except extends table({
  id: key(int), // row id (not read)
  param_: numbered(text, 1, 9), // n|n: two whole numbers; reading stops at the first empty cell
}) {}

/** The second numbers of the cells by their first. */
export const cfg_forever_privilege_exceptCache = new Map<number, number[]>();
eachRow(
  cfg_forever_privilege_except,
  (row) => {
    for (const cell of cellsOf(row, 'param_')) {
      if (!cell) break;
      const [first, second] = numberList(cell) as [number, number];
      cfg_forever_privilege_exceptCache.set(first, push(cfg_forever_privilege_exceptCache.get(first), second));
    }
  },
  () => cfg_forever_privilege_exceptCache.clear(),
);

/** Rewards for owning privileges. */
export class cfg_forever_privilege_rewards extends table({
  rewards_id: key(int),
  name: text,
  create_day_limit: int, // creation day from which it can be fetched
}) {}
export const cfg_forever_privilege_rewardsCallCache = rowBy(cfg_forever_privilege_rewards, 'rewards_id');
