/** Hands of heroes, around what they hold upright at (0, 0): right ones, so that the thumb lies at the right. */
import { vertical } from '../paint.ts';
import { palette } from '../palette.ts';
import { ellipse, line, outline, pointList, shape, smooth, strands, trace } from '../shapes.ts';
import type { Shapes } from '../svg.ts';

/** What a hand does. */
export type Grip = 'fist' | 'knuckles' | 'open' | 'claw' | 'point' | 'over' | 'pinch' | 'orchid' | 'seal' | 'hidden';

/** Light and dark tone of the skin, and of the lines between fingers. */
type DrawHand = (skin: string, shade: string, crease: string) => Shapes;

/** Fingers that grow out of one palm, each from its root to its tip: one line runs around them all. */
const spread = (palm: string, fingers: readonly [points: string, width: number][], skin: string): Shapes => {
  const flesh = (extra: number, color: string) =>
    fingers.map(([points, width]) => line(trace(smooth(pointList(points), 4)), color, width + extra)).join('');
  return line(palm, palette.ink, 4) + flesh(4, palette.ink) + shape(palm, skin) + flesh(0, skin);
};

const nail = (x: number, y: number, turn: number): Shapes =>
  ellipse(0, 0, 2.6, 1.9, '#fff', `opacity=".45" transform="translate(${x} ${y}) rotate(${turn})"`);

/** A bent finger, from its knuckle to its tip; below it turns into the shade. */
const bentFinger = (knuckle: number, tip: number, y: number, r: number, skin: string, shade: string): Shapes => {
  const out = Math.sign(tip - knuckle);
  const [from, to] = [knuckle + out * r, tip - out * r];
  return (
    shape(
      `M${from} ${y - r}Q${(from + to) / 2} ${y - r - 0.8} ${to} ${y - r + 0.6}Q${tip} ${y - r + 1} ${tip} ${y}Q${tip} ${y + r} ${to} ${y + r}` +
        `H${from}Q${knuckle - out} ${y + r} ${knuckle - out} ${y - 0.6}Q${knuckle - out} ${y - r} ${from} ${y - r}Z`,
      vertical([skin, 0.6], [shade, 0.64]),
      outline(1.9),
    ) + ellipse(knuckle + out * 3.4, y - 1.4, 2.2, 1.3, '#fff', 'opacity=".34"')
  );
};

const fist: DrawHand = (skin, shade, crease) =>
  shape('M2-18C12-20 18-12 18-2C19 8 15 18 6 20L-2 18V-16Z', skin, outline(2.6)) +
  bentFinger(-13.6, 6, 15, 4.4, skin, shade) +
  bentFinger(-16.4, 8, 6.6, 4.9, skin, shade) +
  bentFinger(-17, 8, -2.6, 5, skin, shade) +
  bentFinger(-15, 6, -12, 5, skin, shade) +
  shape('M15 13C21 3 17-9 9-14C2-18-7-18-8-13.6C-8.4-9-2-8.4 2-5.4C6-1.6 5 6 7 12Q11 16 15 13Z', skin, outline(2.1)) +
  shape('M15 12C18 4 15-5 9-9Q11 2 9 12Q12 14 15 12Z', shade) +
  line('M5.4-11.6Q7.4-9.6 7-7.4', crease, 1.4) +
  nail(-3.8, -13.4, 12);

