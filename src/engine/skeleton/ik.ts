import { axesOf, degrees, placeBone, shorter, worldSize, xWithin, yWithin } from './bones.ts';
import type { Pose } from './Pose.ts';
import { Bone, boneSize, type IkData } from './SkeletonData.ts';

/** Turns one bone towards the target, or bends two like a limb so that its end reaches it. */
export function reachTarget(pose: Pose, constraint: IkData): void {
  const { values, world } = pose;
  if (values[constraint.at] === 0) return;
  const first = constraint.bones[0];
  const second = constraint.bones[1];
  const to = constraint.target * worldSize;
  const from = first * worldSize;
  const dx = world[to + 4] - world[from + 4];
  const dy = world[to + 5] - world[from + 5];
  // All is worked out where the first bone turns: there its own numbers count as they are.
  const axes = axesOf(pose, first);
  const x = xWithin(axes, dx, dy);
  const y = yWithin(axes, dx, dy);
  if (second === undefined) reachWithOne(pose, constraint, first, x, y);
  else reachWithTwo(pose, constraint, first, second, x, y);
}

function reachWithOne(pose: Pose, constraint: IkData, bone: number, x: number, y: number): void {
  const compresses = constraint.at + 2;
  const stretches = constraint.at + 3;
  const length = lengthOf(pose, bone);
  const distance = Math.hypot(x, y);
  const mayFit = pose.values[distance < length ? compresses : stretches] > 0.5;
  if (mayFit && length > 0) stretch(pose, constraint, bone, distance / length);
  turnTo(pose, constraint, bone, Math.atan2(y, x));
  placeBone(pose, bone);
}

function reachWithTwo(pose: Pose, constraint: IkData, first: number, second: number, x: number, y: number): void {
  const { values } = pose;
  const scaleX = values[first * boneSize + Bone.ScaleX];
  const scaleY = values[first * boneSize + Bone.ScaleY];
  limb.jointX = values[second * boneSize + Bone.X] * scaleX;
  limb.jointY = values[second * boneSize + Bone.Y] * scaleY;
  limb.reachX = lengthOf(pose, second) * scaleX;
  limb.reachY = lengthOf(pose, second) * scaleY;
  const distance = Math.hypot(x, y);
  const straight = Math.atan2(limb.jointY * Math.sign(scaleY), limb.jointX * Math.sign(scaleX));
  const side = values[constraint.at + 1] < 0 ? -1 : 1;
  const turn = straight + side * bendFor(distance, straight, side);

  const longest = tipDistance(straight);
  const mayStretch = values[constraint.at + 3] > 0.5 && isEven();
  if (mayStretch && distance > longest) stretch(pose, constraint, first, distance / longest);
  turnTo(pose, constraint, first, Math.atan2(y, x) - Math.atan2(tipY(turn), tipX(turn)));
  turnTo(pose, constraint, second, turn);
  placeBone(pose, first);
  placeBone(pose, second);
}

/** The joint of two bones, and how far the second one reaches from there, as seen from the first before it turns. */
const limb = { jointX: 0, jointY: 0, reachX: 0, reachY: 0 };
const tipX = (turn: number) => limb.jointX + Math.cos(turn) * limb.reachX;
const tipY = (turn: number) => limb.jointY + Math.sin(turn) * limb.reachY;
const tipDistance = (turn: number) => Math.hypot(tipX(turn), tipY(turn));
const isEven = () => Math.abs(Math.abs(limb.reachX) - Math.abs(limb.reachY)) < 0.001;

/** How far the second bone has to turn out of the straight line for its tip to be that far from the start. */
function bendFor(distance: number, straight: number, side: number): number {
  if (isEven()) {
    const upper = Math.hypot(limb.jointX, limb.jointY);
    const lower = Math.abs(limb.reachX);
    const cos = (distance * distance - upper * upper - lower * lower) / (2 * upper * lower || 1);
    return Math.acos(Math.max(-1, Math.min(1, cos)));
  }
  // In a squeezed limb the second bone's length depends on its turn: no formula, but the tip only comes nearer.
  let low = 0;
  let high = Math.PI;
  for (let i = 0; i < 20; i++) {
    const middle = (low + high) / 2;
    if (tipDistance(straight + middle * side) > distance) low = middle;
    else high = middle;
  }
  return low;
}

function lengthOf(pose: Pose, bone: number): number {
  return pose.skeleton.data.bones[bone].length * Math.abs(pose.values[bone * boneSize + Bone.ScaleX]);
}

function turnTo(pose: Pose, constraint: IkData, bone: number, angle: number): void {
  const { values } = pose;
  const at = bone * boneSize;
  const mirrored = values[at + Bone.ScaleX] < 0 ? 180 : 0;
  const turn = shorter(angle * degrees - mirrored - values[at + Bone.ShearX] - values[at + Bone.Rotation]);
  values[at + Bone.Rotation] += turn * values[constraint.at];
}

function stretch(pose: Pose, constraint: IkData, bone: number, factor: number): void {
  const { values } = pose;
  const at = bone * boneSize;
  const mixed = 1 + (factor - 1) * values[constraint.at];
  values[at + Bone.ScaleX] *= mixed;
  if (constraint.uniform) values[at + Bone.ScaleY] *= mixed;
}
