/**
 * What heroes wear, in six grades: iron, bronze, patterned steel, red gold, dragon scales, and what heaven has sent.
 * Each grade has an outline of its own, as its colour alone is lost on the coloured ground of a cell.
 */
import { palette } from '../palette.ts';
import { circle, edge, group, line, mirrored, mirroredAt, notched, rect, shape, streamer } from '../shapes.ts';
import { type Shapes, times } from '../svg.ts';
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
  scaleRows,
  scales,
  silver,
  thin,
  verdigris,
  wing,
} from './materials.ts';

/**
 * Draws the weapons and clothing of heroes, each kind as a list of functions ordered from the
 * lowest grade to the highest. Every grade is composed by hand from strings of shapes, joined from
 * back to front, so the order of the terms decides what covers what. Swords are drawn upright
 * about the origin and handed to across; the other kinds are laid out about a middle line at x 48,
 * except boots, which are drawn once and placed twice. Small helpers supply the parts that several
 * grades share, and the two best grades put an aura first, behind everything else.
 */
const grip = (color: string, wrap: string): Shapes =>
  rect(-5, 24, 10, 26, color, edge) + line('M-4 31L4 34M-4 38L4 41M-4 45L4 48', wrap, 2.4);

/**
 * The blade points up, towards negative y, and the grip always fills y 24 to 50. Each guard is
 * drawn after both, because it hides the space between the foot of the blade and the top of the
 * grip: in the first sword the blade stops at 20, the grip starts at 24, and the guard covers 16
 * to 24. A blade made shorter at its foot would show a gap. Grades four and six lay a narrow
 * coloured blade over a wider one, so the wide one must come first and stays visible as a rim.
 */
const swords: Grades = [
  () =>
    across(
      blade('M-6 20V-38L0-50L6-38V20Z', iron) +
        grip(leather[1], leather[0]) +
        metal('M-16 16H16V24H-16Z', iron) +
        circle(0, 52, 6, iron[1], edge),
    ),
  () =>
    across(
      blade('M-8 16Q-16-12-10-28Q-6-44 0-58Q6-44 10-28Q16-12 8 16Z', bronze) +
        line('M0 12V-46M-10-24L0-16L10-24M-9-10L0-2L9-10', bronze[2], 2.2) +
        grip(verdigris[2], verdigris[0]) +
        metal('M-20 6L-14 12H14L20 6V20L10 28H-10L-20 20Z', verdigris) +
        metal('M-11 50H11L8 60H-8Z', bronze),
    ),
  () =>
    across(
      blade('M-13 14V-30L-8-36V-48L0-62L8-48V-36L13-30V14Z', darkSteel) +
        line('M-8 8Q-2 2-8-5T-8-18T-6-32M7 8Q1 2 7-5T7-18T5-32', '#e6eeff', 2.2) +
        grip('#3a2455', '#d8a6f5') +
        metal('M-30 2L-20 12H20L30 2Q28 24 12 28H-12Q-28 24-30 2Z', silver) +
        jewel(0, 19, 6.4, ['#f6d6ff', '#a44fe0', '#4a1d78']) +
        metal('M0 48L9 56L0 66L-9 56Z', silver),
    ),
  () =>
    across(
      streamer('0 56, 18 56, 26 44', 7, '#ff5a3c') +
        metal('M-10 14L-24 0L-12-6V-30L-19-40L-8-42L0-64L8-42L19-40L12-30V-6L24 0L10 14Z', gold) +
        blade('M-5 12V-34L0-48L5-34V12Z', crimson) +
        grip(crimson[2], gold[1]) +
        metal('M-33-2Q-24 14 0 14Q24 14 33-2Q36 28 8 30H-8Q-36 28-33-2Z', gold) +
        jewel(0, 21, 6.4, azure) +
        circle(0, 56, 8, gold[1], edge) +
        circle(0, 56, 3, palette.ink),
    ),
  () =>
    aura('#ffb04a') +
    across(
      blade('M-9 8Q-19-4-10-15Q-2-25-12-36Q-15-50 3-68Q6-54 13-45Q20-32 10-22Q2-11 13-1L10 8Z', scales) +
        line('M0 4Q-7-5 0-16T0-38Q-1-48 3-56', '#eafff2', 2.6) +
        grip('#57120f', gold[1]) +
        mirrored(metal('M10 12Q30 12 33-16Q46 8 30 22Q20 30 8 26Z', gold)) +
        metal('M-15 4L-6 9L0 2L6 9L15 4L17 17Q10 33 0 36Q-10 33-17 17Z', scales) +
        mirrored(shape('M4 18L13 13L11 21Z', '#ffdf3c', thin)) +
        metal('M-10 50L-4 54L0 48L4 54L10 50Q10 64 0 66Q-10 64-10 50Z', gold) +
        circle(0, 57, 4.4, '#ff5a2c', thin),
    ),
  () =>
    aura('#d8f4ff', 10) +
    across(
      metal('M-12 12V-30L-20-42L-9-44L0-70L9-44L20-42L12-30V12Z', ivory) +
        blade('M-5 10V-34L0-52L5-34V10Z', azure) +
        grip('#1c548f', '#fff6c0') +
        mirrored(group(wing(ivory), 'translate(6 12)')) +
        metal('M0-2L14 12L8 28H-8L-14 12Z', gold) +
        jewel(0, 15, 7, azure) +
        metal('M0 46L6 52L12 54L6 58L0 70L-6 58L-12 54L-6 52Z', gold),
    ),
];

