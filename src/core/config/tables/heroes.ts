// Heroes, their levels, stages, stars and skins.

import { byText, eachRow, foldBy, insert, rowBy, rowsBy } from '../caches.ts';
import { attributes, int, key, numbered, table, text } from '../table.ts';

/**
 * What the client relies on:
 * - type 900001: figure shown for a player without an appearance hero
 * - type 215201: monster of the idle AI world
 */
export class cfg_hero_base extends table({
  type_id: key(int), // hero type id
  name: text, // hero name
  icon: text, // head and half-body picture name
  skin: text, // cfg_client_p6_skin id of the model, as text
  skin_2d: text, // 2D model picture, effect skin
  skin_half: text, // half-body portrait skin
  skin_half_x: text, // portrait offset x, whole number
  skin_half_y: text, // portrait offset y, whole number
  skin_half_scale: int, // portrait scale in percent
  nation: int, // nation, picture "nation_" + n
  rare_type: int, // rarity, picture "hero_rare_type_" + n
  init_star: int, // star at the start
  career: int, // 1 defence, 2 charge, 3 attack, 4 strategy, 5 support, 6 healing
  color: int, // base quality colour
  max_star: int, // top star
  hero_chip_id: int, // item type id of the hero's chips
  compose_chip_num: int, // chips needed to compose the hero
  open_day: int, // server day from which it is available; 999 not yet announced
  open_desc: text, // text before it is open
  stage_talent_id: int, // talent set; key of cfg_hero_stage_talent
  active_skills: text, // n|n|n: cfg_skill ids
  sound1: text, // voice sound name
  sound2: text, // voice sound name
  is_team: int, // 1: may join a line-up
  is_show_nation_eff: int, // 1: nation background effect shows
  soldier_skin: int, // cfg_client_p6_skin id of the soldiers
  desc: text, // hero text
  featur_name: text, // feature title
  feature_desc: text, // rich text of the feature
  sex: int, // 3rd rule kind of the chaos copy
  normal_skill: int, // cfg_skill id of the normal attack
  is_hero: int, // 1: a real hero
  is_wish: int, // 1: may be put on a wish list
  recommend_soul: text, // n|n|n: recommended war-soul suit numbers
  hero_complete_id: int, // item type id that stands for the whole hero
  buddy_score: int, // fate score of the hero
}) {}
export const cfg_hero_baseCache = rowBy(cfg_hero_base, 'type_id');
export const cfg_hero_base_chipIdCache = rowBy(cfg_hero_base, 'hero_chip_id');

/** What the levels of a hero cost. */
export class cfg_hero_level extends table({
  level: key(int), // hero level; the row holds the step to the next level
  cost_1: text, // item|count: hero experience
  cost_2: text, // item|count: silver
}) {}
export const cfg_hero_levelCache = rowBy(cfg_hero_level, 'level');

/** What the step to the next level costs. */
export function getCfgHeroLevel(level: number): cfg_hero_level | undefined {
  return cfg_hero_levelCache.get(level);
}

/** What a level gives, by star and career. */
export class cfg_hero_level_attr extends table({
  star: key(int), // hero star
  career: key(int), // hero career
  level: key(int), // hero level, from 1 without gaps
  attr_: attributes,
}) {}
export const cfg_hero_level_attrCache = rowBy(cfg_hero_level_attr, 'star', 'career', 'level');

/**
 * The rows of a star and career by level. They end with the highest level that the star allows, or go on for guests of
 * the temple, who may stand above it.
 */
export function getCfgHeroLevelAttrList(star: number, career: number): Map<number, cfg_hero_level_attr> | undefined {
  return cfg_hero_level_attrCache.get(star)?.get(career);
}

export function getCfgHeroLevelAttr(star: number, level: number, career: number): cfg_hero_level_attr | undefined {
  return getCfgHeroLevelAttrList(star, career)?.get(level);
}

