/**
 * What the lord himself wears, in six grades: black iron, steel of a hundred foldings, drifting clouds, the breaker of
 * armies, the dragon of the deep, and the Son of Heaven.
 */
import { palette } from '../palette.ts';
import { circle, edge, ellipse, group, line, mirrored, mirroredAt, notched, rect, shape, streamer } from '../shapes.ts';
import { type Shapes, times } from '../svg.ts';
import {
  across,
  aura,
  azure,
  blade,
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
  silver,
  thin,
} from './materials.ts';

/**
 * Draws the lord's own gear as lists of functions, one function for each grade in rising order.
 * Each returns shapes joined from back to front, and a glow, where there is one, opens the sum.
 * The tints declared first hold light, main and dark colours and go together with the shared
 * metals to give each grade its look across all kinds. Helpers draw the parts that recur, such as
 * hilts, shoes, mirror faces and sacks, and the grades add their ornaments around them. Sabres are
 * drawn about the origin, the rest in the coordinates of the cell.
 */
const jade = ['#dcffe9', '#52b88a', '#195a40'] as const;
/**
 * So dark that outlines and folds hardly show on it, which is why the pieces made of it carry
 * bright lines or inlays.
 */
const lacquer = ['#6f5a78', '#372a42', '#17111d'] as const;
/**
 * The tint of grade three. Its main and dark colours are also written out by hand in the third
 * sabre and the third mirror, so a change here has to be repeated there.
 */
const mist = ['#f2fbff', '#a9d8ee', '#4d83ab'] as const;
/**
 * Paired with silver in grade two of every kind.
 */
const copper = ['#ffd2a8', '#d9824a', '#7d3d1c'] as const;

/** A curl of cloud, 40 wide, that opens to the right. */
const cloud = (tint: typeof iron): Shapes =>
  metal('M0 8Q-4-6 8-8Q10-20 22-16Q30-14 29-5Q40-6 40 4Q40 12 30 12H6Q1 12 0 8Z', tint) +
  line('M14 6Q10-4 18-6Q24-6 22 0', tint[2], 2.2);

/**
 * Fills y 24 to 50, so a blade has to end above that and a guard has to cover the join. Here wrap
 * is the colour of the grip itself and cord that of the two strands across it. Each sabre calls it
 * after the blade and before the guard.
 */
const hilt = (wrap: string, cord: string): Shapes =>
  rect(-5, 24, 10, 26, wrap, edge) + line('M-4 31L4 35M-4 39L4 43', cord, 2.4);

/**
 * The ring of the first sabre is two circles of the same radius without fill: a dark stroke of 8,
 * then a light one of 3.4 on top, which leaves a dark rim of 2.3 on either side. Swapping them
 * would hide the light one. The pearls of the last sabre sit at y -4, -15, -26 and -37, inside the
 * gold strip that runs from 8 up past -44.
 */
