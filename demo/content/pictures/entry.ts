import { textColor } from '#core/util/palette';
import { headFrame } from '#demo/art/cards';
import { button } from '#demo/art/controls';
import { type DayTime, landscape } from '#demo/art/landscapes';
import { word } from '#demo/art/lettering';
import { radial, vertical } from '#demo/art/paint';
import { palette, qualities } from '#demo/art/palette';
import { veil } from '#demo/art/panels';
import { halfBody, portrait } from '#demo/art/people/portraits';
import { circle, group, rect } from '#demo/art/shapes';
import { define, picture, place, type Svg, strip } from '#demo/art/svg';
import { personOf } from '../people.ts';
import { pictures } from './catalogue.ts';
import { cast } from './shared.ts';

/** Somebody to be chosen: the head in a ring, which is gold around the chosen one, and a word on a plate below. */
function choice(text: string, hero: string): Svg {
  const [width, height, size] = [128, 140, 120];
  const inside = define('clipPath', '', circle(64, 60, 50, '#000'));
  const state = (isChosen: boolean) => {
    const { light, main, dark } = qualities[isChosen ? 6 : 0];
    return picture(
      width,
      height,
      circle(64, 60, 50, radial(light, [main, 0.6], [dark, 1])) +
        group(place(portrait({ ...personOf(hero), size: 108 }), 10, 12), '', `clip-path="${inside}"`) +
        (isChosen ? '' : circle(64, 60, 50, palette.night, 'opacity=".4"')) +
        place(headFrame({ size, quality: isChosen ? 6 : 0 }), 4, 0) +
        place(button({ tone: isChosen ? 'yellow' : 'gray', width: 68, height: 40 }), 30, 100) +
        word(text, 64, 125, 20, textColor.labelYellow, { face: 'plain', weight: 800 }),
    );
  };
  return strip([state(false), state(false), state(true)]);
}

/** People before a city, for the login and loading screens of wide windows. */
function wideArt(seed: string, time: DayTime, heroes: readonly (keyof typeof cast)[]): Svg {
  const { width, height } = { width: 1677, height: 960 };
  const people = heroes.map((name, index) => {
    // The middle belongs to the controls.
    const x = [-20, 250, 947, 1217][index]!;
    return place(halfBody({ ...cast[name], width: 480 }), x, 330);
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

/** Where a new player names the role, and what wide windows show before the game. */
export const entry = [
  pictures('createPlayer', {
    sex_man: () => choice('男', 'create_player_man'),
    sex_woman: () => choice('女', 'create_player_woman'),
  }),
  pictures('res/web_ui/platform/default', {
    'login.jpg': () => wideArt('login', 'dusk', ['archer', 'general', 'healer', 'adviser']),
    'loading.jpg': () => wideArt('loading', 'night', ['lady', 'warrior', 'lord', 'rival']),
  }),
  pictures('res/ui/createPlayer', {
    foot: () => veil({ color: '#14282b', height: 560, strength: 1 }),
    'bg.jpg': () => landscape({ seed: 'new player', time: 'dawn', height: 1760, city: true, horizon: 0.5 }),
  }),
];
