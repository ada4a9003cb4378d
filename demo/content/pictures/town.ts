import * as badges from '#demo/art/badges';
import { banner } from '#demo/art/banners';
import { building } from '#demo/art/buildings';
import { cardFrame, headFrame } from '#demo/art/cards';
import * as charts from '#demo/art/charts';
import { cityGround, meadow } from '#demo/art/city';
import { cityMap } from '#demo/art/cityMap';
import { barFill, barTrack, wordButton } from '#demo/art/controls';
import * as emotes from '#demo/art/emotes';
import * as festive from '#demo/art/festive';
import { itemIcon } from '#demo/art/items';
import { battleGround, type DayTime, landscape, paperGround } from '#demo/art/landscapes';
import { featureIcon } from '#demo/art/mainScreen';
import * as maps from '#demo/art/maps';
import { stamp } from '#demo/art/marks';
import { vertical } from '#demo/art/paint';
import { palette } from '#demo/art/palette';
import { divider, listRow, namePlate, nightPanel, paperPanel, rewardBand, speech, sweep } from '#demo/art/panels';
import { halfBody } from '#demo/art/people/portraits';
import { hall, lavaLand, starrySky, street, yard } from '#demo/art/places';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import { rect } from '#demo/art/shapes';
import * as sign from '#demo/art/signs';
import { itemKindOf } from '#demo/art/skin';
import { cropped, picture, place, type Size, type Svg } from '#demo/art/svg';
import { logo, titleWords } from '#demo/art/words';
import { pictures } from './catalogue.ts';
import { caption, cast, icon, sheet } from './shared.ts';

const times: DayTime[] = ['day', 'dusk', 'dawn', 'night'];
const timeOf = (name: string) => times[hash(name) % times.length];

/** The main city: six tiles make the whole. */
const tile = { width: 839, height: 880 };
const cityTile = (n: number): Svg =>
  cropped(cityMap(), ((n - 1) % 3) * tile.width, Math.floor((n - 1) / 3) * tile.height, tile);

/** Small pictures that stand in until the large ones are there. */
const small = (svg: Svg, width: number, height: number): Svg =>
  picture(width, height, place(svg, 0, 0, { width, height }));

/** The sky over the idle parade. */
const paradeSky = (name: string) =>
  landscape({ seed: name, width: 480, height: 1173, horizon: 0.28, time: timeOf(name) });

/** Icons of systems by their picture's name, where the name says something. */
const systemIcon = (name: string, size: number) => featureIcon({ item: itemKindOf(name), seed: hash(name) % 90, size });

/** Titles of the reward banner by their number. */
const rewardTitles: Record<number, string> = {
  0: '获得奖励',
  130: '快速战斗',
  131: '挂机奖励',
  132: '装备大师',
  133: '激活成功',
  134: '进阶成功',
  135: '升级成功',
  136: '培养成功',
  137: '升级',
  138: '刻印成功',
  139: '升星成功',
  201: '讨伐',
  1034: '排名提升',
  1048: '通关',
  1049: '突破成功',
};

/** The dark that controls lie on before the game, in the colour of the hour. */
const footOf: Record<DayTime, string> = { dawn: '#14282b', day: '#14282b', dusk: '#2b1b2a', night: '#0e1622' };

/** People before a city, for login and loading; the foot is dark, so that controls can lie on it. */
function keyArt(seed: string, time: DayTime, heroes: readonly (keyof typeof cast)[]): Svg {
  const feet = 1230;
  const people = heroes.map((name, index) => {
    const width = index ? 420 : 540;
    const x = [90, -74, 374][index];
    return place(halfBody({ ...cast[name], width }), x, feet - width * 1.25, { flip: index === 1 });
  });
  const dark = footOf[time];
  const shade = vertical([dark, 0, 0], [dark, 0.2, 0.55], [dark, 0.4, 1], [dark, 0.5, 1], [dark, 1, 0.8]);
  return picture(
    720,
    1760,
    place(landscape({ seed, time, height: 1760, city: true, horizon: 0.5 }), 0, 0) +
      people.reverse().join('') +
      rect(0, feet - 430, 720, 960, shade),
  );
}