const sabres: Grades = [
  () =>
    across(
      blade('M-7 20V-44Q-4-52 9-54L8 20Z', darkSteel) +
        hilt(leather[2], leather[0]) +
        metal('M-13 16H13V24H-13Z', iron) +
        circle(0, 56, 7, 'none', 'stroke="#211a1a" stroke-width="8"') +
        circle(0, 56, 7, 'none', 'stroke="#a9b8c2" stroke-width="3.4"'),
    ),
  () =>
    across(
      metal('M-8 18Q-6-20-12-50Q6-46 14-62Q20-20 9 18Z', silver) +
        line('M-3 12Q0-8-3-24T0-46M4 12Q8-10 5-26T9-48', silver[2], 2.4) +
        hilt('#7a3a1c', copper[0]) +
        metal('M-20 14Q0 6 20 14L16 26Q0 18-16 26Z', copper) +
        circle(0, 54, 7, copper[1], edge),
    ),
  () =>
    across(
      metal('M-8 14Q-20-26 16-66Q22-22 10 14Z', mist) +
        line('M-1 8Q-8-22 12-52', '#ffffff', 3.4) +
        hilt('#4d83ab', '#ffffff') +
        mirrored(group(cloud(ivory), 'translate(2 14) scale(.8)')) +
        jewel(0, 16, 6, jade) +
        streamer('0 54, 14 58, 22 48', 7, '#ffffff') +
        circle(0, 54, 7, '#a9d8ee', edge),
    ),
  () =>
    across(
      metal('M-9 14L-20 4L-11-2L-23-16L-12-20L-24-36L-11-40L-16-56L16-66Q22-24 10 14Z', lacquer) +
        line('M11 8Q20-26 14-60', '#ff5a34', 4) +
        hilt('#6d1512', '#ff9a78') +
        metal('M-30 20L-18 6L0 12L18 6L30 20L12 22L0 32L-12 22Z', crimson) +
        shape('M-8 14L-2 17L-7 20ZM8 14L2 17L7 20Z', '#ffe14a', thin) +
        metal('M-9 48L0 54L9 48L6 64L0 58L-6 64Z', crimson),
    ),
  () =>
    aura('#7fe0ff') +
    across(
      metal('M-10 8Q-24-26 2-70Q0-56 16-56Q8-44 20-38Q10-30 20-20Q10-14 10 8Z', azure) +
        line('M-4 2Q-12-26 4-52', '#ffffff', 3.4) +
        hilt('#1c2f6b', gold[1]) +
        metal('M-16 4Q-34 8-34-12Q-24-4-14-6L0 2L14-6Q24-4 34-12Q34 8 16 4L18 18Q8 32 0 32Q-8 32-18 18Z', gold) +
        mirrored(shape('M4 12L13 8L11 15Z', '#ff4a30', thin)) +
        jewel(0, 56, 8, azure),
    ),
  () =>
    aura('#fff6d0', 12) +
    across(
      metal('M-13 10V-46Q-8-58 6-72Q8-60 17-52L13 10Z', crimson) +
        metal('M-6 8V-44L4-58L7-44V8Z', gold, thin) +
        times(4, (index) => circle(0.5, -4 - index * 11, 2.8, '#ffffff', thin)) +
        hilt('#211a1a', gold[0]) +
        mirrored(metal('M4 6Q16-8 26-2Q40-10 38-26Q50-4 36 14Q24 26 4 24Z', gold) + circle(27, 5, 2.6, palette.ink)) +
        jewel(0, 15, 8, jade) +
        streamer('-2 58, -18 62, -26 50', 7, '#ff5a3c') +
        streamer('2 58, 18 62, 26 50', 7, '#ff5a3c') +
        jewel(0, 57, 8, crimson),
    ),
];

/** Goes through the hair under the crown. */
const pin = (color: string, from = 10): Shapes =>
  line(`M${from} 58H${96 - from}`, palette.ink, 10) + line(`M${from} 58H${96 - from}`, color, 5);

/**
 * The first three crowns start with the pin, so the crown covers its middle and just the ends
 * stick out. The pin runs from its start to 96 minus that, as from 16 to 80 in grade one, which
 * keeps it centred on 48. In the last crown it follows the cap and crosses in front of it. Grades
 * four and five have none.
 */
