// Hero activities: draws, roll-calls and collections.

import { foldBy, rowBy, rowList, rowsBy } from '../caches.ts';
import { numberList } from '../cells.ts';
import { attributes, float, goods, int, key, numbered, table, text } from '../table.ts';

/** Posters that announce a hero activity. */
export class cfg_hero_act_ad extends table({
  id: key(int),
  level: int, // role level needed
  open_day: int, // first server day of the pop-up
  end_day: int, // last server day of the pop-up
  open_day2: int, // first server day shown as date
  end_day2: int, // last server day shown as date
  act_title_img: text, // title picture
  desc: text, // rich text
  button_soure: text, // button picture; empty none
  pos: text, // x,y: button position
  link: text, // id|id|id: panel link of the button
}) {}
export const cfg_hero_act_adCache = rowList(cfg_hero_act_ad);

/** Passes of a hero activity: the bosses to fight. */
export class cfg_hero_act_hero extends table({
  rewards_id: key(int), // edition
  pass_id: key(int), // fight target id
  start_day: int, // first day of the pass, from 1
  end_day: int, // last day
  banner: text, // list picture
  boss_img_: text, // boss picture
  desc: text, // text|text: rules, paragraphs
  simp_desc: text, // text|text: short rules; the first row's are shown
  ext_hero: text, // n|n|n: hero type ids put first in the picker (cfg_hero_base)
}) {}
export const cfg_hero_act_heroCache = rowsBy(cfg_hero_act_hero, 'rewards_id');

/**
 * Recommended line-ups.
 *
 * What the client relies on:
 * - group 2 must have rows
 */
export class cfg_hero_act_hero_lineup extends table({
  group: key(int), // group number; 2 = war-soul skill choices
  skill_id: key(int),
  skill_name: text,
  hero_soul_suit: int, // suit number of the skill
}) {}
export const cfg_hero_act_hero_lineupCache = rowsBy(cfg_hero_act_hero_lineup, 'group');
export const cfg_hero_act_hero_lineupAllCache = rowBy(cfg_hero_act_hero_lineup, 'skill_id');

/** Rewards for the damage of a day. */
export class cfg_hero_act_hero_rewards extends table({
  id: key(int), // daily reward id
  need_hurt: int, // damage accumulated today
}) {}
export const cfg_hero_act_hero_rewardsCache = rowBy(cfg_hero_act_hero_rewards, 'id');

/** Pictures of an edition. */
export class cfg_hero_act_hero_show extends table({
  rewards_id: key(int), // edition
  bg: text, // background picture
  act_title_img: text, // title picture
  single_hero_img: text, // not empty: one featured hero for all nations
  hero_img_: numbered(text, 1, 4), // featured hero picture per nation
  payment_shop_id: int,
  normal_shop_id: int, // ordinary shop
  shop: int, // discount in percent
  desc: text, // box rules, parted by "<br/>"
  card_: numbered(text, 1, 4), // card pictures of the box
}) {}
export const cfg_hero_act_hero_showCache = rowBy(cfg_hero_act_hero_show, 'rewards_id');

/** The draw of an edition. */
export class cfg_hero_act_lottery extends table({
  rewards_id: key(int), // edition of the activity
  key: key(int), // choice id
  nation: int, // nation of the rare hero, 1 to 4; 0 before a nation is in view
  rare_reward: text, // id|count|rate: rare hero type id (cfg_hero_base)
  reward_: numbered(text), // item|count|rate: pool rewards
  pos_x: int, // hero picture x
  pos_y: int, // hero picture y
}) {}
export const cfg_hero_act_lotteryCache = rowBy(cfg_hero_act_lottery, 'rewards_id', 'key');

/** Rank rewards of an edition. */
export class cfg_hero_act_rank extends table({
  rewards_id: key(int), // edition
  rank_key: key(int), // rank list key
  min_rank: key(int), // first place of the band
  max_rank: int, // last place of the band
  rank_score: int, // score needed; the first row's is shown
  reward_: goods,
}) {}
export const cfg_hero_act_rankCache = rowsBy(
  cfg_hero_act_rank,
  ({ rewards_id, rank_key }) => `${rewards_id}_${rank_key}`,
);

/** Heroes to collect, by nation. */
export class cfg_hero_collect2 extends table({
  id: key(int),
  nation: int, // nation 1 to 4
  tab_type: int,
  heroes: text, // n|n|n: hero type ids shown (cfg_hero_base)
  unlock_condition: text, // {hero,star},{hero,star}: heroes and stars needed
}) {}
export const cfg_hero_collectNationCache = rowsBy(cfg_hero_collect2, 'nation');

/** The boss of a day. */
export class cfg_hero_collect_boss extends table({
  days: key(int), // day of the event
  rewards_: goods,
  attr_: attributes, // bonus won; rows without attr_1 do not count (fightAttr)
  event_type_: numbered(text, 1, 2), // condition type
  event_name_: numbered(text, 1, 2), // condition name
  sys_id_: numbered(text, 1, 2), // id|id|id: panel link of the condition
  debuff_attr_: attributes, // boss attributes that the conditions lower (fightAttr)
}) {}
export const cfg_hero_collect_bossCache = rowBy(cfg_hero_collect_boss, 'days');

export class cfg_hero_collect_halo_mission extends table({
  id: key(int), // mission id
  desc: text, // text
  max_progress: int, // target
  event_condition: text, // [heroes][n,level,stage,star]: hero type ids, then needed level, stage, star (cfg_hero_base)
}) {}
export const cfg_hero_collect_halo_missionCache = rowBy(cfg_hero_collect_halo_mission, 'id');

