import * as badges from '#demo/art/badges';
import { banner, heroCard, poster } from '#demo/art/banners';
import { chest } from '#demo/art/chests';
import { barFill, barTrack, lamp, tabStates, wordButton } from '#demo/art/controls';
import * as festive from '#demo/art/festive';
import { itemIcon } from '#demo/art/items';
import { landscape } from '#demo/art/landscapes';
import { stamp } from '#demo/art/marks';
import { listRow, nightPanel, popupFrame } from '#demo/art/panels';
import { halfBody, portrait } from '#demo/art/people/portraits';
import { hall, street } from '#demo/art/places';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import * as sign from '#demo/art/signs';
import { itemKindOf } from '#demo/art/skin';
import { numberFont } from '#demo/art/words';
import { personOf } from '../people.ts';
import { pictures } from './catalogue.ts';
import { caption, cast, icon, sheet } from './shared.ts';

const places = ['normal', 'first', 'second', 'third'] as const;
const big = (name: string, size = 200) => itemIcon({ kind: itemKindOf(name), seed: hash(name) % 1000, size });
const heap = (n: number, size = 130) => itemIcon({ kind: n < 3 ? 'coin' : n < 5 ? 'silver' : 'ingot', seed: n, size });
const puzzle = () => landscape({ seed: 'puzzle', width: 288, height: 288, time: 'dusk', city: true, horizon: 0.7 });
const passes = ['王者战令', '征战战令', '成长战令'];
const privileges = ['挂机加速', '快速战斗', '扫荡', '背包扩容', '双倍奖励', '专属头像'];
const copies: readonly (readonly [item: string, text: string])[] = [
  ['coin', '银币'],
  ['wine', '经验'],
  ['bottle', '进阶'],
  ['jade', '精炼'],
  ['incense', '将魂'],
];
const festivals = ['元宵', '端午', '中秋', '新春'];

/** Signs of the shops that have one of their own, by their ids. */
const shopSigns: Record<number, [item: string, text: string]> = {
  101: ['helmet', '武将'],
  102: ['bag', '神秘'],
  103: ['gem', '神兵'],
  104: ['token', '虎符'],
  105: ['armour', '神装'],
  109: ['drum', '功绩'],
  111: ['medal', '排名'],
  118: ['flag', '竞技'],
  120: ['grain', '军团'],
  123: ['map', '寻宝'],
  124: ['weapon', '主公'],
};
const shopSign = (shop: number) => icon(...(shopSigns[shop] ?? ['bag', '杂货']), 100);