const crowns: Grades = [
  () =>
    pin('#a9b8c2', 16) +
    metal('M28 74V46Q34 28 48 26Q62 28 68 46V74Z', lacquer) +
    line('M48 30V70', '#a9b8c2', 3) +
    metal('M22 68H74V80H22Z', iron),
  () =>
    pin(copper[1]) +
    metal('M24 74L28 30Q48 14 68 30L72 74Z', lacquer) +
    line('M38 26V70M48 22V70M58 26V70', silver[1], 4) +
    metal('M18 68H78V82H18Z', silver) +
    metal('M48 58L60 72L48 86L36 72Z', copper),
  () =>
    pin('#ffffff', 4) +
    metal('M28 72Q22 40 48 10Q74 40 68 72Z', mist) +
    line('M48 18V60', '#ffffff', 3.4) +
    mirroredAt(48, group(cloud(ivory), 'translate(6 0) scale(.84)')) +
    metal('M16 68Q48 58 80 68V82Q48 72 16 82Z', silver) +
    jewel(48, 62, 8, jade),
  () =>
    mirroredAt(48, metal('M12 14Q26 6 26-14L18-12L32-44L44-14L36-18Q38 10 16 30Z', lacquer)) +
    metal('M48 2L62 34L54 32L66 72H30L42 32L34 34Z', crimson) +
    metal('M14 66L28 60L48 72L68 60L82 66L78 84L48 90L18 84Z', lacquer) +
    line('M20 72L30 68L48 78L66 68L76 72', '#ff5a34', 3.4) +
    shape('M40 48L48 40L56 48L48 62Z', '#ffe14a', edge),
  () =>
    aura('#7fe0ff') +
    mirroredAt(48, metal('M16 4Q36-4 28-38Q48-26 42-4Q38 14 24 20Z', gold)) +
    // Waves, and a pearl that rises from them
    metal('M14 72Q4 42 18 30Q22 44 32 40Q26 20 48 4Q70 20 64 40Q74 44 78 30Q92 42 82 72Z', azure) +
    line('M24 66Q18 54 22 46M36 62Q30 48 40 34M72 66Q78 54 74 46M60 62Q66 48 56 34', '#ffffff', 3) +
    metal('M13 66Q48 52 83 66V84Q48 70 13 84Z', gold) +
    circle(48, 44, 11, '#ffffff', edge) +
    circle(45, 41, 3.6, '#b4e9ff') +
    jewel(48, 69, 5, crimson),
  () =>
    aura('#fff6d0', 12) +
    mirroredAt(48, streamer('18 24, 24 36, 18 48', 7, '#ff5a3c')) +
    metal('M26 80Q24 34 48 32Q72 34 70 80Z', lacquer) +
    pin(gold[1], 14) +
    metal('M22 70Q48 62 74 70V84Q48 76 22 84Z', gold) +
    // The board with its strings of pearls, which only an emperor wears
    metal('M16 6H80L94 22H2Z', lacquer) +
    metal('M2 21H94V31H2Z', gold) +
    times(6, (index) => {
      // Two groups of three strings, 12 apart, mirrored about 48. The wide gap between 31 and 65
      // keeps the jewel in the middle free.
      const x = [7, 19, 31, 65, 77, 89][index];
      // The two outer strings on each side carry four pearls, the inner ones at 31 and 65 two, so
      // these stop at y 46 and leave the front open. Pearls lie 9 apart and are 8.8 across, so
      // they almost touch. The row picks the colour, and more than four rows would need more
      // colours.
      return times(x < 20 || x > 76 ? 4 : 2, (row) =>
        circle(x, 37 + row * 9, 4.4, ['#ffffff', '#ff6a4a', '#ffffff', '#52d09a'][row], thin),
      );
    }) +
    jewel(48, 54, 9, crimson),
];

/** What lies over the shoulders of all of them, 96 wide. */
const coat = (tint: typeof iron): Shapes => metal('M30 14Q48 26 66 14L72 36L70 62H26L24 36Z', tint);

/**
 * Capes come first, then the skirt, then the coat over its top edge, and the belt over the lower
 * edge of the coat at y 62. A belt that no longer covers this height would bare the seam. The last
 * grade is a robe in one outline and uses no coat, so its sash is an ornament and hides no join.
 */
