import type { Pose } from './Pose.ts';
import { Bone, boneSize, type InheritMode } from './SkeletonData.ts';

/**
 * Numbers of a placed bone in the skeleton's space, y upwards: directions of its own x and y, then its place. Its
 * point (x, y) lies at (w[0] · x + w[1] · y + w[4], w[2] · x + w[3] · y + w[5]).
 */
export const worldSize = 6;

export const radians = Math.PI / 180;
export const degrees = 180 / Math.PI;

/** The same turn, the shorter way round. */
export const shorter = (angle: number) => angle - 360 * Math.round(angle / 360);

/** Angle and length of a placed bone's x, or of its y one place further on. */
export const angleOf = (world: Float64Array, at: number) => Math.atan2(world[at + 2], world[at]) * degrees;
export const sizeOf = (world: Float64Array, at: number) => Math.hypot(world[at], world[at + 2]);

export function setDirection(world: Float64Array, at: number, angle: number, size: number): void {
  world[at] = Math.cos(angle * radians) * size;
  world[at + 2] = Math.sin(angle * radians) * size;
}

/** Works out where a bone lies from its own numbers and its placed parent. */
export function placeBone(pose: Pose, bone: number): void {
  const { values, world } = pose;
  const from = bone * boneSize;
  const to = bone * worldSize;
  const x = values[from + Bone.X];
  const y = values[from + Bone.Y];
  const parent = pose.skeleton.parents[bone] * worldSize;
  if (parent < 0) {
    world[to + 4] = x;
    world[to + 5] = y;
  } else {
    world[to + 4] = world[parent] * x + world[parent + 1] * y + world[parent + 4];
    world[to + 5] = world[parent + 2] * x + world[parent + 3] * y + world[parent + 5];
  }

  const axes = axesOf(pose, bone);
  const turnX = (values[from + Bone.Rotation] + values[from + Bone.ShearX]) * radians;
  const turnY = (values[from + Bone.Rotation] + values[from + Bone.ShearY]) * radians;
  const xx = Math.cos(turnX) * values[from + Bone.ScaleX];
  const xy = Math.sin(turnX) * values[from + Bone.ScaleX];
  const yx = -Math.sin(turnY) * values[from + Bone.ScaleY];
  const yy = Math.cos(turnY) * values[from + Bone.ScaleY];
  world[to] = axes.xx * xx + axes.yx * xy;
  world[to + 1] = axes.xx * yx + axes.yx * yy;
  world[to + 2] = axes.xy * xx + axes.yy * xy;
  world[to + 3] = axes.xy * yx + axes.yy * yy;
}

/** Directions of an x and a y in the skeleton's space. One object serves all calls: read it before the next. */
const axes = { xx: 1, yx: 0, xy: 0, yy: 1 };
type Axes = Readonly<typeof axes>;

function setAxes(xx: number, yx: number, xy: number, yy: number): Axes {
  axes.xx = xx;
  axes.yx = yx;
  axes.xy = xy;
  axes.yy = yy;
  return axes;
}

/** A direction of the skeleton's space, measured along the axes. */
export const xWithin = ({ xx, yx, xy, yy }: Axes, x: number, y: number) => (yy * x - yx * y) / (xx * yy - yx * xy || 1);
export const yWithin = ({ xx, yx, xy, yy }: Axes, x: number, y: number) => (xx * y - xy * x) / (xx * yy - yx * xy || 1);

/** The axes along which the bone's place is measured. */
function parentAxes({ world, skeleton }: Pose, bone: number): Axes {
  const parent = skeleton.parents[bone] * worldSize;
  if (parent < 0) return setAxes(1, 0, 0, 1);
  return setAxes(world[parent], world[parent + 1], world[parent + 2], world[parent + 3]);
}

/** The axes within which the bone turns and stretches: its parent's, or what it takes over of them. */
export function axesOf(pose: Pose, bone: number): Axes {
  const inherit = pose.skeleton.data.bones[bone].inherit;
  if (inherit === 'onlyTranslation') return setAxes(1, 0, 0, 1);
  parentAxes(pose, bone);
  if (inherit === 'normal') return axes;
  if (inherit === 'noRotationOrReflection') return keepStretch();
  return keepTurn(pose.values[bone * boneSize + Bone.Rotation] * radians, inherit);
}

/** The parent stretches along its own directions, but neither turns nor mirrors. */
function keepStretch(): Axes {
  const { xx, yx, xy, yy } = axes;
  const along = Math.hypot(xx, xy);
  if (along === 0) return setAxes(0, 0, 0, Math.hypot(yx, yy));
  const across = Math.abs(xx * yy - yx * xy) / along;
  const cos = xx / along;
  const sin = xy / along;
  const mixed = cos * sin * (along - across);
  return setAxes(cos * cos * along + sin * sin * across, mixed, mixed, sin * sin * along + cos * cos * across);
}

/** The parent turns the bone, and mirrors it in one of the modes, but doesn't stretch it. */
function keepTurn(turn: number, inherit: InheritMode): Axes {
  const { xx, yx, xy, yy } = axes;
  const mirrors = inherit === 'noScale' && xx * yy - yx * xy < 0;
  const cos = Math.cos(turn);
  const sin = Math.sin(turn);
  // Where the bone's x ends up, however askew the parent is, decides the turn.
  const end = Math.atan2(xy * cos + yy * sin, xx * cos + yx * sin);
  const side = mirrors ? -1 : 1;
  const rest = end - turn * side;
  return setAxes(Math.cos(rest), -Math.sin(rest) * side, Math.sin(rest), Math.cos(rest) * side);
}

/** Gives the bone the numbers that belong to where a constraint has put it, for constraints and bones to come. */
export function keepPlace(pose: Pose, bone: number): void {
  const { values, world } = pose;
  const from = bone * worldSize;
  const to = bone * boneSize;
  const parent = pose.skeleton.parents[bone] * worldSize;
  const dx = world[from + 4] - (parent < 0 ? 0 : world[parent + 4]);
  const dy = world[from + 5] - (parent < 0 ? 0 : world[parent + 5]);
  const around = parentAxes(pose, bone);
  values[to + Bone.X] = xWithin(around, dx, dy);
  values[to + Bone.Y] = yWithin(around, dx, dy);

  const own = axesOf(pose, bone);
  const xx = xWithin(own, world[from], world[from + 2]);
  const xy = yWithin(own, world[from], world[from + 2]);
  const yx = xWithin(own, world[from + 1], world[from + 3]);
  const yy = yWithin(own, world[from + 1], world[from + 3]);
  const turn = Math.atan2(xy, xx);
  const mirrored = xx * yy - yx * xy < 0;
  values[to + Bone.Rotation] = turn * degrees;
  values[to + Bone.ScaleX] = Math.hypot(xx, xy);
  values[to + Bone.ScaleY] = mirrored ? -Math.hypot(yx, yy) : Math.hypot(yx, yy);
  values[to + Bone.ShearX] = 0;
  values[to + Bone.ShearY] = shorter((Math.atan2(-yx, yy) - turn) * degrees - (mirrored ? 180 : 0));
}