const knuckles: DrawHand = (skin, shade, crease) =>
  bentFinger(15, -4, 14, 4.4, skin, shade) +
  bentFinger(18, -4, 6.2, 4.8, skin, shade) +
  bentFinger(18.4, -4, -2.6, 4.9, skin, shade) +
  bentFinger(16, -4, -11, 4.8, skin, shade) +
  shape(
    'M-20-10C-12-15-6-20 2-22C9-25 17-25 19-21C20-17.4 14-16 9-14.6Q5-12 6-8Q8-3 7 2Q8 7 5 11Q5 17 0 18.4C-7 18-13 15-20 10Z',
    skin,
  ) +
  line('M-19-10C-12-15-6-20 2-22C9-25 17-25 19-21C20-17.4 14-16 9-14.6', palette.ink, 2.6) +
  line('M0 18.4C-7 18-13 15-19 10', palette.ink, 2.6) +
  shape('M-20 4Q-8 11 5 11Q5 17 0 18.4C-7 18-13 15-20 10Z', shade) +
  strands(['6 -8, 0 -7, -7 -5', '7 1, 0 1, -7 1', '5 9, 0 7, -6 6'], crease, 1.7) +
  nail(14.6, -20.8, -10);

const open: DrawHand = (skin, shade, crease) =>
  spread(
    'M-10 20C-15 10-15-3-12-9C-5-13 4-13 10-9C14-2 13 10 7 20Z',
    [
      ['-9 -4, -14 -15, -20 -23', 5.2],
      ['-4 -8, -8 -22, -10 -33', 5.8],
      ['2 -8, 3 -24, 2 -37', 6.2],
      ['7 -6, 12 -20, 14 -32', 5.8],
      ['4 12, 15 4, 20 -9', 6.6],
    ],
    skin,
  ) +
  shape('M-10 18C-13 8-13 0-10-6Q-4 0-3 8Q0 14 6 18Z', shade, 'opacity=".5"') +
  strands(['-10 -1, -2 1, 8 -4', '9 4, 2 6, 0 16'], crease, 1.9) +
  line('M-11.5-17L-16-14M-10-20H-4M0-23H7M10-20L16-18', crease, 1.2, 'opacity=".7"');

const pinch: DrawHand = (skin, shade, crease) =>
  shape('M0-14C10-14 16-6 15 4C14 14 6 19-2 18V-10Z', skin, outline(2.6)) +
  bentFinger(-11, 5, 13.6, 4.2, skin, shade) +
  bentFinger(-14, 6, 5.4, 4.7, skin, shade) +
  bentFinger(-14.6, 6, -3.6, 4.8, skin, shade) +
  shape('M-13-8C-12-16-4-22.4 4-22.4C9.6-22.4 10-17 5-15C0-14-2-12-2.4-7Q-8-4-13-8Z', skin, outline(2.1)) +
  shape('M13 10C17 0 14-10 8-16C4-20-1-17 1-13C5-8 5 2 6 8Q10 12 13 10Z', skin, outline(2.1)) +
  shape('M13 9C15 1 13-6 9-11Q10 0 8.6 9Q11 11 13 9Z', shade) +
  line('M-6-16.4L-3.4-12.6', crease, 1.4) +
  nail(3.6, -15.5, 52);

/** Thumb and middle finger meet, the others rise like petals. */
const orchid: DrawHand = (skin, shade, crease) =>
  spread(
    'M-8 20C-14 12-14 0-9-5C-3-9 6-8 9-3C12 4 11 12 6 20Z',
    [
      ['-7 0, -17 -9, -22 -24', 4.8],
      ['-4 -4, -11 -17, -13 -31', 5.4],
      ['5 -3, 8 -18, 4 -34', 5.6],
      ['1 -4, 8 -15, 18 -15', 5.6],
      ['4 12, 16 6, 19 -10', 6],
    ],
    skin,
  ) +
  shape('M-8 18C-11 8-11 2-7-3Q-3 4 0 8Q2 14 5 18Z', shade, 'opacity=".5"') +
  strands(['9 0, 2 4, 0 14'], crease, 1.9);

