import type { DocumentAnimation } from '#engine/skeleton/SkeletonDocument';
import { burst, tonesOf, white } from '../effects/tools.ts';
import { palette, sideColors } from '../palette.ts';
import { random } from '../random.ts';
import { brush, group } from '../shapes.ts';
import { picture, type Size, type Svg, sizeOf } from '../svg.ts';
import { titleWords } from '../words.ts';
import type { Rig } from './assemble.ts';

const stroke: Size = { width: 500, height: 190 };
/** How far apart the strokes set out, and where they end: each a little over the middle, one higher than the other. */
const [far, near, higher, lean] = [800, 196, 15, 5];

/** A brush stroke from the left, in the colour of a side. */
function sweep(color: string): Svg {
  const { main, light } = tonesOf(color);
  const { width, height } = stroke;
  const along = (lift: number) =>
    `10 ${height / 2 + lift}, ${width / 2} ${height / 2 + lift - 6}, ${width - 10} ${height / 2 + lift}`;
  return picture(
    width,
    height,
    brush(along(0), 132, palette.ink, [0.06, 0.3]) +
      brush(along(0), 110, main, [0.06, 0.3]) +
      brush(along(-30), 9, light, [0.6, 0.2], 'opacity=".7"') +
      brush(along(22), 6, light, [0.7, 0.2], 'opacity=".5"'),
  );
}

function flash(): Svg {
  const rays = burst(random('call'), 18, 4, 190, 15, white);
  return picture(400, 240, group(rays, 'translate(200 120) scale(1 .6)'));
}

/** Both sides rush at each other, and where they meet the words strike. */
export function battleCall(text: string): Rig {
  const drawings = {
    own: sweep(sideColors.own),
    foes: sweep(sideColors.foes),
    flash: flash(),
    words: titleWords({ text, height: 150, tone: 'gold' }),
  };
  const names = Object.keys(drawings);
  const fastFirst = [0.1, 0.6, 0.4, 1];
  const rush = (side: number) => ({
    translate: [
      { time: 0, x: side * far, curve: fastFirst },
      { time: 0.18, x: side * near },
      { time: 1.1, x: side * (near - 20), curve: [0.6, 0, 0.9, 0.4] },
      { time: 1.34, x: side * far },
    ],
  });
  const seen = (from: number, until: number, gone: number) => [
    { time: 0, color: 'ffffff00', curve: 'stepped' as const },
    { time: from, color: 'ffffffff' },
    { time: until, color: 'ffffffff' },
    { time: gone, color: 'ffffff00' },
  ];
  const animation: DocumentAnimation = {
    bones: {
      own: rush(-1),
      foes: rush(1),
      flash: {
        scale: [
          { time: 0.16, x: 0.3, y: 0.3, curve: fastFirst },
          { time: 0.46, x: 1.5, y: 1.5 },
        ],
      },
      words: {
        scale: [
          { time: 0.14, x: 2.6, y: 2.6, curve: [0.5, 0, 0.9, 0.5] },
          { time: 0.28, x: 0.92, y: 0.92 },
          { time: 0.36, x: 1, y: 1 },
          { time: 1.1, x: 1.06, y: 1.06 },
          { time: 1.34, x: 1.5, y: 1.5 },
        ],
      },
    },
    slots: { flash: { color: seen(0.16, 0.2, 0.46) }, words: { color: seen(0.14, 1.1, 1.32) } },
  };
  const region = (svg: Svg, scaleX: number) => ({ ...sizeOf(svg), scaleX });
  return {
    parts: Object.fromEntries(
      Object.entries(drawings).map(([name, svg]) => {
        const { width, height } = sizeOf(svg);
        return [name, { svg, box: [-width / 2, -height / 2, width, height], shaded: false }];
      }),
    ),
    skeleton: {
      skeleton: { spine: '3.7', width: 720, height: 240 },
      bones: [
        { name: 'root' },
        { name: 'own', parent: 'root', y: higher, rotation: lean },
        { name: 'foes', parent: 'root', y: -higher, rotation: lean },
        { name: 'flash', parent: 'root' },
        { name: 'words', parent: 'root' },
      ],
      slots: names.map((name) => ({ name, bone: name, attachment: name })),
      skins: {
        default: Object.fromEntries(
          Object.entries(drawings).map(([name, svg]) => [name, { [name]: region(svg, name === 'foes' ? -1 : 1) }]),
        ),
      },
      animations: { stand: animation },
    },
  };
}