/**
 * Naming the three entries here shows the order that a tint keeps: light, main, dark. The folds
 * take the dark one, so they match whatever material is passed in. The first path is a closed
 * outline and the second a set of open strokes. The skirt has to be drawn before the breastplate,
 * whose lower edge reaches past the top of the skirt at y 58 or 60 and so hides the seam at the
 * waist.
 */
const skirt = (d: string, folds: string, [light, main, dark]: typeof iron): Shapes =>
  metal(d, [light, main, dark]) + line(folds, dark, 2);

/**
 * From grade two the layers run skirt, breastplate, ornaments, with the shoulders added after the
 * breastplate so that they overlap its sides. Pieces inside mirroredAt are written once, as
 * distances from the middle line, and appear on both sides. The studs of the leather coat are such
 * a case: row * 9 - 2 gives heights of -2, 7 and 16, each drawn as a pair. In grade five the rows
 * of scales follow the plate they decorate but come before the gold, which would otherwise be
 * covered by them. The wings of grade six come before the skirt, to stay behind the body.
 */
const armours: Grades = [
  () =>
    metal('M28 14L39 12Q48 26 57 12L68 14Q64 28 71 40L68 84Q48 90 28 84L25 40Q32 28 28 14Z', leather) +
    line('M48 24V84M31 74Q48 79 65 74', leather[2], 2.4) +
    times(3, (row) => mirroredAt(48, circle(11, row * 9 - 2, 2.4, iron[0], thin))) +
    rect(25, 56, 46, 8, leather[2], edge) +
    rect(41, 53, 14, 14, iron[1], edge),
  () =>
    skirt('M28 60H68L72 88L60 84L48 92L36 84L24 88Z', 'M41 64L38 82M55 64L58 82', verdigris) +
    metal('M25 14L38 12Q48 24 58 12L71 14L74 40L69 62Q48 70 27 62L22 40Z', bronze) +
    line('M28 54Q48 64 68 54M34 20V54M62 20V54', bronze[2], 2.4) +
    circle(48, 38, 12, verdigris[1], edge) +
    circle(48, 38, 6, verdigris[0]) +
    mirroredAt(48, metal('M20-34Q36-36 40-16Q30-8 22-12Z', bronze)),
  () =>
    skirt('M27 58H69L80 92H16Z', 'M23 70H73M19 81H77M36 60L31 90M48 60V90M60 60L65 90', darkSteel) +
    metal('M26 16Q48 28 70 16L73 60H23Z', darkSteel) +
    line('M24 32H72M24 42H72M24 52H72M34 22V58M48 26V58M62 22V58', '#c6d0e8', 2) +
    rect(22, 56, 52, 8, '#a44fe0', edge) +
    mirroredAt(48, metal('M17-38L40-34L44 2H22Z', silver) + line('M20-26H41M21-16H42M22-7H43', silver[2], 2.2)) +
    metal('M48 26L57 36L48 46L39 36Z', silver),
  () =>
    skirt('M30 58H66L76 90L58 84L48 94L38 84L20 90Z', 'M40 64L34 84M56 64L62 84', crimson) +
    metal('M26 16Q48 30 70 16L72 60Q48 70 24 60Z', crimson) +
    metal('M32 24Q48 36 64 24L60 48L48 56L36 48Z', gold) +
    jewel(48, 40, 6.4, azure) +
    metal('M24 54Q48 64 72 54V63Q48 73 24 63Z', gold) +
    metal(notched(38, 54, 20, 17, 5), gold) +
    mirroredAt(
      48,
      metal('M14-32Q32-30 47-48Q49-20 43 0Q32 6 20-4Q18-20 14-32Z', gold) +
        metal('M22-24Q34-26 42-36Q42-18 38-6Q30-4 25-10Z', crimson, thin),
    ),
  () =>
    aura('#ffb04a') +
    skirt('M28 58H68L82 86L68 82L62 94L48 84L34 94L28 82L14 86Z', 'M40 64L36 82M56 64L60 82', scales) +
    metal('M25 16Q48 28 71 16L73 60Q48 68 23 60Z', scales) +
    scaleRows(27, 26, 42, 5, scales[2]) +
    mirroredAt(
      48,
      metal('M18-34Q28-36 30-50L36-35L47-44L44-28L54-26L45-14Q46-2 38 4Q24 2 20-12Z', gold) +
        metal('M22-24Q34-26 40-16Q40-6 34-2Q25-6 22-24Z', scales, thin),
    ) +
    // A dragon looks from the chest.
    mirroredAt(48, metal('M4-14Q16-14 18-28Q26-12 12-2Z', gold)) +
    metal('M34 36L44 38L48 31L52 38L62 36L58 50L48 62L38 50Z', gold) +
    mirroredAt(48, shape('M3-3L10-7L8 0Z', '#d3271a', thin)) +
    line('M44 54H52', palette.ink, 2.4),
  () =>
    aura('#d8f4ff', 10) +
    mirroredAt(48, group(wing(ivory), 'translate(16 -16) scale(.94 1.04)')) +
    skirt('M30 58H66L76 92L60 86L48 96L36 86L20 92Z', 'M41 64L36 84M55 64L60 84', azure) +
    metal('M28 18Q48 32 68 18L70 60Q48 70 26 60Z', ivory) +
    metal('M28 18L36 20L48 40L60 20L68 18L66 34L48 58L30 34Z', gold) +
    metal('M25 55Q48 66 71 55V64Q48 75 25 64Z', gold) +
    jewel(48, 42, 8, azure) +
    jewel(48, 65, 5, crimson) +
    mirroredAt(48, metal('M14-32Q28-38 36-26Q38-14 32-6Q20-8 14-20Z', gold) + jewel(26, -20, 4, azure)),
];

