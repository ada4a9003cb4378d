/*
 * Turns an attachment's stored points into skeleton coordinates with the matrices in the pose's
 * `world`, where a bone takes `worldSize` numbers. With an empty `bones` list the slot's own bone
 * places the points; otherwise a point is a weighted sum over the bones listed for it. Both ways
 * add the slot's deform shifts first, if it has some. Float32Array drops writes past its end, so
 * `target` needs twice `pointCount` numbers from `at` on.
 */
import { worldSize } from './bones.ts';
import type { Pose } from './Pose.ts';
import type { Points } from './SkeletonData.ts';

/**
 * Writes where the points of a slot's attachment lie in the skeleton, as x, y, x, y …, from `at` on.
 * @param up 1 for y upwards as in the skeleton, -1 for y downwards as on the stage
 */
export function placePoints(
  pose: Pose,
  slot: number,
  points: Points,
  target: Float32Array,
  at: number,
  up: number,
): void {
  if (points.bones.length > 0) placeOnBones(pose, slot, points, target, at, up);
  else placeOnSlot(pose, slot, points, target, at, up);
}

function placeOnSlot(pose: Pose, slot: number, { values }: Points, target: Float32Array, at: number, up: number): void {
  const { world, deforms, skeleton } = pose;
  const shifts = deforms[slot];
  const bone = skeleton.data.slots[slot].bone * worldSize;
  const xx = world[bone];
  const yx = world[bone + 1];
  // The whole y row takes the sign here, so the loop needs no further flip.
  const xy = world[bone + 2] * up;
  const yy = world[bone + 3] * up;
  const left = world[bone + 4];
  const top = world[bone + 5] * up;
  for (let i = 0; i < values.length; i += 2) {
    const x = shifts ? values[i] + shifts[i] : values[i];
    const y = shifts ? values[i + 1] + shifts[i + 1] : values[i + 1];
    target[at + i] = xx * x + yx * y + left;
    target[at + i + 1] = xy * x + yy * y + top;
  }
}

function placeOnBones(pose: Pose, slot: number, points: Points, target: Float32Array, at: number, up: number): void {
  const { world, deforms } = pose;
  const { bones, values } = points;
  const shifts = deforms[slot];
  let to = at;
  let pull = 0;
  let shift = 0;
  for (let i = 0; i < bones.length; ) {
    let x = 0;
    let y = 0;
    // A pull has three values (x, y, weight) but two shifts, hence the different steps. With
    // `bones` 2, 0, 3 one point hangs on bones 0 and 3 and uses six values and four shifts.
    for (let left = bones[i++]; left > 0; left--, pull += 3, shift += 2) {
      const bone = bones[i++] * worldSize;
      const ownX = shifts ? values[pull] + shifts[shift] : values[pull];
      const ownY = shifts ? values[pull + 1] + shifts[shift + 1] : values[pull + 1];
      const weight = values[pull + 2];
      x += (world[bone] * ownX + world[bone + 1] * ownY + world[bone + 4]) * weight;
      y += (world[bone + 2] * ownX + world[bone + 3] * ownY + world[bone + 5]) * weight;
    }
    target[to++] = x;
    target[to++] = y * up;
  }
}

/** How many points there are. */
export function pointCount({ bones, values }: Points): number {
  if (bones.length === 0) return values.length / 2;
  let count = 0;
  // Jumps from count to count: for 2, 0, 3, 1, 4 the index goes 0, 3, 5, which makes two points.
  for (let i = 0; i < bones.length; i += bones[i] + 1) count++;
  return count;
}
