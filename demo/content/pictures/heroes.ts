import * as badges from '#demo/art/badges';
import { banner, heroCard, nationCard, poster } from '#demo/art/banners';
import * as beasts from '#demo/art/beasts';
import { cardBack, emptySlot, framedCard, headFrame } from '#demo/art/cards';
import * as charts from '#demo/art/charts';
import { chest } from '#demo/art/chests';
import { buttonStates, signButton, tabStates, wordButton } from '#demo/art/controls';
import { nationScene } from '#demo/art/homelands';
import { itemIcon } from '#demo/art/items';
import { battleGround, landscape, paperGround } from '#demo/art/landscapes';
import { nationMark, stamp, star } from '#demo/art/marks';
import * as monuments from '#demo/art/monuments';
import { divider, listRow, paperPanel, sweep, veil } from '#demo/art/panels';
import { emptyFigure, halfBody, portrait } from '#demo/art/people/portraits';
import { hall, yard } from '#demo/art/places';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import * as sign from '#demo/art/signs';
import { skillIcon } from '#demo/art/skills';
import { itemKindOf } from '#demo/art/skin';
import { tack } from '#demo/art/tack';
import { titleWords } from '#demo/art/words';
import { people, personOf } from '../people.ts';
import { equipmentKinds } from './battle.ts';
import { pictures } from './catalogue.ts';
import { caption, cast, icon, qualityWords, sheet } from './shared.ts';

const nationNames = ['全部', '魏国', '蜀国', '吴国', '群雄'];
const slot = (kind: number, size = 64) => plate.outlineOf(equipmentKinds[kind % equipmentKinds.length], size);
const nameOf = (id: string) => people.find((person) => String(person.id) === id)?.name ?? '名将';
const posterOf = (name: string) => poster({ heroes: [personOf(name)], seed: name, width: 560, height: 800 });

