import { banner } from '#demo/art/banners';
import { cardBack } from '#demo/art/cards';
import { chest } from '#demo/art/chests';
import { barFill, barTrack, medallion, wordButton } from '#demo/art/controls';
import { itemIcon } from '#demo/art/items';
import { battleGround, landscape } from '#demo/art/landscapes';
import { nationMark, stamp } from '#demo/art/marks';
import * as monuments from '#demo/art/monuments';
import { sweep } from '#demo/art/panels';
import { emptyFigure, halfBody } from '#demo/art/people/portraits';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import * as sign from '#demo/art/signs';
import { skillIcon } from '#demo/art/skills';
import { type NumberTone, numberFont, titleWords } from '#demo/art/words';
import { nameOfAttribute } from '../attributes.ts';
import { personOf } from '../people.ts';
import { pictures } from './catalogue.ts';
import { caption, cast, icon, sheet } from './shared.ts';

const fightDigits = '1234567890-+.';
const fightFont = (tone: NumberTone, height = 54) =>
  numberFont({ tone, height, characters: fightDigits, cell: height * 0.72 });
const fightWord = (text: string, tone: NumberTone = 'gold') => titleWords({ text, tone, height: 46 });
const powerFont = (tone: NumberTone, first: string) =>
  numberFont({ tone, height: 48, characters: `${first}0123456789.%`, cell: 38 });

/** What stands for an attribute. */
const attributeItems = [
  'fruit',
  'weapon',
  'armour',
  'boots',
  'bow',
  'feather',
  'gem',
  'helmet',
  'belt',
  'drum',
  'flag',
  'jade',
];
const attributeIcon = (code: string, size = 30) =>
  itemIcon({ kind: attributeItems[(Number(code) || hash(code)) % attributeItems.length], seed: hash(code) % 50, size });

/** What skills and buffs call out, by the end of the picture's name. */
const blessings = {
  attack_up: '攻击提升',
  defence_up: '防御提升',
  speed_up: '速度提升',
  immune: '免疫',
  revive: '复活',
  cleanse: '净化',
  taunt: '嘲讽',
  counter: '反击',
  chase: '追击',
};
const afflictions = {
  attack_down: '攻击降低',
  defence_down: '防御降低',
  speed_down: '减速',
  stun: '眩晕',
  silence: '沉默',
  freeze: '冰冻',
  burn: '灼烧',
  poison: '中毒',
  bleed: '流血',
  charm: '魅惑',
};

