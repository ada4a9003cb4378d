import { draw } from './draw.ts';
import { encodePng, imageOf, pngOf } from './image.ts';
import { packAtlas } from './packAtlas.ts';

/** A picture that somebody names; a size helps where nobody declared one. */
export interface Wish {
  path: string;
  width?: number;
  height?: number;
}

/** Something to make in one go. `pictures` are those of an atlas. */
export interface Order {
  kind: 'atlas' | 'picture';
  name: string;
  pictures?: readonly Wish[];
}

/** Files by their path below the content root. */
export type Files = Record<string, Uint8Array>;

const text = (value: unknown) => Buffer.from(JSON.stringify(value));

const makers: Record<Order['kind'], (order: Order) => Files> = {
  picture: ({ name, pictures = [] }) => ({ [name]: pngOf(draw(pathOfSkin(name), pictures[0])) }),

  atlas({ name, pictures = [] }) {
    const images = new Map(pictures.map((wish) => [wish.path.slice(name.length + 1), imageOf(draw(wish.path, wish))]));
    const { sheet, frames } = packAtlas(images);
    const file = `res/atlas/${name}`;
    return {
      [`${file}.atlas`]: text({ meta: { image: `${name}.png` }, frames }),
      [`${file}.png`]: encodePng(sheet),
    };
  },
};

/** Loose pictures are named below the content root, those of atlases by atlas and name. */
const pathOfSkin = (file: string) => file;

export const make = (order: Order): Files => makers[order.kind](order);
