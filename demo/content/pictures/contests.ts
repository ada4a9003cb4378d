import * as badges from '#demo/art/badges';
import { banner } from '#demo/art/banners';
import { chest } from '#demo/art/chests';
import { tabStates, wordButton } from '#demo/art/controls';
import { itemIcon } from '#demo/art/items';
import { arenaGround, landscape } from '#demo/art/landscapes';
import * as maps from '#demo/art/maps';
import { rankMark, stamp } from '#demo/art/marks';
import { listRow, namePlate, nightPanel, paperPanel } from '#demo/art/panels';
import { hall } from '#demo/art/places';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { pictures } from './catalogue.ts';
import { caption, cast, icon } from './shared.ts';

const places = ['first', 'second', 'third'] as const;
const podium = (rank: number, width = 300, height = 120) =>
  listRow({ width, height, state: places[rank - 1] ?? 'normal' });
const grades = ['新兵', '精锐', '虎贲', '名将', '上将', '战神'];

/** Fights against other players, their tournaments and their ranking lists. */
export const contests = [
  pictures('arena', {
    '104.png': () => icon('bag', '商店', 100),
    '207.png': () => icon('medal', '排行', 100),
    a_btn_award: () => icon('box', '奖励', 100),
    a_btn_fan_shou: () => icon('token', '防守', 100),
    a_btn_log: () => icon('scroll', '战报', 100),
    'a_role_pank_{1-3}': (rank) => rankMark({ rank: rank < 3 ? rank : 4, text: '', size: 56 }),
    arena_bai: () => sign.seal({ text: '败', tone: 'gray' }),
    arena_bai_1: () => sign.seal({ text: '败', tone: 'gray' }),
    arena_shen: () => sign.seal({ text: '胜' }),
    arena_shen_1: () => sign.seal({ text: '胜' }),
    'arena_fight_type_{1-4}': (result) =>
      sign.tag({ text: result % 2 ? '进攻' : '防守', tone: result > 2 ? 'gray' : result % 2 ? 'red' : 'blue' }),
    fan_hong: () => sign.tag({ text: '防守', tone: 'red' }),
    fan_lan: () => sign.tag({ text: '防守', tone: 'blue' }),
    jigon_hong: () => sign.tag({ text: '进攻', tone: 'red' }),
    jigon_lan: () => sign.tag({ text: '进攻', tone: 'blue' }),
    challenge: () => sign.crossedSwords(),
    name_plate: () => namePlate({ width: 190, height: 62 }),
    vs: () => sign.versus({ width: 96, height: 72 }),
    lb_txt_bg: () => plate.strap({ width: 160, height: 34 }),
  }),
  pictures('res/ui/arena', {
    'arena_bg_0.jpg': () => arenaGround({ seed: 'arena' }),
    'arena_bg_1.jpg': () => arenaGround({ seed: 'arena', part: 'field' }),
  }),
  pictures('arenaType', {
    'arena_title_{1-3}': (type) => caption(['竞技场', '巅峰赛', '随机对决'][type - 1]),
    arena_wang: () => caption('万', 'gold', 40),
  }),
  pictures('res/ui/arenaType', {
    'arena_type_bg.jpg': () => hall({ seed: 'contest' }),
    'arena_type_{1-3}': (type) =>
      banner({
        seed: `contest ${type}`,
        heroes: [[cast.general], [cast.archer], [cast.warrior]][type - 1],
      }),
  }),
  pictures('match', {
    'box_state_{1-4}': (state) =>
      chest({ quality: state < 3 ? 2 : 5, state: state % 2 ? 'closed' : 'empty', size: 84 }),
    btn_1: () => tabStates({ width: 146, height: 70 }),
    lock_iocn: () => icon('map', '查看', 60),
    'rank_bg_name_{1-3}': (rank) => caption(['冠军', '亚军', '季军'][rank - 1]),
    'rank_bg_{1-3}': (rank) => podium(rank, 214, 286),
    results_2: () => sign.seal({ text: '胜' }),
    results_3: () => sign.seal({ text: '败', tone: 'gray' }),
    vs: () => sign.versus(),
    'vs_big_{1-3}': (squad) => caption(`第${'一二三'[squad - 1]}队`, 'gold', 48),
    'vs_{1-3}': (squad) => rankMark({ rank: 4, text: String(squad) }),
  }),
  pictures('res/ui/match', {
    final_bg: () => maps.tournamentTree(),
    'hero_item_bg{1-3}': (rank) => podium(rank, 214, 286),
    'lineup_bg_{1-3}': (squad) => banner({ seed: `squad ${squad}`, time: 'day' }),
  }),
  pictures('crossteam', {
    a3: () => tabStates({ width: 120, height: 66 }),
    end_type_1: () => caption('胜利', 'gold', 90),
    end_type_2: () => caption('失败', 'blue', 90),
    y: () => listRow({ width: 200, height: 240, state: 'first' }),
    z: () => nightPanel({ width: 200, height: 240 }),
  }),
  pictures('res/ui/crossTeam', {
    'a5.jpg': () => landscape({ seed: 'team boss', height: 1760, time: 'night', horizon: 0.45 }),
    z1: () => plate.pedestal({ width: 420, height: 150 }),
  }),
  pictures('random_pvp', {
    'rank_bg_{1-3}': (rank) => podium(rank),
    tag: () => sign.tag({ text: '先手', tone: 'yellow' }),
    'grade_{1-6}': (grade) => caption(grades[grade - 1]),
  }),
  pictures('res/ui/random_pvp', {
    bg_score_change: () => plate.strap({ width: 720, height: 300, tone: 'gray' }),
    'grade_bg_{1-6}': (grade) => plate.qualityHead({ quality: grade, width: 640, height: 130 }),
    palace_item_bg: () => plate.pedestal({ width: 260, height: 110 }),
    'name_{1-6}': (grade) => caption(grades[grade - 1], 'gold', 44),
    'icon_{1-6}': (grade) => badges.emblem({ grade, size: 160 }),
    '{*}': (name) => badges.emblem({ grade: Number(name.replace(/\D/g, '')) || 1, size: 160 }),
  }),
  pictures('rank', {
    'color_{1,2,3,4,101,201,701}': (key) => plate.emblemHead(champions[key]),
    'desc_{1,2,3,4,101,201,701}': (key) => caption(champions[key].value, 'white', 30),
    'title_{1,2,3,4,101,201,701}': (key) => caption(champions[key].name, 'gold', 52),
    'item_bg{1-3}': (rank) => podium(rank, 640, 112),
    mine: () => listRow({ width: 640, height: 112, state: 'own' }),
    worshipped: () => stamp({ text: '已膜拜' }),
  }),
  pictures('topsActivity', { 'act_tips_{1-8}': (type) => caption(`${rankings[type - 1][0]}冲榜`, 'gold', 40) }),
  pictures('res/ui/topsActivity', {
    act_bg_1: () => paperPanel({ width: 680, height: 900 }),
    act_title_end: () => caption('活动已结束', 'white'),
    act_title_tips: () => caption('即将开启', 'green'),
    'act_title_{1-8}': (type) => caption(`${rankings[type - 1][0]}冲榜`),
    'icon_{1-8}': (type) => itemIcon({ kind: rankings[type - 1][2], seed: type, size: 120 }),
    'top_act_bg.jpg': () => hall({ seed: 'tops' }),
  }),
  pictures('res/ui/vipBoss', { 'img_vip_{1-15}': (level) => badges.vipBadge({ text: `V${level}` }) }),
  pictures('res/ui/randomBoss', {
    'bg_2.jpg': () => landscape({ seed: 'lair', height: 1760, time: 'night', horizon: 0.35, river: false }),
  }),
  pictures('fireFold', { button_2: () => wordButton({ text: '今日', tone: 'blue', width: 110, height: 54 }) }),
];

