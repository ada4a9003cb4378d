import * as badges from '#demo/art/badges';
import { banner } from '#demo/art/banners';
import { cardBack, headFrame } from '#demo/art/cards';
import * as charts from '#demo/art/charts';
import { wordButton } from '#demo/art/controls';
import * as festive from '#demo/art/festive';
import { nationScene } from '#demo/art/homelands';
import { itemIcon } from '#demo/art/items';
import { landscape } from '#demo/art/landscapes';
import * as maps from '#demo/art/maps';
import { lock, stamp, star } from '#demo/art/marks';
import * as monuments from '#demo/art/monuments';
import { palette } from '#demo/art/palette';
import { listRow } from '#demo/art/panels';
import { hall, yard } from '#demo/art/places';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import * as sign from '#demo/art/signs';
import { skillIcon } from '#demo/art/skills';
import { personOf } from '../people.ts';
import { equipmentKinds } from './battle.ts';
import { pictures } from './catalogue.ts';
import { caption, icon, sheet } from './shared.ts';

const numerals = '一二三四五六七八九十';
const nationNames = ['', '魏', '蜀', '吴', '群'];
const entries: [item: string, text: string][] = [
  ['wine', '好友'],
  ['flag', '称号'],
  ['map', '星图'],
  ['book', '列传'],
];
const smithy: [item: string, text: string][] = [
  ['weapon', '养成'],
  ['bag', '合成'],
  ['box', '回收'],
  ['armour', '装备'],
  ['talisman', '觉醒'],
];

/** Fights against the computer by the ids of their systems: name, and who waits there. */
const trials: Readonly<Record<string, readonly [text: string, ...heroes: number[]]>> = {
  1017: ['混沌之境', 440501, 410401],
  1025: ['跨服首领', 430101, 110201],
  1031: ['日常副本', 220101, 210201],
  1090: ['奇门迷阵', 240401, 340201],
  1114: ['乱世首领', 410401],
  1127: ['攻城掠地', 320301, 120401],
  1134: ['塔防之战', 230701],
  1135: ['天下试炼', 230601, 130301],
  1138: ['无双试炼', 230301, 330401],
};

