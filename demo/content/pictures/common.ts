import { cardBack, cardFrame, emptyCell, headFrame, itemFrame, selectFrame } from '#demo/art/cards';
import {
  barFill,
  barTrack,
  buttonStates,
  checkBoxStates,
  lamp,
  rowStates,
  scrollBar,
  signButton,
  tabStates,
  wordButton,
} from '#demo/art/controls';
import { itemIcon } from '#demo/art/items';
import { emptyScene } from '#demo/art/landscapes';
import { featureIcon } from '#demo/art/mainScreen';
import * as mark from '#demo/art/marks';
import { palette } from '#demo/art/palette';
import {
  bubble,
  listRow,
  nightPanel,
  paperInset,
  paperPanel,
  popupFrame,
  sectionTitle,
  titleBar,
  titleWings,
} from '#demo/art/panels';
import { emptyFigure } from '#demo/art/people/portraits';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { numberFont, titleWords } from '#demo/art/words';
import { pictures } from './catalogue.ts';

const textButton = { width: 160, height: 60 };
const rarities = ['N', 'R', 'SR', 'SSR'];

/** What every screen uses. */
export const common = pictures('common', {
  // Buttons and tabs
  btnBlue: () => buttonStates('blue', textButton),
  btnGreen: () => buttonStates('green', textButton),
  btnRed: () => buttonStates('red', textButton),
  btnYellow: () => buttonStates('yellow', textButton),
  btnChange: () => tabStates({ width: 138, height: 60 }),
  btn_back: () => signButton({ sign: 'back' }),
  btn_left: () => signButton({ sign: 'left' }),
  btn_right: () => signButton({ sign: 'right' }),
  help: () => signButton({ sign: 'help' }),
  'btn_nation_{0-4}': (nation) => sign.sealTab({ nation }),
  'btn_nation_2_{1-6}': (quality) => plate.qualityDisc({ quality, size: 52 }),
  img_nation_select: () => plate.light({ width: 64, height: 79, color: palette.gold }),
  tab_2: () => tabStates({ width: 62, height: 120 }),
  tab_blue: () => tabStates({ width: 132, height: 60 }),
  tab_btn: () => tabStates(),
  check: () => checkBoxStates({ width: 38, height: 38 }),
  huifang: () => wordButton({ text: '回放', tone: 'blue', width: 100, height: 44 }),
  share: () => wordButton({ text: '分享', tone: 'blue', width: 100, height: 44 }),

  // Panels, rows and shades
  black: () => plate.fill('#000', 1),
  bar: () => barFill(),
  bar_bg: () => barTrack(),
  content_bg: () => nightPanel(),
  content_bg2: () => listRow({ width: 240, height: 102 }),
  sub_bg: () => paperPanel(),
  'img_bg{1-2}': (n) => plate.band(n === 1 ? palette.paperShade : palette.paper),
  'item_bg_color_{1-6}': (quality) => plate.qualityRow({ quality }),
  tips_bg: () => bubble(),
  title_bar: () => titleBar(),
  title_wings: () => titleWings(),
  section_title: () => sectionTitle(),
  inset: () => paperInset(),
  empty: () => emptyScene(),
  img_13: () => plate.fill(palette.ink, 0.72),
  item_mask: () => plate.fill(palette.ink, 0.72, { width: 96, height: 26 }),
  guide_mask_bg: () => plate.fill('#0d0b0c', 0.68),
  guide_mask: () => plate.light({ width: 200, height: 200, color: '#fff' }),
  transparent: () => plate.nothing(),
  familyredpack_title: () => plate.strap({ width: 96, height: 24, tone: 'red' }),
  privilegebg: () => plate.strap({ width: 96, height: 24, tone: 'yellow' }),

  // Items and heroes
  'itemBg{0-6}': (quality) => (quality ? itemFrame({ quality }) : emptyCell()),
  itemBg_hero: () => emptyFigure({ size: 96 }),
  'color_{1-6}': (quality) => headFrame({ quality }),
  'color_{1-6}_1': (quality) => plate.qualityDisc({ quality }),
  head_frame: () => headFrame({ quality: 0 }),
  img_4: () => selectFrame(),
  'hero_{1-6}': (quality) => cardFrame({ quality }),
  'hero_info_{1-6}': (quality) => cardBack({ quality }),
  'hero_nation_{1-4}': (nation) => mark.nationMark({ nation }),
  'hero_quality_{1-4}': (rare) => sign.rarity({ text: rarities[rare - 1], quality: rare + 1, height: 26 }),
  'hero_rare_type_{1-4}': (rare) => sign.rarity({ text: rarities[rare - 1], quality: rare + 1, height: 56 }),
  defaultrole: () => emptyFigure({ size: 150 }),
  'career_{1-6}': (career) => mark.careerMark({ career }),
  'nation_{1-4}': (nation) => mark.nationMark({ nation }),
  'fight_country{1-4}': (nation) => mark.nationMark({ nation, size: 24 }),
  'carve_color_{1-6}': (quality) => plate.qualityPlate({ quality }),
  'strength_{1-6}': (quality) => plate.qualityPlate({ quality, width: 44 }),
  'ji_ping_{101-106}': (light) => sign.tag({ text: '极品', tone: light > 104 ? 'red' : 'yellow', height: 26 }),
  'title_{1-12}': (level) => sign.honour({ level }),

  // Marks and stamps
  red_point: () => mark.redPoint(),
  star_1: () => mark.star(),
  star_2: () => mark.star({ on: false }),
  'bag_star{1-6}': (tier) => mark.star({ size: 20, tone: tier > 3 ? 'red' : 'gold' }),
  'rank_{1-4}': (rank) => mark.rankMark({ rank, text: rank > 3 ? '' : undefined, size: 60 }),
  yiguoqi: () => mark.stamp({ text: '已过期', tone: 'gray' }),
  yilingqu: () => mark.stamp(),
  vip: () => sign.vipTag(),
  debris: () => sign.seal({ text: '碎', tone: 'red', size: 28 }),
  img_line_up: () => mark.stamp({ text: '上阵', tone: 'green' }),
  apparel: () => sign.tag({ text: '穿戴中' }),
  daijihuo_icon: () => sign.tag({ text: '待激活', tone: 'gray' }),
  img_14: () => sign.tag({ text: '已上阵' }),
  max_lv: () => sign.tag({ text: '已满级', tone: 'yellow' }),
  state_1: () => sign.tag({ text: '上阵' }),
  state_2: () => sign.tag({ text: '援军', tone: 'blue' }),
  state_3: () => sign.tag({ text: '租借', tone: 'yellow' }),
  cornerMark_1: () => sign.corner({ text: '特惠' }),
  cornerMark_2: () => sign.corner({ text: '热卖', tone: 'yellow' }),
  img_tag: () => sign.corner({ text: '今日' }),
  img_tag1: () => sign.corner({ text: '可领', tone: 'green' }),
  'img_zhe{1-9}': (discount) => sign.corner({ text: `${discount}折` }),
  city_lock: () => mark.lock(),

  // Small signs
  add: () => sign.plus(),
  arrow: () => sign.arrow(),
  gold: () => itemIcon({ kind: 'ingot', size: 30 }),
  strike: () => plate.fill('#b52a18', 1),
  tick: () => sign.tick(),
  img_power: () => itemIcon({ kind: 'weapon', seed: 8, size: 44 }),
  img_11: () => sign.rising({ width: 20, height: 30 }),
  jian_up: () => mark.changeArrow(),
  jian_down: () => mark.changeArrow({ up: false }),
  img_left: () => sign.pointer({ way: 'left' }),
  img_right: () => sign.pointer({ way: 'right' }),
  guide_1: () => mark.guideHand(),
  guide_next: () => sign.pointer({ way: 'down', size: 30 }),
  'path_{1-4}': (way) => lamp({ tone: (['green', 'gold', 'red', 'gray'] as const)[way - 1], size: 20 }),
  img_war_hp_1: () => barFill({ width: 80, height: 8, tone: 'red' }),
  icon_ji: () => titleWords({ text: '级', height: 22, tone: 'white', face: 'plain' }),
  icon_ji_num: () => numberFont({ tone: 'white', height: 20, characters: '1234567890', cell: 14 }),
});

