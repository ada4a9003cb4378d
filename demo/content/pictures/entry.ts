import { textColor } from '#core/util/palette';
import { tabStates } from '#demo/art/controls';
import { landscape } from '#demo/art/landscapes';
import { word } from '#demo/art/lettering';
import { picture, place, type Svg } from '#demo/art/svg';
import { pictures } from './catalogue.ts';

/** A tab with its word on it, to be chosen. */
function choice(text: string): Svg {
  const { width, height } = { width: 150, height: 60 };
  const colors = [textColor.tabOff, textColor.tabOff, textColor.tabOn];
  const words = colors.map((color, state) => {
    return word(text, width / 2, height * state + 39, 24, color, { face: 'plain', weight: 800 });
  });
  return picture(width, height * colors.length, place(tabStates({ width, height }), 0, 0) + words.join(''));
}

/** Where a new player names the role. */
export const entry = [
  pictures('createPlayer', {
    sex_man: () => choice('男'),
    sex_woman: () => choice('女'),
  }),
  pictures('res/ui/createPlayer', {
    'bg.jpg': () => landscape({ seed: 'new player', time: 'dawn', height: 1760, city: true, horizon: 0.5 }),
  }),
];
