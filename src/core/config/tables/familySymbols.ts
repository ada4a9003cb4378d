// Family symbols: the legion weapons and their gems.

import { rowBy, rowsBy } from '../caches.ts';
import { attributes, goods, int, key, numbered, table, text } from '../table.ts';

/**
 * The legion weapons.
 *
 * What the client relies on:
 * - kind_id 101 to 104
 */
export class cfg_bingfu extends table({
  kind_id: key(int), // weapon kind
  name: text,
  level_limit: int, // role level at which it opens; 0 from the start
  gem_path: text, // link for obtaining gems (not followed)
}) {}
export const cfg_bingfuCache = rowBy(cfg_bingfu, 'kind_id');

/** Charging a weapon and raising its star. */
export class cfg_bingfu_breed extends table({
  type: key(int), // 1 charge, 2 star
  star: key(int), // weapon star, from 0
  attr_: attributes, // type 2: caps of the charged attributes (fightAttr)
  cost_: goods, // cost of a charge or of the next star
  role_lv_limit: text, // role level needed, read as a number
}) {}
export const cfg_bingfu_breedCache = rowBy(cfg_bingfu_breed, 'type', 'star');

/** The stages of a weapon. */
export class cfg_bingfu_stage extends table({
  kind_id: key(int), // weapon kind
  stage: key(int), // stage, from 0 without gaps
  level_limit: int, // role level needed to reach it
  attr_: attributes,
  up_cost_: goods, // cost of the next stage
  shift_cost_: goods, // cost of a shift roll
}) {}
export const cfg_bingfu_stageCache = rowBy(cfg_bingfu_stage, 'kind_id', 'stage');

/** Talents that the stars of a weapon open. */
export class cfg_bingfu_talent extends table({
  kind_id: key(int), // weapon kind
  id: key(int), // row key, ascending by star
  star: int, // star that unlocks it
  attr_: attributes,
}) {}
export const cfg_bingfu_talentCache = rowBy(cfg_bingfu_talent, 'kind_id', 'id');

/** Making a symbol, with its chances. */
export class cfg_bingfu_make extends table({
  id: key(int),
  name: text,
  make_: numbered(text, 1, 3), // id|chance: item and chance in hundredths of a percent
}) {}
export const cfg_bingfu_makeCache = rowBy(cfg_bingfu_make, 'id');

/** Attributes that a symbol can get. */
export class cfg_bingfu_shift extends table({
  uid: key(int),
  attr_class: int, // 1 all heroes, 2 front row, 3 back row
  attr_type: int, // attribute code
  attr_value: int,
  color: int, // quality colour
  stage: int,
}) {}
export const cfg_bingfu_shiftCache = rowBy(cfg_bingfu_shift, 'uid');

/** What gems can be composed into. */
export class cfg_bingfu_compose extends table({
  item_id: key(int), // gem item type id
  target_item_id: int, // gem it becomes
  item_list_: numbered(text, 1, 2), // item|count: materials
}) {}
export const cfg_bingfu_composeCache = rowBy(cfg_bingfu_compose, 'item_id');

/** Bonuses for several gems of a stage. */
export class cfg_bingfu_gem_suit extends table({
  kind_id: key(int), // weapon kind
  gem_stage: key(int), // stage the set gems must reach
  num: int, // gems needed
  desc: text, // rich text, lines parted by "<br/>"
}) {}
export const cfg_bingfu_gem_suitCache = rowsBy(cfg_bingfu_gem_suit, 'kind_id');
