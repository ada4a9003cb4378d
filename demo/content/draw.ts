import { skin } from '#demo/art/skin';
import { type Grid, notesOf, type Size, type Svg, sizeOf } from '#demo/art/svg';
import { Catalogue } from './pictures/catalogue.ts';
import { common, common2, login } from './pictures/common.ts';

export const catalogue = new Catalogue(common, common2, login);

/** The picture of a path: the declared one, else one that its words and the wanted size ask for. */
export const draw = (path: string, size?: Partial<Size>): Svg => catalogue.draw(path) ?? skin(path, size);

/** What a scene wants to know of a picture: the size of one of its states, and how it stretches. */
export function describePicture(path: string, size?: Partial<Size>): Size & { states: number; grid?: Grid } {
  const svg = draw(path, size);
  const { width, height } = sizeOf(svg);
  const notes = notesOf(svg);
  return { width, height: height / notes.states, ...notes };
}
