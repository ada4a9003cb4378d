// Which systems are open and where their icons stand, settings, texts and sounds of the whole client.

import { foldBy, insert, rowBy, rowList, rowsBy, rowsByEach, where } from '../caches.ts';
import { numberList, numbersFrom } from '../cells.ts';
import { goods, int, key, table, text } from '../table.ts';

/** When a system opens, and where its opening is announced. */
export class cfg_sys_openlv extends table({
  eventId: key(int), // system id = panel id
  childId: key(int), // sub id; 0 the system itself
  systemName: text, // name shown in texts
  open_vip: int, // VIP level needed
  openLevel: int, // role level needed; above 998 = never by level
  openDays: int, // server day from which it is open
  guaji_pass: int, // main-line pass needed; 0 none
  tower_pass: int, // trial floor needed; 0 none
  open_hour: text, // h:m:s|h:m:s: daily opening hours; empty or one character = all day
  tabIndex: int, // main tab 1 to 7 the system lives on; 0 none
  open_tips_index: int, // above 0: announces its opening with a badge; 10 or more also by a dialog, largest first
  main_open_preview: int, // above 0: listed in the main-city preview
  preview_level: text, // level|level: levels (first to last) whose preview lists it; a single level; "0" none
  preview_icon: text, // tab-icon image name
  preview_desc: text, // text of the level-up preview
}) {}
export const cfg_sys_openlvCache = rowBy(cfg_sys_openlv, 'eventId', 'childId');

export const cfg_sys_open_tipsCache = rowBy(
  where(cfg_sys_openlv, (row) => row.open_tips_index > 0),
  'eventId',
  'childId',
);

export const cfg_sys_mian_previewCache = rowList(where(cfg_sys_openlv, (row) => row.main_open_preview > 0));

/** The systems that the preview of a level lists. */
export const cfg_sys_previewCache = rowsByEach(cfg_sys_openlv, ({ preview_level }) => {
  const [first, last = first] = numberList(preview_level);
  return first ? numbersFrom(first, last!) : [];
});

/** The opening rule of a system; none when it is always open. */
export function getSysOpenLvConfig(systemId: number, subId = 0): cfg_sys_openlv | undefined {
  return cfg_sys_openlvCache.get(systemId)?.get(subId);
}

/** The list of systems that still open. */
export class cfg_sys_open_notice extends table({
  id: key(int), // row id, order of the list
  eventId: int, // system id
  childId: int, // sub id
  systemName: text, // shown name
  option: text, // description
}) {}
export const cfg_sys_open_noticeCache = rowBy(cfg_sys_open_notice, 'id');

/** The icons of the main screen. */
export class cfg_activity_icon extends table({
  id: key(int), // icon id = panel (system) id
  parentID: int, // 0 top-level icon, else id of the parent icon in whose pop-up row it shows
  openType: int, // 1: shows only while the server lists it; other: from role level openlv
  openlv: int, // role level; 999 = child icon never offered in a pop-up row
  show_tag: int, // 1 city layers, 2 idle layer, 3 both
  pos: int, // city: 1 top layer, 2 bottom layer, 0 none
  align: int, // city top layer: 1 left group, 2 right group
  floor: int, // city order, ascending; bottom layer: row 0 to 3
  weight: int, // order within floor and in the pop-up row, ascending
  gj_pos: int, // idle layer: 1 left group, 2 right column
  gj_floor: int, // idle order, first key
  gj_sort: int, // idle order, second key
  icon: text, // main-UI image name
  showEff: int, // 1 looping "icon_first_charge" effect, 3 fly effect aims at the city icon
}) {}
export const cfg_activity_iconCache = rowBy(cfg_activity_icon, 'id');

export const cfg_activity_iconParentCache = foldBy(
  where(cfg_activity_icon, (icon) => icon.parentID !== 0),
  'parentID',
  (icon, icons: cfg_activity_icon[] | undefined) => insert(icons, icon, act_sub_icon_sort),
);

/** The order of the icons in the pop-up row of their parent. */
export function act_sub_icon_sort(a: cfg_activity_icon, b: cfg_activity_icon): number {
  return a.weight - b.weight;
}

/**
 * Settings of the whole client; a row replaces the setting of the same name in MiscConst.
 *
 * What the client relies on:
 * - main_bottomLayer_fight_change: value = role level up to which the bottom tabs are locked in fights, comment =
 *   toast
 * - fight_review_limit
 * - role_rename_cost_gold
 * - inherit_level_limit: lowest level of an inheritance source; 1 when missing
 * - hero_chip_op_limit: list of hero chip item type ids that may never be paid
 * - war_team_max_tili: whole number, stamina maximum of a war team
 * - world_boss_can_buy_times: buys per day
 * - world_boss_consume_gold: list of gold prices by the number already bought
 * - world_boss_start_time: [h|m|s] daily start
 */
export class cfg_misc_config extends table({
  key: key(text), // setting name
  value: text, // setting value
  comment: text, // text shown with it
}) {}
export const cfg_misc_configCache = rowBy(cfg_misc_config, 'key');

