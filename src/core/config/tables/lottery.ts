// Recruitment.

import { rowBy, rowList, rowsBy } from '../caches.ts';
import { goods, int, key, table, text } from '../table.ts';

/** What a draw can give, with the chances shown. */
export class cfg_lottery_show extends table({
  lottery_type: key(int), // draw kind: 0 normal, 1 high, 2 to 5 camps of nations 1 to 4, war souls and others
  id: key(int),
  hero_id: int, // hero type id, or item type id for pools that drop items
  show_name: text, // shown name of a drop
  weight: text, // shown rate text
}) {}
export const cfg_lottery_showCache = rowsBy(cfg_lottery_show, 'lottery_type');

/** Prices of a draw. */
export class cfg_lottery_ext extends table({
  lottery_type: key(int), // draw kind
  cost_1: text, // item|count: cost of one draw
  cost_10: text, // item|count: cost of ten draws; its item is watched by the red point
  gains: text, // item|count: gift given with every draw
}) {}
export const cfg_lottery_extCache = rowBy(cfg_lottery_ext, 'lottery_type');

/** Texts of the draws that must give something rare. */
export class cfg_lottery_times extends table({
  lottery_type: key(int), // draw kind
  times: key(int), // draw count inside the pity cycle; the largest is the cycle length
  show_desc: text, // pity text; may hold "num"
  show_desc2: text, // pity text; may hold "num"
}) {}
export const cfg_lottery_timesCache = rowsBy(cfg_lottery_times, 'lottery_type');

/** Boxes for the score of many draws. */
export class cfg_lottery_score extends table({
  score: key(int), // threshold of the box
  client_pro_num: int, // value at which the box's bar starts
  reward_: goods,
}) {}

/** All rows by rising score. */
export const cfg_lottery_score_list = rowList(cfg_lottery_score, (a, b) => a.score - b.score);

/** Wish lists. */
export class cfg_lottery_wish extends table({
  lottery_type: key(int), // draw kind
  num: int, // number of wish slots
  desc: text, // rich text, "num" = the slot count
  clean: int, // 1: a wish already drawn today cannot be removed
}) {}
export const cfg_lottery_wishCache = rowBy(cfg_lottery_wish, 'lottery_type');

/** Heroes that can't be drawn yet. */
export class cfg_lottery_day_limit extends table({
  id: key(int), // row id, ascending by day
  min_day: int, // first server day
  max_day: int, // last server day
  limit_hero_list: text, // n|n|n: hero type ids that cannot be drawn (cfg_hero_base)
  limit_hero_show: text, // n|n|n: hero type ids listed on the lock screen (cfg_hero_base)
}) {}
export const cfg_lottery_day_limitCache = rowBy(cfg_lottery_day_limit, 'id');

/**
 * The thousand draws.
 *
 * What the client relies on:
 * - round 1: its min_level gates the thousand-draw lottery
 */
export class cfg_option_lottery extends table({
  round: key(int), // cycle
  min_level: int, // role level; read from row 1
}) {}
export const cfg_option_lotteryCache = rowBy(cfg_option_lottery, 'round');
