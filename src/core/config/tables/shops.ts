// Shops.

import { cellBy, rowBy, rowsBy } from '../caches.ts';
import { goods, int, key, table, text } from '../table.ts';

export class cfg_shop extends table({
  shop_id: key(int),
  floor: int, // 1 or 2: floor shops; 0 none
  sys_child_id: int, // sub id in the opening table, tab id
  tab_pic: text, // tab picture name
  group: int, // group of shops (tabs)
  order: int, // order of the groups
  use_currency: int, // item type id of the currency
  use_currency_2: int, // second currency; 0 none
  shop_name: text,
  desc: text, // rich text; empty none
}) {}
export const cfg_shopCache = rowBy(cfg_shop, 'shop_id');
export const cfg_shopGroup = rowsBy(cfg_shop, 'group');

/** Why an entry can't be bought yet. */
export class cfg_shop_item_tips extends table({
  shop_id: key(int),
  goods_id: key(int),
  level_limit: int, // role level needed
  open_days_limit: int, // server day needed
  desc: text, // tip text
}) {}
export const cfg_shop_item_tipsCache = rowBy(cfg_shop_item_tips, ({ shop_id, goods_id }) => `${shop_id}_${goods_id}`);

export class cfg_shop_reset_times extends table({
  shop_id: key(int),
  btnName: text, // text behind the refresh price
}) {}
export const cfg_shop_reset_timesCache = rowBy(cfg_shop_reset_times, 'shop_id');

/** Packs that a banner advertises. */
export class cfg_banner_shop extends table({
  item_id: key(int), // payment item id
  type: int, // kind = tab
  tab_name: text, // tab name of the kind
  price: int, // yuan
  show_gold: int, // shown gold value
  goods_name: text, // pack title
  discount: int, // rebate in percent
  ad_img: text, // poster picture; empty or "0" none
}) {}
export const cfg_banner_shopCache = rowBy(cfg_banner_shop, 'item_id');
export const cfg_banner_shopTabNameCache = cellBy(cfg_banner_shop, 'type', 'tab_name');

/** Packs that appear with a mission. */
export class cfg_mission_shop extends table({
  id: key(int), // gift id
  system_id: int, // 0 the general mission shop, else the panel that lists the pack
  rebate: int, // rebate in percent
  manual_show_system_id: int, // panel whose closing shows the pack's tip; 0 none
  big_type: int, // group
  sort_sn: int, // order inside a group
  event_desc: text, // rich text
  price: int, // yuan
  reward_: goods,
}) {}
export const cfg_mission_shopCache = rowBy(cfg_mission_shop, 'id');

export class cfg_mission_shop_client extends table({
  big_type: key(int), // group
  icon: text, // "mainui/" picture
}) {}
export const cfg_mission_shop_clientCache = rowBy(cfg_mission_shop_client, 'big_type');

/**
 * Packs that count together.
 *
 * What the client relies on:
 * - seven rows
 */
export class cfg_combination_goal extends table({
  id: key(int), // 1 to 6 goals, 7 the title
  icon: text, // picture in "allBuy/"
  desc: text, // text with "<br/>"
  sys_id: int, // system where the pack is sold
  child_id: int, // its sub id
}) {}
export const cfg_combination_goalCache = rowBy(cfg_combination_goal, 'id');

/**
 * Gifts for buying many of them.
 *
 * What the client relies on:
 * - at most seven rows
 */
export class cfg_combination_goal_gift extends table({
  id: key(int), // reward id
  score: int, // packs bought
  reward_: goods,
  item_id: int, // item type id shown by the last-day cell
}) {}
export const cfg_combination_goal_giftCache = rowBy(cfg_combination_goal_gift, 'id');
