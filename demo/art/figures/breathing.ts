/** Pictures of one piece that breathe: beasts, and houses in the wind. How heroes live stands in `../heroes/living.ts`. */
import { type Svg, sizeOf } from '../svg.ts';
import { animationOf } from './animation.ts';
import type { Rig } from './assemble.ts';
import { type BoneTable, boneList, placeBones, share } from './bones.ts';
import { along, mesh } from './pieces.ts';
import { type Action, shifts, turns } from './poses.ts';

/** From the feet of the picture upwards; places are shares of its height. */
const bones = (height: number): BoneTable => ({
  root: ['', [0, 0]],
  chest: ['root', [0, -0.3 * height]],
  head: ['chest', [0, -0.55 * height]],
});

const breath: Action = {
  length: 6.4,
  loop: true,
  tracks: {
    chest: {
      translate: shifts('0 0 0, 1.5 0 7, 3.2 0 0, 4.7 0 8, 6.4 0 0'),
      rotate: turns('0 0, 0.9 1.4, 2.4 -1.5, 3.5 0.3, 4.5 1.8, 5.6 -1.1, 6.4 0'),
      scale: shifts('0 1 1, 1.5 1.016 1.026, 3.2 1 1, 4.7 1.018 1.03, 6.4 1 1'),
    },
    head: {
      translate: shifts('0 0 0, 0.3 0 0, 1.8 0 3, 3.4 0 0, 4.1 0 -3, 5.2 0 -2, 5.8 0 2, 6.4 0 0'),
      rotate: turns('0 0, 1.1 1.8, 2.5 -1.6, 3.4 -0.8, 4.1 3.6, 5.2 3, 5.9 -0.8, 6.4 0'),
    },
  },
};

/** A picture that breathes. It stands on its lower edge. */
export function livingPicture(svg: Svg, { scale = 1 } = {}): Rig {
  const { width, height } = sizeOf(svg);
  const placed = placeBones(bones(height));
  const box = [-width / 2, -height, width, height] as const;
  const picture = mesh(placed, box, [6, 10], (_, y) =>
    along(['root', 'chest', 'head'], share(y, -0.05 * height, -0.75 * height)),
  );
  const [root, ...others] = boneList(placed);
  return {
    parts: { picture: { svg, box, shaded: false } },
    skeleton: {
      skeleton: { spine: '3.7', width: width * scale, height: height * scale },
      bones: [{ ...root, scaleX: scale, scaleY: scale }, ...others],
      slots: [{ name: 'picture', bone: 'root', attachment: 'picture' }],
      skins: { default: { picture: { picture } } },
      animations: { stand: animationOf(breath) },
    },
  };
}
