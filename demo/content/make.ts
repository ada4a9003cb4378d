import { sound } from '#demo/art/sounds/sound';
import { wav } from '#demo/art/sounds/wav';
import type { AtlasDescription, FrameDescription } from '#engine/resource/atlases';
import { draw } from './draw.ts';
import { effectOf } from './effects.ts';
import { rigOf } from './figures.ts';
import { encodePng, imageOf, pngOf } from './image.ts';
import { packAtlas, trimmed } from './packAtlas.ts';
import { documentFiles, skeletonFiles } from './skeletons.ts';

/** A picture that somebody names; a size helps where nobody declared one. */
export interface Wish {
  path: string;
  width?: number;
  height?: number;
}

/** Something to make in one go. */
export interface Order {
  kind: 'atlas' | 'picture' | 'effect' | 'skeleton' | 'document' | 'sound';
  name: string;
  /** Those of an atlas. */
  pictures?: readonly Wish[];
}

/** Files by their name. */
export type Files = Record<string, Uint8Array>;

const makers: Record<Order['kind'], (order: Order) => Files> = {
  atlas: ({ name, pictures = [] }) => atlasFiles(name, pictures),
  picture: ({ name }) => ({ [fileName(name)]: pngOf(draw(name)) }),
  effect: ({ name }) => effectFiles(name),
  skeleton: ({ name }) => skeletonFiles(rigOf(name), fileName(name)),
  document: ({ name }) => documentFiles(rigOf(name), fileName(name)),
  sound: ({ name }) => ({ [name]: wav(sound(name)) }),
};

export const make = (order: Order): Files => makers[order.kind](order);

const fileName = (path: string) => path.slice(path.lastIndexOf('/') + 1);
const json = (value: unknown) => Buffer.from(JSON.stringify(value));

function atlasFiles(name: string, pictures: readonly Wish[]): Files {
  const images = new Map(pictures.map((wish) => [fileName(wish.path), imageOf(draw(wish.path, wish))]));
  const { sheet, frames } = packAtlas(images);
  const description: AtlasDescription = { meta: { image: `${name}.png` }, frames };
  return { [`${name}.atlas`]: json(description), [`${name}.png`]: encodePng(sheet) };
}

/** Effects advance by a picture each thirtieth of a second; slower ones show each of theirs several times. */
const framesPerSecond = 30;

function effectFiles(name: string): Files {
  const { frames, margin, ms } = effectOf(name);
  const cut = frames.map((svg) => {
    const full = imageOf(svg);
    return { full, ...trimmed(full) };
  });
  const { sheet, frames: places } = packAtlas(new Map(cut.map(({ image }, index) => [String(index), image])));
  const count = Math.max(1, Math.round((ms * framesPerSecond) / 1000));
  const descriptions: Record<string, FrameDescription> = {};
  for (let step = 0; step < count; step++) {
    const index = Math.floor((step * frames.length) / count);
    const { full, x, y } = cut[index];
    descriptions[`action_${step}.png`] = {
      ...places[index],
      sourceW: full.width - 2 * margin,
      sourceH: full.height - 2 * margin,
      offsetX: x - margin,
      offsetY: y - margin,
    };
  }
  const description: AtlasDescription = {
    meta: { image: `${name}.png` },
    num: { action: count },
    frames: descriptions,
  };
  return { [`${name}.atlas`]: json(description), [`${name}.png`]: encodePng(sheet) };
}
