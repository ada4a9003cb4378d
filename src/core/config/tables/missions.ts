// Missions, goals and gifts.

import { eachRow, rowBy, rowList, rowsBy } from '../caches.ts';
import { goods, int, key, table, text } from '../table.ts';

export class cfg_achievement extends table({
  id: key(int), // mission id
  group: int, // chain
  event_id: int, // position in the chain, ascending
  next_event_id: int, // next mission; 0 the last
  event_name: text, // title
  max_progress: int, // target
  link: text, // id|id|id
  reward_: goods,
}) {}
export const cfg_achievementCache = rowBy(cfg_achievement, 'id');

export class cfg_daily_mission extends table({
  id: key(int), // mission id
  event_name: text, // title
  max_progress: int, // target
  sort: int, // order
  score: int, // daily score
  link: text, // id|id|id
  sys_id: int, // system that must be open
  child_id: int, // its sub id
  reward_: goods,
}) {}
export const cfg_daily_missionCache = rowBy(cfg_daily_mission, 'id');

/** Boxes for the score of a day. */
export class cfg_daily_mission_gift extends table({
  score: key(int), // threshold of the box
  box_pic: text, // image base name
  qipao_text: text, // bubble text; empty none
  reward_: goods,
}) {}
export const cfg_daily_mission_giftCache = rowBy(cfg_daily_mission_gift, 'score');

/** The score that fills the bar with the boxes. */
export let cfg_daily_mission_max_score = 0;
eachRow(
  cfg_daily_mission_gift,
  ({ score }) => {
    cfg_daily_mission_max_score = Math.max(cfg_daily_mission_max_score, score);
  },
  () => {
    cfg_daily_mission_max_score = 0;
  },
);

/** Chapters of the book missions. */
export class cfg_book_mission_chapter extends table({
  chapter: key(int), // chapter id
  sort: int, // tab order, 1 on without gaps
  link: text, // id|id: panel link of the system (cfg_sys_openlv)
  desc: text, // rich text
  res: text, // picture base name
  reward_: goods, // chapter reward
}) {}
export const cfg_book_mission_chapterCache = rowBy(cfg_book_mission_chapter, 'chapter');

/** The book missions. */
export class cfg_book_mission_type extends table({
  id: key(int), // mission id
  chapter: int, // chapter id
  event_name: text, // title
  max_progress: int, // target
  link: text, // id|id|id
}) {}
export const cfg_book_mission_typeCache = rowsBy(cfg_book_mission_type, 'chapter');

/** Tabs of the seven-day goals. */
export class cfg_seven_goal extends table({
  tag_id: key(int),
  day: int, // day 1 to 7
  tag_name: text, // tag tab label
  title: text, // day tab label (first row of the day)
}) {}
export const cfg_seven_goalCache = rowsBy(cfg_seven_goal, 'day');
export const cfg_seven_goal_singleCache = rowBy(cfg_seven_goal, 'tag_id');

/**
 * Boxes for reached goals.
 *
 * What the client relies on:
 * - seven rows
 */
export class cfg_seven_goal_gift extends table({
  score: key(int), // threshold, ascending
  xuhao: int, // day number on the box
  item_id: int, // item type id shown
  color: int, // frame colour
  hero_star: int, // stars shown
  reward_: goods,
}) {}
export const cfg_seven_goal_giftCache = rowList(cfg_seven_goal_gift);

export class cfg_seven_goal_mission extends table({
  id: key(int), // task id
  tag_id: int, // tag; key of cfg_seven_goal
  event_name: text, // title
  max_progress: int, // target
  link: text, // id|id|id
  sort: int, // order within the tag
}) {}
export const cfg_seven_goal_missionCache = rowBy(cfg_seven_goal_mission, 'id');
export const cfg_seven_goal_missionListCache = rowsBy(cfg_seven_goal_mission, 'tag_id');

export class cfg_vip_daily_mission extends table({
  id: key(int), // mission id
  sort: int, // display order
  event_name: text, // mission name
  max_progress: int, // target
  score: int, // points
  link: text, // id|id|id
  level: int, // role level below which it is not listed
  sys_id: int, // system that must be open
  child_id: int, // its sub id
  reward_: goods,
}) {}
export const cfg_vip_daily_missionCache = rowBy(cfg_vip_daily_mission, 'id');

/**
 * What the client relies on:
 * - type 1 must exist
 */
export class cfg_vip_daily_mission_gift extends table({
  type: key(int), // gift type; 1 by default
  score: key(int), // points needed
  reward_: goods,
  box_pic: text, // image base name
}) {}
export const cfg_vip_daily_mission_giftCache = rowBy(cfg_vip_daily_mission_gift, 'type', 'score');

/** Gifts for staying. */
export class cfg_online_reward extends table({
  id: key(int), // gift id
  reward: text, // item|count: the item
  online_secs: int, // online seconds needed
}) {}
export const cfg_online_rewardCache = rowBy(cfg_online_reward, 'id');

export class cfg_level_gift extends table({
  id: key(int), // gift id
  openDay: int, // first server day
  icon: text, // main-UI image
  min_level: int, // role level needed
  create_days: int, // role age in days
}) {}
export const cfg_level_giftCache = rowBy(cfg_level_gift, 'id');
