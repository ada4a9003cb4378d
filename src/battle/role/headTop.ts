import type { Armature } from '#engine/skeleton/Armature';
import type { Mesh } from '#engine/skeleton/PoseMesh';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';

/** How far beside his feet what stands up there still is his head, and no longer the weapon in his hand. */
const reach = 16;

/**
 * How high above his feet a figure's head ends, with hair, helmet and plume, as he stands. 0 for one that shows nothing.
 */
export function headTop({ template }: Armature): number {
  const { animations, frames } = template;
  const stand = animations[template.indexOf(ESkeletonAction.STAND)] ?? animations[0];
  if (!stand) return 0;
  const frame = frames.get(stand, 0, 0) ?? frames.build(stand, 0, 0);
  return Math.max(0, ...frame.map(topOf));
}

/** The highest point that a mesh has above the feet. */
function topOf({ vertices, indices }: Mesh): number {
  let top = 0;
  for (let i = 0; i < indices.length; i += 3) {
    for (let side = 0; side < 3; side++) {
      const [from, to] = [2 * indices[i + side], 2 * indices[i + ((side + 1) % 3)]];
      const [x1, y1, x2, y2] = [vertices[from], vertices[from + 1], vertices[to], vertices[to + 1]];
      for (const x of [x1, -reach, reach]) {
        if (Math.abs(x) > reach || (x - x1) * (x - x2) > 0) continue;
        const share = x1 === x2 ? 0 : (x - x1) / (x2 - x1);
        top = Math.max(top, -(y1 + share * (y2 - y1)));
      }
    }
  }
  return top;
}