/** How far stage, star and other heroes let a hero rise. */
export class cfg_hero_level_limit extends table({
  type: key(int), // limit kind: by stage, by star count, by heroes owned
  from_star: key(int), // first stage, star or level of the band
  end_star: int, // last stage, star or level of the band
  max_level: int, // highest hero level allowed
  need_hero_num: int, // heroes of at least max_level needed (third kind)
}) {}
export const cfg_hero_level_limitCache = rowsBy(cfg_hero_level_limit, 'type');

/** The first band of a limit that covers a value. */
export function GetHeroLvUpNeedHeroItem(type: number, value: number): cfg_hero_level_limit | undefined {
  return cfg_hero_level_limitCache.get(type)?.find((band) => band.from_star <= value && value <= band.end_star);
}

/** Where the next band of a limit begins; 0 when there is none. */
export function GetHeroNextUpdateLimit(type: number, value: number): number {
  const band = cfg_hero_level_limitCache.get(type)?.findLast((row) => row.from_star <= value && value <= row.end_star);
  return (band && GetHeroLvUpNeedHeroItem(type, band.end_star + 1)?.from_star) ?? 0;
}

/** The highest hero level that a stage or a star allows. */
export function GetHeroMaxUpdateLevel(type: number, value: number): number {
  return GetHeroLvUpNeedHeroItem(type, value)?.max_level ?? 0;
}

/**
 * The stages of a career.
 *
 * What the client relies on:
 * - ten stages make one big stage; the row of stage s holds the step to s + 1
 */
export class cfg_hero_stage extends table({
  career: key(int), // hero career
  stage: key(int), // stage number
  hero_lv_limit: int, // hero level cap at this stage
  cost_1: text, // item|count: cost of the step to the next stage
  cost_2: text, // item|count: second cost; empty none
  role_lv_limit: int, // role level needed
  open_day: int, // server day needed
  attr_: attributes,
}) {}
export const cfg_hero_stage_careerAndColorCache = rowBy(cfg_hero_stage, ({ career }) => String(career), 'stage');
export const cfg_hero_stageCache = rowBy(cfg_hero_stage, ({ career, stage }) => `${career}_${stage}`);

/** The last stage of a career. */
export const cfg_hero_stage_max_careerCache = foldBy(cfg_hero_stage, 'career', ({ stage }, last: number | undefined) =>
  Math.max(stage, last ?? 0),
);

/** For each career the levels that heroes may reach, with the last stage that has that limit. */
export const cfg_hero_stage_level_max_careerCache = foldBy(
  cfg_hero_stage,
  'career',
  ({ stage, hero_lv_limit }, limits: Map<number, readonly [level: number, stage: number]> = new Map()) =>
    limits.set(hero_lv_limit, [hero_lv_limit, Math.max(stage, limits.get(hero_lv_limit)?.[1] ?? 0)]),
);

/** The row that holds the step from a stage to the next. */
export function getHeroStage(career: number, stage: number): cfg_hero_stage | undefined {
  return cfg_hero_stage_careerAndColorCache.get(String(career))?.get(stage);
}

export function getHeroMaxStage(career: number): number {
  return cfg_hero_stage_max_careerCache.get(career) ?? 0;
}

/** Talents that the big stages open. */
export class cfg_hero_stage_talent extends table({
  stage_talent_id: key(int), // talent set
  level: key(int), // big stage that opens it, from 1
  desc_1: text, // rich text; two characters or less counts as none
  attr_: attributes,
}) {}
export const cfg_hero_stage_talentCache = rowsBy(cfg_hero_stage_talent, 'stage_talent_id');

export class cfg_hero_star extends table({
  type_id: key(int), // hero type id (cfg_hero_base)
  star: key(int), // star; the row holds the step to the next star
  cost_: numbered(text, 1, 1), // item|count: item cost
  cost_chip_: numbered(text, 1, 9), // item|count: chip costs
  comm_hero_chip: text, // item|count: common chip cost; one character or less none
  attr_: attributes,
}) {}
export const cfg_hero_starCache = rowsBy(cfg_hero_star, 'type_id');

