/** Things that stand for something on buttons: never found in a bag, but drawn as items are. */
import { guardianHead } from './beasts.ts';
import { itemWeapon } from './itemWeapons.ts';
import { word } from './lettering.ts';
import { brass, type Tint, vertical, wood } from './paint.ts';
import { palette } from './palette.ts';
import { brush, circle, edge, ellipse, group, line, mirroredAt, notched, outline, rect, shape } from './shapes.ts';
import { round, type Shapes, times } from './svg.ts';

const straw: Tint = ['#f8e3a0', '#d9a94f', '#8a5c22'];
const roofs = ['#4fae86', '#1f5c48'] as const;

/** Five points, the first one up. */
const star = (x: number, y: number, r: number) => {
  const corners = times(10, (index) => {
    const [reach, turn] = [index % 2 === 0 ? r : r * 0.46, (index * Math.PI) / 5];
    return `${index === 0 ? 'M' : 'L'}${round(x + Math.sin(turn) * reach)} ${round(y - Math.cos(turn) * reach)}`;
  });
  return shape(`${corners}Z`, vertical('#fff6c0', '#f3b02c'), edge);
};

/** The stars of the northern dipper. */
const dipper = [
  [14, 30],
  [32, 24],
  [46, 34],
  [58, 46],
  [54, 66],
  [78, 74],
  [84, 50],
] as const;