/** Heroes: their screens, cards and pictures. */
export const heroes = [
  // People by their names
  pictures('res/goods', {
    hero0: () => portrait(cast.general),
    // Heads that every player may choose: men and women in turn
    '100{1-4}': (n) => portrait({ seed: 1000 + n, sex: n % 2 ? 'male' : 'female' }),
    '{*}': (name) => goods(name),
  }),
  pictures('res/hero', { '{*}': (name) => halfBody(personOf(name)) }),
  pictures('res/hero/halfBody', {
    '0.png': () => halfBody({ ...cast.general, width: 220 }),
    '{*}': (name) => halfBody({ ...personOf(name), width: 220 }),
  }),
  pictures('res/hero/2d', { '{*}': (name) => halfBody({ ...personOf(name), width: 520 }) }),
  pictures('res/ui/hero_show', {
    'bg.jpg': () => landscape({ seed: 'reveal', height: 1760, time: 'dusk', horizon: 0.66 }),
    'color_{1-6}': (quality) => caption(qualityWords[quality - 1], 'gold', 80),
    'nation_{1-4}': (nation) => caption(nationNames[nation], 'gold', 80),
    'team_desc_{1-6}': (career) => titleWords({ text: roles[career - 1], tone: 'white', height: 40, face: 'plain' }),
    'update_color_{1-6}': (quality) => sign.rarity({ text: qualityWords[quality - 1], quality, height: 96 }),
    '{*}': (name) => caption(nameOf(name), 'gold', 120),
  }),
  pictures('res/ui/guide', {
    guide_bg: () => paperPanel({ width: 480, height: 150 }),
    name_bg: () => sweep({ width: 260, height: 66 }),
    foot: () => veil({ height: 390 }),
    line: () => divider(),
    black: () => plate.fill('#120e0d', 0.96),
    '{*}': (name) => halfBody({ ...personOf(name), width: 360 }),
  }),

  // Their list and what belongs to one of them
  pictures('hero', {
    empty: () => emptySlot(),
    img_career_arrow_down: () => sign.pointer({ way: 'down' }),
    img_career_arrow_up: () => sign.pointer({ way: 'up' }),
  }),
  pictures('res/ui/hero', {
    bg: () => plate.pedestal({ width: 640, height: 240 }),
    btn_1: () => icon('fruit', '合成', 84),
    btn_2: () => icon('gem', '升星', 84),
    btn_3: () => icon('drum', '觉醒', 84),
  }),
  pictures('heroInfo', {
    img_18: () => listRow({ width: 300, height: 90, state: 'first' }),
    img_19: () => listRow({ width: 300, height: 90 }),
    img_21: () => sign.dot({ size: 36 }),
    img_22: () => sign.dot({ size: 36, on: false }),
    img_23: () => sign.gemDot({ size: 36 }),
    'kind_{1-20}': (kind) => slot(kind),
    'kind_9001.png': () => plate.outlineOf('medal', 64),
    btn_master: () => icon('weapon', '大师', 72),
    btn_remark: () => icon('scroll', '点评', 72),
    btn_skin: () => icon('armour', '时装', 72),
    btn_soul: () => icon('jade', '技能', 72),
    btn_team: () => icon('flag', '阵容', 72),
    btn_totem: () => icon('drum', '兽灵', 72),
    maxStar: () => caption('已满星', 'gold', 44),
    'nation_color_{1-4}': (nation) => badges.nationPlate({ nation }),
    'nation_{1-4}': (nation) => nationMark({ nation, size: 54 }),
    update_2: () => icon('book', '升级', 84),
    update_3: () => icon('helmet', '升阶', 84),
    update_4: () => icon('gem', '升星', 84),
    update_5: () => icon('drum', '觉醒', 84),
  }),
  pictures('res/ui/heroInfo', {
    'bg_4.jpg': () => landscape({ seed: 21, height: 1760, time: 'dawn', horizon: 0.5 }),
    'img_hero_nation_bg_{1-4}.jpg': (nation) => nationScene({ nation, width: 870, height: 1160 }),
  }),
  pictures('heroInherit', { img_inherit_succ: () => caption('继承成功', 'gold', 90) }),
  pictures('heroRemark', {
    select_img1: () => buttonStates('yellow', { width: 140, height: 54 }),
    select_img2: () => buttonStates('blue', { width: 140, height: 54 }),
  }),
  pictures('heroSkill', { 'tips_color_{1-6}': (quality) => plate.qualityHead({ quality }) }),
  pictures('heroTuTeng', { 'img_{1-12}': (level) => monuments.totem({ seed: level }) }),
  pictures('heroCollect', { 'img_tab_nation_{1-4}': (nation) => sign.sealTab({ nation }) }),
  pictures('res/ui/heroCollect', { 'img_type_{1-6}': (type) => caption(`第${type}阶段`, 'white', 40) }),
  pictures('res/ui/heroSkin', {
    bg1: () => landscape({ seed: 'skins', height: 1280, calm: 0.2 }),
    img_shop_tip_bg: () => sheet(560, 700),
  }),
  pictures('res/ui/heroTemple', { 'bg.jpg': () => hall({ seed: 'temple' }) }),
  pictures('heroUpAct', {
    btnLook1: () => wordButton({ text: '看战魂', tone: 'blue' }),
    btnLook2: () => wordButton({ text: '看装备', tone: 'blue' }),
  }),
  pictures('res/ui/heroUpAct', {
    '{*}': (name) => banner({ seed: name, text: '武将升级', width: 720, heroes: [cast.general] }),
  }),

  // Line-ups and bonds
  pictures('lineup', {
    btn_halo: () => icon('jade', '光环'),
    btn_master: () => icon('armour', '大师'),
    img_die: () => stamp({ text: '阵亡', tone: 'gray' }),
    img_line_up: () => stamp({ text: '已上阵', tone: 'green' }),
    mark_fight: () => sign.tag({ text: '上阵' }),
    mark_yuanjun: () => sign.tag({ text: '援军', tone: 'blue' }),
    place: () => plate.floorRing('#f3e3b5'),
    'team_s_{1-9}': (team) => sign.tag({ text: `${team}队`, tone: 'blue', height: 26 }),
  }),
  pictures('res/ui/lineup', { 'field.jpg': () => battleGround({ seed: 'lineup', height: 1760 }) }),
  pictures('recommend_line_up', {
    recommend_type1: () => caption('战力最低', 'gold', 44),
    recommend_type2: () => caption('星数最少', 'gold', 44),
  }),
  pictures('res/ui/line_up_buff', {
    '{1-8}': (id) => badges.emblem({ grade: Math.min(id, 6), text: allegiances[id - 1], size: 140 }),
  }),
  pictures('buddy', { 'color_{1-6}': (quality) => plate.qualityPlate({ quality, width: 132, height: 54 }) }),
  pictures('res/ui/equip', {
    bg_6: () => monuments.altar(),
    role_0: () => emptyFigure({ size: 300 }),
  }),
  pictures('equip', { img_4: () => sign.tag({ text: '已穿戴' }) }),

  // War souls, mounts, totems, books
  pictures('castingSoul', { '{*}': (name) => plate.outlineOf(equipmentKinds[hash(name) % equipmentKinds.length], 84) }),
  pictures('res/ui/castingSoul', { '{*}': (name) => charts.constellation({ seed: name }) }),
  pictures('res/ui/hero_soul', {
    'slot_{1-8}': (index) => slot(index, 96),
    '{*}': (name) => beasts.soul({ seed: name }),
  }),
  pictures('res/goods/hero_soul_frame', { 'item_frame_{1-6}': (quality) => headFrame({ quality }) }),
  pictures('ride', {
    img_wearing: () => sign.tag({ text: '骑乘中' }),
    '{1-5}': tack,
  }),
  pictures('res/ui/ride', {
    'img_ride_color_bg_{3-6}': (quality) => framedCard({ quality }),
    stable_bg: () => yard({ seed: 'stable' }),
    '{*}': (name) => beasts.steed({ seed: hash(name), size: 500 }),
  }),
  pictures('rideTuJian', {
    'attr_{1-12}': (code) => itemIcon({ kind: ['fruit', 'weapon', 'armour', 'boots'][code % 4], seed: code, size: 30 }),
    img_5: () => signButton({ sign: 'down', tone: 'blue', size: 48 }),
    img_6: () => signButton({ sign: 'up', tone: 'blue', size: 48 }),
    'star_{1-6}': () => star({ size: 40 }),
  }),
  pictures('res/ui/rideTuJian', { '{*}': () => caption('名驹谱', 'gold', 48) }),
  pictures('liezhuan', { 'bg_{1-6}': (n) => cardBack({ quality: n }) }),
  pictures('res/ui/liezhuan', {
    'bg_14.jpg': () => paperGround({ seed: 'books', height: 1760 }),
    bg_25: () => sheet(640, 800),
    bg_6: () => sweep({ width: 560, height: 40 }),
    'book_pic2_{1-30}': (id) => heroCard({ ...personOf(people[id % people.length].id), width: 320, height: 428 }),
    'book_pic_{1-30}': (id) => heroCard(personOf(people[id % people.length].id)),
    'book_title2_{1-30}': (id) => caption(`${people[id % people.length].name}传`, 'gold', 80),
    'book_title_{1-30}': (id) => caption(`${people[id % people.length].name}传`, 'gold', 44),
    img_1: () => star({ size: 28 }),
    skillBg: () => plate.qualityDisc({ quality: 2 }),
    '{*}_big.jpg': (name) => landscape({ seed: name, height: 1760, time: 'dusk', calm: 0.3 }),
    '{*}': (name) => skillIcon({ seed: hash(name) }),
  }),

  // Recruiting
  pictures('lottery', {
    'bar_title_{1-6}': (id) => caption(recruits[id - 1], 'gold', 44),
    bg_title: () => plate.titlePlate({ width: 300 }),
    hero_mask: () => plate.light({ width: 240, height: 320, color: '#fff' }),
    img_selected: () => sign.tick(),
    jian_hun: () => sign.tag({ text: '将魂', tone: 'blue' }),
    'lottery_title_{1-2}': (type) => caption(type === 1 ? '普通招募' : '高级招募'),
    shui_pian: () => sign.tag({ text: '碎片', tone: 'yellow' }),
  }),
  pictures('res/ui/lottery', {
    'bar_banner_{1-6}': (id) =>
      banner({
        seed: recruits[id - 1],
        heroes: [[cast.general], [cast.archer, cast.rival], [cast.adviser], [cast.lady], [cast.warrior], [cast.healer]][
          id - 1
        ],
      }),
    lottery_bg_1: () => landscape({ seed: 'recruit', height: 1760, time: 'day', horizon: 0.55 }),
    lottery_bg_2: () => landscape({ seed: 'recruit high', height: 1760, time: 'dusk', horizon: 0.55, city: true }),
  }),
  pictures('res/ui/lottery_nation_select', {
    'bg_nation_{1-4}': (nation) => nationCard({ nation, width: 320, height: 428 }),
  }),
  pictures('hero_act', {
    card_bg: () => emptySlot(),
    'nation_{1-4}': (nation) => nationMark({ nation, size: 64 }),
    rank_btn: () => tabStates({ width: 120, height: 60 }),
  }),
  pictures('res/ui/hero_act', {
    'bg.jpg': () => hall({ seed: 'hero act' }),
    '{*}.jpg': (name) => landscape({ seed: name, height: 1760, time: 'dusk', city: true }),
    'title{*}': () => caption('名将降临', 'gold', 90),
    'banner{*}': (name) => banner({ seed: name, text: '名将挑战', heroes: [cast.rival] }),
    '{*}': (name) => halfBody({ ...personOf(name), width: 420 }),
  }),
  pictures('res/ui/hero_act_ad', {
    button_1: () => wordButton({ text: '前往国战', width: 200, height: 70 }),
    button_2: () => wordButton({ text: '前往跨服战', width: 200, height: 70 }),
    'title{*}': () => caption('名将降临', 'gold', 90),
    '{*}': () => wordButton({ text: '立即前往', width: 200, height: 70 }),
  }),
  pictures('heroRollCall', {
    'img_800200{2-5}': (n) => caption(`${['', '', '初级', '中级', '高级', '特级'][n]}礼包`, 'gold', 44),
    '{*}': (name) => chest({ quality: 2 + (hash(name) % 5), size: 86 }),
  }),
  pictures('res/ui/heroRollCall', {
    '{*}': (name) => banner({ seed: name, text: '武将点名', heroes: [cast.general, cast.archer] }),
  }),
  pictures('res/ui/ad', {
    'button{*}': () => wordButton({ text: '立即前往', width: 220, height: 76 }),
    '{*}': posterOf,
  }),
];

/** Heads are named by hero type ids; items by what they are and a number, as in "gem_3". */
function goods(name: string) {
  if (/^\d{6}/.test(name)) return portrait(personOf(name));
  const [, hero] = name.match(/^chip_(\d+)/) ?? [];
  if (hero) return itemIcon({ kind: 'chip', ...personOf(hero) });
  return itemIcon({ kind: itemKindOf(name), seed: hash(name) % 1000 });
}

const roles = [
  '冲锋在前，护佑全军',
  '突破敌阵，势不可当',
  '强攻破敌，一击制胜',
  '运筹帷幄，以智取胜',
  '辅佐同袍，激励士气',
  '妙手回春，救死扶伤',
];
/** What heroes of one nation gain together, from few of them to all, and by those of special grades. */
const allegiances = '散同盟义虎一仙神';
const recruits = ['普通招募', '高级招募', '阵营招募', '战魂招募', '友情招募', '神将招募'];