const mails: Grades = [
  () =>
    metal('M26 60H70L74 84H22Z', leather) +
    coat(darkSteel) +
    line('M30 30H66M28 40H68M28 50H68', darkSteel[0], 2.2) +
    metal('M24 58H72V66H24Z', iron) +
    mirroredAt(48, metal('M16-32L32-28L34-10H20Z', darkSteel)),
  () =>
    metal('M22 20L8 86Q48 96 88 86L74 20Z', copper) +
    metal('M28 60H68L72 84H24Z', silver) +
    coat(silver) +
    line('M34 28Q48 36 62 28M32 38Q48 46 64 38M31 48Q48 56 65 48M40 68V82M56 68V82', silver[2], 2.4) +
    metal('M25 57H71V66H25Z', copper) +
    mirroredAt(48, circle(26, -24, 11, copper[1], edge) + circle(26, -24, 5, copper[0], thin)),
  () =>
    metal('M20 20Q2 50 10 88L22 80L34 90L48 82L62 90L74 80L86 88Q94 50 76 20Z', ivory) +
    coat(mist) +
    metal('M30 60H66L70 82Q48 90 26 82Z', mist) +
    mirroredAt(48, group(cloud(ivory), 'translate(10 -22) scale(.86)')) +
    line('M34 46Q40 36 48 44T62 42', '#ffffff', 3.6) +
    metal('M26 58Q48 66 70 58V66Q48 74 26 66Z', jade),
  () =>
    mirroredAt(48, metal('M18-20L24-48L32-28L46-42L42-20L54-22L42 4L22 6Z', lacquer)) +
    metal('M28 58H68L80 90L62 80L48 96L34 80L16 90Z', lacquer) +
    coat(lacquer) +
    line('M32 30L48 48L64 30M32 44L48 60L64 44', '#ff5a34', 4.6) +
    metal('M24 56L48 66L72 56V66L48 78L24 66Z', crimson) +
    mirroredAt(48, line('M26-20L40-12M26-10L38-4', '#ff5a34', 3)),
  () =>
    aura('#7fe0ff') +
    metal('M20 18Q6 50 4 92Q18 82 28 90Q38 80 48 90Q58 80 68 90Q78 82 92 92Q90 50 76 18Z', [
      '#6c8ee8',
      '#2c4aa6',
      '#14235c',
    ]) +
    metal('M30 60H66L72 84L48 92L24 84Z', azure) +
    coat(azure) +
    scaleRows(29, 30, 38, 4, azure[2]) +
    // Waves break on the shoulders.
    mirroredAt(
      48,
      metal('M14-32Q40-50 52-26Q40-30 42-18Q54-16 49-2Q30 8 17-8Z', gold) + line('M22-24Q36-34 38-14', gold[2], 3),
    ) +
    circle(48, 38, 9, '#ffffff', edge) +
    circle(45, 35, 3, '#b4e9ff') +
    metal('M25 57H71V66H25Z', gold) +
    jewel(48, 62, 6.4, crimson),
  () =>
    aura('#fff6d0', 12) +
    // The robe of an emperor, with its wide sleeves
    metal('M30 12L2 52L18 74L30 52L24 92H72L66 52L78 74L94 52L66 12Q48 22 30 12Z', crimson) +
    line('M6 54L18 70M90 54L78 70', gold[1], 6) +
    metal('M38 15L48 20L58 15L54 92H42Z', gold) +
    metal('M26 52H70V62H26Z', lacquer) +
    circle(48, 36, 12, gold[1], edge) +
    circle(48, 36, 7, '#ff6a4a', thin) +
    jewel(48, 57, 6, jade) +
    line('M28 86H41M55 86H68', gold[1], 5),
];

/** A court shoe: low, with a toe that rises. */
const shoe = (tint: typeof iron, toe: string, shaft = 'M18 40'): Shapes =>
  metal(`${shaft}H44L46 54Q56 64 68 60${toe}Q86 80 72 80H18Z`, tint);
/**
 * The second copy lies in front, 26 further right and 20 lower. At .86 the bottom of a sole at y
 * 88 comes to about 68 and 88, so the pair stays inside the height of 96.
 */
const pair = (one: Shapes): Shapes =>
  group(one, 'translate(-8 -8) scale(.86)') + group(one, 'translate(18 12) scale(.86)');
/**
 * Starts at y 74 while the shoe reaches down to 80, so it must be added after the shoe to cover
 * its lower edge. The third pair stands on two clouds instead.
 */
const pad = (color: string): Shapes => shape('M14 74H80Q80 88 68 88H18Q12 86 14 74Z', color, edge);

/**
 * The toe passed to shoe is a piece of path put into the middle of the outline, so it must be
 * drawing commands that end at the tip: L80 66 stays low, L90 42 rises high. The shaft is the
 * starting point and sets the height of the ankle. From grade two a cuff covers that upper edge,
 * as 26 to 36 does for a shaft that starts at 30, so both have to move together.
 */
