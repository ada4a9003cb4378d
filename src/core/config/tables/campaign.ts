// The campaign: chapters and passes, idle fights, and the maps of the world.

import { eachRow, rowBy, rowsBy } from '../caches.ts';
import { numberTriples } from '../cells.ts';
import { goods, int, key, numbered, parsed, table, text } from '../table.ts';

/**
 * The passes of the campaign.
 *
 * What the client relies on:
 * - id 1 and id 12: the opening fights hide a fighter until a guide point
 */
export class cfg_main_battle extends table({
  id: key(int), // main-line pass number
  group: int, // chapter group
  guide: parsed(numberTriples), // triples of numbers; "0" or empty none
  need_level: int, // role level needed
  is_skip: int, // 1: the fight may not be skipped
  hero_id: int, // hero type id of the boss shown before the fight; 0 none (cfg_hero_base)
  guaji_reward_: numbered(text, 1, 4), // item|count: idle reward per minute; 4 = travel score
  guaji_monsters: text, // n,n|n,n: cfg_monster ids, first value of each entry
  scenename: text, // cfg_scene name of the fight
  name: text, // stage name, chapter name and rest parted by "·"
  event_name: text, // text with {0} and {1}
  max_progress: int, // value for {0}
  event_condition: text, // value for {1}
  link: text, // id|id|id: panel link of the required mission
  quick_gains_show: text, // n|n|n: item type ids that idle income and quick fights drop
  auto_type: int, // above 0: special stage that auto pass does not fight
}) {}
export const cfg_main_battleCache = rowBy(cfg_main_battle, 'id');

export const cfg_main_battle_groupCache = rowsBy(cfg_main_battle, 'group');

/** The last chapter group. */
export let MaxMainBattleGroup = 0;
eachRow(
  cfg_main_battle,
  ({ group }) => {
    MaxMainBattleGroup = Math.max(MaxMainBattleGroup, group);
  },
  () => {
    MaxMainBattleGroup = 0;
  },
);

/** Rewards for clearing a chapter. */
export class cfg_main_battle_chapter extends table({
  id: key(int),
  chapter: int, // chapter to clear
  reward_: goods,
}) {}
export const cfg_main_battle_chapterCache = rowBy(cfg_main_battle_chapter, 'id');

/** Pictures of the idle screen. Sky and floor may name several lands, between "|", for passes in turn. */
export class cfg_main_battle_chapter_bg extends table({
  chapter: key(int),
  bg_sky: text, // sky image
  bg_floor: text, // floor image
  bg_door: text, // gate image
  bg_sky_compressed: text, // its small twin
  bg_floor_compressed: text, // its small twin
  bg_door_compressed: text, // its small twin
  t8_map_res_key: int, // map id of the idle AI world; 0 = 8001
}) {}
export const cfg_main_battle_chapter_bgCache = rowBy(cfg_main_battle_chapter_bg, 'chapter');

/** Rewards for clearing a pass. */
export class cfg_main_battle_fetch extends table({
  id: key(int),
  pass_id: int, // stage to clear
  reward_: goods,
}) {}
export const cfg_main_battle_fetchCache = rowBy(cfg_main_battle_fetch, 'id');

/** Goals beside the idle screen. */
export class cfg_main_battle_mission extends table({
  id: key(int), // mission id
  pass_limit: int, // stage to clear
  show_tips: text, // rich hint text; may hold "|pass|", ends with a "<font" part
  show_img: text, // picture name
  show_profile: text, // model skin name
  show_title: text, // title picture name
  desc: text, // rich text while the mission runs
  reward_: goods,
}) {}
export const cfg_main_battle_missionCache = rowBy(cfg_main_battle_mission, 'id');

/** How the box of the idle rewards fills. */
export class cfg_guaji_box_time extends table({
  id: key(int),
  min_time: int, // idle minutes from (inclusive)
  max_time: int, // idle minutes to (exclusive)
  eff_name: text, // box effect
}) {}
export const cfg_guaji_box_timeCache = rowBy(cfg_guaji_box_time, 'id');

