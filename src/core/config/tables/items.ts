// Items, the bag, boxes and where items come from.

import { rowBy, rowList, rowsBy, where } from '../caches.ts';
import { attributes, goods, int, key, numbered, table, text } from '../table.ts';

/**
 * What the client relies on:
 * - ids of role currencies (silver, gold, hero experience and others) carry the role field's name in trans_attr
 */
export class cfg_item extends table({
  type_id: key(int), // item type id
  name: text,
  kind: int, // item kind; 1002 = items whose count is a role attribute
  icon: text, // picture name in the goods icon folder, ".png" is added
  color: int, // quality colour
  trans_attr: text, // role field whose value is this item's count; "0" = none
  suit_id: int, // equipment suit; 0 = none
  big_type: int, // equipment, item, debris, gift or god equipment; filter of the bag
  sort: int, // order, ascending
  star: int,
  stage: int,
  nation: int, // nation; 0 none
  sub_type: int, // symbols: 1 open, 0 not unlocked
  ping_fen: int, // score
  prop_value: int, // value by kind: experience per stone, hours, gem stack, star experience
  min_level: int, // role level needed; 0 none
  min_hero_lv: int, // hero level needed to wear it
  hero_limit: int, // hero type that alone may wear it; 0 none
  light: int, // light effect: above 0 and below 100 uses the colour effect
  effect: text, // effect name
  params_list: text, // text; lord equipment: gem stack; "0" none
  open_day_limit: int, // above 0: locked until that server day
  bag_page_id: int, // cfg_bag_page id; 0 not shown in the bag
  ft_attr_: attributes, // base attributes (fightAttr)
  can_use: int, // 1: use button
  link: text, // id|id|id: panel link: system id, sub id, third id; one character or less none
  get_path: text, // n|n|n: cfg_huoqutujing_ ids of the obtain paths; one character or less none
  show_path_count: int, // paths shown before "more"; 0 all
  desc: text, // description; red packets hold "{0}"
  sell_price: int, // count of sell_price_type given back
  sell_price_type: int, // item type id of the price
  batch_use: int, // 1: several can be used at once
}) {}
export const cfg_itemCache = rowBy(cfg_item, 'type_id');

export const cfg_itemAttrCache = rowBy(
  where(cfg_item, (item) => item.trans_attr !== '0'),
  'trans_attr',
);

export const cfg_itemKindCache = rowsBy(
  where(cfg_item, (item) => item.kind > 0),
  'kind',
);

export const cfg_itemSuitCache = rowsBy(
  where(cfg_item, (item) => item.suit_id > 0),
  'suit_id',
);

/** Items whose content grows with the role. */
export class cfg_item_level extends table({
  type_id: key(int), // item type id of the level-reward kind
  level: key(int), // role level
  reward_: numbered(text, 1, 1), // item|count: item given per piece at this level
}) {}
export const cfg_item_levelCache = rowBy(cfg_item_level, 'type_id', 'level');

/** What an item whose content grows with the role gives at a level. */
export function getCfgItemLevel(typeId: number, roleLevel: number): cfg_item_level | undefined {
  return cfg_item_levelCache.get(typeId)?.get(roleLevel);
}

/** What debris can be composed into. */
export class cfg_item_compose extends table({
  item_id: key(int), // item type id of the debris
  need_num: int, // debris per composed item
  target_item_id: int, // item type id composed
  red_in_bag: int, // 1: the bag shows a red point when enough are held
}) {}
export const cfg_item_composeCache = rowBy(cfg_item_compose, 'item_id');
export const cfg_item_compose_target_idCache = rowBy(cfg_item_compose, 'target_item_id');

/**
 * Tabs of the bag.
 *
 * What the client relies on:
 * - bag_page_id 0: page of all items
 */
export class cfg_bag_page extends table({
  bag_page_id: key(int), // page id; 0 = all items
  index: int, // tab order
  show: int, // 1: tab shown
  page_name: text, // tab label
}) {}
export const cfg_bag_pageCallCache = rowList(cfg_bag_page);

/** Contents of gift items. */
export class cfg_gift extends table({
  id: key(int), // gift item type id
  goods: goods, // contents (goods1, goods2 ...)
}) {}
export const cfg_giftCache = rowBy(cfg_gift, 'id');

/** Contents of boxes to choose from. */
export class cfg_select_box extends table({
  id: key(int), // box item type id
  reward_: goods, // choices; for choose boxes the third value is the server day from which it can be chosen
}) {}
export const cfg_select_boxCache = rowBy(cfg_select_box, 'id');

/** Ways to obtain an item. */
export class cfg_huoqutujing_ extends table({
  id: key(int), // path id (cfg_item get_path)
  sort: key(int), // order among rows of equal opening state
  eventId: int, // system id that decides order and lock
  childId: int, // sub id
  is_show: int, // 1: shown also while recharge content is hidden
  linkType: int, // 1: leads through link, else only informs
  link: text, // id|id|id
  desc: text, // description
  systemName: text, // row title
  btnName: text, // label of the go button
  type: int, // 999: fixed icon "999.png" without a system icon
  is_show_btn: int, // 1: may show its go button
  check_act_open: int, // 1: the system's menu icon must be open too
}) {}
export const cfg_huoqutujing_Cache = rowsBy(cfg_huoqutujing_, 'id');

/** Items that can be bought where they are missing. */
export class cfg_quick_shop extends table({
  type_id: key(int), // item type id that has quick-buy offers; only presence is tested
}) {}
export const cfg_quick_shopCache = rowBy(cfg_quick_shop, 'type_id');