const slippers: Grades = [
  () => pair(shoe(lacquer, 'L80 66') + pad('#f6ead0') + line('M20 48H43', iron[1], 4)),
  () =>
    pair(
      shoe(silver, 'L84 56', 'M18 30') +
        pad(copper[1]) +
        metal('M15 26H48V36H15Z', copper) +
        line('M24 44L42 54M24 54L44 64', copper[2], 3),
    ),
  () =>
    pair(
      shoe(mist, 'Q74 44 86 48', 'M18 24') +
        group(cloud(ivory), 'translate(54 72) scale(.9)') +
        group(cloud(ivory), 'translate(8 76) scale(.9)') +
        metal('M15 20H48V30H15Z', jade),
    ),
  () =>
    pair(
      shoe(lacquer, 'L90 42', 'M18 14') +
        pad(crimson[2]) +
        metal('M12 8L24 14L31 0L38 14L52 8L46 28H18Z', crimson) +
        line('M22 40H42M22 50H44M26 60L54 66', '#ff5a34', 3.6),
    ),
  () =>
    aura('#7fe0ff') +
    pair(
      shoe(azure, 'Q70 44 82 38', 'M18 14') +
        scaleRows(20, 28, 24, 4, azure[2]) +
        pad('#14235c') +
        metal('M12 12Q20-2 31 6Q42-2 50 12L46 26H16Z', gold) +
        metal('M56 58Q76 62 76 44Q68 46 68 38Q74 26 86 32Q96 44 90 60Q86 74 74 78L58 74Z', gold),
    ),
  () =>
    aura('#fff6d0', 12) +
    pair(
      shoe(crimson, 'L70 38', 'M18 14') +
        pad('#ffffff') +
        // The raised front of court shoes
        metal('M58 66V40Q58 30 70 30H84Q92 30 90 42L82 74H62Z', gold) +
        jewel(74, 46, 6, jade) +
        metal('M14 6H49V24H14Z', gold) +
        line('M24 40Q32 32 40 40T44 56', gold[0], 4),
    ),
];

/**
 * The glint scales with the radius and stays inside the glass: for 20 it runs from 38 50 to 56 32.
 * The centre 48 42 is fixed, and every frame below is built around it.
 */
const mirrorFace = (r: number): Shapes =>
  circle(48, 42, r, '#eaf8ff', edge) +
  shape(
    `M${48 - r * 0.5} ${42 + r * 0.4}L${48 + r * 0.4} ${42 - r * 0.5}`,
    'none',
    'stroke="#a9d4ea" stroke-width="6" stroke-linecap="round"',
  );
/**
 * Its top at y 66 has to disappear under the frame, so it is drawn before it. A disc of radius 28
 * reaches down to 70 and covers four units.
 */
const handle = (tint: typeof iron): Shapes => metal('M42 66H54L57 94H39Z', tint);

/**
 * Ornaments of a rim are drawn once above the origin, then turned and moved to 48 42, with the
 * angle chosen to close the circle: 8 times 45, 12 times 30, and 14 times 25.7, which falls just
 * 0.2 degrees short. The disc comes after them to hide their inner ends. In grade three it has no
 * edge, so puffs and disc melt into one cloud. The face is laid over the disc.
 */
const mirrors: Grades = [
  () => handle(darkSteel) + circle(48, 42, 28, darkSteel[1], edge) + mirrorFace(20),
  () =>
    handle(copper) +
    metal(notched(18, 12, 60, 60, 16), silver) +
    mirrorFace(21) +
    mirroredAt(48, circle(24, -30, 3.4, copper[1], thin) + circle(24, 18, 3.4, copper[1], thin)),
  () =>
    mirroredAt(48, group(cloud(ivory), 'translate(12 18) scale(.9)')) +
    handle(jade) +
    times(8, (index) => group(circle(0, -27, 11, '#a9d8ee', edge), `translate(48 42) rotate(${index * 45})`)) +
    circle(48, 42, 28, '#a9d8ee') +
    mirrorFace(21),
  () =>
    handle(crimson) +
    times(8, (index) => group(metal('M-10-24L0-46L10-24Z', lacquer), `translate(48 42) rotate(${index * 45})`)) +
    circle(48, 42, 28, lacquer[1], edge) +
    circle(48, 42, 24, 'none', 'stroke="#ff5a34" stroke-width="3.4"') +
    mirrorFace(18),
  () =>
    aura('#7fe0ff') +
    handle(gold) +
    circle(48, 42, 33, azure[1], edge) +
    times(14, (index) => group(line('M-3-31Q0-25 3-31', azure[2], 2.4), `translate(48 42) rotate(${index * 25.7})`)) +
    mirroredAt(48, metal('M6-32Q22-32 22-48Q38-36 30-20Q20-18 8-24Z', gold)) +
    circle(48, 8, 8, '#ffffff', edge) +
    mirrorFace(22),
  () =>
    aura('#fff6d0', 12) +
    mirroredAt(48, streamer('4 42, 16 36, 24 46', 8, '#ff5a3c')) +
    handle(crimson) +
    times(12, (index) =>
      group(metal('M-6-26Q-9-40 0-46Q9-40 6-26Z', gold, thin), `translate(48 42) rotate(${index * 30})`),
    ) +
    circle(48, 42, 29, crimson[1], edge) +
    times(8, (index) => group(circle(0, -25, 3, '#fff6c0', thin), `translate(48 42) rotate(${index * 45})`)) +
    mirrorFace(20) +
    jewel(48, 76, 6, jade),
];