/**
 * Gives one plate, 14 to 32 away from the middle, and its mirror image. It has to be called before
 * the bowl of the helmet, so that the plates seem to hang from under it. The first and fourth
 * helmets use it; the others shape the sides of the face in their own way.
 */
const cheeks = (tint: typeof iron): Shapes => mirroredAt(48, metal('M14 8L32 4L30 34Q22 42 14 38Z', tint));

/**
 * What stands behind the head comes first: cheek plates, plumes, horns, wings. Then follows the
 * bowl, and in every grade but the second a brow band over its lower edge. The curves of bowl and
 * band belong together. In the first helmet the bowl ends level at y 56, while the band at its
 * middle runs from 48 to 58.5, so the edge is hidden along the whole width. The second has no
 * band, as its bowl and face opening are one outline. Plumes moved to the end of a sum would lie
 * across the face.
 */
const helmets: Grades = [
  () =>
    cheeks(leather) +
    metal('M20 56Q18 20 48 18Q78 20 76 56Z', iron) +
    line('M48 20V52', iron[2], 2.4) +
    metal('M13 54Q48 42 83 54V64Q48 53 13 64Z', iron) +
    circle(48, 17, 5, iron[1], edge),
  () =>
    metal('M20 90V44Q20 18 48 16Q76 18 76 44V90H61V66Q48 54 35 66V90Z', bronze) +
    metal('M42 4H54V34H42Z', verdigris) +
    mirroredAt(48, metal('M3 6L10-6L24-10L22 0L10 4Z', verdigris)) +
    line('M48 38V54M27 62V84M69 62V84M40 30Q32 24 27 32M56 30Q64 24 69 32', bronze[2], 2.6),
  () =>
    streamer('48 12, 68 4, 84 22, 80 48', 13, '#a44fe0') +
    metal('M20 58H76L88 90Q74 94 62 90L60 66H36L34 90Q22 94 8 90Z', darkSteel) +
    line('M17 69H34M13 80H33M62 69H79M63 80H83', '#c6d0e8', 2.2) +
    metal('M18 60Q22 34 48 10Q74 34 78 60Q48 48 18 60Z', darkSteel) +
    line('M48 14V48M33 29L31 50M63 29L65 50', '#c6d0e8', 2.2) +
    metal('M15 60Q48 42 81 60V69Q48 52 15 69Z', silver) +
    metal('M44 2H52L54 16H42Z', silver),
  () =>
    cheeks(crimson) +
    mirroredAt(
      48,
      metal('M22 6Q20-12 30-22Q40-30 46-46Q50-26 44-14L49-14Q46 2 36 8Z', gold) +
        line('M28 0Q30-12 42-24', gold[2], 2.2),
    ) +
    metal('M21 58Q20 24 48 22Q76 24 75 58Q48 44 21 58Z', crimson) +
    metal('M40 24Q40 34 48 46Q56 34 56 24Z', gold) +
    metal('M16 58Q48 38 80 58V68Q48 49 16 68Z', gold) +
    circle(48, 14, 11, '#ff4a30', edge) +
    circle(44, 10, 3, '#ffb89c') +
    jewel(48, 52, 5.4, azure),
  () =>
    aura('#ffb04a') +
    streamer('40 24, 22 12, 10 22', 12, '#ff5a2c') +
    streamer('56 24, 74 12, 86 22', 12, '#ff5a2c') +
    mirroredAt(48, metal('M12 12L30 6L36 38L26 34L22 46L14 36Z', scales)) +
    mirroredAt(48, metal('M14-18Q34-18 28-48Q46-34 40-12Q34 2 20 0Z', gold)) +
    metal('M21 60Q18 26 48 22Q78 26 75 60Q48 46 21 60Z', scales) +
    scaleRows(29, 34, 38, 2, scales[2]) +
    metal('M18 54L36 50L48 40L60 50L78 54L74 66L56 62L48 72L40 62L22 66Z', gold) +
    mirroredAt(48, shape('M7 8L20 6L17 13Z', '#d3271a', thin)) +
    metal('M48 4L56 24L48 34L40 24Z', gold),
  () =>
    aura('#d8f4ff', 10) +
    // Two pheasant feathers, as the greatest generals wear them
    mirroredAt(
      48,
      streamer('4 -22, 12 -48, 32 -50, 44 -32', 6, '#f6c65a') +
        line('M14-42L18-48M24-45L27-51M34-40L39-45', '#8a3a1c', 2.4),
    ) +
    mirroredAt(48, metal('M14 10L30 4L34 36L22 46L14 34Z', ivory)) +
    mirroredAt(48, group(wing(ivory), 'translate(20 0) scale(.72 .86)')) +
    metal('M22 58Q20 28 48 24Q76 28 74 58Q48 46 22 58Z', azure) +
    metal('M17 60L22 36L34 46L48 12L62 46L74 36L79 60Q48 46 17 60Z', gold) +
    metal('M17 58Q48 42 79 58V67Q48 52 17 67Z', ivory) +
    jewel(48, 42, 7, azure),
];