export class cfg_hero_collect_mission extends table({
  id: key(int), // mission id
  plan_id: int, // tab type
  desc: text, // text
  ext_num: int, // target shown
  link: text, // id|id|id
  days: int, // day of the event
}) {}
export const cfg_hero_collect_missionCache = rowBy(cfg_hero_collect_mission, 'id');
export const cfg_hero_collect_planCache = rowsBy(cfg_hero_collect_mission, 'plan_id');

/** The missions of a tab for a day. */
export function getHeroCollectMissionByDay(tab: number, day: number): cfg_hero_collect_mission[] {
  return cfg_hero_collect_planCache.get(tab)?.filter(({ days }) => days === day) ?? [];
}

/** Roll-calls: a hero to work for, over some days. */
export class cfg_hero_rollcall_plan extends table({
  plan_id: key(int), // plan number
  hero_id: int, // hero type id (cfg_hero_base)
  open_days: int, // first server day
  gift_icon1: text, // picture of the gift button
  gift_icon2: text, // picture of the gift dialog
  banner: text, // background of the gift dialog
}) {}
export const cfg_hero_rollcall_planCache = rowBy(cfg_hero_rollcall_plan, 'plan_id');

export class cfg_hero_rollcall_task extends table({
  id: key(int), // mission id
  plan_id: int,
  stage: int,
  desc: text, // text; "{0}" = name of hero ext_type
  ext_type: int, // hero type id, or mount item type id for mount links
  ext_num: int, // target of the progress bar
  skip_link: text, // id|id: panel link (cfg_sys_openlv)
  hero_skip_link: int, // hero type id when the link leads to the hero panel (cfg_hero_base)
  skip_close: int, // 1: the dialog closes after the go button
}) {}
export const cfg_hero_rollcall_taskCache = rowBy(cfg_hero_rollcall_task, 'id');

/** The missions of a plan's stage. */
export function getHeroRollcallTaskArray(planId: number, stage: number): cfg_hero_rollcall_task[] {
  return [...cfg_hero_rollcall_taskCache.values()].filter((row) => row.plan_id === planId && row.stage === stage);
}

/** The hero and the text of a roll-call's entry. */
export class cfg_hero_rollcall_task_model extends table({
  plan_id: key(int),
  stage: key(int),
  opened_day: key(text), // day|day: first and last server day
  desc: text, // reward text of the entry widget
  scale: float, // factor on the model scale
  y_offset: int, // model offset, px
}) {}
export const cfg_hero_rollcall_task_modelCache = rowList(cfg_hero_rollcall_task_model);

/** The skin that a roll-call leads to. */
export class cfg_hero_rollcall_skin_task extends table({
  plan_id: key(int),
  stage: key(int),
  time: text, // day|day: start day and end day
  pre_stage: int, // stage that must be fetched first; 0 none
  limit: int, // plan stage; a current stage above it completes the skin stage
  skin_id: int, // skin type id
}) {}
export const cfg_hero_rollcall_skin_taskCache = rowBy(cfg_hero_rollcall_skin_task, 'plan_id', 'stage');

export const cfg_hero_rollcall_skin_start_dayCache = foldBy(
  cfg_hero_rollcall_skin_task,
  'plan_id',
  ({ time }, first: number | undefined) => Math.min(numberList(time)[0], first ?? Number.POSITIVE_INFINITY),
);
export const cfg_hero_rollcall_skin_end_dayCache = foldBy(
  cfg_hero_rollcall_skin_task,
  'plan_id',
  ({ time }, last: number | undefined) => Math.max(numberList(time)[1], last ?? 0),
);

/** The skin stages of a plan. */
export function getHeroRollcallSkinTask(planId: number): cfg_hero_rollcall_skin_task[] {
  return [...(cfg_hero_rollcall_skin_taskCache.get(planId)?.values() ?? [])];
}

/** Packs on offer during a roll-call. */
export class cfg_hero_rollcall_gift extends table({
  item_id: key(int), // payment item id of the pack
  item_name: text, // pack name
  desc: text, // rich text
  gift_type: int, // 2 and 3 candidates of the fast-buy slot; 3 the star-up pack
}) {}
export const cfg_hero_rollcall_giftCache = rowBy(cfg_hero_rollcall_gift, 'item_id');

/** Tasks of the hero upgrade activity. */
export class cfg_hero_up_act extends table({
  rewards_id: key(int), // reward plan
  id: key(int), // task id
  need_star: int, // star needed
}) {}
export const cfg_hero_up_actAllCache = rowBy(cfg_hero_up_act, ({ rewards_id, id }) => `${rewards_id}_${id}`);

/** Its heroes, shop and rank list. */
export class cfg_hero_up_act_misc extends table({
  rewards_id: key(int), // reward plan
  hero_list: text, // n|n|n: hero type ids (cfg_hero_base)
  payment_shop: int, // payment business type
  banner: text, // banner image in "heroUpAct/"
  rank_key: int, // rank list key
}) {}
export const cfg_hero_up_act_miscCache = rowBy(cfg_hero_up_act_misc, 'rewards_id');

/** Tasks of the war upgrade activity. */
export class cfg_lineup_up_act extends table({
  rewards_id: key(int), // reward plan
  id: key(int), // task id
  need_power: int, // average team level needed
}) {}
export const cfg_lineup_up_actAllCache = rowBy(cfg_lineup_up_act, ({ rewards_id, id }) => `${rewards_id}_${id}`);

/** Its shop and rank list. */
export class cfg_lineup_up_act_misc extends table({
  rewards_id: key(int), // reward plan
  payment_shop: int, // payment business type
  rank_key: int, // rank list key
}) {}
export const cfg_lineup_up_act_miscCache = rowBy(cfg_lineup_up_act_misc, 'rewards_id');