/** The ranking lists with champions, by their keys. */
const champions = {
  1: { name: '战力榜', value: '战力', item: 'weapon', quality: 5 },
  2: { name: '主线榜', value: '关卡', item: 'map', quality: 2 },
  3: { name: '图鉴榜', value: '图鉴', item: 'book', quality: 5 },
  4: { name: '武将榜', value: '战力', item: 'helmet', quality: 4 },
  101: { name: '竞技榜', value: '战力', item: 'medal', quality: 3 },
  201: { name: '试炼榜', value: '星数', item: 'gem', quality: 6 },
  701: { name: '军团榜', value: '战力', item: 'flag', quality: 1 },
};

/** Races of an activity: name, what is counted, and an item that stands for it. */
const rankings: [name: string, value: string, item: string][] = [
  ['战力', '战力', 'weapon'],
  ['等级', '等级', 'book'],
  ['竞技', '积分', 'medal'],
  ['军团', '军团战力', 'flag'],
  ['武将', '武将战力', 'helmet'],
  ['坐骑', '坐骑战力', 'horse'],
  ['闯关', '关卡', 'map'],
  ['神兵', '神兵战力', 'weapon'],
  ['阵图', '阵图战力', 'scroll'],
  ['充值', '元宝', 'ingot'],
  ['抽卡', '次数', 'ticket'],
  ['消费', '元宝', 'silver'],
];
