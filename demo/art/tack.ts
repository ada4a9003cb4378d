/** What a war horse wears. */
import { brass, steel, vertical } from './paint.ts';
import { palette } from './palette.ts';
import { horseHead } from './people/horse.ts';
import { circle, edge, line, notched, rect, shape } from './shapes.ts';
import { cell, type Shapes, type Svg } from './svg.ts';

const leather = () => vertical('#d98a52', '#a4532c', '#5e2a17');
const inkedLine = (d: string, paint: string, width: number): Shapes =>
  line(d, palette.ink, width + 6) + line(d, paint, width);

const shoe = 'M27 78Q8 18 48 18Q88 18 69 78';
const bow = 'M30 70Q22 34 48 30Q74 34 66 70';

const pieces: readonly (() => Shapes)[] = [
  () =>
    inkedLine(shoe, '#93a5b1', 15) +
    line(shoe, '#dfe8ee', 3) +
    [
      [24, 56],
      [27, 36],
      [69, 36],
      [72, 56],
    ]
      .map(([x = 0, y = 0]) => circle(x, y, 3.4, palette.ink))
      .join(''),
  () =>
    rect(40, 4, 16, 30, leather(), edge) +
    inkedLine(bow, '#dba23f', 8) +
    shape(notched(20, 66, 56, 16, 5), brass(), edge) +
    line('M30 74H66', '#80501a', 3),
  () =>
    shape('M34 56L30 88H56L62 56Z', vertical('#4f86b4', '#2b547c'), edge) +
    shape('M8 34Q14 22 24 30Q44 46 64 34Q74 16 86 14Q92 40 74 56Q48 70 22 58Q10 50 8 34Z', leather(), edge) +
    line('M20 44Q46 58 76 42', '#f0c08a', 3, 'stroke-dasharray="5 5"') +
    circle(45, 74, 6, brass(), edge),
  () =>
    shape('M14 66Q16 24 86 10Q58 30 58 60L50 78H20Z', steel(), edge) +
    line('M24 52Q40 48 56 58M32 38Q46 36 60 44M46 26Q56 26 66 32', '#5d7180', 3) +
    shape(notched(10, 68, 52, 18, 6), brass(), edge),
  () =>
    horseHead(['#d08a55', '#9c5a30', '#5b2f1a']) +
    shape('M52 24L63 26Q74 38 84 58L77 66L67 58Q58 44 52 40Z', steel(), edge) +
    line('M58 30L76 58', '#5d7180', 2.4) +
    shape('M28 52Q40 60 50 56L62 84H24Z', steel(), edge) +
    line('M27 62Q42 70 54 65M26 72Q42 79 58 74', '#5d7180', 2.6) +
    shape('M54 24L60 8L66 27Z', brass(), edge),
];

/** Horseshoe, stirrup, saddle, horn and armour, counted from 1. */
export const tack = (piece: number): Svg => cell(pieces[piece - 1](), 84);