/**
 * Texts of the help pages.
 *
 * What the client relies on:
 * - id 35: rule text above the drop rates
 * - id 74: settings description
 * - id 78: family activity tip
 * - id 148: family conscription text
 * - id 175: body text of the mail screens
 * - id 59: unification rules
 * - id 63: family camp rules
 * - ids 70 to 72: war help pages
 * - id 73: rally rules
 * - id 110, 117, 165: king war texts
 * - id 153: cross-war camp text
 * - ids 95 and 96: fund help texts, "{0}" = gold
 * - ids of help pages opened by code: 33, 36, 37, 44, 45, 47 to 50, 57, 64, 65, 67, 69, 76, 79 to 82, 84, 90, 93,
 *   101, 105, 116 to 118, 121 to 123, 131, 133, 138, 143, 146, 154, 159, 166, 176, 177
 */
export class cfg_game_desc extends table({
  id: key(int), // help id
  desc: text, // rich text
}) {}
export const cfg_game_descCache = rowBy(cfg_game_desc, 'id');

/** Texts of the tips that the server sends by number. */
export class cfg_tips extends table({
  id: key(int), // tip code
  msg: text, // text with "{0}" places and typed parts
}) {}
export const cfg_tipsCache = rowBy(cfg_tips, 'id');

/**
 * Texts of the server's refusals.
 *
 * What the client relies on:
 * - codeId 101: reads "元宝不足" while recharge offers are hidden
 * - codeId 382024: a skill for a place of the dice line-up that has no mount
 * - codeId 382025: text of an empty dice walk
 */
export class errorCode extends table({
  codeId: key(int), // error code
  codeReason: text, // text with "{0}" places and typed parts
}) {}
export const cfg_errorCodeCache = rowBy(errorCode, 'codeId');

export class cfg_bubble_tips extends table({
  id: key(int), // tip id
}) {}
export const cfg_bubble_tipsCache = rowBy(cfg_bubble_tips, 'id');

/** What the loading screen tells the player. */
export class cfg_load_tips extends table({
  key: key(text), // tip as rich text
  times: int, // seconds to show it
}) {}
export const cfg_load_tipsCache = rowList(cfg_load_tips);

/** Titles of the floating attribute changes. */
export class cfg_fly_font_type extends table({
  type: key(int), // fly-text type
  title: text, // title picture name
}) {}
export const cfg_fly_font_typeCache = rowBy(cfg_fly_font_type, 'type');

/**
 * What the client relies on:
 * - id 100: default sound of title bars
 */
export class cfg_music extends table({
  id: key(int), // sound id
  music_name: text, // sound file name without folder and suffix
}) {}
export const cfg_musicCache = rowBy(cfg_music, 'id');

/** Sounds that dialogs play. */
export class cfg_musicUI extends table({
  dialog_name: key(text),
  music_type: key(int), // 1 sound effect, 2 background music
  music_name: key(text), // sound file name
  close_music: text, // background music played at closing; empty none
}) {}
export const cfg_musicUICache = rowsBy(cfg_musicUI, 'dialog_name');

/** Questions and answers of the customer service. */
export class cfg_game_question extends table({
  id: key(int),
  question: text,
  answer: text,
}) {}
export const cfg_game_questionCache = rowList(cfg_game_question);

/** The invitation to praise the game on a platform. */
export class cfg_praise_activity extends table({
  platform: key(text), // platform name
  desc: text, // text of the alert
}) {}
export const cfg_praise_activityCache = rowBy(cfg_praise_activity, 'platform');

/** The player group of a platform. */
export class cfg_qq_group extends table({
  platform_name: key(text),
  group_name: text,
  qr_code: text, // QR image name; empty none
}) {}
export const cfg_qq_groupCache = rowBy(cfg_qq_group, 'platform_name');

/** Hosts that the developer dialog can send the log to. */
export class cfg_ip_set extends table({
  key: key(text), // choice name
  adress: text, // log host address
}) {}
export const cfg_ip_setCache = rowBy(cfg_ip_set, 'key');

/** Commands of the developer dialog. */
export class cfg_cmd extends table({
  id: key(int),
  group: text, // tab the command stands on
  order: text, // command keyword
  desc: text, // text of the row
  value: text, // default parameter
  inputTxt: text, // prompt of the parameter field
  isShowInput: int, // 1: shows a parameter field
}) {}
export const cfg_cmdGroupCache = rowsBy(cfg_cmd, 'group');

/** What the growth hub says about a system. */
export class cfg_grow_tips extends table({
  sys_id: key(int), // panel id
  desc: text, // rich text
  reward_: goods,
}) {}
export const cfg_grow_tipsCache = rowBy(cfg_grow_tips, 'sys_id');

/** The ways to become stronger. */
export class cfg_strong extends table({
  id: key(int), // topic id
  name: text,
  desc: text, // text
  pic: int, // item type id shown as icon
  type: int, // 2: systems and texts, else an item whose obtain ways are listed
  type_id: text, // id_id|text: type 2: system id "_" sub id or a text; else an item type id
}) {}
export const cfg_strongCache = rowBy(cfg_strong, 'id');

/** Posters that pop up by level or day. */
export class cfg_ad_show extends table({
  id: key(int), // order of showing
  show_type: int, // 1 by level, 2 server days, 3 calendar dates
  open_lv: int, // role level at which a level-up shows it
  open_time: text, // server day or date, first
  end_time: text, // server day or date, last
  show_img: text, // picture file in "ad/" with its extension
  button_soure: text, // go button picture; empty none
  pos: text, // x,y: go button position
  link: text, // id|id|id
}) {}
export const cfg_ad_showCache = rowBy(cfg_ad_show, 'id');

export class cfg_base_antensity extends table({
  id: key(int),
}) {}