/** The ground of a fight; its small twin has the same. */
function fightMap(name: string, size: Partial<Size> = { height: 1760 }): Svg {
  const seed = name.replace('_compressed', '');
  return battleGround({ seed, time: timeOf(seed), ...size });
}
const wide = { width: 1542, height: 1080 };

/** The town, its maps, and the grounds that dialogs lie on. */
export const town = [
  // Before the game
  pictures('res/ui/platform/default', {
    'login.jpg': () => keyArt('login', 'dusk', ['general', 'archer', 'adviser']),
    'loading.jpg': () => keyArt('loading', 'night', ['warrior', 'lady']),
    logo: () => logo({ width: 480 }),
  }),
  pictures('res/ui/loading', {
    'loading_{1-4}.jpg': (n) =>
      keyArt(
        `loading ${n}`,
        times[n - 1],
        (
          [
            ['general', 'rival'],
            ['archer', 'healer'],
            ['adviser', 'lord'],
            ['warrior', 'lady'],
          ] as const
        )[n - 1],
      ),
  }),
  pictures('res/ui/preload', {
    img_2: () => barTrack({ width: 600, height: 24 }),
    img_3: () => barFill({ width: 590, height: 14, tone: 'gold' }),
    tip_bg: () => sweep({ width: 640, height: 104, color: '#0a0f1a' }),
    preload_mask: () =>
      plate.shade(
        [
          [palette.ink, 0, 0],
          [palette.ink, 1, 0.85],
        ],
        { width: 720, height: 80 },
      ),
  }),
  pictures('res/ui/login', {
    inputBj: () => nightPanel({ width: 240, height: 56 }),
    testBtn: () => wordButton({ text: '登录记录', tone: 'gray', width: 120, height: 50 }),
  }),
  pictures('res/ui/selectServer', { pbg: () => sheet(660, 980) }),
  pictures('comp', { textinput: () => nightPanel({ width: 240, height: 44 }) }),

  // Loose pictures that everybody uses
  pictures('res/ui/common', {
    'big_lan_line.jpg': () => plate.sideBar({ width: 526, height: 1759 }),
    broadcast_bg: () => plate.strap({ width: 560, height: 44, tone: 'gray' }),
    broadcast_icon: () => itemIcon({ kind: 'drum', size: 44 }),
    'hero_{1-6}': (quality) => cardFrame({ quality }),
    item_shop_bg: () => paperPanel({ width: 214, height: 286 }),
    reward_bg: () => rewardBand({ height: 400 }),
    reward_bg2: () => rewardBand({ height: 400 }),
    reward_icon_0: () => itemIcon({ kind: 'box', seed: 3, size: 120 }),
    reward_icon_131: () => itemIcon({ kind: 'bag', seed: 2, size: 120 }),
    reward_icon_132: () => itemIcon({ kind: 'weapon', seed: 8, size: 120 }),
    'reward_title_{*}': (n) => caption(rewardTitles[Number(n)] ?? rewardTitles[0], 'gold', 90),
    side: () => plate.sideBorder({ width: 16, height: 240 }),
    waiting: () => badges.waiting(),
    '{*}': (name) => cardFrame({ quality: 1 + (hash(name) % 6) }),
  }),
  pictures('res/ui/dialogBg', {
    'bg.jpg': () => yard({ seed: 'armoury', kind: 'smithy' }),
    'bg1.jpg': () => paperGround({ seed: 3, height: 1760 }),
    'bg4.jpg': () => yard({ seed: 'mounts' }),
    'bg5.jpg': () => street({ seed: 'market' }),
    'bg8.jpg': () => landscape({ seed: 'hunt', height: 1760, time: 'dawn', horizon: 0.4 }),
    'bg9.jpg': () => paperGround({ seed: 'help', height: 1760 }),
    'bg10.jpg': () => paperGround({ seed: 'growth', height: 1760 }),
    'bg12.jpg': () => battleGround({ seed: 'random contest', height: 1760, time: 'dusk' }),
    'bg14.jpg': () => hall({ seed: 'treasure' }),
    'bg15.jpg': () => hall({ seed: 'high treasure' }),
    'bg16.jpg': () => landscape({ seed: 'daily', height: 1760, calm: 0.25 }),
    'bg19.jpg': () => street({ seed: 'purchase' }),
    'bg_exam.jpg': () => hall({ seed: 'exam' }),
    'panelBg.jpg': () => paperGround({ seed: 5, width: 480, height: 1173 }),
    '{*}.jpg': (name) => paperGround({ seed: name, height: 1760 }),
  }),
  pictures('res/ui', {
    img_4: () => banner({ text: '客服中心', width: 500, height: 400, heroes: [cast.lady] }),
    '{*}.jpg': (name) => landscape({ seed: name, width: 480, height: 1173, time: timeOf(name) }),
  }),

  // The main screen
  pictures('mainui', {
    ic_ride: () => icon('horse', '坐骑'),
    ic_zhan_hun: () => icon('talisman', '战魂'),
    ic_zhentu: () => icon('map', '阵图'),
    icon_master_equip: () => icon('armour', '主公'),
    icon_shen_bing: () => icon('weapon', '神兵'),
    icon_symbol: () => icon('jade', '兵符'),
    tips_1055_26: () => icon('drum', '国战'),
    'tips_{*}': (name) => systemIcon(name, 84),
    '{*}': (name) => systemIcon(name, 86),
  }),
  pictures('res/ui/mainui', { '{*}': (name) => systemIcon(name, 86) }),
  pictures('res/ui/tabIcon', {
    '101.png': () => icon('bag', '商城', 100),
    '135.png': () => icon('ingot', '充值', 100),
    '136.png': () => icon('packet', '每日礼包', 100),
    '139.png': () => icon('scroll', '每日签到', 100),
    '140.png': () => icon('ticket', '超值月卡', 100),
    '146.png': () => icon('medal', 'VIP', 100),
    '150.png': () => icon('key', '礼包码', 100),
    tab_gift: () => icon('packet', '礼包', 100),
    tab_hero_up_star: () => icon('helmet', '升星', 100),
    tab_rank_power: () => icon('weapon', '战力', 100),
    tab_war_up_reward: () => icon('flag', '阵容', 100),
    '{*}': (name) => systemIcon(name, 100),
  }),
  pictures('chat', {
    faces: () => emotes.emote({ id: 1, size: 60 }),
    channel: () => namePlate({ width: 72, height: 32 }),
    partner: () => listRow({ width: 112, height: 136 }),
    partner_on: () => listRow({ width: 112, height: 136, state: 'first' }),
  }),
  pictures('qq', { activated: () => stamp({ text: '已激活', tone: 'green', width: 120 }) }),
  pictures('chatFace', { '00{1-9}': (id) => emotes.emote({ id }), '0{10-55}': (id) => emotes.emote({ id }) }),
  pictures('chatSkin', {
    night: () => speech(),
    plum: () => speech({ tone: 'plum' }),
    green: () => speech({ tone: 'green' }),
    flag: () => itemIcon({ kind: 'flag', seed: 3, size: 40 }),
    jade: () => itemIcon({ kind: 'jade', seed: 5, size: 34 }),
    '{*}': () => speech(),
  }),
  pictures('res/ui/chat', { line: () => divider() }),
  pictures('letter', {
    gift_fetched: () => festive.giftBox({ open: true }),
    gift_normal: () => festive.giftBox(),
    icon_normal: () => festive.letter(),
    icon_readed: () => festive.letter({ open: true }),
  }),
  pictures('plot', { juxu: () => caption('继续', 'white', 40), tiaoguo: () => caption('跳过', 'white', 40) }),
  pictures('res/ui/plot', { 'bg.jpg': () => landscape({ seed: 'story', height: 1760, time: 'dusk', horizon: 0.5 }) }),
  pictures('gameHelper', {
    img_helper_Item_down_arrow: () => sign.pointer({ way: 'down' }),
    img_helper_Item_up_arrow: () => sign.pointer({ way: 'up' }),
    img_tab_select: () => listRow({ width: 200, height: 64, state: 'first' }),
    img_tab_un_select: () => nightPanel({ width: 200, height: 64 }),
  }),
  pictures('res/ui/gameHelper', { img_bg: () => sheet(), img_frame: () => sheet(600, 760) }),
  pictures('res/ui/gm', { gmIcon: () => icon('key', 'GM', 84), gm_editor: () => icon('scroll', '骨骼', 84) }),
  pictures('role', { rename: () => itemIcon({ kind: 'feather', seed: 2, size: 44 }) }),
  pictures('res/ui/role/head_frame', {
    frame_bg_def: () => plate.qualityDisc({ quality: 2 }),
    'frame_bg_{*}': (name) => plate.qualityDisc({ quality: 1 + (hash(name) % 6) }),
    '{*}': (name) => headFrame({ quality: 1 + (hash(name) % 6), size: 130 }),
  }),
  pictures('res/ui/title', { '{*}': (name) => titleWords({ text: honours[hash(name) % honours.length], height: 44 }) }),
  pictures('res/ui/title/big', {
    '{*}': (name) => titleWords({ text: honours[hash(name) % honours.length], height: 96 }),
  }),
  pictures('res/ui/bag', { 'tips_color_{1-6}': (quality) => plate.qualityHead({ quality }) }),
  pictures('res/goods/big', {
    '{*}': (name) => itemIcon({ kind: itemKindOf(name), seed: hash(name) % 1000, size: 240 }),
  }),

  // The main city and the idle parade
  pictures('platform_1', {
    gongCheng: () => building({ kind: 'palace', width: 420 }),
    tongquetai: () => building({ kind: 'tower', width: 340 }),
    taimiao: () => building({ kind: 'temple', width: 340 }),
    leitai: () => building({ kind: 'arena', width: 360 }),
    zahuo: () => building({ kind: 'shop', width: 340 }),
    tiejiang: () => building({ kind: 'smithy', width: 330 }),
    kuafu: () => building({ kind: 'gate', width: 360 }),
    rank: () => building({ kind: 'stele', width: 300 }),
    jiuguan: () => building({ kind: 'tavern', width: 350 }),
    jishi: () => building({ kind: 'tent', width: 320 }),
    qiao: () => building({ kind: 'bridge', width: 380 }),
    majiu: () => building({ kind: 'stable', width: 340 }),
    immolate: () => building({ kind: 'altar', width: 340 }),
  }),
  pictures('res/ui/platform_1', {
    'city_bg_compressed.jpg': () => small(cityMap(), 629, 440),
    'door{*}': () => building({ kind: 'gate', width: 520 }),
    'floor{*}': (name) => maps.paradeFloor({ seed: name.replace('_compressed', ''), width: 1650, height: 1000 }),
    '{*}_compressed.jpg': (name) => small(paradeSky(name), 120, 293),
    '{*}.jpg': (name) => paradeSky(name),
  }),
  pictures('res/ui/platform_1/city_bg', { 'city_bg_0{1-6}.jpg': cityTile }),
  pictures('res/ui/platform_1/fightmap', {
    '{*}_compressed.jpg': (name) => small(fightMap(name), 180, 440),
    '{*}.jpg': (name) => fightMap(name),
  }),
  pictures('res/web_ui/platform_1/fightmap', {
    '{*}_compressed.jpg': (name) => small(fightMap(name, wide), 257, 180),
    '{*}.jpg': (name) => fightMap(name, wide),
  }),
  pictures('res/ui/platform_1/worldMap/res', {
    '{*}': (name) => maps.cityMark({ type: 1 + (hash(name) % 5), size: 200 }),
  }),
  pictures('res/ui/platform_1/worldMap/{*}', {
    'map.jpg': (id) => cityGround({ seed: id, width: 1280, height: 1280 }),
  }),
  pictures('res/t8res/map/{*}', {
    'mini_map.jpg': (id) => cityGround({ seed: id, width: 480, height: 480 }),
    '{*}X{*}.jpg': (id) => meadow({ seed: id }),
    '{*}X{*}.png': (id) => meadow({ seed: id }),
  }),
  pictures('res/ui/guaJiMap', { 'minimap.jpg': () => cityGround({ seed: 'idle', width: 480, height: 480 }) }),
  pictures('guaJi', {
    btn_drop: () => icon('box', '掉落', 84),
    btn_line_up: () => icon('helmet', '阵容', 84),
    btn_strong: () => icon('weapon', '变强', 84),
    btn_war: () => icon('flag', '国战', 84),
    img_auto: () => sign.tag({ text: '自动' }),
    img_biao0: () => sign.dot({ size: 36, on: false }),
    img_biao1: () => sign.dot({ size: 36 }),
  }),
  pictures('res/ui/guaJi', {
    'img_item_{*}': (name) => plate.qualityRow({ quality: 1 + (hash(name) % 6), width: 640, height: 150 }),
    top_bg: () => banner({ text: '通关奖励', width: 720, heroes: [cast.general] }),
    zhao_bg_1: () => sheet(300, 420),
    zhao_bg_2: () => sheet(300, 420),
    '{*}': (name) => itemIcon({ kind: itemKindOf(name), seed: hash(name) % 90, size: 200 }),
  }),
  pictures('res/t8res/guaji', { 'faceanim{1-24}': (type) => emotes.emote({ id: type, size: 160 }) }),
  pictures('res/3d', { yanwu: () => maps.mapCloud({ seed: 3 }) }),
  pictures('res/map/scene/scene1', { 'scene1.jpg': () => cityGround({ seed: 'scene', width: 1024, height: 1024 }) }),
  pictures('res/ui/n7res/ui/02combw', { Black: () => plate.fill('#000', 1) }),

  // Walks through the town
  pictures('cityAct', {
    city_bar_icon_1: () => festive.giftBox({ size: 72 }),
    city_bar_icon_2: () => festive.giftBox({ open: true, size: 72 }),
    'city_look_icon_{1-6}': (n) =>
      itemIcon({ kind: ['coin', 'grain', 'wine', 'token', 'medal', 'scroll'][n - 1], seed: n, size: 56 }),
    game_1_1: () => sign.dot({ size: 28, on: false }),
    game_1_2: () => sign.dot({ size: 28 }),
    'game_{2-9}': (address) =>
      building({
        kind: ['shop', 'tavern', 'smithy', 'temple', 'tower', 'stable', 'gate', 'stele'][address - 2],
        width: 200,
      }),
  }),
  pictures('res/ui/cityAct', {
    'bg_1.jpg': () => street({ seed: 'news' }),
    'bg_2.jpg': () => landscape({ seed: 'gate', height: 1760, city: true }),
    'bg_3.jpg': () => hall({ seed: 'treasury' }),
    bg_10: () => sheet(),
    bg_11: () => sheet(640, 700),
    'city_look_{1-6}': (n) => banner({ seed: `news ${n}`, width: 660, height: 150, time: 'day' }),
    'game_bg_{1-9}.jpg': (address) => street({ seed: `street ${address}`, height: 900 }),
  }),
  pictures('res/ui/chaos', {
    'bg_1.jpg': () => lavaLand({ seed: 'chapters' }),
    'bg_2.jpg': () => lavaLand({ seed: 'passes', width: 2160 }),
    img_bg: () => sheet(600, 700),
  }),
  pictures('res/ui/xingTu', {
    'bg.jpg': () => starrySky(),
    xingtu_kaiqi: () => caption('星图开启', 'blue', 100),
    '{*}': (name) => charts.constellation({ seed: name }),
  }),
  pictures('xingTu', {
    'point{1-4}': (kind) => charts.starPoint({ kind }),
    'point{1-4}_gray': (kind) => charts.starPoint({ kind, on: false }),
    'title_{1-12}': (n) => caption(starSigns[n - 1], 'blue', 36),
  }),
  pictures('res/ui/cheer', { 'img_bg.jpg': () => hall({ seed: 'cheer' }) }),
  pictures('res/ui/bookmission', {
    '{*}.jpg': (name) => landscape({ seed: name, width: 640, height: 360, time: timeOf(name), horizon: 0.7 }),
  }),
  pictures('bookmission', { bg_2: () => listRow({ width: 160, height: 60 }) }),
];

const honours = ['义薄云天', '百战名将', '天下无双', '富甲一方', '运筹帷幄', '威震八方', '国之栋梁', '万夫莫敌'];
const starSigns = ['青龙', '白虎', '朱雀', '玄武', '紫微', '天狼', '北斗', '南斗', '贪狼', '破军', '七杀', '文曲'];
