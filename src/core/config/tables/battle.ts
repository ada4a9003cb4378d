// Fights: their kinds, scenes, monsters, and how skills and effects look.

import { foldBy, rowBy, rowList, rowsBy } from '../caches.ts';
import { float, int, key, table, text } from '../table.ts';

/** Names of the line-up types. */
export class cfg_match_type extends table({
  match_type: key(int), // line-up type
  match_name: text,
}) {}
export const cfg_match_typeCache = rowBy(cfg_match_type, 'match_type');

/**
 * Fight maps of the modes.
 *
 * What the client relies on:
 * - mapId 3010001: war fight scene
 * - mapId 1100001: random PvP fight scene
 * - mapId 3010002: scene of every chaos fight
 * - mapId 2040001: fight map of the Nian monster
 */
export class cfg_pvp_map extends table({
  mapId: key(int), // fight map id
  match_type: int,
  scenename: text, // cfg_scene name
  name: text,
}) {}
export const cfg_pvp_mapCache = rowBy(cfg_pvp_map, 'mapId');

export const cfg_pvp_mapTypeCache = rowsBy(cfg_pvp_map, 'match_type');

/** The fight maps of a match type. */
export function getPvpMapTypeToCfg(matchType: number): cfg_pvp_map[] {
  return cfg_pvp_mapTypeCache.get(matchType) ?? [];
}

/**
 * Backgrounds and music of fights.
 *
 * What the client relies on:
 * - name "scene1": default scene
 */
export class cfg_scene extends table({
  name: key(text), // scene name
  bg_img: text, // background picture in the battle folder; a "_compressed" twin exists
  sound: text, // background music; empty none
}) {}
export const cfg_sceneCache = rowBy(cfg_scene, 'name');

export class cfg_monster extends table({
  type_id: key(int), // monster type id
  hero_id: int, // cfg_hero_base id of the hero it looks like
  skin: text, // cfg_client_p6_skin id of the model, as text
  level: int, // shown level
  scale: float, // model scale; 0 or less = the skin's size
  name: text,
}) {}
export const cfg_monsterCache = rowBy(cfg_monster, 'type_id');

/** Six places of monsters. */
export class cfg_monster_group extends table({
  id: key(int), // group id
  monster_id_1: int, // monster at place 1; 0 empty
  monster_id_2: int, // place 2
  monster_id_3: int, // place 3
  monster_id_4: int, // place 4
  monster_id_5: int, // place 5
  monster_id_6: int, // place 6
}) {}
export const cfg_monster_groupCache = rowBy(cfg_monster_group, 'id');

/** Hints for a fight. */
export class cfg_monster_tips extends table({
  id: key(int), // tip id
  desc: text, // text with an optional "{0}" that becomes a link
  sysName: text, // text of that link
}) {}
export const cfg_monster_tipsCache = rowBy(cfg_monster_tips, 'id');

/** Ways to become stronger that a lost fight shows. */
export class cfg_fail_tips extends table({
  id: key(int),
  min_level: int, // first role level
  max_level: int, // last role level
  path: text, // n|n|n: ids of cfg_huoqutujing_ groups
}) {}
export const cfg_fail_tipsCache = rowList(cfg_fail_tips);

/** Fights that show what a pack can do. */
export class cfg_fight_show extends table({
  id: key(int), // demonstration fight id
}) {}
export const cfg_fight_showCache = rowBy(cfg_fight_show, 'id');

/** How a skill is played. */
export class cfg_client_p6_skill extends table({
  skill_id: key(int),
  effect_id: text, // n|n|n: cfg_client_p6_effect ids in order; one character or less none
  action: text, // skeleton action of the caster
  combat_type: int, // CombatType: runs to the target, dashes through it, else stands
  fulleffname: text, // splash portrait: "name.sk,x,y", a ".png" file or a picture name; one character or less none
  short_effect: text, // "name.sk,x,y" effect skeleton behind the portrait; one character or less none
  short_icon: text, // name|flag: name picture in "skill_joint/"; flag "0" no backdrop, "1" white; empty none
  short_bg: text, // scene picture of the backdrop; empty none
  shock: text, // n,n,n,n,n,n: total ms, periods, horizontal px, vertical px, force, kind; empty none
  skill_name: text, // name (editor)
}) {}
export const cfg_client_p6_skillCache = rowBy(cfg_client_p6_skill, 'skill_id');

/** How an effect is played. */
export class cfg_client_p6_effect extends table({
  effect_id: key(int),
  effect: text, // skeleton animation name
  ani_index: int, // skeleton action to play
  delay: int, // ms of play time until it appears
  time_out: int, // ms of life of a non-flying, non-looping effect
  floor: int, // 1 under the roles, else over everything
  fly: int, // EffectType: stays, flies, flies to every target
  play_pos: int, // EffectType placement: user, target, map places
  offsetX: int, // px, mirrored for camp 2
  offsetY: int, // px
  mirror: int, // 1: takes the role's facing
  bezier: int, // px height of the arc; 0 straight
  fly_speed: int, // px per second; 0 = 800
  sound: text, // sound name; empty none
  hit_effect_id: int, // cfg_client_p6_effect id played on the targets; 0 none
  delay_harm: text, // {ms,percent}|{ms,percent}: hit delays and damage shares, sum 100; one character or less none
  fly_type: int, // knock-back kind (HurtFly)
  name: text, // name (editor)
}) {}
export const cfg_client_p6_effectCache = rowBy(cfg_client_p6_effect, 'effect_id');

/** Models of the fighters. */
export class cfg_client_p6_skin extends table({
  skin_id: key(int),
  skin_url: text, // cfg_ani_atlas_map_t8 name of the animation
  size: float, // model scale
  width: int, // body width in px; 0 default
  height: int, // body height in px; 0 default
}) {}
export const cfg_client_p6_skinCache = rowBy(cfg_client_p6_skin, 'skin_id');

/** Where the files of an animation lie. */
export class cfg_ani_atlas_map_t8 extends table({
  ani_name: key(text), // animation name callers use
  res_type: int, // resource type (T8AnimationResType: frame atlas or skeleton kind)
  url_num: int, // folder number; for skeleton kinds also the skeleton type
  res_name: text, // skeleton name
  skin: text, // skeleton skin; empty none
  atlas_res: text, // atlas name of a frame animation; empty none
}) {}
export const cfg_ani_atlas_map_t8Cache = rowBy(cfg_ani_atlas_map_t8, 'ani_name');

/** Skeletons that adapt to the size of their place. */
export class cfg_skeleton_adaptive_t8 extends table({
  adaptive_skel: key(text), // skeleton name
  skel_type: key(int), // skeleton type (ESkeletonType)
}) {}

/** The names of the skeletons that adapt, each followed by its type. */
export const cfg_skeleton_adaptive_t8Cache = foldBy(
  cfg_skeleton_adaptive_t8,
  ({ adaptive_skel, skel_type }) => `${adaptive_skel}${skel_type}`,
  () => true,
);