export const emblems = {
  palace: () =>
    rect(20, 56, 56, 24, vertical('#e2553c', '#9a281c'), edge) +
    times(4, (index) => rect(24 + index * 13.5, 58, 7.5, 22, '#f6d99a', outline(1.6))) +
    shape('M4 60Q18 54 24 42H72Q78 54 92 60L88 66H8Z', vertical(...roofs), edge) +
    rect(32, 28, 32, 16, vertical('#e2553c', '#9a281c'), edge) +
    shape('M16 34Q28 28 34 14H62Q68 28 80 34L76 39H20Z', vertical(...roofs), edge) +
    line('M34 13H62', '#f0c45a', 5) +
    shape('M10 80H86V90H10Z', '#efe0bb', edge),
  letter: () =>
    shape('M6 22H90V78H6Z', vertical('#fff8e6', '#e3c890'), edge) +
    shape('M6 22L48 54L90 22Z', '#f2dfb4', edge) +
    circle(48, 54, 11, '#c9382a', edge),
  speech: () =>
    shape('M14 16H82Q90 16 90 24V60Q90 68 82 68H50L30 88V68H14Q6 68 6 60V24Q6 16 14 16Z', '#fff6df', edge) +
    [28, 48, 68].map((x) => circle(x, 42, 6.5, '#3f88bf', outline(2))).join(''),
  hourglass: () =>
    shape('M26 16H70Q70 38 53 48Q70 58 70 80H26Q26 58 43 48Q26 38 26 16Z', '#dff3ff', edge) +
    shape('M32 28H64Q60 38 48 46Q36 38 32 28Z', '#f0b93a') +
    shape('M48 62Q62 68 64 78H32Q34 68 48 62Z', '#f0b93a') +
    line('M48 46V64', '#f0b93a', 3) +
    rect(18, 8, 60, 11, brass(), edge) +
    rect(18, 77, 60, 11, brass(), edge),
  flame: () =>
    shape(
      'M48 6Q56 24 70 34Q84 50 78 68Q70 90 48 90Q24 90 18 68Q14 50 28 36Q30 48 38 48Q36 26 48 6Z',
      vertical('#ffb23c', '#e2452c'),
      edge,
    ) + shape('M48 44Q54 56 62 62Q66 82 48 84Q30 82 34 64Q42 60 48 44Z', '#fff0a8'),
  totem: () =>
    rect(30, 8, 36, 80, wood(), edge) +
    mirroredAt(
      48,
      shape('M16-34L34-44Q36-28 18-18Z', vertical('#5bb58c', '#23684c'), edge) +
        shape('M18 4L36-4Q38 12 18 18Z', '#e3a12f', edge) +
        circle(8, -20, 5.4, '#fff3cf', outline(2)) +
        circle(8, -20, 2.2, palette.ink),
    ) +
    shape('M36 42H60L56 54H40Z', '#b8301f', edge) +
    line('M43 43V51M53 43V51', '#fff6df', 4) +
    shape('M34 66L48 60L62 66L48 78Z', '#f0c45a', outline(2)) +
    rect(22, 84, 52, 8, '#6d4a32', edge),
  dummy: () =>
    rect(44, 60, 8, 32, wood(), edge) +
    line('M10 42H86', palette.ink, 17) +
    line('M12 42H84', straw[1], 12) +
    shape('M32 30H64L68 68H28Z', vertical(...straw), edge) +
    line('M38 34L36 66M48 34V66M58 34L60 66', straw[2], 2.4) +
    circle(48, 19, 14, vertical(...straw), edge) +
    line('M30 50H66', '#b8301f', 6) +
    line('M20 36V48M76 36V48', '#b8301f', 5) +
    line('M62 80L86 8', palette.ink, 7) +
    line('M62 80L86 8', '#dfe6ea', 3.4),
  duel: () =>
    [1, -1]
      .map((side) =>
        group(
          itemWeapon('sword', ['#f8b49c', '#cf4030', '#7a1914']),
          `translate(48 48) scale(${side} 1) translate(-48 -48)`,
        ),
      )
      .join(''),
  die: () =>
    shape('M48 8L84 26L48 44L12 26Z', '#fffaf0', edge) +
    shape('M12 26L48 44V88L12 68Z', '#eadcc2', edge) +
    shape('M84 26L48 44V88L84 68Z', '#cdb894', edge) +
    ellipse(48, 26, 9, 5, '#cf3322') +
    [
      [22, 44],
      [38, 70],
    ]
      .map(([x, y]) => ellipse(x, y, 4.4, 6, palette.ink))
      .join('') +
    [
      [58, 50],
      [66, 60],
      [74, 68],
    ]
      .map(([x, y]) => ellipse(x, y, 4, 5.6, palette.ink))
      .join(''),
  dipper: () =>
    circle(48, 48, 42, vertical('#2f4f86', '#141f42'), edge) +
    line(`M${dipper.map((place) => place.join(' ')).join('L')}L58 46`, '#a9c6ef', 2.6) +
    dipper.map(([x, y]) => circle(x, y, 6, '#fff2b0', outline(1.8))).join(''),
  stars: () => star(42, 54, 36) + star(77, 24, 17) + star(80, 76, 11),
  // Chaos, from which heaven and earth have come.
  whirl: () =>
    circle(48, 48, 42, vertical('#6a4a9c', '#241640'), edge) +
    times(3, (arm) =>
      group(
        brush('48 48, 60 40, 68 50, 62 66, 44 72, 26 62', 11, ['#e9d4ff', '#b48be6', '#7fd0e8'][arm], [0.1, 0.7]),
        `rotate(${arm * 120} 48 48)`,
      ),
    ) +
    circle(48, 48, 7, '#fff6ff'),
  priceTag: () =>
    group(
      shape('M30 22L48 6L66 22V82Q66 88 60 88H36Q30 88 30 82Z', vertical('#f5694c', '#b8301f'), edge) +
        circle(48, 24, 5.4, '#fff3cf', outline(2)) +
        word('惠', 48, 68, 27, '#ffe49a'),
      'rotate(18 48 48) translate(48 48) scale(1.08) translate(-48 -48)',
    ) + line('M52 24Q62 8 80 10', '#f0c45a', 3.4),
  dots: () =>
    [30, 66].flatMap((x) => [30, 66].map((y) => shape(notched(x - 14, y - 14, 28, 28, 6), brass(), edge))).join(''),
  cracker: () =>
    line('M48 4V88', '#e3a12f', 4) +
    times(4, (index) =>
      mirroredAt(
        48,
        group(
          rect(0, -7, 31, 14, vertical('#f5694c', '#c42a1e'), edge) + rect(22, -7, 5, 14, '#f0c45a'),
          `translate(3 ${-22 + index * 18}) rotate(18)`,
        ),
      ),
    ) +
    brush('48 12, 56 6, 62 10', 5, '#ffdc6a', [0, 0.3]) +
    circle(64, 8, 6, '#ffdc6a', outline(1.6)),
  // Of the whole realm: a dragon guards it, and gold mends its corner.
  seal: () =>
    group(guardianHead(0), 'translate(48 33) scale(.66) translate(-48 -52)') +
    shape('M14 52H82L86 64H10Z', vertical('#ffffff', '#bfe6c9'), edge) +
    rect(12, 64, 72, 25, vertical('#dff5e0', '#7fc298', '#3f8460'), edge) +
    shape('M84 64V89H62L72 76L68 64Z', brass(), edge) +
    word('玺', 40, 84, 20, '#b83a2a'),
} satisfies Record<string, () => Shapes>;