/** Two fingers raised like a blade, with which one commands spirits. */
const seal: DrawHand = (skin, shade, crease) =>
  spread(
    'M-11 19C-17 10-17-2-12-7C-4-11 4-11 9-8C14-3 13 10 8 19Z',
    [
      ['-1 -4, -1 -20, 0 -36', 6.2],
      ['6 -4, 6 -18, 6 -33', 6],
    ],
    skin,
  ) +
  line('M3-10L3-31', crease, 1.6) +
  shape('M-10 17C-15 8-14 0-10-5Q-4 2-3 8Q0 14 6 18Z', shade, 'opacity=".5"') +
  shape('M-14 1C-16-6-10-10-6-8C-2-6-3 1-6 5C-10 9-14 6-14 1Z', skin, outline(2)) +
  shape('M12 9C12 2 6-2 0-3C-5-4-8-1-6 2C-3 5 2 5 6 14Z', skin, outline(2)) +
  nail(-2.5, -0.5, 10);

/** A finger that sends others away, or into battle. */
const point: DrawHand = (skin, shade, crease) =>
  spread('M-12 19C-18 10-18-2-13-7C-4-11 6-12 12-8C17-3 14 10 9 19Z', [['7 -4, 8 -18, 7 -35', 9.4]], skin) +
  shape('M-11 18C-17 8-16 0-11-5Q-4 2-3 8Q0 14 6 18Z', shade, 'opacity=".5"') +
  shape('M-16 3C-18-5-12-10-8-8C-4-6-4 2-7 6C-11 10-15 8-16 3Z', skin, outline(2)) +
  shape('M-7 1C-9-9-3-13 1-11C6-8 5 1 2 6C-2 9-6 6-7 1Z', skin, outline(2)) +
  shape('M14 11C14 4 8-1 1-2C-5-3-8 0-6 4C-3 7 3 7 8 16Z', skin, outline(2)) +
  line('M4-18H12', crease, 1.4, 'opacity=".7"') +
  nail(7, -37, 90) +
  nail(-2.6, 1, 10);

/** Fingers bent like those of a beast before it leaps. */
const claw: DrawHand = (skin, shade, crease) =>
  spread(
    'M-11 20C-17 10-17-2-13-8C-5-13 5-13 11-8C15-2 13 10 8 20Z',
    [
      ['-10 -3, -20 -13, -22 -22, -16 -29', 5.6],
      ['-5 -7, -10 -21, -9 -31, -2 -35', 6.2],
      ['3 -7, 5 -22, 8 -30, 15 -32', 6.2],
      ['8 -5, 15 -15, 20 -20, 26 -18', 5.8],
      ['4 13, 17 8, 23 0, 21 -7', 6.8],
    ],
    skin,
  ) +
  shape('M-10 18C-15 8-14 0-11-6Q-4 0-3 8Q0 14 6 18Z', shade, 'opacity=".55"') +
  strands(['-11 -2, -2 1, 9 -3', '9 5, 2 7, 0 17'], crease, 2.1) +
  line('M-23-16L-17-15M-12-24L-6-24M3-25L9-23M14-19L18-14', crease, 1.5);

/** A hand that lies over something and holds nothing: the wrist is above, the fingers point down. */
const over: DrawHand = (skin, shade, crease) =>
  spread(
    'M-13-9C-10-17 8-18 13-10C16-4 15 6 12 11C4 15-6 15-13 10C-16 4-16-4-13-9Z',
    [
      ['-10 4, -12 16, -10 25', 5.8],
      ['-3 6, -4 20, -2 30', 6.2],
      ['4 6, 4 19, 6 28', 6.2],
      ['10 3, 12 14, 13 22', 5.6],
    ],
    skin,
  ) +
  shape('M13-9C16-3 15 6 12 11C9 14 4 15 1 14Q10 4 7-15Z', shade, 'opacity=".55"') +
  strands(['-7 9, -7 3, -8 -2', '1 10, 1 4, 0 -1', '8 9, 8 3, 8 -2'], crease, 1.8) +
  nail(-10, 25, 90) +
  nail(-2, 30.5, 90) +
  nail(6, 28.5, 90);

export const hands: Record<Grip, DrawHand> = {
  fist,
  knuckles,
  open,
  claw,
  point,
  over,
  pinch,
  orchid,
  seal,
  hidden: () => '',
};