/** All star rows of a hero type. */
export function getCfgHeroStarArr2(typeId: number): cfg_hero_star[] {
  return cfg_hero_starCache.get(typeId) ?? [];
}

/** The row that raises a hero type from a star to the next. */
export function getCfgHeroStar2(typeId: number, star: number): cfg_hero_star | undefined {
  return getCfgHeroStarArr2(typeId).find((row) => row.star === star);
}

export function getHeroMaxStar(typeId: number): number {
  return Math.max(0, ...getCfgHeroStarArr2(typeId).map((row) => row.star));
}

/** How many hero chips of one star count as one of a higher. */
export class cfg_hero_chip_star extends table({
  star: key(int), // lower chip star
  target_star: key(int), // target chip star
  need_num: int, // chips of the lower star that count as one
}) {}
export const cfg_hero_chip_starCache = rowBy(cfg_hero_chip_star, 'star', 'target_star');

/** How many chips of one star count as one of a higher star. */
export function getHeroChipStar(star: number, targetStar: number): cfg_hero_chip_star | undefined {
  return cfg_hero_chip_starCache.get(star)?.get(targetStar);
}

export class cfg_hero_skin extends table({
  skin_id: key(int), // skin id = item type id of the skin item; never equal to a hero type id
  hero_type_id: int, // hero type id (cfg_hero_base)
  skin: text, // cfg_client_p6_skin id of the model, as text
  skin_half: text, // half-body portrait skin
  skin_half_x: text, // portrait offset x, whole number
  skin_half_y: text, // portrait offset y, whole number
  skin_half_scale: int, // portrait scale in percent
  skin_name: text,
  desc: text, // rich text
  cost_chip: int, // hero chips that unlock it; 0 not by chips
  nation: int, // nation of the accepted chips; 0 any
  color: int, // colour of the accepted chips
  attr_: attributes, // attribute bonuses (fightAttr)
}) {}
export const cfg_hero_skinCache = rowBy(cfg_hero_skin, 'skin_id');
export const cfg_hero_skin_list = rowsBy(cfg_hero_skin, 'hero_type_id');

/** The hero types that have skins, in the order of their texts. */
export const cfg_hero_skinKeyList: number[] = [];
eachRow(
  cfg_hero_skin,
  ({ hero_type_id }) => {
    if (!cfg_hero_skinKeyList.includes(hero_type_id)) insert(cfg_hero_skinKeyList, hero_type_id, byText);
  },
  () => cfg_hero_skinKeyList.splice(0),
);

/** Frames of a hero's card by star and stage. */
export class cfg_hero_card_facade extends table({
  hero_id: key(int), // hero type id (cfg_hero_base)
  star: key(int), // applies from this star; 0 not by star
  stage: key(int), // applies from this stage; 0 not by stage
  card_frame: text, // picture; one character or less keeps the earlier one
  head_frame: text, // picture; as card_frame
  card_icon: text, // picture; as card_frame
  hero_info: text, // picture; as card_frame
}) {}
export const cfg_hero_card_facadeCache = rowsBy(cfg_hero_card_facade, 'hero_id');

/** Skills that several heroes cast together. */
export class cfg_hero_Comobo_skill extends table({
  skill_id: key(int), // combo skill id
  type_id: int, // main hero type
}) {}
export const cfg_hero_Comobo_skillCache = rowBy(cfg_hero_Comobo_skill, 'skill_id');

/** When places for reinforcements open. */
export class cfg_hero_limit_num extends table({
  type: key(int), // line-up type (the reinforcement line-up)
  level_limit: key(int), // role level at which a slot opens; six rows
}) {}
export const cfg_hero_limit_numCache = rowsBy(cfg_hero_limit_num, 'type');
