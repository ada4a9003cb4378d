import { placeBone, shorter, worldSize } from './bones.ts';
import { eased } from './curves.ts';
import { reachTarget } from './ik.ts';
import { followPath } from './pathConstraint.ts';
import type { Skeleton } from './Skeleton.ts';
import {
  type AnimationData,
  Bone,
  boneSize,
  type ConstraintData,
  type DeformTimeline,
  type NumberTimeline,
} from './SkeletonData.ts';
import { followBone } from './transformConstraint.ts';

/** One figure at one moment: where its bones are and what its slots show. Makes no garbage while it moves. */
export class Pose {
  readonly skeleton: Skeleton;
  /** All numbers that can move, as they lie in the skeleton's `rest`. */
  readonly values: Float32Array;
  /** Placed bones, `worldSize` numbers each. */
  readonly world: Float64Array;
  /** By slot, -1 for nothing. */
  readonly attachments: Int16Array;
  /** By slot: shifts of the attachment's points, null for none. */
  readonly deforms: (Float32Array | null)[];
  /** Slots from back to front. */
  order: Uint16Array;
  private readonly restOrder: Uint16Array;
  /** What the slots show at rest, in the chosen skin. */
  private readonly restAttachments: Int16Array;
  private readonly deformBuffers: (Float32Array | null)[];
  private _skin = 0;

  constructor(skeleton: Skeleton) {
    const { bones, slots, rest } = skeleton.data;
    this.skeleton = skeleton;
    this.values = rest.slice();
    this.world = new Float64Array(bones.length * worldSize);
    this.attachments = new Int16Array(slots.length);
    this.deforms = slots.map(() => null);
    this.deformBuffers = slots.map(() => null);
    this.restOrder = Uint16Array.from(slots.keys());
    this.restAttachments = new Int16Array(slots.length);
    this.order = this.restOrder;
    this.skin = 0;
  }

  get skin(): number {
    return this._skin;
  }

  set skin(value: number) {
    this._skin = value;
    this.skeleton.data.slots.forEach(({ attachment }, slot) => {
      this.restAttachments[slot] = this.skeleton.findAttachment(value, slot, attachment);
    });
  }

  /** Takes the pose of an animation at a time; without one that of rest. `place` has to follow. */
  take(animation: AnimationData | null, time: number): void {
    this.values.set(this.skeleton.data.rest);
    this.attachments.set(this.restAttachments);
    this.deforms.fill(null);
    this.order = this.restOrder;
    if (!animation) return;
    for (const timeline of animation.numbers) this.write(timeline, time, this.values, timeline.at);
    for (const { slot, times, names } of animation.attachments) {
      const key = keyAt(times, time);
      if (key >= 0) this.attachments[slot] = this.skeleton.findAttachment(this._skin, slot, names[key]);
    }
    for (const timeline of animation.deforms) this.takeDeform(timeline, time);
    if (animation.order) {
      const order = animation.order.orders[keyAt(animation.order.times, time)];
      if (order?.length) this.order = order;
    }
  }

  private takeDeform(timeline: DeformTimeline, time: number): void {
    const { slot, attachment, times, values } = timeline;
    const shown = this.attachments[slot];
    if (shown < 0 || this.skeleton.deformSource(shown) !== attachment) return;
    const shifts = this.deformBuffer(slot, values.length / times.length);
    if (this.write(timeline, time, shifts, 0)) this.deforms[slot] = shifts;
  }

  /** Writes the timeline's numbers of that moment; before its first key there are none. */
  private write({ times, curves, values }: Keys, time: number, target: Float32Array, at: number): boolean {
    const key = keyAt(times, time);
    if (key < 0) return false;
    const size = values.length / times.length;
    const from = key * size;
    let share = 0;
    if (key < times.length - 1) {
      const start = times[key];
      share = eased(this.skeleton.curveTables, curves[key], (time - start) / (times[key + 1] - start));
    }
    for (let i = 0; i < size; i++) {
      const value = values[from + i];
      target[at + i] = share === 0 ? value : value + (values[from + size + i] - value) * share;
    }
    return true;
  }

  private deformBuffer(slot: number, size: number): Float32Array {
    let buffer = this.deformBuffers[slot];
    if (buffer?.length !== size) {
      buffer = new Float32Array(size);
      this.deformBuffers[slot] = buffer;
    }
    return buffer;
  }

  copy(other: Pose): void {
    this.values.set(other.values);
    this.attachments.set(other.attachments);
    this.order = other.order;
    other.deforms.forEach((shifts, slot) => {
      this.deforms[slot] = shifts && this.deformBuffer(slot, shifts.length);
      if (shifts) this.deforms[slot]!.set(shifts);
    });
  }

  /** Goes over from another pose into this one: at 0 it is still the other. What knows no in-between is this one's. */
  comeFrom(other: Pose, share: number): void {
    const { values } = this;
    const boneNumbers = this.skeleton.parents.length * boneSize;
    for (let i = 0; i < values.length; i++) {
      const start = other.values[i];
      const way = values[i] - start;
      values[i] = start + (i < boneNumbers && isAngle[i % boneSize] ? shorter(way) : way) * share;
    }
    for (let slot = 0; slot < this.deforms.length; slot++) this.comeFromDeform(other, slot, share);
  }

  private comeFromDeform(other: Pose, slot: number, share: number): void {
    const before = other.deforms[slot];
    const now = this.deforms[slot];
    const size = (before ?? now)?.length;
    if (!size || this.attachments[slot] !== other.attachments[slot]) return;
    const shifts = this.deformBuffer(slot, size);
    for (let i = 0; i < size; i++) {
      const start = before ? before[i] : 0;
      shifts[i] = start + ((now ? now[i] : 0) - start) * share;
    }
    this.deforms[slot] = shifts;
  }

  /** Places the bones in the skeleton, constraints included. */
  place(): void {
    const { schedule } = this.skeleton;
    for (let i = 0; i < schedule.length; i++) {
      const step = schedule[i];
      if (step >= 0) placeBone(this, step);
      else this.constrain(this.skeleton.data.constraints[~step]);
    }
  }

  private constrain(constraint: ConstraintData): void {
    if (constraint.kind === 'ik') reachTarget(this, constraint);
    else if (constraint.kind === 'transform') followBone(this, constraint);
    else followPath(this, constraint);
  }
}

type Keys = Pick<NumberTimeline, 'times' | 'curves' | 'values'>;

const isAngle = Array.from({ length: boneSize }, (_, number) => {
  return number === Bone.Rotation || number === Bone.ShearX || number === Bone.ShearY;
});

/** The last key at or before the time; -1 before the first. */
function keyAt(times: Float32Array, time: number): number {
  let low = 0;
  let high = times.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    if (times[middle] <= time) low = middle + 1;
    else high = middle;
  }
  return low - 1;
}
