import { skin } from '#demo/art/skin';
import { type Grid, notesOf, type Size, type Svg, sizeOf } from '#demo/art/svg';
import { battle } from './pictures/battle.ts';
import { Catalogue } from './pictures/catalogue.ts';
import { common, common2, login } from './pictures/common.ts';
import { contests } from './pictures/contests.ts';
import { entry } from './pictures/entry.ts';
import { growth } from './pictures/growth.ts';
import { heroes } from './pictures/heroes.ts';
import { legions } from './pictures/legions.ts';
import { mainScreen } from './pictures/mainScreen.ts';
import { offers } from './pictures/offers.ts';
import { town } from './pictures/town.ts';

export const catalogue = new Catalogue(
  common,
  common2,
  login,
  ...entry,
  ...battle,
  ...contests,
  ...heroes,
  ...legions,
  ...growth,
  ...offers,
  ...mainScreen,
  ...town,
);

/** Folders that hold the same pictures as another one: wide windows, platforms, variants of the city's art, stages. */
const twins: [folder: RegExp, original: string][] = [
  [/^res\/web_ui\//, 'res/ui/'],
  [/^res\/ui\/platform\/[^/]+\//, 'res/ui/platform/default/'],
  [/^(res\/ui\/)?platform_\d+\//, '$1platform_1/'],
  [/\/stage\d+\//, '/stage1/'],
];

/** The picture of a path: the declared one, else one that its words and the wanted size ask for. */
export function draw(path: string, size?: Partial<Size>): Svg {
  const original = twins.reduce((name, [folder, other]) => name.replace(folder, other), path);
  // Some names are known both as a picture of an atlas and as a loose file.
  const other = original.startsWith('res/ui/') ? original.slice('res/ui/'.length) : `res/ui/${original}`;
  return catalogue.draw(path) ?? catalogue.draw(original) ?? catalogue.draw(other) ?? skin(path, size);
}

/** What a scene wants to know of a picture: the size of one of its states, and how it stretches. */
export function describePicture(path: string, size?: Partial<Size>): Size & { states: number; grid?: Grid } {
  const svg = draw(path, size);
  const { width, height } = sizeOf(svg);
  const notes = notesOf(svg);
  return { width, height: height / notes.states, ...notes };
}
