import { constellationStars } from './constellations.ts';
import { word } from './lettering.ts';
import { brass, glow, radial, vertical, wood } from './paint.ts';
import { palette, qualities } from './palette.ts';
import { random } from './random.ts';
import { circle, edge, ellipse, line, outline, pointList, rect, shape } from './shapes.ts';
import { cell, picture, round, type Size, type Svg } from './svg.ts';

/** A star of a chart, lit or waiting. */
export function starPoint({ kind = 1, on = true, size = 64 } = {}): Svg {
  const color = [qualities[2], qualities[3], qualities[6], qualities[5]][(kind - 1) % 4];
  const body = on ? radial('#fffdf0', [color.light, 0.4], [color.main, 1]) : radial('#a9a89f', ['#5f625f', 1]);
  return cell(
    (on ? circle(48, 48, 46, glow(color.main, 0.9)) : '') +
      shape('M48 10L56 40L86 48L56 56L48 86L40 56L10 48L40 40Z', body, outline(2)) +
      circle(48, 48, 13, body, outline(2)),
    size,
  );
}

/** Stars joined by lines: a figure in the sky. */
export function constellation({
  seed = 1,
  width = 640,
  height = 640,
}: { seed?: number | string } & Partial<Size> = {}): Svg {
  const points = constellationStars(seed, width, height);
  const d = `M${points.map(([x, y]) => `${round(x)} ${round(y)}`).join('L')}Z`;
  return picture(
    width,
    height,
    ellipse(width / 2, height / 2, width / 2, height / 2, glow('#7fa9e8', 0.35)) +
      line(d, '#bfe0ff', 8, 'opacity=".25"') +
      line(d, '#e6f3ff', 2.4, 'stroke-dasharray="10 7"') +
      points.map(([x, y]) => circle(x, y, 9, glow('#fff', 1))).join(''),
  );
}

/** How troops stand: wedge, wings, ring, snake, ranks and arc. */
const formations = [
  '48 14, 30 36, 66 36, 14 60, 48 60, 82 60',
  '12 24, 28 46, 48 62, 68 46, 84 24, 48 32',
  '48 12, 80 32, 80 64, 48 84, 16 64, 16 32',
  '16 20, 40 20, 64 32, 40 50, 24 68, 50 80, 78 76',
  '20 26, 48 26, 76 26, 20 68, 48 68, 76 68',
  '12 66, 20 40, 38 22, 62 22, 76 40, 84 66',
].map(pointList);

/** One of them, seen from above. */
export const formation = (kind: number, size: number): Svg =>
  cell(
    formations[(kind - 1) % formations.length]
      .map(([x, y], place) => circle(x, y, 11, place === 0 ? '#cf3a2c' : '#34587f', outline(4)))
      .join(''),
    size,
  );

/** A hanging scroll with the chart of a formation. */
export function chartScroll({
  chapter = 1,
  width = 280,
  height = 420,
}: { chapter?: number } & Partial<Size> = {}): Svg {
  const dice = random(`chart ${chapter}`);
  // Below the name of the chart.
  const middle = 234;
  const camps = Array.from({ length: 8 }, (_, index) => {
    const angle = (index / 8) * 2 * Math.PI + chapter;
    return [140 + Math.cos(angle) * 72, middle + Math.sin(angle) * 80] as const;
  });
  const ways = camps.map(([x, y]) =>
    line(`M140 ${middle}L${round(x)} ${round(y)}`, '#b3935c', 2.4, 'stroke-dasharray="7 6"'),
  );
  const marks = camps.map(
    ([x, y]) =>
      circle(x, y, 15, dice.pick(['#b83a2a', '#34587f', '#3f9470']), outline(2)) + word('阵', x, y + 6, 16, '#fff3d6'),
  );
  return picture(
    width,
    height,
    rect(26, 20, 228, 380, vertical('#f8ecd0', '#e0c894'), edge) +
      rect(44, 56, 192, 308, 'none', `stroke="${palette.paperEdge}" stroke-width="2.4"`) +
      ellipse(140, middle, 72, 80, 'none', 'stroke="#b3935c" stroke-width="2.4"') +
      ways.join('') +
      marks.join('') +
      circle(140, middle, 25, vertical('#fff6c0', '#e8a02a'), edge) +
      word('一二三四五六七八九'[(chapter - 1) % 9], 140, middle + 9, 27, '#5b2a08') +
      [14, 390]
        .map(
          (y) =>
            rect(10, y, 260, 18, wood(), edge) +
            circle(10, y + 9, 10, brass(), edge) +
            circle(270, y + 9, 10, brass(), edge),
        )
        .join(''),
    '0 0 280 420',
  );
}
