import { banner, helpPage } from '#demo/art/banners';
import { building } from '#demo/art/buildings';
import { cardBack } from '#demo/art/cards';
import { chest } from '#demo/art/chests';
import { cityGround } from '#demo/art/city';
import { tabStates, wordButton } from '#demo/art/controls';
import * as festive from '#demo/art/festive';
import { itemIcon } from '#demo/art/items';
import { battleGround, landscape } from '#demo/art/landscapes';
import * as maps from '#demo/art/maps';
import { stamp, star } from '#demo/art/marks';
import * as monuments from '#demo/art/monuments';
import { listRow, nightPanel } from '#demo/art/panels';
import { emptyFigure } from '#demo/art/people/portraits';
import { hall, starrySky, yard } from '#demo/art/places';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import * as sign from '#demo/art/signs';
import { numberFont } from '#demo/art/words';
import { equipmentKinds } from './battle.ts';
import { pictures } from './catalogue.ts';
import { caption, cast, icon, sheet } from './shared.ts';

const places = ['normal', 'first', 'second', 'third'] as const;
/** Colours of legions by their index; 0 is free, 1 the others, 2 the player's own. */
const sides = ['#b5ab96', '#c9402e', '#3f9a68', '#3b78b4', '#8a5fb0', '#e0a338'];
const sideTones = ['gray', 'red', 'green', 'blue', 'yellow', 'red'] as const;
const posts = ['精英', '副团长', '军团长'];
const casts = ['青铜', '白银', '黄金', '白金', '玄铁', '赤金'];
const wars = ['跨服国战', '边境之战', '群雄逐鹿', '王城争霸'];

