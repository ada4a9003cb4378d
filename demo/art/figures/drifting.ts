import type { DocumentAnimation, DocumentBoneTimelines } from '#engine/skeleton/SkeletonDocument';
import { type Dice, random } from '../random.ts';
import { type Size, type Svg, sizeOf } from '../svg.ts';
import type { Rig } from './assemble.ts';

const count = 22;
const roundSeconds = 14;
const samples = 28;

/** Many of one small thing that drift down over a picture, again and again. */
export function drifting(thing: Svg, { width, height }: Size): Rig {
  const dice = random('drifting');
  const size = sizeOf(thing);
  const names = Array.from({ length: count }, (_, index) => `drift${index}`);
  const stand: DocumentAnimation = { bones: Object.fromEntries(names.map((name) => [name, fall(dice, height)])) };
  return {
    parts: { thing: { svg: thing, box: [-size.width / 2, -size.height / 2, size.width, size.height], shaded: false } },
    skeleton: {
      skeleton: { spine: '3.7', width, height },
      bones: [
        { name: 'root' },
        ...names.map((name) => {
          const scale = dice.between(0.5, 1.1);
          return { name, parent: 'root', x: dice.between(-0.5, 0.5) * width, scaleX: scale, scaleY: scale };
        }),
      ],
      slots: names.map((name) => ({ name, bone: name, attachment: 'thing' })),
      skins: { default: Object.fromEntries(names.map((name) => [name, { thing: size }])) },
      animations: { stand },
    },
  };
}

/** Once or twice from above to below while the animation lasts; it begins anywhere on its way. */
function fall(dice: Dice, height: number): DocumentBoneTimelines {
  const [start, rounds, sway, turns] = [
    dice.next(),
    dice.next() < 0.5 ? 1 : 2,
    dice.between(8, 26),
    dice.between(30, 150),
  ];
  const wrap = (round: number) => ((round - start) * roundSeconds) / rounds;
  const wraps = Array.from({ length: rounds }, (_, round) => wrap(round + 1));
  const moments = [
    ...Array.from({ length: samples + 1 }, (_, index) => (index * roundSeconds) / samples),
    ...wraps.flatMap((time) => [time - 0.001, time + 0.001]),
  ];
  const keys = moments
    .sort((a, b) => a - b)
    .map((time) => {
      const way = (start + (rounds * time) / roundSeconds) % 1;
      const swing = Math.sin((4 * Math.PI * time) / roundSeconds + 7 * start);
      return { time, y: (0.5 - way) * height, x: sway * swing, angle: turns * swing };
    });
  return {
    translate: keys.map(({ time, x, y }) => ({ time, x, y })),
    rotate: keys.map(({ time, angle }) => ({ time, angle })),
  };
}