/** Equipment, charts, tactics and training: what makes heroes stronger. */
export const growth = [
  pictures('forge', {
    'carve_{0-6}': (level) =>
      sign.seal({
        text: '印云虎凤龙麟龟'[level]!,
        tone: (['gray', 'green', 'blue', 'blue', 'yellow', 'red', 'red'] as const)[level],
        size: 88,
      }),
    'equip_color_{1-6}': (quality) => headFrame({ quality }),
  }),
  pictures('master', {
    btnAutoRefine: () => wordButton({ text: '自动精炼', tone: 'blue' }),
    img_item_bg_1: () => plate.band(palette.paperShade),
    img_item_bg_2: () => plate.band(palette.paper),
    img_unlock: () => wordButton({ text: '解锁' }),
    img_up_star: () => wordButton({ text: '升星' }),
    'kind_{1-6}': (kind) => plate.outlineOf(equipmentKinds[kind - 1]),
  }),
  pictures('res/ui/master', {
    img_bg1: () => plate.pedestal({ width: 680, height: 260 }),
    'sb_type_{1-6}': (op) => caption(['解锁成功', '升星成功', '升级成功', '升阶成功', '觉醒成功', '重铸成功'][op - 1]),
    '{*}': (name) => skillIcon({ seed: hash(name) }),
  }),
  pictures('masterHalo', {
    img_active: () => sign.tag({ text: '已激活' }),
    'img_attr_icon_{1-12}': (code) =>
      itemIcon({ kind: ['fruit', 'weapon', 'armour', 'boots'][code % 4], seed: code, size: 36 }),
    'img_attr_item_bg_{1-2}': (n) => plate.band(n === 1 ? palette.paperShade : palette.paper),
  }),
  pictures('res/ui/smithy', {
    'smithy_type_{1-5}': (id) => banner({ text: smithy[id - 1][1], item: smithy[id - 1][0], width: 660, height: 250 }),
  }),
  pictures('res/ui/grow', {
    'grow_item_icon_{*}': (systemId) => {
      const [text, ...heroes] = trials[systemId] ?? ['历练', 220101];
      return banner({
        text,
        seed: systemId,
        width: 676,
        height: 240,
        wordsTop: 14,
        wordsHeight: 52,
        heroes: heroes.map((hero) => personOf(hero)),
      });
    },
  }),

  // Charts and stars
  pictures('res/ui/zhenTu', {
    active: () => stamp({ text: '已激活', tone: 'green' }),
    'chapter_{1-9}': (chapter) => charts.chartScroll({ chapter }),
    'chapter_{1-9}_light': () => plate.light({ width: 280, height: 420, color: '#ffd257' }),
    'chapter_{1-9}_title': (chapter) => caption(`第${numerals[chapter - 1]}阵`, 'gold', 48),
    'icon_type_{1-9}': (kind) =>
      itemIcon({
        kind: ['drum', 'bag', 'flag', 'medal', 'box', 'ticket', 'map', 'key', 'book'][kind - 1],
        seed: kind,
        size: 48,
      }),
    like_0: () => badges.heart(),
    like_1: () => badges.heart({ on: false }),
    maxStar: () => caption('已满星', 'gold', 44),
    skillBg: () => plate.qualityDisc({ quality: 2 }),
    star_1: () => star(),
    star_2: () => star({ on: false }),
    '{*}': (name) => skillIcon({ seed: hash(name) }),
  }),

  // Encouragement and tactics
  pictures('cheer', {
    cheer_bg: () => listRow({ width: 640, height: 200 }),
    'cheer_type_{*}': (panel) => icon(...entries[hash(panel) % entries.length], 110),
    'cheer_{*}': (panel) => caption(entries[hash(panel) % entries.length][1], 'gold', 48),
    lock: () => lock(),
  }),
  pictures('cheerPrefix', {
    itembg_1: () => headFrame({ quality: 0 }),
    itembg_2: () => headFrame({ quality: 3 }),
    itembg_3: () => headFrame({ quality: 6 }),
    line_1: () => plate.link({ on: false }),
    line_2: () => plate.link({ on: true }),
    'linebg_{1-5}_1': (columns) => plate.branches({ columns, on: false }),
    'linebg_{1-5}_2': (columns) => plate.branches({ columns, on: true }),
  }),
  pictures('res/ui/cheerPrefix', { 'skill_{*}_{1-2}': (name) => skillIcon({ seed: hash(name) }) }),

  // Training and preparing for war
  pictures('training', {
    'n_t_{1-4}': (nation) => caption(`${nationNames[nation]}之试炼`),
    'n_{1-4}': (nation) => nationScene({ nation, width: 320, height: 428 }),
  }),
  pictures('res/ui/training', {
    'bg_16.jpg': () => landscape({ seed: 'training', height: 1760, time: 'dawn', horizon: 0.4 }),
    bg_21: () => sheet(),
    empowerment_bg: () => landscape({ seed: 'generals', time: 'dusk' }),
    img_bg: () => sheet(560, 420),
    'team_bg.jpg': () => yard({ seed: 'teams', kind: 'tent' }),
    'team_{1-9}': (team) => plate.qualityHead({ quality: 1 + (team % 6), width: 660, height: 150 }),
    'type_bg_{1-4}.jpg': (nation) => nationScene({ nation, seed: 7, width: 720, height: 1760 }),
  }),
  pictures('prepare', {
    'icon_{*}': (item) => festive.wineJar({ quality: 2 + (hash(item) % 4) }),
    'img_title{1-6}': (stage) => caption(`${numerals[stage - 1]}阶祭祀`, 'gold', 48),
    'stone_{1-6}': (quality) => monuments.altarStone({ quality }),
  }),
  pictures('res/ui/prepare', {
    'bg1.jpg': () => yard({ seed: 'prepare', kind: 'altar' }),
    'bg2.jpg': () => landscape({ seed: 'gifts', calm: 0.25 }),
    bg3: () => sheet(),
    bg4: () => sheet(),
    'bg_{1-6}.jpg': (quality) => yard({ seed: `altar ${quality}`, height: 1280, kind: 'altar' }),
    'card{1-9}': (n) => festive.fortuneCard({ n }),
    img_8: () => sheet(),
    'img_card{1-6}': (quality) => cardBack({ quality }),
    'lottery_bg.jpg': () => hall({ seed: 'wheel', height: 1280 }),
    lottery_sub_bg: () => plate.dial(),
    lottery_title: () => caption('祭天抽奖', 'gold', 80),
  }),
  pictures('strong', { item_bg2: () => listRow({ width: 640, height: 112 }) }),
  pictures('sysOpen', { sys_llight2: () => plate.light({ width: 500, height: 500, color: '#ffd257' }) }),
  pictures('tax', {
    'tax_forage_{1-4}': () => maps.cart(),
    'tax_{1-4}': () => maps.cart({ load: '银' }),
    privilege: () => sign.corner({ text: '特权', size: 64 }),
    more: () => sign.tag({ text: '活动加成', tone: 'red' }),
  }),
];
