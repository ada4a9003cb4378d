/** What the commander of an army carries into the wars between servers, in six grades. */
import { word } from '../lettering.ts';
import { circle, edge, group, line, mirrored, mirroredAt, rect, shape, streamer } from '../shapes.ts';
import { round, type Shapes, times } from '../svg.ts';
import {
  across,
  aura,
  azure,
  blade,
  bronze,
  crimson,
  darkSteel,
  type Grades,
  gold,
  iron,
  ivory,
  jewel,
  leather,
  metal,
  scales,
  silver,
  thin,
  verdigris,
  wing,
} from './materials.ts';

/**
 * Turns rows of metal, cloth and stone colours into drawings of a commander's gear, one list of
 * drawing functions for each kind of piece. inGrades walks the rows of dresses and hands each
 * piece its grade, counted from 1, with the three tints of that row. Nothing is drawn until one of
 * the resulting functions is called. A drawing is a string of shapes joined with +, so what comes
 * later in a sum lies on top. Tables inside the pieces are read at grade - 1 and need one entry
 * for each row of dresses.
 */
type Tint = typeof iron;

/** The metal, the cloth and the stone of each grade. They stand out from the colour of its cell. */
const dresses: readonly (readonly [metal: Tint, cloth: Tint, stone: Tint])[] = [
  [iron, leather, crimson],
  [bronze, crimson, verdigris],
  [silver, darkSteel, azure],
  [gold, azure, crimson],
  [gold, scales, azure],
  [ivory, crimson, azure],
];

/** Draws a piece in all grades; the best ones shine. */
const inGrades = (draw: (grade: number, ...dress: (typeof dresses)[number]) => Shapes): Grades =>
  dresses.map(
    (dress, index) => () =>
      (index < 4 ? '' : index < 5 ? aura('#ffb04a') : aura('#d8f4ff', 10)) + draw(index + 1, ...dress),
  );

/**
 * Each outline starts at y -12, where the guard ends, and each grade is 2 longer than the last,
 * from 60 down to 70. The bands across it sit 16 apart from y 4, so the third band of grades five
 * and six ends at 42 and needs a sheath beneath it.
 */
const sheaths = [
  'M-8-12H8L7 52L0 60L-7 52Z',
  'M-10-12H10V40L14 50L0 62L-14 50L-10 40Z',
  'M-9-12H9L12 14L8 20L11 46L0 64L-11 46L-8 20L-12 14Z',
  'M-12-12H12L9 30Q24 40 10 54L0 66L-10 54Q-24 40-9 30Z',
  'M-10-12H10L16 0L10 8L16 20L10 28L16 40L10 48L0 68L-10 48L-16 40L-10 28L-16 20L-10 8L-16 0Z',
  'M-13-12H13L10 36L22 44L10 52L0 70L-10 52L-22 44L-10 36Z',
];
/** Worn at the side: a sword in its sheath. */
const sidearms = inGrades((grade, tint, cloth, stone) =>
  across(
    (grade > 2 ? streamer('8 -4, 26 8, 24 30', 7, stone[1]) : '') +
      (grade > 5 ? mirrored(group(wing(ivory), 'translate(6 -18) scale(.9)')) : '') +
      metal(sheaths[grade - 1], cloth) +
      times(Math.ceil(grade / 2), (index) => metal(`M-12 ${4 + index * 16}H12V${10 + index * 16}H-12Z`, tint, thin)) +
      rect(-5, -50, 10, 30, cloth[2], edge) +
      line('M-4-44L4-40M-4-36L4-32', tint[0], 2.4) +
      metal(grade < 4 ? 'M-17-24H17V-12H-17Z' : 'M-28-34Q-20-22 0-24Q20-22 28-34Q28-10 0-10Q-28-10-28-34Z', tint) +
      (grade > 1 ? jewel(0, -17, 5, stone) : '') +
      circle(0, -54, 5 + grade * 0.6, tint[1], edge),
  ),
);

/**
 * Crescent to the right of the shaft, which stands at x 0. From grade three it is drawn again with
 * x negated, so one path serves both sides.
 */