/** What login, notices and the loading screen use before the rest is there. */
export const common2 = pictures('common2', {
  aninone: () => plate.nothing(),
  btn_close: () => signButton(),
  btn_rect: () => tabStates({ width: 132, height: 56 }),
  btnhuang: () => buttonStates('yellow', { width: 176, height: 64 }),
  btnlang: () => buttonStates('blue', { width: 176, height: 64 }),
  content_bg: () => nightPanel(),
  grayMask: () => plate.fill('#0d0b0c', 0.68),
  tab_blue: () => tabStates({ width: 132, height: 60 }),
  tipsBg: () => plate.strap({ width: 300, height: 46, tone: 'gray' }),
  top_panel_bg_notitle_2: () => popupFrame(),
  top_title: () => plate.titlePlate({ width: 400, height: 48 }),
});

export const login = pictures('login', {
  '4.png': () => buttonStates('yellow', { width: 220, height: 80 }),
  btnSelect: () => checkBoxStates({ width: 50, height: 48 }),
  button: () => buttonStates('yellow', { width: 220, height: 80 }),
  img_1: () => plate.fill(palette.ink, 0.5, { width: 506, height: 60 }),
  img_age_notice: () => sign.ageRating({ text: '12+' }),
  new: () => mark.badge(),
  notice_btn: () => featureIcon({ item: 'scroll', text: '公告', size: 84 }),
  select_btn: () => rowStates({ width: 240, height: 64 }),
  'status_{0-3}': (state) => lamp({ tone: (['green', 'gray', 'gold', 'red'] as const)[state] }),
  switchbg: () => plate.strap({ width: 126, height: 40, tone: 'gray' }),
  tuijian: () => sign.corner({ text: '荐', size: 48 }),
  vscroll: () => scrollBar(),
});