/** Legions, what they build together, and the wars that they wage. */
export const legions = [
  pictures('family', {
    'bg_rank{0-3}': (rank) => listRow({ width: 588, height: 102, state: places[rank] }),
    'box_type_{1-6}_normal': (n) => chest({ quality: n, size: 84 }),
    'box_type_{1-6}_open': (n) => chest({ quality: n, state: 'empty', size: 84 }),
    dot: () => sign.dot(),
    'family_title_{1-3}': (title) =>
      sign.tag({ text: posts[title - 1], tone: (['blue', 'yellow', 'red'] as const)[title - 1] }),
    own_legion: () => sign.tag({ text: '我的军团', tone: 'green', width: 120 }),
    log_stripe: () => plate.band('#e2cd9d'),
    edit: () => itemIcon({ kind: 'feather', seed: 2, size: 44 }),
    flag: () => maps.warFlag({ color: sides[1] }),
    max_level: () => stamp({ text: '已满级' }),
    low_level: () => sign.tag({ text: '等级偏低', tone: 'red', height: 24 }),
    btnLingDi: () => icon('map', '领地', 120),
    btnXuanZhan: () => icon('drum', '集结', 120),
    btnGuanZhi: () => icon('token', '官职', 120),
    btnDaYing: () => icon('flag', '大营', 120),
    'guan_zhi_{1-4}': (level) =>
      sign.seal({
        text: '县郡州国'[level - 1],
        tone: (['red', 'yellow', 'blue', 'green'] as const)[level - 1],
        size: 44,
      }),
  }),
  pictures('familyHouse', {
    daTing: () => building({ kind: 'palace', width: 400 }),
    fuBen: () => building({ kind: 'arena', width: 300 }),
    junTuanZhan: () => building({ kind: 'gate', width: 300 }),
    zhuXiang: () => building({ kind: 'altar', width: 280 }),
    renwu: () => building({ kind: 'tent', width: 300 }),
    shop: () => building({ kind: 'shop', width: 300 }),
    btnLog: () => icon('scroll', '日志'),
    btnRank: () => icon('medal', '排行'),
    btnSend: () => icon('box', '赠礼'),
    btnRedPack: () => icon('packet', '红包'),
    btnActivity: () => icon('talisman', '天星'),
    familyActivity: () => icon('flag', '竞赛'),
    palacebtn: () => icon('helmet', '皇宫'),
  }),
  pictures('res/ui/family', {
    'house_bg.jpg': () => cityGround({ seed: 'legion', height: 1760 }),
    'bg.jpg': () => hall({ seed: 'legion' }),
    'family_bg.jpg': () => hall({ seed: 'legions' }),
    bg_level_up: () => sheet(560, 640),
    img_bg: () => nightPanel({ width: 640, height: 380 }),
    img_xz_title: () => banner({ text: '军团集结', width: 720, heroes: [cast.general, cast.warrior] }),
    'mission_icon_{*}': (kind) =>
      itemIcon({ kind: ['grain', 'flag', 'drum', 'token', 'wine'][hash(kind) % 5], seed: hash(kind) % 90 }),
  }),
  pictures('familyTask', { all_sent: () => stamp({ text: '今日已赠完', tone: 'green', width: 260 }) }),
  pictures('familyActivity', { hui: () => star({ on: false, size: 44 }), liang: () => star({ size: 44 }) }),
  pictures('res/ui/familyActivity', { tianxingBG: () => starrySky({ height: 1280 }) }),
  pictures('familyCast', {
    icon_normal: () => sign.dot({ size: 44, on: false }),
    icon_select: () => sign.dot({ size: 44 }),
    'level_text_{1-6}': (level) => caption(casts[level - 1], 'gold', 40),
    'model_title{1-3}': (part) => caption(['头盔', '战甲', '基座'][part - 1], 'white', 36),
    'model_{1-6}': (level) => monuments.statue({ quality: level }),
    'model_{1-6}_1': (quality) => monuments.statue({ quality, part: 'head', width: 200, height: 147 }),
    'model_{1-6}_2': (quality) => monuments.statue({ quality, part: 'body', width: 200, height: 196 }),
    'title_{1-6}': (level) => caption(`${casts[level - 1]}雕像`, 'gold', 44),
  }),
  pictures('res/ui/familyCast', {
    'bg1.jpg': () => yard({ seed: 'casting', kind: 'smithy' }),
    bg3: () => plate.dial(),
    'model_{1-6}_3': (level) => monuments.statue({ quality: level, part: 'base', width: 390, height: 180 }),
  }),
  pictures('familySymbol', {
    'img_gem_{1-4}': () => plate.outlineOf('gem', 84),
    'img_{1-4}': (kind) => plate.qualityDisc({ quality: 1 + kind }),
    'null_{1-6}': () => sign.note({ text: '暂无属性' }),
    's{1-9}': (stage) => sign.tag({ text: `${stage}阶`, tone: 'blue', height: 24 }),
  }),
  pictures('familySymbol_common', { 'kind_{1-8}': (kind) => plate.outlineOf(equipmentKinds[kind - 1]) }),
  pictures('res/ui/familySymbol', {
    'img_status{1-4}': (status) => sign.tag({ text: ['激活', '升级', '升阶', '已满级'][status - 1], tone: 'yellow' }),
  }),
  pictures('familypalace', {
    'img_pos_bg_{1-5}': (level) => plate.qualityPlate({ quality: 6 - level, width: 200, height: 54 }),
  }),
  pictures('res/ui/familypalace', { bg_2: () => sheet(), 'bg_8.jpg': () => hall({ seed: 'palace' }) }),
  pictures('familyRedPack', {
    'bg_type_{1-4}': (type) => festive.redPacket({ quality: type + 1, size: 200 }),
    completepic: () => stamp({ text: '已领完', tone: 'gray' }),
    getpic: () => stamp({ text: '已领取' }),
    img_2: () => festive.redPacket({ size: 200 }),
    'showpic_{1-6}': (kind) =>
      itemIcon({ kind: ['ingot', 'coin', 'silver', 'gem', 'ticket', 'box'][kind - 1], seed: kind }),
    top_btn1: () => tabStates({ width: 200, height: 60 }),
    top_btn2: () => tabStates({ width: 200, height: 60 }),
    'type_{1-4}': (result) => sign.tag({ text: ['手气最佳', '普通', '专属', '系统'][result - 1], tone: 'red' }),
  }),
  pictures('res/ui/familyRedPack', {
    '7.png': () => sheet(560, 420),
    bg_1: () => festive.redPacket({ size: 420 }),
    mainicon: () => festive.redPacket({ size: 120 }),
    openredpack: () => festive.redPacket({ size: 420, open: true }),
    red_bg: () => plate.toneRow({ tone: 'red', width: 560, height: 420 }),
    red_font_2: () => numberFont({ tone: 'gold', height: 60 }),
  }),
  pictures('familyRankActivity', {
    bg_2: () => tabStates({ width: 250, height: 65 }),
    'item_bg{1-3}': (rank) => listRow({ width: 640, height: 112, state: places[rank] }),
    status_2: () => sign.tag({ text: '团长奖励', tone: 'red' }),
    status_3: () => sign.tag({ text: '副团长奖励', tone: 'yellow' }),
  }),

  // The war for cities
  pictures('war', {
    btnBack: () => wordButton({ text: '返回', tone: 'blue' }),
    btnOk: () => wordButton({ text: '开始托管' }),
    btn_atk: () => wordButton({ text: '进攻', tone: 'red' }),
    btn_def: () => wordButton({ text: '防守', tone: 'blue' }),
    btn_zuo_zhan: () => wordButton({ text: '作战' }),
    flag: () => maps.warFlag({ color: sides[1] }),
    flag2: () => maps.warFlag({ color: sides[2] }),
    flag3: () => maps.warFlag({ color: sides[0] }),
    'img_city_{1-3}': (side) => maps.cityMark({ type: 2, side: [0, 2, 1][side - 1], size: 64 }),
    img_city_bg2: () => building({ kind: 'tent', width: 160 }),
    img_desc_bg: () => banner({ text: '军团之战', heroes: [cast.general] }),
    img_desc_bg_2: () => banner({ text: '加入军团', heroes: [cast.lady] }),
    img_desc_bg_3: () => nightPanel({ width: 640, height: 200 }),
    img_desc_bg_4: () => nightPanel({ width: 640, height: 200 }),
    'img_name_bg_{1-6}': (level) => plate.qualityPlate({ quality: 7 - level, width: 180, height: 40 }),
    'img_name_{1-6}': (level) => caption(['大都督', '都督', '将军', '偏将', '校尉', '士卒'][level - 1], 'gold', 36),
    'img_pos_bg_{1-4}': (post) => plate.qualityPlate({ quality: 7 - post, width: 200, height: 54 }),
    'img_troops_{1-3}': () => emptyFigure({ size: 96 }),
    img_txt_bg: () => plate.titlePlate({ width: 300 }),
    my_status_1: () => sign.tag({ text: '进攻中', tone: 'red' }),
    my_status_2: () => sign.tag({ text: '驻守中', tone: 'blue' }),
    tab_btn_2: () => tabStates({ width: 127, height: 49 }),
    'tab_name{1-4}': (tab) => caption(['军团领地', '城池集结', '军团大营', '部队部署'][tab - 1], 'white', 30),
    war_num_bg: () => sign.disc({ size: 46 }),
  }),
  pictures('res/ui/war', {
    'box_lv_{*}': (key) => chest({ quality: 1 + (hash(key) % 6) }),
    img_bg_1: () => landscape({ seed: 'victory', height: 600, time: 'dawn', city: true }),
    img_bg_2: () => landscape({ seed: 'defeat', height: 600, time: 'night', city: true }),
    img_info_bg_1: () => plate.toneRow({ tone: 'red', width: 340, height: 130 }),
    img_info_bg_2: () => plate.toneRow({ tone: 'blue', width: 340, height: 130 }),
    img_vs_1: () => plate.toneRow({ tone: 'red', width: 360, height: 240 }),
    img_vs_2: () => plate.toneRow({ tone: 'blue', width: 360, height: 240 }),
    'war_bg.jpg': () => battleGround({ seed: 'war', height: 1760, time: 'dusk' }),
    war_city_open: () => caption('攻城战开启', 'red', 100),
    'war_help_{1-3}': (page) =>
      helpPage({
        text: ['集结部队', '攻打城池', '领取战利'][page - 1],
        items: [
          ['flag', 'token', 'map'],
          ['weapon', 'drum', 'helmet'],
          ['box', 'coin', 'medal'],
        ][page - 1],
      }),
  }),
  pictures('warAuto', {
    atk_btn: () => wordButton({ text: '出战', tone: 'red' }),
    btnBack: () => wordButton({ text: '停止托管', tone: 'blue' }),
    btnOk: () => wordButton({ text: '开启托管' }),
    btnOk2: () => wordButton({ text: '确定' }),
    icon_close: () => sign.pointer({ way: 'up' }),
    icon_open: () => sign.pointer({ way: 'down' }),
    team_bg: () => nightPanel({ width: 240, height: 50 }),
    team_bg_select: () => listRow({ width: 240, height: 50, state: 'first' }),
  }),
  pictures('warColor', {
    'tip_color_bg{0-6}': (quality) => plate.qualityPlate({ quality, width: 120, height: 44 }),
    'tip_color_{0-6}': (quality) => plate.qualityDisc({ quality, size: 36 }),
  }),
  pictures('warFight', {
    flag1: () => maps.warFlag({ color: sides[1] }),
    flag2: () => maps.warFlag({ color: sides[2] }),
    img_atk_0: () => sign.seal({ text: '攻' }),
    img_def_0: () => sign.seal({ text: '守', tone: 'blue' }),
    'img_attr_bg_{1-2}': (side) => plate.toneRow({ tone: side === 1 ? 'red' : 'blue', width: 200, height: 44 }),
    'img_title_{1-4}': (result) =>
      caption(['攻城成功', '攻城失败', '守城失败', '守城成功'][result - 1], result % 3 === 1 ? 'gold' : 'blue', 80),
  }),
  pictures('warTeChan', {
    flag1: () => maps.warFlag({ color: sides[1] }),
    flag2: () => maps.warFlag({ color: sides[2] }),
    'tc_title_bg_{0-2}': (side) => plate.strap({ tone: sideTones[side], width: 180, height: 36 }),
  }),
  pictures('res/ui/warCityUnlock', {
    city_open: () => caption('新城开启', 'gold', 100),
    city_pass: () => caption('城池通关', 'gold', 100),
  }),
  pictures('kingWar', {
    'img_city_{1-3}': (side) => maps.cityMark({ type: 2, side: [0, 2, 1][side - 1], size: 72 }),
    king_door_po1: () => monuments.brokenGate(),
    king_door_po2: () => monuments.brokenGate({ flip: true }),
    king_flag1: () => maps.warFlag({ color: sides[1] }),
    king_flag2: () => maps.warFlag({ color: sides[2] }),
  }),
  pictures('res/ui/kingWar', {
    king_end_bg: () => banner({ height: 500, width: 720, text: '新帝登基', heroes: [cast.lord] }),
    king_jie_shua: () => caption('新帝登基', 'gold', 120),
    king_tip_bg: () => sheet(560, 320),
    'king_war_min_map.jpg': () => maps.capitalMap(),
    yu_gao_bg: () => banner({ height: 420, text: '王城争霸', heroes: [cast.general, cast.rival] }),
  }),
  pictures('siegelord', {
    sign: () => sign.arrow({ size: 64 }),
    'city_{1-6}': (type) => maps.cityMark({ type, size: 120 }),
  }),
  pictures('res/ui/siegelord', { title_shi_bai: () => caption('失败', 'blue', 100) }),
  pictures('res/ui/siegelord/stage1', {
    '{*}_{ally,enemy,normal,select}': (area, side) => maps.mapArea({ seed: area, side }),
  }),

  // Wars between servers
  pictures('crossbase', { 'title_icon_{1-4}': (war) => caption(wars[war - 1]) }),
  pictures('res/ui/crossbase', {
    'lobbyItem_bg_{1-4}': (war) =>
      banner({
        text: wars[war - 1],
        time: (['dusk', 'night', 'dawn', 'day'] as const)[war - 1],
        heroes: [[cast.general], [cast.archer], [cast.rival, cast.warrior], [cast.lord]][war - 1],
      }),
  }),
  pictures('csgdwar', {
    'city{1-5}_{0-5}': (type, side) => maps.cityMark({ type, side, size: 56 }),
    'flag{0-5}': (index) => maps.warFlag({ color: sides[index] }),
    'img_time_{1-4}': (war) =>
      helpPage({ text: wars[war - 1], items: ['flag', 'drum', 'medal'], width: 600, height: 420 }),
  }),
  pictures('res/ui/csgdwar', {
    'banner_{1-4}': (war) => banner({ text: wars[war - 1], width: 720, heroes: [cast.archer, cast.general] }),
    'crossrealmwar_help_{1-4}': (war) => helpPage({ text: wars[war - 1], items: ['flag', 'map', 'weapon', 'box'] }),
    yu_gao_bg: () => banner({ height: 420, text: '跨服国战', heroes: [cast.rival] }),
  }),
  pictures('csgdwarEquip', { 'kind_{1-8}': (kind) => plate.outlineOf(equipmentKinds[kind - 1]) }),
  pictures('csgdwarMission', { 'img_reward_star_{1-6}': (level) => caption(`${level}星奖励`, 'gold', 44) }),
  pictures('res/ui/csgdwarMission', {
    'img_bless_bg_{1-9}': (id) => cardBack({ quality: 1 + (id % 6) }),
    '{*}': (name) =>
      itemIcon({ kind: ['incense', 'talisman', 'bell', 'jade'][hash(name) % 4], seed: hash(name) % 90, size: 84 }),
  }),
  pictures('worldMap', {
    'city_name_bg_{0-5}': (side) => plate.strap({ tone: sideTones[side], width: 150, height: 34 }),
    'city{1-5}': (type) => maps.cityMark({ type, size: 120 }),
    'city{1-5}_{0-2}': (type, side) => maps.cityMark({ type, side, size: 56 }),
    'flag_bg{0-5}': (side) => maps.warFlag({ color: sides[side], size: 90 }),
    'flag{1-2}': (side) => maps.warFlag({ color: sides[side], size: 90 }),
    img_war_mz: () => sign.seal({ text: '免战', tone: 'green' }),
    img_war_sy: () => sign.seal({ text: '弃城', tone: 'gray' }),
    'jian_2_{0-3}': (direction) => sign.wayArrow({ angle: [-30, 30, 150, 210][direction] }),
    point: () => sign.wayDot(),
    'yun{1-8}': (n) => maps.mapCloud({ seed: n }),
  }),
  pictures('res/ui/worldMap', {
    'city{1-5}': (type) => maps.cityMark({ type, size: 200 }),
    'cloud{*}': (name) => maps.mapCloud({ seed: hash(name) }),
    '{*}': (name) => maps.cityMark({ type: Number(name.replace(/\D/g, '')) || 1 + (hash(name) % 5), size: 200 }),
  }),
  pictures('chaos', {
    box_1: () => chest({ quality: 4, size: 110 }),
    box_2: () => chest({ quality: 4, state: 'open', size: 110 }),
    'type_title_{1-9}': (chapter) => caption(`混沌第${'一二三四五六七八九'[chapter - 1]}章`, 'red', 50),
  }),
  pictures('travel', { img_doing: () => stamp({ text: '执行中', tone: 'green' }) }),
];