/** Two of them, one behind the other. */
const pair = (boot: Shapes): Shapes =>
  group(boot, 'translate(-7 -2) scale(.86)') + group(boot, 'translate(17 10) scale(.86)');

/**
 * Reaches from y 71 to 83, while every boot ends at y 74. These three units of overlap keep a gap
 * from opening between them, provided the sole is added after the leather. It takes a single
 * colour and not a tint, so it is filled flat. Toe pieces that should lie over the sole, such as
 * the claws of grade five, have to be added after it.
 */
const sole = (color = '#f6ead0'): Shapes => shape('M18 71H81Q80 83 70 83H22Q17 81 18 71Z', color, edge);
/**
 * Shared by grades three and six, which differ in tint and in what is laid on top, so a change
 * here alters both. The toe points right, and the foot must end at y 74 to meet the sole. The
 * shaft spans x 20 to 47 at its top, and the shin plate of one and the gold cuff of the other are
 * fitted to that width.
 */
const highBoot = 'M20 8H47L45 46Q50 54 62 57Q72 60 76 50Q86 62 79 74H20Q17 62 21 48Q23 30 20 8Z';

/**
 * Each grade describes a single boot, and pair places that string twice at .86 of its size, the
 * second copy lower, further right and in front. A toe at x 79 thus lands at about 61 and 85. The
 * aura stays outside pair, or it would be shrunk and drawn twice. The wing of grade six is inside,
 * so both boots have one; its negative scale turns it towards the heel, and as the first term it
 * lies behind the shaft.
 */
