import type { DocumentAttachment } from '#engine/skeleton/SkeletonDocument';
import type { Box } from '../paint.ts';
import type { Hero } from '../people/look.ts';
import { halfBody } from '../people/portraits.ts';
import { cropped, type Svg, sizeOf } from '../svg.ts';
import { type Action, animationOf } from './animation.ts';
import type { Rig, RigPart } from './assemble.ts';
import { type BoneTable, boneList, placeBones, share } from './bones.ts';
import { along, mesh } from './pieces.ts';
import { shifts, turns } from './poses.ts';

/** From the feet of the picture upwards; places are shares of its height. */
const bones = (height: number): BoneTable => ({
  root: ['', [0, 0]],
  chest: ['root', [0, -0.3 * height]],
  head: ['chest', [0, -0.55 * height]],
});

const breath: Action = {
  length: 3.6,
  loop: true,
  tracks: {
    chest: {
      translate: shifts('0 0 0, 1.7 0 3, 3.6 0 0'),
      scale: shifts('0 1 1, 1.7 1.008 1.012, 3.6 1 1'),
    },
    head: {
      translate: shifts('0 0 0, 0.3 0 0, 2 0 2, 3.6 0 0'),
      rotate: turns('0 0, 1.1 0.7, 2.6 -0.6, 3.6 0'),
    },
  },
};

interface LivingOptions {
  scale?: number;
  /** What covers a part of the picture for a moment, and where: lids over eyes. */
  blink?: { svg: Svg; box: Box };
}

/** A picture that breathes. It stands on its lower edge. */
export function livingPicture(svg: Svg, { scale = 1, blink }: LivingOptions = {}): Rig {
  const { width, height } = sizeOf(svg);
  const placed = placeBones(bones(height));
  const parts: Record<string, RigPart> = {};
  const skin: Record<string, Record<string, DocumentAttachment>> = {};
  const add = (name: string, content: Svg, [x, y, w, h]: Box, grid: readonly [number, number]) => {
    const box: Box = [x - width / 2, y - height, w, h];
    const pull = (_: number, at: number) => along(['root', 'chest', 'head'], share(at, -0.05 * height, -0.75 * height));
    parts[name] = { svg: content, box, shaded: false };
    skin[name] = { [name]: mesh(placed, box, grid, pull) };
  };
  add('picture', svg, [0, 0, width, height], [4, 10]);
  if (blink) add('lids', blink.svg, blink.box, [2, 4]);

  const stand = animationOf(breath);
  if (blink) {
    stand.slots = {
      lids: {
        attachment: [
          { time: 0, name: null },
          { time: 2.6, name: 'lids' },
          { time: 2.73, name: null },
        ],
      },
    };
  }
  const [root, ...others] = boneList(placed);
  return {
    parts,
    skeleton: {
      skeleton: { spine: '3.7', width: width * scale, height: height * scale },
      bones: [{ ...root, scaleX: scale, scaleY: scale }, ...others],
      slots: Object.keys(parts).map((name) => ({
        name,
        bone: 'root',
        ...(name === 'picture' && { attachment: name }),
      })),
      skins: { default: skin },
      animations: { stand },
    },
  };
}

/** Where the eyes are in a half-body picture, whatever its hero does. */
const face: Box = [96, 120, 190, 140];

/** The half-body picture of a hero, breathing and blinking. */
export function portraitRig(hero: Hero, scale = 1): Rig {
  const [x, y, width, height] = face;
  const asleep = halfBody({ ...hero, mood: 'closed' });
  return livingPicture(halfBody(hero), { scale, blink: { svg: cropped(asleep, x, y, { width, height }), box: face } });
}
