import { textColor } from '#core/util/palette';
import { tabStates } from '#demo/art/controls';
import { type DayTime, landscape } from '#demo/art/landscapes';
import { word } from '#demo/art/lettering';
import { vertical } from '#demo/art/paint';
import { halfBody } from '#demo/art/people/portraits';
import { rect } from '#demo/art/shapes';
import { picture, place, type Svg } from '#demo/art/svg';
import { pictures } from './catalogue.ts';
import { cast } from './shared.ts';

/** A tab with its word on it, to be chosen. */
function choice(text: string): Svg {
  const { width, height } = { width: 150, height: 60 };
  const colors = [textColor.tabOff, textColor.tabOff, textColor.tabOn];
  const words = colors.map((color, state) => {
    return word(text, width / 2, height * state + 39, 24, color, { face: 'plain', weight: 800 });
  });
  return picture(width, height * colors.length, place(tabStates({ width, height }), 0, 0) + words.join(''));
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
    sex_man: () => choice('男'),
    sex_woman: () => choice('女'),
  }),
  pictures('res/web_ui/platform/default', {
    'login.jpg': () => wideArt('login', 'dusk', ['archer', 'general', 'healer', 'adviser']),
    'loading.jpg': () => wideArt('loading', 'night', ['lady', 'warrior', 'lord', 'rival']),
  }),
  pictures('res/ui/createPlayer', {
    'bg.jpg': () => landscape({ seed: 'new player', time: 'dawn', height: 1760, city: true, horizon: 0.5 }),
  }),
];
