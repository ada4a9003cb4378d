// Looks and titles of a role, chat and broadcasts.

import { foldBy, rowBy, rowsBy } from '../caches.ts';
import { attributes, int, key, table, text } from '../table.ts';

/**
 * Heads, head frames, appearances and chat skins.
 *
 * What the client relies on:
 * - base head, base appearances (man and woman) and default chat skin must exist
 */
export class cfg_role_profile extends table({
  fashion_id: key(int), // head, frame or appearance id
  type: int, // head, head frame, appearance or chat skin
  need_hero_id: int, // hero type that unlocks it and gives its head; 0 none
  need_hero_fashion: int, // fashion or hero skin id that unlocks it; 0 none
  hero_type_id: int, // hero type of the appearance
  head_img: text, // picture name (head frame, appearance)
  ext_1: text, // second picture name (head frame background)
  title_name: text,
  desc: text, // activation condition text
  sort: int, // order
  show_level: int, // role level from which it is listed
  need_item: int, // item that unlocks it; 0 none
  need_vip: int, // VIP level needed; 0 none
  need_level: int, // role level needed; 0 none
  need_charge: int, // accumulated recharge in yuan; 0 none
}) {}
export const cfg_profileCache = rowBy(cfg_role_profile, 'fashion_id');
export const cfg_profilesByTypeCache = rowsBy(cfg_role_profile, 'type');
export const cfg_profile_need_hero_idCache = rowBy(cfg_role_profile, 'need_hero_id');

/** The wardrobe. */
export class cfg_fashion extends table({
  id: key(int), // fashion id
  sex: int, // 0 any, else the role's sex
  fashion_id: int, // appearance id in cfg_role_profile
  name: text,
  is_show: int, // 1: listed in the wardrobe
  skeleton_id: int, // model shown
  desc: text, // rich text
  path_id: int, // item type id whose obtain paths are shown
  shenbinshow: text, // n|n|n: attribute positions that count as divine-weapon attributes
  attr_: attributes,
}) {}
export const cfg_fashionCache = rowBy(cfg_fashion, 'id');

export class cfg_title extends table({
  id: key(int), // title id
  level: key(int), // title level
  icon: text, // picture name in "title/"
  attr_: attributes,
  get_path: text, // how to obtain it
}) {}

/** One row for each title: that of its first level. */
export const cfg_titleCache = foldBy(cfg_title, 'id', (row, first: cfg_title | undefined) => first ?? row);

export const cfg_titleLevelCache = rowBy(cfg_title, 'id', 'level');

/** The row of a title at a level. */
export function getCfgTitle(id: number, level: number): cfg_title | undefined {
  return cfg_titleLevelCache.get(id)?.get(level);
}

/** Chat channels. */
export class cfg_chat_channel extends table({
  channel: key(int), // chat channel number
  length_limit: int, // longest text in characters
  interval_limit: int, // seconds between two sends
}) {}
export const cfg_chat_channelCache = rowBy(cfg_chat_channel, 'channel');

/**
 * Chat bubbles.
 *
 * What the client relies on:
 * - id 400001: default bubble, must exist
 */
export class cfg_chat_skin extends table({
  id: key(int), // skin id
  skin: text, // image name
  widget_1: int, // decoration id; 0 none
  widget_2: int, // decoration id; 0 none
}) {}
export const cfg_chat_skinCache = rowBy(cfg_chat_skin, 'id');

/** Decorations of the chat bubbles. */
export class cfg_chat_skin_widget extends table({
  id: key(int), // decoration id
  skin: text, // image name
  left: text, // offset in px; not a number = not set
  right: text, // offset in px; not a number = not set
  top: text, // offset in px; not a number = not set
  bottom: text, // offset in px; not a number = not set
}) {}
export const cfg_chat_skin_widgetCache = rowBy(cfg_chat_skin_widget, 'id');

/** Broadcasts. */
export class cfg_show_off extends table({
  id: key(int), // broadcast id
  template: text, // text|token|text: chat template
  channel: int, // chat channel
  priority: int, // marquee priority
  showType: int, // 1 chat only, 2 marquee only, else both
}) {}
export const cfg_show_offCache = rowBy(cfg_show_off, 'id');