/**
 * Enemies that the idle scene meets.
 *
 * What the client relies on:
 * - an empty table gives monster 415101
 */
export class cfg_guaji_monster extends table({
  id: key(int),
  prob: int, // weight of the row
  monster_id_1: int, // hero type id of the first enemy; 0 none (cfg_hero_base)
  monster_id_2: int, // second enemy; 0 none
  monster_id_3: int, // third enemy; 0 none
  my_talk: text, // chance|text: chance out of 10000 and the text
  showdoor: int, // 1: comes with a gate
  doorres: text, // gate image name
}) {}
export const cfg_guaji_monsterCache = rowBy(cfg_guaji_monster, 'id');

/** The sum of all weights. */
export let cfg_guaji_monster_AllProb = 0;
eachRow(
  cfg_guaji_monster,
  ({ prob }) => {
    cfg_guaji_monster_AllProb = cfg_guaji_monster_AllProb + prob;
  },
  () => {
    cfg_guaji_monster_AllProb = 0;
  },
);

/**
 * Cards that make idle fights faster.
 *
 * What the client relies on:
 * - quick_fight_quanmin
 * - quick_fight_haohua
 * - quick_fight_zhizun
 */
export class cfg_tequan extends table({
  key: key(text), // privilege key
  add_time: int, // seconds one purchase lasts
  add_free_times: int, // free quick fights added
  add_buy_times: int, // bought quick fights added
  shop_id: int, // payment shop that sells it
  goods_id: int, // its entry in that shop
}) {}
export const cfg_tequanCache = rowBy(cfg_tequan, 'key');

/** The cities of the campaign map. */
export class cfg_world_city extends table({
  id: key(int), // city id = campaign chapter number
  name: text, // city name
  objx: int, // Tiled object x in px
  objy: int, // Tiled object y in px
  type: int, // 1, 2 or 4 (large city)
  model: text, // city image name
  miwu: text, // x_y|x_y: tiles free of fog once lifted
  group: int, // fog group: unlocked once the current chapter is greater
  neighbour: text, // n|n|n: neighbouring city ids
  cityshow: text, // x_y|x_y: the city's tiles
  boss_type: text, // n|n|n: hero type ids of the city's bosses (cfg_hero_base)
  is_finger: int, // 1: guide hand on the fight button
  autoOpen: int, // 1: a won chapter end leads to the world map at once
}) {}
export const cfg_world_cityCache = rowBy(cfg_world_city, 'id');

/** The tiled maps. */
export class cfg_tiled_map extends table({
  type: key(int), // map type: campaign, idle chapter and every war type; 1 by default
  mapid: text, // folder of the map's files
  road_gid: int, // gid of a road tile
  originx: int, // left edge of the usable area, map px
  originy: int, // top edge of the usable area, map px
  truewidth: int, // width of the usable area, px
  trueheight: int, // height of the usable area, px
  widthnum: int, // tiles per row, 100 or 200
  heightnum: int, // tiles per column
  isshowmiwu: int, // 1: fog, border and cloud overlays
  effectshow: text, // id_x_y|id_x_y: cfg_tiled_effect ids with their tiles; one character or less none
}) {}
export const cfg_tiled_mapCache = rowBy(cfg_tiled_map, 'type');

/** What moves on the tiled maps. */
export class cfg_tiled_effect extends table({
  id: key(int), // scenery id
  type: int, // 1 frame animation, 2 skeleton, 3 drifting still image
  effect_name: text, // animation or image name
  xoff: int, // px; above 100000 = -(value - 100000)
  yoff: int, // px; above 100000 = -(value - 100000)
  scale: int, // size in percent
}) {}
export const cfg_tiled_effectCache = rowBy(cfg_tiled_effect, 'id');
