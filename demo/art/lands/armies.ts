/** The armies that fight for a city, and the lanes on which they meet. */
import { vertical } from '../paint.ts';
import { type Nation, palette } from '../palette.ts';
import { circle, ellipse, group, line, outline, shape } from '../shapes.ts';
import { round, type Shapes, times } from '../svg.ts';
import { banner } from './sights.ts';
import { stand } from './vista.ts';

/** The lanes, seen from the top of the ground, and how far from the middle their armies wait. */
export const lanes = { ys: [220, 420, 620], reach: 650 };

export const spear = (x: number, y: number, height: number): Shapes =>
  line(`M${x} ${y}V${y - height}`, palette.ink, 5) +
  line(`M${x} ${y}V${y - height}`, '#b87a45', 2.4) +
  shape(`M${x - 4} ${y - height}l4-13l4 13Z`, '#e6eef2', outline(1.4));

/** From behind, or too far away for a face: what a wall lets be seen of him. */
export const bust = ({ cloth, clothDark, trim }: Nation): Shapes =>
  shape('M-11-12Q-13-32 0-34Q13-32 11-12Z', vertical(cloth, clothDark), outline(2)) +
  line('M-10-19H10', trim, 2.4) +
  circle(0, -41, 8.5, '#eec39a', outline(1.8)) +
  shape('M-11-39Q-12-54 0-55Q12-54 11-39Q0-44-11-39Z', vertical('#dfe5ea', '#8d98a6'), outline(2)) +
  shape('M-2-54Q-3-64 7-66Q2-60 3-54Z', trim, outline(1.2));

export const soldier = (nation: Nation): Shapes =>
  shape('M-8-14V0H-1V-8H1V0H8V-14Z', '#3f3236', outline(1.6)) + bust(nation);

export const at = (content: Shapes, x: number, y: number, size = 1, isFlipped = false): Shapes =>
  group(content, `translate(${round(x)} ${round(y)}) scale(${isFlipped ? -size : size} ${size})`);

/** Three rows behind a flag: the army that waits at the end of a lane. */
export const host = (nation: Nation): Shapes =>
  stand(banner(nation, 150), 0, -58, 1) +
  [0, 1, 2]
    .map((row) =>
      times(4, (index) => {
        const [x, y] = [index * 34 - 58 + (row % 2) * 15, row * 21 - 62];
        return (
          ellipse(x, y + 1, 14, 4, palette.ink, 'opacity=".22"') +
          spear(x + 12, y, 66) +
          at(soldier(nation), x, y, 0.92)
        );
      }),
    )
    .join('');

/** The way that armies have trodden. */
export const lane = (y: number, middle: number): Shapes =>
  ellipse(middle, y + 6, lanes.reach, 32, '#a98d5c', 'opacity=".24"') +
  [-8, 11]
    .map((drop) =>
      line(
        `M${middle - lanes.reach + 60} ${y + drop}q${lanes.reach - 60} 16 ${2 * lanes.reach - 120} 0`,
        '#8f7a56',
        4,
        'opacity=".32" stroke-dasharray="190 26 90 40"',
      ),
    )
    .join('');
