import { textColor } from '#core/util/palette';
import {
  barFill,
  barTrack,
  button,
  buttonStates,
  checkBoxStates,
  lamp,
  rowStates,
  scrollBar,
  wordButton,
} from '#demo/art/controls';
import { type DayTime, landscape } from '#demo/art/landscapes';
import { word } from '#demo/art/lettering';
import { featureIcon } from '#demo/art/mainScreen';
import * as mark from '#demo/art/marks';
import { vertical } from '#demo/art/paint';
import { palette } from '#demo/art/palette';
import { nightPanel, sweep, veil } from '#demo/art/panels';
import { halfBody } from '#demo/art/people/portraits';
import { ringedHead } from '#demo/art/people/ringedHead';
import * as plate from '#demo/art/plates';
import { rect } from '#demo/art/shapes';
import * as sign from '#demo/art/signs';
import { picture, place, type Svg, sizeOf, strip } from '#demo/art/svg';
import { logo, titleWords } from '#demo/art/words';
import { pictures } from '../catalogue.ts';
import { personNamed, personOf } from '../people.ts';
import { sheet, times } from '../shared.ts';

/** A choice between people: a head in a ring, which is gold around the chosen one, and a word below. */
function choice(text: string, hero: string): Svg {
  const [width, height, size] = [128, 140, 120];
  const state = (isChosen: boolean) =>
    picture(
      width,
      height,
      place(ringedHead(personOf(hero), { size, quality: isChosen ? 6 : 0, isLit: isChosen }), 4, 0) +
        place(button({ tone: isChosen ? 'yellow' : 'gray', width: 68, height: 40 }), 30, 100) +
        word(text, 64, 125, 20, textColor.labelYellow, { face: 'plain', weight: 800 }),
    );
  return strip([state(false), state(false), state(true)]);
}

/** A hero on the login and loading screens, with room for weapons that are held high. */
const hero = (name: string, width: number): Svg =>
  halfBody({ ...personOf(personNamed(name).id), width, above: 160, beside: 100 });

/** Heroes before a city, for the login and loading screens of wide windows. */
function wideArt(seed: string, time: DayTime, heroes: readonly string[]): Svg {
  const [width, height] = [1677, 960];
  const people = heroes.map((name, index) => {
    // The heroes stand at the sides, as the middle belongs to the controls.
    const x = [-120, 140, 807, 1067][index];
    return place(hero(name, 720), x, height - 792);
  });
  const dark = '#1b1216';
  return picture(
    width,
    height,
    place(landscape({ seed, time, width, height, city: true }), 0, 0) +
      people.join('') +
      rect(0, 0, width, height, vertical([dark, 0, 0], [dark, 0.5, 0], [dark, 1, 0.85])),
  );
}

/** The dark colour below the controls before the game, for each time of the day. */
const footOf: Record<DayTime, string> = { dawn: '#14282b', day: '#14282b', dusk: '#2b1b2a', night: '#0e1622' };

/** Heroes before a city, for the login and loading screens of phones. The foot is dark, as controls lie on it. */
function keyArt(seed: string, time: DayTime, heroes: readonly string[]): Svg {
  const feet = 1230;
  const people = heroes.map((name, index) => {
    const width = index ? 630 : 810;
    const x = [-45, -179, 269][index];
    return place(hero(name, width), x, feet - width * 1.1, { width, flip: index === 1 });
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

/** Advice on the loading screen of narrow windows: what players can do, and a hero who stands for it. */
const advice = (
  [
    ['赵云', '征战天下', '沿主线破关，经验装备尽收囊中'],
    ['孙尚香', '广纳贤才', '酒馆招募武将，碎片亦可合成'],
    ['诸葛亮', '排兵布阵', '前排护后排，相克者占先机'],
    ['刘备', '军团同心', '入军团共征国战，领俸禄红包'],
  ] as const
).map(([name, title, line], index) => {
  const ground = keyArt(`loading ${index + 1}`, times[index], [name]);
  const words = titleWords({ text: title, height: 120 });
  return picture(
    720,
    1760,
    place(ground, 0, 0) +
      place(words, 360 - sizeOf(words).width / 2, 170) +
      word(line, 360, 346, 32, '#fff', { face: 'plain', weight: 700, stroke: palette.ink, width: 7 }),
  );
});

export default [
  pictures('login', {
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
  }),
  pictures('createPlayer', {
    sex_man: () => choice('男', 'create_player_man'),
    sex_woman: () => choice('女', 'create_player_woman'),
  }),
  pictures('res/web_ui/platform/default', {
    'login.jpg': () => wideArt('login', 'dusk', ['孙尚香', '关羽', '貂蝉', '诸葛亮']),
    'loading.jpg': () => wideArt('loading', 'night', ['周瑜', '吕布', '曹操', '赵云']),
  }),
  pictures('res/ui/createPlayer', {
    foot: () => veil({ color: '#14282b', height: 560, strength: 1 }),
    // Without a river and a gate, of which the figure would leave only scraps to be seen.
    'bg.jpg': () =>
      landscape({ seed: 'new player', time: 'dawn', height: 1760, city: 'wall', river: false, horizon: 0.5 }),
  }),
  pictures('res/ui/platform/default', {
    'login.jpg': () => keyArt('login', 'dusk', ['关羽', '赵云', '张飞']),
    'loading.jpg': () => keyArt('loading', 'night', ['吕布']),
    logo: () => logo({ width: 480 }),
  }),
  pictures('res/ui/loading', {
    'loading_{1-4}.jpg': (n) => advice[n - 1],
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
  pictures('res/ui/selectServer', {
    pbg: () => sheet(660, 980),
  }),
];
