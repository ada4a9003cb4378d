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
  const dark = imageOf(shading.dark);
  const bright = imageOf(shading.bright);
  const rim = shading.rim && imageOf(shading.rim);
  const tones = shading.tones ?? usualTones;
  const [left, top, width, height] = shading.box;
  return (image, { box }) => {
    const { pixels } = image;
    for (let at = 0; at < pixels.length; at += 4) {
      if (pixels[at + 3] === 0) continue;
      const place = at / 4;
      // Looks at the middle of a pixel: at its corner, rounding could take the light of the neighbour.
      const x = box[0] + (((place % image.width) + 0.5) * box[2]) / image.width;
      const y = box[1] + ((Math.floor(place / image.width) + 0.5) * box[3]) / image.height;
      const alphaOf = (lights: Image) => {
        const column = Math.floor(((x - left) * lights.width) / width);
        const row = Math.floor(((y - top) * lights.height) / height);
        return lights.pixels[(row * lights.width + column) * 4 + 3] / 255;
      };
      const shadow = (1 - alphaOf(dark)) * tones.dark.strength;
      const light = (1 - alphaOf(bright)) * tones.bright.strength;
      const edge = rim ? alphaOf(rim) * tones.rim.strength : 0;
      for (let channel = 0; channel < 3; channel++) {
        const lit = mixed(pixels[at + channel], tones.bright.color[channel], light, overlaid);
        const shaded = mixed(lit, tones.dark.color[channel], shadow, multiplied);
        pixels[at + channel] = mixed(shaded, tones.rim.color[channel], edge, screened);
      }
    }
  };
}

const mixed = (below: number, above: number, share: number, blend: (below: number, above: number) => number) =>
  below + (blend(below, above) - below) * share;
const screened = (below: number, above: number) => 255 - ((255 - below) * (255 - above)) / 255;
const multiplied = (below: number, above: number) => (below * above) / 255;
const overlaid = (below: number, above: number) =>
  below < 128 ? (2 * below * above) / 255 : 255 - (2 * (255 - below) * (255 - above)) / 255;
