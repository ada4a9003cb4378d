import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { pedlarWithBoxes } from '#demo/art/buildings';
import { barTrack, signButton } from '#demo/art/controls';
import { itemIcon } from '#demo/art/items';
import { word } from '#demo/art/lettering';
import { featureIcon, tabBar, tabGlow, topBar, topBarEdge } from '#demo/art/mainScreen';
import { radial, vertical } from '#demo/art/paint';
import { measure, palette } from '#demo/art/palette';
import { nightPanel } from '#demo/art/panels';
import { hash } from '#demo/art/random';
import { ellipse, line, shape } from '#demo/art/shapes';
import { itemKindOf } from '#demo/art/skin';
import { picture, type Svg } from '#demo/art/svg';
import { numberFont } from '#demo/art/words';
import { pictures } from '../catalogue.ts';
import { icon, systemIcon } from '../shared.ts';

/** The end of a bar, with which it goes on at the sides of wide windows. Its gold line lies at `edge`. */
function barSide(height: number, edge: number, isFoot = false): Svg {
  // A speck at the far end gives the shape the height of the bar, over which its colours spread.
  const ground = isFoot ? `M0 ${edge}H8V${height}H0ZM0 0h.01v.01Z` : `M0 0H8V${edge}H0ZM0 ${height - 6}h.01v-.01Z`;
  const shades = [palette.nightLight, palette.night, '#10161d'];
  return picture(
    8,
    height,
    shape(ground, vertical(...(isFoot ? shades : shades.reverse()))) +
      line(`M-4 ${edge}H12`, palette.bronzeDark, isFoot ? 7 : 6) +
      line(`M-4 ${edge}H12`, palette.gold, isFoot ? 2.6 : 2.4),
  );
}

const words = (text: string, size: number, color: string): Svg =>
  picture(
    text.length * size + 8,
    size * 1.4,
    word(text, (text.length * size + 8) / 2, size * 1.05, size, color, { face: 'plain', weight: 700 }),
  );

/** A soft shadow below an icon, so that it stands out from the map. */
const shade = (size = 96): Svg =>
  picture(
    size,
    size,
    ellipse(48, 50, 46, 44, radial(['#1b1216', 0, 0.42], ['#1b1216', 0.6, 0.28], ['#1b1216', 1, 0])),
    '0 0 96 96',
  );

/** The icons of the main tabs, in their order. The last one replaces the fourth during the national war. */
const tabs: readonly Parameters<typeof featureIcon>[0][] = [
  { text: '主城', building: 'palace', disc: false },
  { text: '武将', item: 'helmet', seed: 3, disc: false },
  { text: '背包', item: 'bag', seed: 2, disc: false },
  { text: '征战', item: 'drum', size: 112 },
  { text: '历练', item: 'book', seed: 4, disc: false },
  { text: '军团', item: 'flag', disc: false },
  { text: '充值', item: 'ingot', disc: false },
  { text: '国战', item: 'flag', seed: 3, size: 112 },
];

/** An icon that follows from the words in the name of the picture. */
const iconByWord = (name: string, size: number) => featureIcon({ item: itemKindOf(name), seed: hash(name) % 90, size });

export default [
  systemIcon(id.GENG_DUO, 'dots', '更多'),
  pictures('mainui', {
    top_bar: () => topBar(),
    top_bar_side: () => barSide(measure.topBar, measure.topBar - 6),
    top_bar_far: () => barSide(measure.topBar, topBarEdge),
    tab_bar: () => tabBar(),
    tab_bar_side: () => barSide(measure.tabBar, 36, true),
    tab_glow: () => tabGlow(),
    'tab_{1-8}': (tab) => featureIcon({ size: 96, ...tabs[tab - 1] }),
    currency_bg: () => barTrack({ width: 168, height: 36 }),
    add: () => signButton({ sign: 'add', tone: 'green', size: 36 }),
    power_word: () => words('战力', 18, '#ffe3a0'),
    power_num: () => numberFont({ tone: 'gold', height: 30, characters: '1234567890.万', cell: 26 }),
    chat: () => icon('speech', '聊天'),
    group: () => icon('bell', '玩家群'),
    icon_bg: () => shade(),
    time_bg: () => nightPanel({ width: 96, height: 22 }),
    row_arrow: () => picture(24, 12, shape('M0 0H24L12 12Z', palette.night)),
    pedlar: () => pedlarWithBoxes(),
    clock: () => itemIcon({ kind: 'incense', size: 26 }),
    rebate_num: () => numberFont({ tone: 'red', height: 32, characters: '1234567890%', cell: 32 }),
    ic_ride: () => icon('horse', '坐骑'),
    ic_zhan_hun: () => icon('talisman', '战魂'),
    ic_zhentu: () => icon('map', '阵图'),
    icon_master_equip: () => icon('armour', '主公'),
    icon_shen_bing: () => icon('weapon', '神兵'),
    icon_symbol: () => icon('sword', '兵器'),
    tips_1055_26: () => icon('drum', '国战'),
  }),
  pictures('res/ui/tabIcon', {
    '101.png': () => icon('bag', '商城', 100),
    '135.png': () => icon('ingot', '充值', 100),
    '136.png': () => icon('packet', '每日礼包', 100),
    '139.png': () => icon('scroll', '每日签到', 100),
    '140.png': () => featureIcon({ item: 'ticket', sign: '月', text: '超值月卡', size: 100, seed: 7 }),
    '146.png': () => icon('medal', 'VIP', 100),
    '150.png': () => icon('key', '礼包码', 100),
    '156.png': () => icon('helmet', '魔将首通', 100),
    '194.png': () => icon('box', '每日百抽', 100),
    '212.png': () => icon('drum', '征战', 100),
    '213.png': () => icon('weapon', '无双', 100),
    '216.png': () => icon('medal', '等级', 100),
    tab_gift: () => icon('packet', '礼包', 100),
    tab_hero_up_star: () => icon('helmet', '升星', 100),
    tab_rank_power: () => icon('weapon', '战力', 100),
    tab_war_up_reward: () => icon('flag', '阵容', 100),
    '{*}': (name) => iconByWord(name, 100),
  }),
  pictures('res/ui/mainui', {
    '{*}': (name) => iconByWord(name, 86),
  }),
];