const moon = 'M12-44Q40-38 34-12Q32 2 16 6Q24-10 20-22Q18-32 12-34Z';
/**
 * The collar comes after shaft and blade because it hides their join: the shaft starts at y -16,
 * every blade ends at y -14, and the collar covers -16 to -2. Move one of them and the others must
 * follow.
 */
const halberds = inGrades((grade, tint, cloth, stone) =>
  across(
    rect(-4, -16, 8, 70, cloth[2], edge) +
      metal('M-5 50H5L0 64Z', tint) +
      (grade > 1 ? streamer('-2 0, -16 8, -14 26', 8, stone[1]) : '') +
      (grade > 2 ? streamer('2 0, 16 8, 14 26', 8, stone[1]) : '') +
      metal(moon, tint) +
      (grade > 2 ? group(metal(moon, tint), 'scale(-1 1)') : '') +
      (grade > 3 ? mirrored(metal('M30-34L46-44L38-26L48-14L34-12Z', tint)) : '') +
      (grade > 5 ? mirrored(group(wing(ivory), 'translate(4 8) scale(.8)')) : '') +
      blade(
        [
          'M0-56Q10-42 6-14H-6Q-10-42 0-56Z',
          'M0-60L10-42L6-14H-6L-10-42Z',
          'M0-64Q12-46 7-14H-7Q-12-46 0-64Z',
          'M0-68L8-54L16-50L7-38V-14H-7V-38L-16-50L-8-54Z',
          'M4-70Q-2-60 12-48Q2-38 9-26L7-14H-7Q-14-28-6-38Q-16-52 4-70Z',
          'M0-72L11-52L7-40L12-28L7-14H-7L-12-28L-7-40L-11-52Z',
        ][grade - 1],
        grade === 5 ? cloth : grade === 6 ? azure : tint,
      ) +
      metal('M-11-16H11L8-2H-8Z', tint) +
      (grade > 3 ? jewel(0, -10, 6, stone) : ''),
  ),
);

const fans = inGrades((grade, tint, cloth, stone) => {
  // Four feathers at grade one, nine at grade six. It must stay above 1, as the spacing divides by
  // count - 1.
  const count = 3 + grade;
  // Drawn upright with its root at the origin and its tip at y -68. The rotation applies before
  // the shift, so a feather swings about its root, and all roots meet at 48 68, where the handle
  // begins.
  const feather = (turn: number) =>
    group(
      metal('M0 0Q-14-32-9-54Q-5-66 0-68Q5-66 9-54Q14-32 0 0Z', grade === 6 ? azure : ivory) +
        line('M0-6V-50', '#93a6d2', 2) +
        (grade > 2
          ? circle(0, -54, 6, stone[1], thin)
          : shape('M-8-52Q-5-66 0-68Q5-66 8-52Q0-58-8-52Z', cloth[1], thin)) +
        (grade > 4 ? circle(0, -54, 2.4, '#fff6c0') : ''),
      `translate(48 68) rotate(${round(turn)})`,
    );
  // The spread of the whole fan in degrees, 74 at grade one and 144 at grade six.
  const width = 60 + grade * 14;
  // Angles evenly spaced about upright, with both ends included. Grade two has 5 feathers over 88
  // degrees: -44, -22, 0, 22 and 44. The sort below reorders this array in place, which is
  // harmless as it is made anew for each drawing.
  const places = Array.from({ length: count }, (_, index) => (index / (count - 1) - 0.5) * width);
  return (
    // The middle one lies on top.
    places
      .sort((a, b) => Math.abs(b) - Math.abs(a))
      .map(feather)
      .join('') +
    (grade > 3 ? streamer('50 88, 64 86, 72 94', 7, stone[1]) : '') +
    rect(44, 68, 8, 26, cloth[1], edge) +
    metal(
      grade < 4 ? 'M34 66Q48 48 62 66L54 78H42Z' : 'M26 62Q36 62 48 44Q60 62 70 62Q68 80 48 82Q28 80 26 62Z',
      tint,
    ) +
    (grade > 1 ? jewel(48, 67, 5.6, stone) : '')
  );
});