/** Shops, payments, gifts and activities. */
export const offers = [
  // Shops and payments
  pictures('shop', {
    'discount_{1-2}': (depth) => sign.tag({ text: '', width: 60, tone: depth === 1 ? 'green' : 'red' }),
    sold_out: () => stamp({ text: '已售罄', width: 120 }),
    'tab_{101-141}': shopSign,
  }),
  pictures('res/ui/tabIcon', { 'shop_{101-141}': shopSign }),
  pictures('res/ui/shop', {
    img_1: () => sheet(),
    lihui2: () => halfBody({ ...cast.lady, width: 420 }),
    'shop_bg.jpg': () => street({ seed: 'shop', height: 1280 }),
  }),
  pictures('bannerShop', { icon_1: () => lamp({ tone: 'gray' }), icon_2: () => lamp({ tone: 'gold' }) }),
  pictures('res/ui/bannerShop', { '{*}': (name) => banner({ seed: name, text: '超值礼包', item: 'packet' }) }),
  pictures('res/ui/failedShop', { bg_3: () => sheet(640, 800) }),
  pictures('payment', {
    bg5: () => popupFrame(),
    img_10: () => nightPanel({ width: 130, height: 56 }),
    img_2: () => caption('成为', 'white', 32),
    img_4: () => caption('再充值', 'white', 32),
    img_pay: () => stamp({ text: '已购买' }),
    img_tab_vip: () => listRow({ width: 130, height: 56, state: 'first' }),
    img_vip_2: () => caption('成为', 'white', 32),
    img_vip_4: () => caption('主公达到', 'white', 32),
    'multiple_{11-99}': (tenths) => sign.corner({ text: `${tenths / 10}倍` }),
    'pic_{1-9}': (n) => heap(n),
    'tips{1-2}': (type) => sign.tag({ text: type === 1 ? '新' : '热', tone: type === 1 ? 'green' : 'red' }),
  }),
  pictures('res/ui/payment', {
    bg3: () => sheet(),
    'bg_{*}': (name) => banner({ seed: name, width: 660, height: 170, time: 'dusk' }),
    img_8002: () => sheet(),
    'pic_{1-9}': (n) => heap(n),
  }),
  pictures('paymentLink', {
    img_13: () => sign.tag({ text: '前往', tone: 'yellow', height: 40 }),
    img_gift_2: () => festive.giftBox(),
    img_pay: () => stamp({ text: '已购买' }),
    'link_{1-3}': (n) => caption(['每日礼包', '超值月卡', '首充豪礼'][n - 1], 'gold', 44),
    '{*}': () => caption('特惠商店', 'gold', 44),
  }),
  pictures('paymentTip', {
    'zi{1-20}': (n) => caption(ways[n % ways.length][1], 'white', 30),
    '{1-20}': (n) => itemIcon({ kind: ways[n % ways.length][0], seed: n, size: 84 }),
    '100.png': () => itemIcon({ kind: 'box', seed: 3, size: 84 }),
    '101.png': () => itemIcon({ kind: 'weapon', seed: 6, size: 84 }),
    '146.png': () => itemIcon({ kind: 'medal', seed: 4, size: 84 }),
    zi100: () => caption('战斗跳过', 'white', 34),
    zi101: () => caption('锻造装备', 'white', 34),
    zi146: () => caption('尊享特权', 'white', 34),
  }),
  pictures('paymentVip', {
    'vip_icon_{1-15}': (level) => badges.vipBadge({ text: `S${level}`, tone: 'red', size: 96 }),
    'vip_title_{1-15}': (level) => caption(`至尊VIP${level}`, 'gold', 44),
  }),
  pictures('res/ui/paymentShop', { '{*}': (name) => big(name) }),
  pictures('firstRecharge', {
    tab: () => tabStates({ width: 160, height: 64 }),
    '{*}yuan': (money) => caption(`${money}元`, 'gold', 56),
    img_pay: () => caption('仅需', 'white', 40),
  }),
  pictures('res/ui/firstRecharge', {
    bg: () => landscape({ seed: 'first payment', width: 580, height: 430, time: 'dusk', calm: 0.25 }),
  }),
  pictures('res/ui/dailyPay', { bg: () => sheet() }),
  pictures('res/ui/continuePay', { 'bg{*}': () => sheet(640, 700), '{*}': (name) => big(name, 240) }),
  pictures('res/ui/fireFold', {
    bg: () => sheet(),
    'power{*}': (name) => caption(`战力+${name.replace(/\D/g, '') || '1万'}`, 'gold', 48),
    '{*}': (name) => big(name, 240),
  }),
  pictures('specialFunds', {
    button_9005: () => icon('ingot', '98基金', 100),
    button_9006: () => icon('ingot', '198基金', 100),
  }),
  pictures('res/ui/specialFunds', {
    bg_1: () => banner({ text: '98基金', width: 676, height: 190, time: 'dusk' }),
    bg_2: () => banner({ text: '198基金', width: 676, height: 190, time: 'night' }),
  }),
  pictures('newServer', {
    'title_{1-4}': (pack) => caption(['名将礼包', '神兵礼包', '招募礼包', '养成礼包'][pack - 1], 'gold', 48),
    'title_{*}': () => caption('开服礼包', 'gold', 48),
  }),
  pictures('res/ui/newServer', { bg: () => sheet() }),
  pictures('foreverPrivilege', {
    img_box_day_get: () => sign.tick(),
    'img_box_day_{1-30}': (day) => sign.tag({ text: `第${day}天`, tone: 'yellow', height: 26 }),
    't2_{1-6}': (type) => caption(privileges[type - 1], 'gold', 40),
    't_{1-6}': (type) => caption(privileges[type - 1], 'gold', 56),
    '{1-6}': (type) => itemIcon({ kind: ['drum', 'weapon', 'flag', 'bag', 'box', 'medal'][type - 1], seed: type }),
  }),
  pictures('res/ui/foreverPrivilege', {
    bg4: () => sheet(),
    img_14: () => sheet(),
    img_6: () => caption('永久特权', 'gold', 80),
    'pic_{1-6}': (type) =>
      itemIcon({ kind: ['drum', 'weapon', 'flag', 'bag', 'box', 'medal'][type - 1], seed: type, size: 200 }),
  }),
  pictures('qqBlueDiamond', {
    'bd_h{0-7}': (level) => sign.jewel({ text: level ? String(level) : '豪', tone: 'blue', rich: true }),
    'bd_{0-7}': (level) => sign.jewel({ text: level ? String(level) : '年', tone: 'blue' }),
    btn_1: () => wordButton({ text: '开通' }),
    btn_3: () => wordButton({ text: '续费' }),
    year: () => sign.seal({ text: '年', tone: 'blue', size: 27 }),
  }),
  pictures('res/ui/qqBlueDiamond', { banner: () => banner({ text: '贵族特权', width: 720, item: 'gem' }) }),
  pictures('qqYellowDiamond', {
    'bd_h{1-8}': (level) => sign.jewel({ text: String(level), tone: 'yellow', rich: true }),
    'bd_{1-8}': (level) => sign.jewel({ text: String(level), tone: 'yellow' }),
    year: () => sign.seal({ text: '年', tone: 'yellow', size: 27 }),
  }),
  pictures('qqGame', {
    bg_btn_2: () => sign.tag({ text: '未开通', tone: 'gray' }),
    bg_btn_3: () => sign.tag({ text: '已开通' }),
  }),
  pictures('res/ui/qqGame', {
    bg_1: () => sheet(),
    bg_3: () => banner({ text: '贵族特权', width: 720, item: 'gem' }),
    bg_4: () => sheet(640, 420),
    bg_5: () => banner({ text: '大厅特权', width: 720, item: 'medal' }),
  }),
  pictures('res/ui/vipKefu', { img_bg: () => sheet(640, 800), '{*}': (name) => badges.squareCode({ seed: name }) }),
  pictures('res/ui/dailyAdCode', { '{*}': (name) => badges.squareCode({ seed: name }) }),
  pictures('wxShare', { img_10: () => tabStates({ width: 160, height: 60 }) }),
  pictures('res/ui/wxShare', {
    '{*}': (name) => banner({ seed: name, text: '三国', width: 500, height: 400, heroes: [cast.general] }),
  }),

  // Welfare
  pictures('welfare', {
    'gift_{1-2}_{1-2}': (size, look) =>
      chest({ quality: size === 1 ? 2 : 5, state: look === 1 ? 'closed' : 'open', size: size === 1 ? 72 : 96 }),
    'icon_{1-4}': (type) => itemIcon({ kind: 'ticket', seed: type * 7 }),
    item_ok: () => sign.tick(),
    item_again: () => sign.tag({ text: '可再领', tone: 'yellow' }),
    item_select: () => plate.light({ width: 110, height: 110, color: '#ffd257' }),
    'v{1-15}': (level) => sign.corner({ text: `V${level}双倍`, size: 80 }),
    war_1_bg2: () => sheet(640, 300),
    war_32: () => sign.tag({ text: '未达成', tone: 'gray' }),
    war_33: () => sign.tag({ text: '已领取' }),
    'war_{1-2}_num': (type) => numberFont({ tone: type === 1 ? 'gold' : 'blue', height: 44 }),
  }),
  pictures('res/ui/welfare', {
    bgc: () => sheet(680, 420),
    bgt: () => banner({ text: '首领奖励', width: 680, height: 240, heroes: [cast.rival] }),
    'card_{1-4}': (type) =>
      banner({ seed: `card ${type}`, width: 640, height: 440, time: type === 1 ? 'dusk' : 'night' }),
    war_1_bg7: () => sheet(),
    'war_{1-3}_bg1': (type) =>
      banner({ text: passes[type - 1], width: 720, heroes: [[cast.general], [cast.archer], [cast.adviser]][type - 1] }),
    'war_{1-3}_bg4': () => sheet(640, 900),
  }),
  pictures('dailyMission', {
    '{*}_normal': (name) => chest({ quality: 1 + (hash(name) % 6), size: 84 }),
    '{*}_open': (name) => chest({ quality: 1 + (hash(name) % 6), state: 'empty', size: 84 }),
  }),
  pictures('res/ui/dailyMission', { tip_bg: () => plate.strap({ width: 480, height: 90, tone: 'gray' }) }),
  pictures('growDailyMission', {
    'level_{1-8}': (level) =>
      caption(
        ['简单', '普通', '困难', '噩梦', '地狱', '修罗', '霸者', '无双'][level - 1],
        (['green', 'blue', 'gold', 'red'] as const)[Math.floor((level - 1) / 2)],
        40,
      ),
    'tab_{1-5}': (place) => icon(...copies[place - 1], 120),
    recommended: () => sign.corner({ text: '推荐' }),
    selected: () => sign.ring({ color: '#ffd257', size: 112 }),
  }),
  pictures('cornucopia', {
    'img_{0-3}': (status) => caption(['未开启', '聚宝中', '可领取', '已领取'][status], 'gold', 40),
  }),
  pictures('res/ui/cornucopia', {
    bg2: () => sheet(),
    img_bg1: () => sheet(600, 500),
    img_box1: () => festive.cauldron(),
  }),
  pictures('sevenGoal', {
    progress_1: () => sign.dot({ size: 40, on: false }),
    progress_2: () => sign.dot({ size: 40 }),
  }),
  pictures('res/ui/sevenGoal', {
    bg_3: () => banner({ text: '七日目标', width: 720, heroes: [cast.general] }),
    bg_7: () => banner({ text: '七日目标', width: 720, time: 'night' }),
  }),
  pictures('allBuy', {
    '444.png': () => barTrack({ width: 120, height: 18 }),
    lock_1: () => nightPanel({ width: 150, height: 60 }),
    lock_2: () => listRow({ width: 150, height: 60, state: 'first' }),
    lock_3: () => sign.ring({ color: '#6b675e', size: 110 }),
    lock_4: () => sign.ring({ color: '#edc76d', size: 110 }),
    progress_2: () => barFill({ width: 120, height: 18, tone: 'gold' }),
    'goal_{1-9}': (n) => heap(n, 96),
    '{*}': (name) => big(name, 96),
  }),
  pictures('res/ui/allBuy', {
    bg6: () => banner({ text: '组合购买', height: 500, item: 'box' }),
    dzi: () => plate.pedestal({ width: 640, height: 200 }),
  }),

  // Activities and festivals
  pictures('activity', {
    'day{1-8}': (day) => caption(`第${'一二三四五六七八'[day - 1]}天`, 'gold', 44),
    dice_btn_gold: () => sign.labelled(festive.dieFace({ value: 6, gold: true, size: 84 }), '金骰'),
    dice_btn_normal: () => sign.labelled(festive.dieFace({ value: 5, size: 84 }), '掷骰'),
    'dice_gold_{1-6}': (value) => festive.dieFace({ value, gold: true }),
    'dice_nomal_{1-6}': (value) => festive.dieFace({ value }),
    'dice_tab_{1-2}': () => tabStates({ width: 160, height: 60 }),
    img_die: () => stamp({ text: '已击败', tone: 'gray' }),
    'puzzle_{0-8}': (index) => festive.puzzlePiece({ index, of: puzzle() }),
    'type_{1-8}': (type) =>
      itemIcon({
        kind: ['coin', 'box', 'weapon', 'gem', 'ticket', 'flag', 'fruit', 'drum'][type - 1],
        seed: type,
        size: 84,
      }),
  }),
  pictures('res/ui/activity', {
    'bg_1.jpg': () => poster({ heroes: [cast.general], text: '八日登录' }),
    'eigth_bg.jpg': () => poster({ heroes: [cast.archer], width: 720, height: 1280, text: '八日登录' }),
    title_1: () => caption('登录八天', 'gold', 70),
    title_2: () => caption('送绝世名将', 'red', 90),
  }),
  pictures('res/ui/timeActivity', {
    '{*}.jpg': () => hall({ seed: 'reset', height: 1280 }),
    'top_bg_{*}': (name) => banner({ seed: name, text: '限时活动', width: 720, heroes: [cast.archer] }),
    'bg_{*}': (name) => landscape({ seed: name, time: 'dusk', calm: 0.2 }),
  }),
  pictures('timeActivity', {
    'item_bg{1-3}': (rank) => listRow({ width: 640, height: 112, state: places[rank] }),
    status_2: () => sign.tag({ text: '团长奖励', tone: 'red' }),
    status_3: () => sign.tag({ text: '副团长奖励', tone: 'yellow' }),
  }),
  pictures('festivalAct', {
    'img_tab_{*}': (name) => icon(['drum', 'packet', 'incense', 'wine'][hash(name) % 4], '节日', 100),
  }),
  pictures('res/ui/festivalAct', {
    'festival_bg_{*}.jpg': (name) => street({ seed: name }),
    'top_bg_{*}': (name) => banner({ seed: name, width: 720, time: 'night', item: 'packet' }),
    'top_word_{*}': (name) => caption(`${festivals[hash(name) % festivals.length]}佳节`, 'gold', 90),
  }),
  pictures('fashionActivity', { 'head_{*}': (id) => portrait(personOf(id)) }),
  pictures('res/ui/fashionActivity', {
    bar_1: () => barTrack({ width: 560, height: 24 }),
    bar_2: () => barFill({ width: 552, height: 16, tone: 'gold' }),
    bg_12: () => plate.strap({ width: 640, height: 90, tone: 'gray' }),
    bg_5: () => landscape({ seed: 'fashion', time: 'dawn' }),
    bg_9: () => landscape({ seed: 'fashion', time: 'night' }),
    'big_{*}': (id) => halfBody({ ...personOf(id), width: 520 }),
    'card_{*}': (id) => heroCard({ ...personOf(id), quality: 5 }),
    'title_{*}_{1-2}': (_, state) => caption(state === 1 ? '时装盛典' : '活动结束', state === 1 ? 'gold' : 'white', 80),
  }),
  pictures('res/ui/huntActivity', {
    'act_icon_{*}': (name) => icon(['map', 'key', 'box', 'gem'][hash(name) % 4], '寻宝', 100),
    'act_type{1-6}': (theme) => banner({ seed: `hunt ${theme}`, width: 720, item: 'box' }),
    'act_type{1-6}_{*}': () => caption('寻宝奇兵', 'gold', 70),
    'box_type_{1-6}_normal': (kind) => chest({ quality: kind, size: 110 }),
    'box_type_{1-6}_open': (kind) => chest({ quality: kind, state: 'open', size: 110 }),
    '{*}': (name) => big(name),
  }),
  pictures('icecavetreasure', {
    ice_hard: () => festive.iceBlock(),
    ice_fragile: () => festive.iceBlock({ state: 'fragile' }),
    'ice_{A,B,C,D,E,F}': (letter) => festive.iceBlock({ state: 'open', text: letter }),
  }),
  pictures('springShop', {
    ba_an_gou: () => sign.tick(),
    ba_an_x: () => sign.cross(),
    deng_bg_1: () => festive.lanternBig({ on: false, text: '谜' }),
    deng_bg_2: () => festive.lanternBig({ text: '谜' }),
    img_point: () => sign.dot({ size: 36 }),
    img_point_2: () => sign.dot({ size: 36, on: false }),
    'img_tab_word_{1-6}': (n) => caption(['年兽', '灯谜', '集市', '红包', '签到', '积分'][n - 1], 'gold', 36),
    'red_li_bao_{0-6}': () => festive.redPacket({ size: 84 }),
  }),
  pictures('res/ui/springShop', { img_word_banner_1: () => caption('新春集市', 'gold', 100) }),
  pictures('examAct', { btn_tab: () => tabStates(), img_item_bg: () => listRow({ width: 600, height: 90 }) }),
];

const ways: [item: string, text: string][] = [
  ['drum', '战役'],
  ['bag', '商店'],
  ['flag', '军团'],
  ['medal', '竞技'],
  ['box', '礼包'],
  ['ticket', '招募'],
];
