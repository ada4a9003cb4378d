import type { Rig, RigPart } from '#demo/art/figures/assemble';
import type { Shading, Tone } from '#demo/art/figures/pieces';
import { readDocument } from '#engine/skeleton/readDocument';
import type { SkeletonAtlas } from '#engine/skeleton/skeletonAtlas';
import { writeSkFile } from '#engine/skeleton/skFile';
import { encodePng, type Image, imageOf } from './image.ts';
import { packAtlas, trimmed } from './packAtlas.ts';

/** The two files of a figure that the client usually loads: the skeleton and its sheet. */
export function skeletonFiles(rig: Rig, name: string): Record<string, Uint8Array> {
  const { sheet, atlas } = sheetOf(rig, name);
  return {
    [`${name}.sk`]: writeSkFile({ data: readDocument(rig.skeleton, name), atlas }),
    [`${name}.png`]: encodePng(sheet),
  };
}

/** The same figure in the format that skeleton editors know: document, atlas text and sheet. */
export function documentFiles(rig: Rig, name: string): Record<string, Uint8Array> {
  const { sheet, atlas } = sheetOf(rig, name);
  return {
    [`${name}.json`]: Buffer.from(JSON.stringify(rig.skeleton)),
    [`${name}.atlas`]: Buffer.from(atlasText(atlas)),
    [`${name}.png`]: encodePng(sheet),
  };
}

function atlasText({ sheets: [{ picture, width, height }], regions }: SkeletonAtlas): string {
  const head = `\n${picture}\nsize: ${width},${height}\nformat: RGBA8888\nfilter: Linear,Linear\nrepeat: none\n`;
  const rows = regions.map(({ name, x, y, fullWidth, fullHeight, left, top, ...size }) => {
    const bottom = fullHeight - top - size.height;
    return `${name}
  rotate: false
  xy: ${x}, ${y}
  size: ${size.width}, ${size.height}
  orig: ${fullWidth}, ${fullHeight}
  offset: ${left}, ${bottom}
  index: -1
`;
  });
  return head + rows.join('');
}

/**
 * The space between pieces on a sheet. It is wide, as figures are shown much smaller than drawn, and pieces mustn't
 * take in the edges of their neighbours.
 */
const figureGap = 8;

/** Packs all pieces on one sheet, without their transparent edges. */
function sheetOf({ parts, shading }: Rig, file: string): { sheet: Image; atlas: SkeletonAtlas } {
  const shade = shading && shader(shading);
  const cut = new Map(
    Object.entries(parts).map(([name, part]) => {
      const image = imageOf(part.svg);
      if (part.shaded) shade?.(image, part);
      return [name, { ...trimmed(image), full: image }] as const;
    }),
  );
  const { sheet, frames } = packAtlas(new Map([...cut].map(([name, { image }]) => [name, image])), figureGap);
  const regions = [...cut].map(([name, { full, x: left, y: top }]) => {
    const { x, y, w, h } = frames[name];
    const size = { width: w, height: h, fullWidth: full.width, fullHeight: full.height };
    return { name, sheet: 0, x, y, ...size, left, top, rotated: false };
  });
  const { width, height } = sheet;
  return { sheet, atlas: { sheets: [{ picture: `${file}.png`, width, height }], regions } };
}

const usualTones: Record<'dark' | 'bright' | 'rim', Tone> = {
  dark: { color: [0x4a, 0x2f, 0x4a], strength: 0.36 },
  bright: { color: [0xff, 0xf3, 0xcf], strength: 0.8 },
  rim: { color: [0, 0, 0], strength: 0 },
};

/** Lays the light of the whole figure on a piece. */
function shader(shading: Shading): (image: Image, part: RigPart) => void {
  const dark = opacityIn(imageOf(shading.dark));
  const bright = opacityIn(imageOf(shading.bright));
  const rim = shading.rim && opacityIn(imageOf(shading.rim));
  const tones = shading.tones ?? usualTones;
  const [left, top, width, height] = shading.box;
  return (image, { box }) => {
    const { pixels } = image;
    for (let at = 0; at < pixels.length; at += 4) {
      if (pixels[at + 3] === 0) continue;
      const place = at / 4;
      // Looks at the middle of a pixel: at its corner, rounding could take the light of the neighbour.
      const x = (box[0] + (((place % image.width) + 0.5) * box[2]) / image.width - left) / width;
      const y = (box[1] + ((Math.floor(place / image.width) + 0.5) * box[3]) / image.height - top) / height;
      const shadow = (1 - dark(x, y)) * tones.dark.strength;
      const light = (1 - bright(x, y)) * tones.bright.strength;
      const edge = rim ? rim(x, y) * tones.rim.strength : 0;
      for (let channel = 0; channel < 3; channel++) {
        const lit = mixed(pixels[at + channel], tones.bright.color[channel], light, overlaid);
        const shaded = mixed(lit, tones.dark.color[channel], shadow, multiplied);
        pixels[at + channel] = mixed(shaded, tones.rim.color[channel], edge, screened);
      }
    }
  };
}

/**
 * How opaque a picture is at a place, from 0 to 1 across and down. Between its pixels it blends them: lights are coarser
 * than the pieces that they fall on, and would show as a grid of squares.
 */
function opacityIn({ width, height, pixels }: Image): (x: number, y: number) => number {
  const rowLength = width * 4;
  return (x, y) => {
    const across = Math.max(0, Math.min(width - 1, x * width - 0.5));
    const down = Math.max(0, Math.min(height - 1, y * height - 0.5));
    const [column, row] = [Math.floor(across), Math.floor(down)];
    const at = row * rowLength + column * 4 + 3;
    const right = column < width - 1 ? 4 : 0;
    const below = row < height - 1 ? rowLength : 0;
    const upper = pixels[at] + (pixels[at + right] - pixels[at]) * (across - column);
    const lower = pixels[at + below] + (pixels[at + below + right] - pixels[at + below]) * (across - column);
    return (upper + (lower - upper) * (down - row)) / 255;
  };
}

const mixed = (below: number, above: number, share: number, blend: (below: number, above: number) => number) =>
  below + (blend(below, above) - below) * share;
const screened = (below: number, above: number) => 255 - ((255 - below) * (255 - above)) / 255;
const multiplied = (below: number, above: number) => (below * above) / 255;
const overlaid = (below: number, above: number) =>
  below < 128 ? (2 * below * above) / 255 : 255 - (2 * (255 - below) * (255 - above)) / 255;