const warcoats = inGrades((grade, tint, cloth, stone) => {
  // One side only, measured from the middle line at 48. The fifth reaches 54 out, to x 102, and is
  // brought back to about 93 by the shrinking that comes with flags.
  const shoulders = [
    'M16-32L30-28L32-12H20Z',
    'M16-34Q34-38 38-18Q30-8 20-12Z',
    'M17-38L38-34L42 0H22Z',
    'M14-32Q32-34 46-48Q48-18 42-2Q30 4 20-6Z',
    'M16-32L26-50L34-36L46-46L44-28L54-20L43-8L22-2Z',
    'M15-32L28-38L36-26L34-10L20-10Z',
  ];
  // Also decides the size of the coat: with flags it shrinks to .83 towards its hem to leave them
  // room, without flags it keeps its full size.
  const flags = [0, 2, 3, 4, 4, 0][grade - 1];
  return (
    (grade > 5 ? mirroredAt(48, group(wing(ivory), 'translate(20 -8) scale(.9 1.1)')) : '') +
    times(flags, (index) => {
      // Each flag stands in the middle of an equal slice of 92 degrees. Four flags lean -34.5,
      // -11.5, 11.5 and 34.5.
      const turn = ((index + 0.5) / flags - 0.5) * 92;
      const flag = rect(-2, -72, 4, 72, tint[2], thin) + metal('M2-72L25-61L2-48Z', stone, thin);
      // Read from right to left: flip, lean, then move to the back of the coat. The flip must come
      // before the lean, or it would turn the pole to the other side as well. It makes the cloth
      // of flags that lean left point outwards.
      return group(flag, `translate(48 66) rotate(${round(turn)}) scale(${turn < 0 ? -1 : 1} 1)`);
    }) +
    group(
      metal(grade % 2 ? 'M28 58H68L78 90H18Z' : 'M28 58H68L80 88L62 82L48 94L34 82L16 88Z', cloth) +
        metal('M28 20Q48 32 68 20L72 38L70 62H26L24 38Z', grade % 2 ? tint : cloth) +
        (grade > 3
          ? metal('M32 26Q48 38 64 26L58 50L48 58L38 50Z', tint)
          : line('M30 38H66M28 48H68', (grade % 2 ? tint : cloth)[2], 2.4)) +
        metal('M24 56H72V66H24Z', tint) +
        (grade > 2 ? jewel(48, 61, 6, stone) : rect(42, 54, 12, 14, tint[0], edge)) +
        (grade > 3 ? jewel(48, 42, 6, stone) : '') +
        mirroredAt(48, metal(shoulders[grade - 1], tint)),
      flags > 0 ? 'translate(8 15) scale(.83)' : '',
    )
  );
});

/**
 * The label spans x 40 to 70, so the sign is set at its middle, 55. The corners that grade four
 * adds lie outside this group and repeat its rotation; change both together.
 */
const cover = (tint: Tint, trim: Tint, sign: string): Shapes =>
  group(
    metal('M18 10H76Q82 10 82 16V86H26Q18 86 18 78Z', tint) +
      rect(25, 79, 56, 8, '#f3e7cd', edge) +
      line('M28 12V78M28 24H19M28 40H19M28 56H19M28 70H19', trim[0], 3) +
      rect(40, 20, 30, 40, '#fff6df', edge) +
      word(sign, 55, 50, 27, '#5b2f1a'),
    'rotate(-7 48 48)',
  );
/**
 * The tinted cover goes first and is larger than the paper, so it shows as a rim. Flames or a star
 * added after the pages rise in front of them, while wings drawn before stay behind.
 */
const pages = (tint: Tint): Shapes =>
  metal('M4 46Q26 34 48 50Q70 34 92 46V86Q70 74 48 90Q26 74 4 86Z', tint) +
  metal('M10 40Q30 30 48 46Q66 30 86 40V76Q66 68 48 82Q30 68 10 76Z', ['#fffdf4', '#f6e8c4', '#d9b97c']) +
  line('M48 47V80M20 48Q30 45 40 53M20 58Q30 55 40 63M76 48Q66 45 56 53M76 58Q66 55 56 63', '#a98b5c', 2.6);

