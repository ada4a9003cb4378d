/*
 * Draws bones towards a target bone by shares that lie in the pose's `values` from the
 * constraint's `at` on. A local constraint mixes the bones' own numbers and has `placeBone` work
 * out the matrix from them. Otherwise the matrix in `world` is changed directly, directions first
 * and then place, and `keepPlace` is called after both. A share of 0 changes nothing; without
 * `relative`, a share of 1 takes over the goal fully.
 */
import { angleOf, keepPlace, placeBone, setDirection, shorter, sizeOf, worldSize } from './bones.ts';
import type { Pose } from './Pose.ts';
import { Bone, boneSize, type TransformData } from './SkeletonData.ts';

/** Where the shares lie among the constraint's numbers. */
const turnShare = 0;
const placeShare = 1;
const scaleShare = 2;
const shearShare = 3;
/**
 * Indexed by a bone's number: x and y use one share, as do both scales. The -1 belongs to shearX,
 * which has no share.
 */
const shareOf = [placeShare, placeShare, turnShare, scaleShare, scaleShare, -1, shearShare];

/** Lets bones take over turn, place, scale and shear of another one. */
export function followBone(pose: Pose, constraint: TransformData): void {
  for (const bone of constraint.bones) {
    if (constraint.local) {
      followNumbers(pose, constraint, bone);
      placeBone(pose, bone);
    } else {
      followDirections(pose, constraint, bone);
      followPlace(pose, constraint, bone);
      keepPlace(pose, bone);
    }
  }
}

/** Each bone is measured within its own parent. */
function followNumbers({ values }: Pose, { at, target, offset, relative }: TransformData, bone: number): void {
  for (let number = 0; number < boneSize; number++) {
    // Without this skip the -1 in `shareOf` would fetch the number just before the constraint's
    // own.
    if (number === Bone.ShearX) continue;
    const share = values[at + shareOf[number]];
    const goal = values[target * boneSize + number] + offset[number];
    const own = bone * boneSize + number;
    const isScale = number === Bone.ScaleX || number === Bone.ScaleY;
    const isAngle = number === Bone.Rotation || number === Bone.ShearY;
    // A relative scale is a factor and the other numbers are added, so a scale goal of 1 changes
    // nothing, as 0 does for the rest.
    if (relative) values[own] = isScale ? values[own] * (1 + (goal - 1) * share) : values[own] + goal * share;
    else values[own] += (isAngle ? shorter(goal - values[own]) : goal - values[own]) * share;
  }
}

/** Turn, scale and shear as they look in the skeleton. */
function followDirections({ values, world }: Pose, constraint: TransformData, bone: number): void {
  const { at, offset, relative } = constraint;
  const own = bone * worldSize;
  const target = constraint.target * worldSize;
  // A negative determinant means that the target's axes are mirrored. Angles then run the other
  // way, so the offsets change sign.
  const isMirrored = world[target] * world[target + 3] < world[target + 1] * world[target + 2];
  const side = isMirrored ? -1 : 1;

  const goal = angleOf(world, target) + offset[Bone.Rotation] * side;
  const angleX = angleOf(world, own);
  const turn = shorter(relative ? goal : goal - angleX) * values[at + turnShare];

  // The angle between the target's axes, 90 without shear. Relative mode wants just the deviation
  // from that, absolute mode the angle itself.
  const shear = shorter(angleOf(world, target + 1) - angleOf(world, target) - (relative ? 90 : 0));
  const angleY = angleOf(world, own + 1);
  // With the target's axes 100 degrees apart, the bone's 90 and a share of 0.5, absolute mode
  // gives a skew of 5 if there is no offset.
  const more = relative ? shear : shorter(shear - (angleY - angleX));
  const skew = (more + offset[Bone.ShearY] * side) * values[at + shearShare];

  const sizeX = scaled(
    sizeOf(world, own),
    sizeOf(world, target) + offset[Bone.ScaleX],
    values[at + scaleShare],
    relative,
  );
  const sizeY = scaled(
    sizeOf(world, own + 1),
    sizeOf(world, target + 1) + offset[Bone.ScaleY],
    values[at + scaleShare],
    relative,
  );
  setDirection(world, own, angleX + turn, sizeX);
  // The y axis takes the turn as well, so turning alone keeps the angle between the axes and only
  // `skew` alters it.
  setDirection(world, own + 1, angleY + turn + skew, sizeY);
}

/**
 * Size 2, goal 3 and share 0.5 give 4 if relative, since the goal is a factor, and 2.5 if not.
 */
function scaled(size: number, goal: number, share: number, relative: boolean): number {
  return relative ? size * (1 + (goal - 1) * share) : size + (goal - size) * share;
}

function followPlace({ values, world }: Pose, { at, target, offset, relative }: TransformData, bone: number): void {
  const share = values[at + placeShare];
  const own = bone * worldSize;
  const from = target * worldSize;
  // The offset is measured along the target's axes, so it turns and scales with the target. For an
  // unturned target of scale 1 at 100, 50, an offset of 10, 0 leads to 110, 50.
  const x = world[from] * offset[Bone.X] + world[from + 1] * offset[Bone.Y] + world[from + 4];
  const y = world[from + 2] * offset[Bone.X] + world[from + 3] * offset[Bone.Y] + world[from + 5];
  world[own + 4] += (relative ? x : x - world[own + 4]) * share;
  world[own + 5] += (relative ? y : y - world[own + 5]) * share;
}
