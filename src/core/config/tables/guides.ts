// The new-player guide, dialogues and help pages.

import { rowBy, rowsBy } from '../caches.ts';
import { int, key, numbered, table, text } from '../table.ts';

/** The steps of the guides. */
export class cfg_guide_helper extends table({
  guide_id: key(int), // guide id, six digits
  step: key(int), // position, from 0 without gaps
  guide_name: text, // name used in traces
  type: int, // 1 hand, 2 hand with a dark bubble, 3 dialogue, 4 black screen, 5 plain words, 6 show fight, 7 hero card
  ui_name: text, // panel that holds the target node; with words of a branch step, the only screen they are said on
  btn_name: text, // path of child names to the target, joined by "_"
  dialogue: text, // bubble text with "{0}"
  param_str: text, // value for "{0}"
  param: text, // hero type id, fight target id, panel link or event name, by type (cfg_hero_base)
  mask: int, // 1: mask turns dark as soon as the tip shows
  skip: int, // above 0: skip button
  show_skip_cd: int, // seconds until the skip button; with skip 0 until the step completes by itself
  is_player: int, // seconds of the invisible-target check, at least 1
  is_branch: int, // 1: branch step
  bubble_pos: int, // 0 by the hand's height, 1 above the hand, above 1 below
  startup: int, // start rule: 1 server guide taken once, 2 login skip, 3 only at login
  main_tab: int, // main tab to switch to; 0 none
  sound: text, // sound effect; empty none
  pic: text, // picture in the guide folder; empty none
  npc_name: text, // speaker; "我" = the role; empty hides the name plate
  model: text, // hero type id or skin id of the portrait
  position: text, // "1" left, else right
  bg: text, // background picture; empty none
}) {}
export const cfg_guide_helperCache = rowsBy(cfg_guide_helper, 'guide_id');

/** The row that carries a guide's own settings: that of its first step. */
export function getGuideHelper(guideId: number): cfg_guide_helper | undefined {
  return cfg_guide_helperCache.get(guideId)?.[0];
}

/** The levels at which a guide may start. */
export class cfg_guide_mission extends table({
  id: key(int), // guide id
  min_level: int, // first role level
  max_level: int, // last role level
}) {}
export const cfg_guide_missionCache = rowBy(cfg_guide_mission, 'id');

/**
 * Guides that start when a dialog opens.
 *
 * What the client relies on:
 * - ui_name "SymbolDialog" is also tested against the symbol guide
 */
export class cfg_guide_uiname extends table({
  ui_name: key(text), // dialog name, or tab owner name "_" tab child id
  id: int, // guide id
  hero_num_limit: int, // hero count needed
  open_day: int, // server day needed
  min_level: int, // role level needed
}) {}
export const cfg_guide_uinameCache = rowBy(cfg_guide_uiname, 'ui_name');

/**
 * The look of the idle screen that a platform starts with.
 *
 * What the client relies on:
 * - platform_name "default": used when the platform has no row
 */
export class cfg_guide_group_limit extends table({
  platform_name: key(text),
  guaji_index: int, // idle variant 0 walk, 1 AI world, 2 tower, 3 parade
}) {}
export const cfg_guide_group_limitCache = rowBy(cfg_guide_group_limit, 'platform_name');

/** Lines of the story dialogues. */
export class cfg_plot_dialogue extends table({
  plot_id: key(int),
  sys_id: key(int), // system id
  step: key(int), // line number, from 1
  timing: text, // moment at which the plot starts, compared with the caller's value
  type: int, // line kind (the guide's step types: dialogue, fight, black)
  npc_name: text, // speaker
  dialogue: text, // text with "{0}"
  param_str: text, // value for "{0}"
  pic: text, // picture in the guide folder; empty or "0" none
  model: text, // hero type id or skin id of the portrait
  position: text, // "1" speaker left, else right
  skip: int, // 1 shows the close button
}) {}
export const cfg_plot_dialogueCache = rowBy(cfg_plot_dialogue, ({ plot_id, sys_id }) => `${plot_id}_${sys_id}`, 'step');

/** The steps of a plot that belongs to a system. */
export function getPlotSteps(plotId: number, systemId: number): Map<number, cfg_plot_dialogue> | undefined {
  return cfg_plot_dialogueCache.get(`${plotId}_${systemId}`);
}

/** Story scripts and what starts them. */
export class cfg_chapter_dialog extends table({
  script_id: key(int),
  condition_type: int, // 1 city id, 2 main-line pass, 3 chapter
  condition_param: int, // value of the condition
  skip: int, // 1 shows the skip button
  bg_img: text, // background picture; empty or "0" none
  run_hero: text, // {city,hero}|{city,hero}: from-city id and hero type id of allied marches (cfg_hero_base)
  isEff: int, // 1: war effect on the new city
}) {}
export const cfg_chapter_dialog_cache = rowBy(cfg_chapter_dialog, 'script_id');

/** The script bound to a condition: 1 a city, 2 a pass, 3 a chapter. */
export function getCfgChapterDialog(conditionType: number, param: number): cfg_chapter_dialog | undefined {
  return [...cfg_chapter_dialog_cache.values()].find(
    (row) => row.condition_type === conditionType && row.condition_param === param,
  );
}

/** Lines of the story scripts. */
export class cfg_chapter_script extends table({
  script_id: key(int),
  step: key(int), // line number
  npc_name: text, // speaker; empty narration; "我" the player
  dialog: text, // rich text of the line
  pic: text, // picture in the guide folder; empty or "0" none
  model: text, // hero type id of the half-body portrait; empty none (cfg_hero_base)
  position: text, // 1 speaker left, 2 right, else no portrait
}) {}
export const cfg_chapter_scriptCache = rowsBy(cfg_chapter_script, 'script_id');

/**
 * What the figure of a panel may say.
 *
 * What the client relies on:
 * - the arena panel (ARENA_COMMON) needs lines
 */
export class cfg_panel_dialog extends table({
  panel_id: key(int),
  id: key(int), // line number
  desc: text, // line of dialogue
}) {}
export const cfg_panel_dialogCache = rowsBy(cfg_panel_dialog, 'panel_id');

/** The lines that a panel's figure may say. */
export function modelDialog(panelId: number): cfg_panel_dialog[] {
  return cfg_panel_dialogCache.get(panelId) ?? [];
}

/** Pages of the game's own wiki. */
export class cfg_game_helper extends table({
  type: key(int), // type id of the tab
  id: key(int),
  type_name: text, // tab label
  name: text, // topic title
  res_: numbered(text), // section title
  desc_: numbered(text), // rich-text body of the section
}) {}
export const cfg_game_helperTypeCache = rowsBy(cfg_game_helper, 'type');