/** A strip of bamboo, rolled strips, bound books, and at last one that opens by itself. */
const manuals = inGrades((grade, tint, cloth, stone) =>
  [
    () =>
      group(
        times(4, (index) => rect(22 + index * 13, 14 + (index % 2) * 5, 13, 66, '#e9cb8a', edge)) +
          line('M20 34H76M20 64H76', leather[2], 4.4),
        'rotate(-8 48 48)',
      ),
    () =>
      group(
        rect(14, 26, 68, 44, '#f6e2a8', edge) +
          times(6, (index) => line(`M${24 + index * 10} 27V69`, '#b98a4a', 2.4)) +
          mirroredAt(
            48,
            metal('M26-32H42V32H26Z', bronze) + metal('M29-42H39V-32H29Z', cloth) + metal('M29 32H39V42H29Z', cloth),
          ) +
          metal('M40 22H56V74H40Z', cloth),
        'rotate(-14 48 48)',
      ),
    () => cover(cloth, tint, '兵'),
    () =>
      cover(cloth, tint, '略') +
      group(
        metal('M62 8H84V30Z', tint) +
          metal('M16 66L38 88H16Z', tint) +
          jewel(75, 17, 4, stone) +
          jewel(23, 80, 4, stone),
        'rotate(-7 48 48)',
      ),
    () =>
      pages(cloth) +
      streamer('48 50, 30 34, 54 24, 40 4', 11, '#ffb04a') +
      streamer('48 50, 66 38, 52 26, 64 12', 8, '#ff5a2c'),
    () =>
      mirroredAt(48, group(wing(ivory), 'translate(22 -10) scale(.66 1.1)')) +
      pages(cloth) +
      metal('M48 2L55 17L71 20L59 31L62 46L48 38L34 46L37 31L25 20L41 17Z', gold) +
      jewel(48, 25, 6, azure),
  ][grade - 1](),
);

/**
 * Each cloth starts at x 28, one unit inside the pole that ends at 29, so no gap shows. From grade
 * four the same path is drawn again as an inner border: scaled by .86 and shifted by 8, x 28
 * becomes about 32 and x 88 about 84.
 */
const cloths = [
  'M28 14L78 30L28 48Z',
  'M28 12H80V50H28Z',
  'M28 12H88L74 32L88 54H28Z',
  'M28 10H84L78 20L88 28L78 36L88 44L78 52L84 60H28Z',
  'M28 10Q52 0 66 12T92 8Q80 24 92 38T86 66Q70 54 56 62T28 62Z',
  'M28 10H88V66L72 58L58 74L44 58L28 66Z',
];
const banners = inGrades((grade, tint, cloth, stone) => {
  // The first grade carries no sign and gets a plain pointed line instead.
  const sign = ['', '令', '令', '帅', '帅', '天'][grade - 1];
  return (
    (grade > 5 ? group(wing(ivory), 'translate(26 20) scale(-.6 .8)') : '') +
    rect(22, 10, 7, 82, tint[1], edge) +
    metal(cloths[grade - 1], cloth) +
    (grade > 3 ? line(cloths[grade - 1], tint[0], 2.2, 'transform="translate(8 5) scale(.86)"') : '') +
    (sign ? word(sign, 55, 42 + grade, 25 + grade, '#fff6df') : line('M34 24L60 31L34 38', tint[0], 3)) +
    (grade > 2 ? streamer('26 66, 40 72, 38 90', 7, stone[1]) : '') +
    metal(grade < 4 ? 'M25-2L33 12H18Z' : 'M25-6L32 4L40 0Q40 14 25 16Q10 14 10 0L18 4Z', tint) +
    (grade > 3 ? jewel(25, 8, 4, stone) : '')
  );
});

/**
 * These keys become the kinds of gear once gear.ts merges the sets. There a later set replaces an
 * equal key of an earlier one, so names must differ between sets.
 */
export const commanderGear = {
  sidearm: sidearms,
  crescent: halberds,
  fan: fans,
  warcoat: warcoats,
  manual: manuals,
  banner: banners,
} satisfies Record<string, Grades>;