/** Fights, and what leads to them. */
export const battle = [
  pictures('fight', {
    'rate{1-3}': (speed) => wordButton({ text: `×${speed} 加速`, tone: 'blue', width: 176, height: 64 }),
    round_bg: () => medallion(),
    tar_1: () => plate.floorRing('#cf3a2c'),
    tar_2: () => plate.floorRing('#4fa35a'),
    tar_3: () => plate.floorRing('#ffd257'),
    white_bg: () => plate.fill('#fffaf0', 1),
    boss_title: () => titleWords({ text: '强敌来袭', height: 84 }),
    hp_1: () => barFill({ width: 80, height: 8 }),
    hp_2: () => barFill({ width: 80, height: 8, tone: 'red' }),
    hp_lost: () => barFill({ width: 80, height: 8, tone: 'gold' }),
    hp_back: () => barTrack({ width: 86, height: 14 }),
    splash_bg: () => sweep({ width: 720, height: 380, color: '#6d1812' }),
    num_hurt: () => fightFont('white'),
    num_heal: () => fightFont('green'),
    num_crit: () => fightFont('red', 66),
    num_shield: () => fightFont('blue'),
    num_combo: () => fightFont('gold'),
    num_total_hurt: () => fightFont('gold', 60),
    num_total_heal: () => fightFont('green', 60),
    word_dodge: () => fightWord('闪避', 'white'),
    word_heal: () => fightWord('治疗', 'green'),
    word_crit: () => fightWord('暴击', 'red'),
    word_block: () => fightWord('格挡', 'blue'),
    word_reflect: () => fightWord('反弹', 'red'),
    word_leech: () => fightWord('吸血', 'green'),
    word_offset: () => fightWord('抵消', 'white'),
    word_shield: () => fightWord('护盾', 'blue'),
    word_rage_up: () => fightWord('怒气+', 'gold'),
    word_rage_down: () => fightWord('怒气-', 'blue'),
    word_combo: () => fightWord('连击'),
    word_total_heal: () => fightWord('总治疗', 'green'),
    word_total_hurt: () => fightWord('总伤害'),
    word_wan: () => fightWord('万'),
    word_round_hurt: () => fightWord('本回合伤害'),
    ...Object.fromEntries(
      Object.entries(blessings).map(([name, text]) => [`word_${name}`, () => fightWord(text, 'green')]),
    ),
    ...Object.fromEntries(
      Object.entries(afflictions).map(([name, text]) => [`word_${name}`, () => fightWord(text, 'red')]),
    ),
  }),
  pictures('fight2', {
    dihong: () => sweep({ width: 446, height: 72, color: '#6d1812' }),
    dilan: () => sweep({ width: 446, height: 72, color: '#1c3350' }),
  }),
  pictures('fightAttr', { '{1-12}': (code) => attributeIcon(String(code)), '{*}': (name) => attributeIcon(name) }),
  pictures('fightPlayBack', {
    failure_iocn: () => sign.seal({ text: '败', tone: 'gray' }),
    hong_bg: () => plate.toneRow({ tone: 'red', width: 300, height: 120 }),
    lan_bg: () => plate.toneRow({ tone: 'blue', width: 300, height: 120 }),
  }),
  pictures('fightStat', {
    won: () => sign.seal({ text: '胜' }),
    lost: () => sign.seal({ text: '败', tone: 'gray' }),
    mvp: () => sign.tag({ text: '最佳', tone: 'yellow', height: 24 }),
    progress0: () => barFill({ width: 240, height: 18, tone: 'red' }),
    progress1: () => barFill({ width: 240, height: 18, tone: 'jade' }),
  }),
  pictures('fightsucc', {
    title: () => caption('战斗胜利', 'gold', 100),
    a_succ_name_bg: () => plate.strap({ width: 300, height: 44 }),
  }),
  pictures('fightfail', { title: () => caption('战斗失败', 'blue', 100) }),
  pictures('flyFont', {
    fight_jian_tou_add: () => sign.rising({ width: 34, height: 50 }),
    fight_jian_tou_sub: () => sign.arrow({ way: 'down', size: 44, colors: ['#ffb09a', '#c9331f'] }),
    fight_power: () => titleWords({ text: '战力', height: 52 }),
    fight_power_bg: () => sweep({ width: 640, height: 96 }),
    fight_power_add_num: () => powerFont('gold', '+'),
    fight_power_sub_num: () => powerFont('red', '-'),
    'forge_bao_ji_num_{1-5}': () => powerFont('red', '×'),
    'forge_bao_ji_{1-5}': (luck) => caption(luck > 1 ? '大暴击' : '暴击', 'red'),
    num_jia: () => powerFont('green', '+'),
    num_jian: () => powerFont('red', '-'),
  }),
  pictures('powerCompare', {
    'chapter_{1-9}': (chapter) => sign.seal({ text: `${'一二三四五六七八九'[chapter - 1]}`, tone: 'blue' }),
    img_20: () => emptyFigure({ size: 84 }),
    'kind_{1-12}': (kind) => plate.outlineOf(equipmentKinds[kind % equipmentKinds.length], 64),
    progress0: () => barFill({ width: 240, height: 16, tone: 'blue' }),
    progress1: () => barFill({ width: 240, height: 16, tone: 'gold' }),
  }),
  pictures('res/ui/powerCompare', {
    bg_2: () => landscape({ seed: 'compare', height: 1760, time: 'dusk', calm: 0.2 }),
  }),
  pictures('res/ui/skill', { '{*}': (name) => skillIcon({ seed: hash(name) }) }),
  pictures('res/skill_joint', { '{*}': (name) => caption(skillNames[hash(name) % skillNames.length], 'gold', 96) }),
  pictures('res/ui/flyFont', {
    'fightAttr_{11-54}': (code) => titleWords({ text: nameOfAttribute(code), tone: 'green', height: 44 }),
    'fightAttr_sub_{11-54}': (code) => titleWords({ text: nameOfAttribute(code), tone: 'red', height: 44 }),
    family_10: () => titleWords({ text: '军团经验', tone: 'green', height: 44 }),
    'family_{*}': () => titleWords({ text: '军团属性', tone: 'green', height: 44 }),
    'suit_id_{*}': () => caption('套装激活'),
    '{*}': (name) => caption(flyWords.find(([words]) => words.test(name))?.[1] ?? '提升成功'),
  }),
  pictures('res/ui/towerBattle', {
    battle_bg: () => battleGround({ seed: 'tower', height: 1280, time: 'dusk' }),
    title_shi_bai: () => caption('失败', 'blue', 100),
  }),
  pictures('towerBattle', {
    blue_floor: () => monuments.towerStorey({ nation: 1 }),
    blue_rooftop: () => monuments.towerStorey({ nation: 1, top: true }),
    red_floor: () => monuments.towerStorey({ nation: 3 }),
    red_rooftop: () => monuments.towerStorey({ nation: 3, top: true }),
  }),
  pictures('bossInfo', {
    'color_{1-6}': (quality) =>
      sign.rarity({ text: ['D', 'C', 'B', 'A', 'S', 'SS'][quality - 1], quality, height: 64 }),
    'nation_{1-4}': (nation) => nationMark({ nation, size: 84 }),
  }),
  pictures('res/icon/boss', { '{*}': (name) => halfBody({ ...personOf(name), width: 96 }) }),
  pictures('trial', {
    btn_failed_shop: () => icon('talisman', '补给', 86),
    btn_rank: () => icon('medal', '排行', 86),
    btn_reward: () => icon('box', '奖励', 86),
    btn_shop: () => icon('bag', '商店', 86),
    stone: () => plate.pedestal({ width: 190, height: 76 }),
    box_1: () => chest({ quality: 3 }),
    box_2: () => chest({ quality: 3, state: 'empty' }),
    'buff_bg_{1-3}': (n) => cardBack({ quality: n + 1, width: 200, height: 280 }),
    'dif_name_{1-3}': (difficulty) =>
      caption(['普通', '困难', '噩梦'][difficulty - 1], (['green', 'blue', 'red'] as const)[difficulty - 1], 48),
    'dif_{1-3}': (difficulty) =>
      banner({
        width: 300,
        height: 200,
        seed: `trial ${difficulty}`,
        time: (['day', 'dusk', 'night'] as const)[difficulty - 1],
      }),
    'icon_box_{1-6}': (quality) => chest({ quality: quality, state: 'empty' }),
    tower_attr: () => caption('选择加成', 'gold', 80),
    tower_box: () => caption('通关宝箱', 'gold', 80),
  }),
  pictures('res/ui/trial', {
    'buff_{1-12}': (code) => attributeIcon(String(code), 120),
    '{*}.jpg': (name) => landscape({ seed: name, height: 1760, time: 'dusk', horizon: 0.42 }),
  }),
  pictures('maze', {
    'img_bg{1-6}': (tier) => cardBack({ quality: tier, width: 200, height: 280 }),
    'img_guang{1-6}': (tier) => plate.qualityLight(tier),
    'img_name{1-6}': (tier) => plate.qualityPlate({ quality: tier, width: 180, height: 36 }),
    'img_quality{1-6}': (tier) => sign.rarity({ text: ['D', 'C', 'B', 'A', 'S', 'SS'][tier - 1], quality: tier }),
    'img_type_{1-7}': (type) => icon(...mazeNodes[type - 1], 92),
    img_type_99: () => stamp({ text: '已通过', tone: 'gray' }),
    'nation_{0-4}': (nation) => nationMark({ nation }),
  }),
  pictures('res/ui/maze', {
    'bg_color_1.jpg': () => landscape({ seed: 'maze', height: 1760, time: 'dawn', horizon: 0.3, river: false }),
    'bg_color_2.jpg': () => landscape({ seed: 'maze', height: 1760, time: 'night', horizon: 0.3, river: false }),
    bg_mask_1: () =>
      plate.shade(
        [
          ['#fff6e6', 0, 0.95],
          ['#fff6e6', 1, 0],
        ],
        { width: 720, height: 400 },
      ),
    bg_mask_2: () =>
      plate.shade(
        [
          ['#25384c', 0, 0.95],
          ['#25384c', 1, 0],
        ],
        { width: 720, height: 400 },
      ),
    img_2: () => sheet(640, 760),
    img_bg4: () => sheet(600, 700),
    img_merchant: () => halfBody({ ...cast.lord, width: 360 }),
  }),
];

export const equipmentKinds = ['weapon', 'armour', 'helmet', 'boots', 'belt', 'jade', 'horse', 'talisman'];
const mazeNodes: [item: string, text: string][] = [
  ['helmet', '守卫'],
  ['weapon', '精英'],
  ['flag', '首领'],
  ['bottle', '医师'],
  ['coin', '商人'],
  ['wine', '酒馆'],
  ['fruit', '草药'],
];
const skillNames = [
  '千里单骑',
  '火烧赤壁',
  '青锋斩',
  '威震八荒',
  '草船借箭',
  '万箭齐发',
  '雷霆一击',
  '回春妙手',
  '铁索连环',
  '破阵突击',
  '天降甘霖',
  '锦囊妙计',
];
const flyWords: [RegExp, string][] = [
  [/strength|qianghua/i, '强化成功'],
  [/refine|jinglian/i, '精炼成功'],
  [/star|xing/i, '升星成功'],
  [/stage|jie/i, '升阶成功'],
  [/level|sheng/i, '升级成功'],
];
