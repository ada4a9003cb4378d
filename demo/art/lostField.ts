/** What lies where a fight was lost: a torn banner, a helmet, a shield and arrows. */
import { arrow } from './lands/battleground.ts';
import { brass, glow, steel, vertical, wood } from './paint.ts';
import { nations, palette } from './palette.ts';
import { circle, ellipse, group, line, outline, rect, shape } from './shapes.ts';
import { sword } from './signs.ts';
import { picture, type Shapes, type Svg } from './svg.ts';

const { cloth, clothDark, trim } = nations[1];

/** A banner with a broken staff. The wind has taken a part of the cloth. */
const tornBanner: Shapes = group(
  rect(-4, -118, 8, 118, wood(), outline(2.4)) +
    shape('M-4-116L0-128L2-118L5-124V-112H-4Z', '#e3bd8a', outline(1.8)) +
    shape('M4-110H70L62-92L74-80L58-66L66-50L46-54L38-34L26-48L4-38Z', vertical(cloth, clothDark), outline(2.8)) +
    line('M10-103H60M10-96H54', trim, 2.4) +
    shape('M22-82L36-86L32-70L20-68Z', '#33222a', outline(1.6)),
  'rotate(-24)',
);

const helmet: Shapes = group(
  shape('M-34 0Q-36-42 0-46Q36-42 34 0Q0 10-34 0Z', steel(), outline(2.8)) +
    shape('M-38 2Q0 16 38 2L36-10Q0 2-36-10Z', brass(), outline(2.4)) +
    shape('M-4-45Q-6-58 0-64Q6-58 4-45Z', brass(), outline(2)) +
    shape('M2-62Q-16-92-58-74Q-44-72-50-58Q-38-66-34-54Q-22-68-4-58Z', vertical('#d2503c', '#8f2a20'), outline(2.2)) +
    line('M0-42V-2M-18-38Q-22-20-19-3M18-38Q22-20 19-3', palette.ink, 1.8, 'opacity=".5"'),
  'rotate(26)',
);

const shield: Shapes = group(
  shape('M-36 0V-72Q0-94 36-72V0Q0 18-36 0Z', vertical(cloth, clothDark), outline(3)) +
    shape('M-28-4V-67Q0-83 28-67V-4Q0 8-28-4Z', 'none', `stroke="${trim}" stroke-width="3" opacity=".8"`) +
    circle(0, -38, 11, brass(), outline(2.2)) +
    line('M-30-20L-8-34L-14-46L8-62', palette.ink, 2.4),
  'rotate(19)',
);

export const lostField = ({ width = 460 } = {}): Svg =>
  picture(
    width,
    (width * 170) / 460,
    circle(230, 96, 150, glow('#5f8fc0', 0.4)) +
      ellipse(230, 148, 190, 14, '#120c0c', 'opacity=".55"') +
      group(sword(), 'translate(134 106) rotate(192) scale(.9)') +
      ellipse(122, 157, 18, 5, '#120c0c') +
      group(tornBanner, 'translate(226 148)') +
      group(shield, 'translate(330 142)') +
      group(helmet, 'translate(266 142) scale(.84)') +
      arrow(92, 150, 12) +
      arrow(392, 150, -14) +
      arrow(408, 156, 8),
    '0 0 460 170',
  );