const boots: Grades = [
  () =>
    pair(
      metal('M20 34H46L46 50Q52 57 66 59Q78 62 79 74H20Q17 62 21 50Z', leather) +
        sole(leather[2]) +
        line('M22 43H45M24 54L46 50M36 66L50 56', '#f0d3a0', 3.4),
    ),
  () =>
    pair(
      metal('M20 22H47L45 48Q51 56 64 58Q77 61 79 74H20Q17 62 21 48Z', verdigris) +
        sole(bronze[2]) +
        metal('M17 16H50V27H17Z', bronze) +
        circle(38, 42, 8, bronze[0], edge) +
        metal('M58 57Q76 58 80 73H60Z', bronze),
    ),
  () =>
    pair(
      metal(highBoot, darkSteel) +
        sole('#3a2455') +
        metal('M25 6L50 2L48 20L46 46L34 52L26 44Z', silver) +
        line('M27 18L48 14M27 30L47 27M28 41L46 37', silver[2], 2.4) +
        line('M50 60L56 70M60 61L64 70M70 62L71 70', '#c6d0e8', 2.4),
    ),
  () =>
    pair(
      metal('M20 12H47L45 46Q50 54 62 57Q74 58 74 42Q92 54 80 74H20Q17 62 21 48Z', crimson) +
        sole(gold[1]) +
        metal('M12 14Q14 2 24 5Q34-2 42 5Q54 2 55 14Q48 24 34 21Q20 25 12 14Z', ['#fff8e8', '#f0dcb4', '#b98f55']) +
        metal('M34 26L44 36L34 50L25 36Z', gold) +
        jewel(34.5, 37, 4.4, azure) +
        line('M48 62Q58 56 64 64T80 62', gold[1], 3.6),
    ),
  () =>
    aura('#ffb04a') +
    pair(
      metal('M22 14L8 12L17 24L7 30L18 38L9 46L21 54Z', gold) +
        metal('M20 10H47L45 46Q50 54 62 56H76L82 74H20Q17 62 21 48Z', scales) +
        scaleRows(22, 26, 23, 5, scales[2]) +
        metal('M17 2L26 8L34-2L42 8L51 2L48 20H19Z', gold) +
        sole('#7d1a14') +
        // Claws instead of toes
        metal('M62 55Q76 50 84 60Q93 66 92 82L82 73L78 83L70 73L64 82L57 66Z', gold),
    ),
  () =>
    aura('#d8f4ff', 10) +
    pair(
      group(wing(ivory), 'translate(22 34) scale(-.62 1)') +
        metal(highBoot, ivory) +
        sole(azure[1]) +
        metal('M16 10L25 12L34 0L42 12L52 8L47 26H20Z', gold) +
        jewel(34, 17, 4.6, azure) +
        metal('M26 34Q40 32 46 44Q52 54 64 57L58 68Q36 66 26 34Z', azure) +
        metal('M64 57Q72 60 75 42Q92 56 80 73L66 72Z', gold),
    ),
];

/**
 * The keys name the kinds of gear, and the local lists can be renamed freely except boots, whose
 * name doubles as its key. With satisfies every entry is checked to be a list of grades, while the
 * exact keys stay known to the type checker. In gear.ts this set is spread first, so an equal key
 * in a later set would replace the one given here.
 */
export const heroGear = { sword: swords, armour: armours, helmet: helmets, boots } satisfies Record<string, Grades>;