/** A pouch whose cord hangs at both sides. */
const sack = (d: string, tint: typeof iron, cord: string): Shapes =>
  metal('M28 12Q48 22 68 12L62 34H34Z', tint) +
  metal(d, tint) +
  line('M30 34H66', palette.ink, 10) +
  line('M30 34H66', cord, 5);
/**
 * A path, not the rounding function of the same name in svg.ts. Like the other outlines it starts
 * at y 34, where sack ties its cord over the neck. Grades one and five share it.
 */
const round = 'M34 34Q8 58 20 80Q48 94 76 80Q88 58 62 34Z';
/**
 * The flaps of grades two and six start at its corners 14 46 and 82 46, so moving these means
 * redrawing both flaps.
 */
const square = 'M32 34L14 46L18 84H78L82 46L64 34Z';
/**
 * Its sides draw in at y 54 to a waist from x 34 to 62, as wide as the neck above.
 */
const gourd = 'M34 34Q20 44 34 54Q10 62 16 80Q30 94 48 92Q66 94 80 80Q86 62 62 54Q76 44 62 34Z';

/**
 * Streamers before the sack hang behind it, those after it in front. The body must be closed at
 * the neck between about x 32 and 64, as the cord from 30 to 66 has to cover the join with the
 * mouth. Patterns such as scales follow the sack, and gold and jewels follow the patterns.
 */
const pouches: Grades = [
  () => sack(round, lacquer, iron[1]) + line('M30 62H66M30 72H66', '#8a7494', 2.6, 'stroke-dasharray="5 5"'),
  () =>
    sack(square, silver, copper[1]) +
    metal('M14 46L48 66L82 46L64 34H32Z', copper) +
    circle(48, 62, 7, silver[0], edge),
  () =>
    sack(gourd, mist, '#52b88a') +
    group(cloud(ivory), 'translate(28 74) scale(.98)') +
    streamer('66 34, 84 42, 86 62', 7, '#52b88a'),
  () =>
    sack('M32 34L8 44L20 56L10 74L30 78L48 94L66 78L86 74L76 56L88 44L64 34Z', lacquer, '#ff5a34') +
    metal('M48 46L56 58L68 62L56 68L48 82L40 68L28 62L40 58Z', crimson),
  () =>
    aura('#7fe0ff') +
    mirroredAt(48, streamer('16 -14, 34 -8, 38 14', 8, gold[1])) +
    sack(round, azure, gold[1]) +
    scaleRows(26, 46, 44, 2, azure[2]) +
    metal('M26 78Q22 54 44 54Q64 54 62 70Q60 80 50 76Q56 66 46 66Q36 68 42 84Z', gold) +
    jewel(66, 78, 6, crimson),
  () =>
    aura('#fff6d0', 12) +
    mirroredAt(48, streamer('16 -14, 36 -12, 42 14', 8, '#ffffff')) +
    sack(square, crimson, gold[0]) +
    metal('M14 46L48 56L82 46L80 60L48 70L16 60Z', gold) +
    jewel(48, 62, 9, jade) +
    line('M24 76H72', gold[1], 5) +
    ellipse(48, 18, 8, 6, gold[0], edge),
];

/**
 * Keys, not the names of the lists, are what gear.ts merges. This set is spread after that of the
 * heroes and before that of the commander, so it would win over the first and lose to the second
 * if a key were repeated.
 */
export const lordGear = {
  sabre: sabres,
  crown: crowns,
  mail: mails,
  slipper: slippers,
  mirror: mirrors,
  pouch: pouches,
} satisfies Record<string, Grades>;
