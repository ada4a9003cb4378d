/** What is set into places beside the gear: the souls of heroes, and the gems of legion weapons. */
import { palette } from '../palette.ts';
import { circle, ellipse, group, line, mirroredAt, shape, streamer } from '../shapes.ts';
import { type Shapes, times } from '../svg.ts';
import {
  aura,
  azure,
  crimson,
  type Grades,
  gold,
  ivory,
  jewel,
  metal,
  scales,
  type silver,
  thin,
  wing,
} from './materials.ts';

type Tint = typeof silver;

const amethyst: Tint = ['#f4dcff', '#a95be6', '#4b1f7c'];

const eyes = (color: string): Shapes =>
  mirroredAt(48, shape('M5 6L19-1L15 11Z', color, thin) + circle(13, 5, 2, palette.ink));
const wisp = 'M50 6Q56 24 70 34Q84 50 78 68Q70 90 48 90Q26 90 18 68Q13 48 28 34Q31 46 39 46Q34 22 50 6Z';

/** A small flame, one that burns high, one with horns, and one with a crown and wings. */
const souls: Grades = [
  () =>
    metal('M50 26Q54 38 66 46Q76 58 70 72Q62 86 48 86Q34 86 27 72Q22 58 34 46Q36 54 42 54Q40 38 50 26Z', [
      '#fffbe0',
      '#f2cf5a',
      '#a8701c',
    ]) + group(eyes('#5b2f1a'), 'translate(10 24) scale(.78)'),
  () =>
    metal(wisp, azure) +
    metal('M22 40Q6 32 12 14Q18 26 28 26ZM74 40Q90 32 84 14Q78 26 68 26Z', azure) +
    eyes('#fff6c0') +
    line('M40 72Q48 78 56 72', palette.ink, 3.4),
  () =>
    aura('#8fffc8') +
    mirroredAt(48, metal('M14-8Q36-10 30-42Q50-24 42 0Q36 14 20 16Z', gold)) +
    metal(wisp, scales) +
    metal('M40 30L48 12L56 30L48 40Z', gold) +
    eyes('#ffdf3c') +
    shape('M34 68H62L57 78L52 71L48 79L44 71L39 78Z', '#fff6df', thin),
  () =>
    aura('#fff6d0', 12) +
    mirroredAt(48, group(wing(ivory), 'translate(20 0) scale(.8 1.1)')) +
    streamer('30 60, 14 40, 26 16', 15, '#ff8a3c') +
    streamer('66 60, 82 40, 70 16', 15, '#ff8a3c') +
    metal(wisp, crimson) +
    metal('M18 48Q30 42 38 46L48 32L58 46Q66 42 78 48L74 58Q58 52 48 62Q38 52 22 58Z', gold) +
    jewel(48, 48, 6, azure) +
    group(eyes('#fff6c0'), 'translate(0 8)') +
    line('M40 80Q48 76 56 80', palette.ink, 3.4),
];

const facets = (tint: Tint): Shapes =>
  metal('M32 22H64L80 42L48 82L16 42Z', tint) +
  line('M16 42H80M32 22L40 42L48 82L56 42L64 22M40 42L48 22L56 42', tint[0], 2.2) +
  shape('M34 25H46L38 40H22Z', '#fff', 'opacity=".55"');

/** From a splinter to a stone with wings. */
const gems = (tint: Tint): Grades => [
  () =>
    metal('M40 26L62 34L66 60L46 78L32 56Z', tint) + line('M40 26L48 50L66 60M48 50L32 56M48 50L46 78', tint[0], 2.4),
  () =>
    metal('M48 14L70 34V62L48 82L26 62V34Z', tint) +
    line('M48 14V82M26 34L48 46L70 34M26 62L48 46L70 62', tint[0], 2.2) +
    shape('M45 20V40L30 34Z', '#fff', 'opacity=".55"'),
  () => facets(tint),
  () =>
    mirroredAt(48, metal('M4 42Q30 26 42-8L30-10L24-34L38-22Q56-4 40 18Q28 38 10 46Z', gold)) +
    group(facets(tint), 'translate(7 0) scale(.86)') +
    metal('M38 8L48 0L58 8L54 20H42Z', gold),
  () =>
    aura('#fff6d0', 10) +
    mirroredAt(48, group(wing(ivory), 'translate(18 -2) scale(.86 1.2)')) +
    group(facets(tint), 'translate(5 4) scale(.9)') +
    metal('M22 24L28 4L38 14L48-2L58 14L68 4L74 24Z', gold) +
    times(3, (index) => ellipse(36 + index * 12, 18, 3.2, 3.8, tint[1], thin)),
];

export const stones = {
  soul: souls,
  ruby: gems(crimson),
  ice: gems(azure),
  emerald: gems(scales),
  amethyst: gems(amethyst),
} satisfies Record<string, Grades>;
