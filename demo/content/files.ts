/** Turns drawings into the files that the client loads. */
import type { Effect } from '#demo/art/effects/effect';
import type { Svg } from '#demo/art/svg';
import type { AtlasDescription, FrameDescription } from '#engine/resource/atlases';
import { encodePng, imageOf, pngOf } from './image.ts';
import { packAtlas, trimmed } from './packAtlas.ts';

export { documentFiles, skeletonFiles } from './skeletons.ts';

/** Files by their name. */
export type Files = Record<string, Uint8Array>;

export const fileName = (path: string) => path.slice(path.lastIndexOf('/') + 1);
const json = (value: unknown) => Buffer.from(JSON.stringify(value));

export const pictureFile = (svg: Svg, name: string): Files => ({ [name]: pngOf(svg) });

/** Packs pictures into one sheet, with a file that tells their places. */
export function atlasFiles(pictures: Readonly<Record<string, Svg>>, name: string): Files {
  const images = new Map(Object.entries(pictures).map(([picture, svg]) => [picture, imageOf(svg)]));
  const { sheet, frames } = packAtlas(images);
  const description: AtlasDescription = { meta: { image: `${name}.png` }, frames };
  return { [`${name}.atlas`]: json(description), [`${name}.png`]: encodePng(sheet) };
}

/** The client shows 30 pictures of an effect in a second. Slower effects have each picture several times. */
const framesPerSecond = 30;

/** Packs the pictures of an effect, without the empty rims that they have around them. */
export function effectFiles({ frames, margin, ms }: Effect & { ms: number }, name: string): Files {
  const cut = frames.map((svg) => {
    const full = imageOf(svg);
    return { full, ...trimmed(full) };
  });
  const { sheet, frames: places } = packAtlas(new Map(cut.map(({ image }, index) => [String(index), image])));
  const described = cut.map(
    ({ full, x, y }, index): FrameDescription => ({
      ...places[index],
      sourceW: full.width - 2 * margin,
      sourceH: full.height - 2 * margin,
      offsetX: x - margin,
      offsetY: y - margin,
    }),
  );
  const count = Math.max(1, Math.round((ms * framesPerSecond) / 1000));
  const shownAt = (step: number) => described[Math.floor((step * frames.length) / count)];
  const description: AtlasDescription = {
    meta: { image: `${name}.png` },
    num: { action: count },
    frames: Object.fromEntries(Array.from({ length: count }, (_, step) => [`action_${step}.png`, shownAt(step)])),
  };
  return { [`${name}.atlas`]: json(description), [`${name}.png`]: encodePng(sheet) };
}
