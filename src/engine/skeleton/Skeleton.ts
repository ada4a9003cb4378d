import { sampleCurves } from './curves.ts';
import type { AnimationData, SkeletonData } from './SkeletonData.ts';
import { scheduleOf } from './schedule.ts';
import type { SkinPiece } from './skinPieces.ts';

/** The data of one skeleton file with what posing needs worked out once. All figures of the file share it. */
export class Skeleton {
  readonly data: SkeletonData;
  readonly curveTables: Float32Array;
  /** By bone. */
  readonly parents: Int16Array;
  readonly schedule: Int16Array;
  /** By attachment: what it draws; null for what has no picture. */
  readonly pieces: readonly (SkinPiece | null)[];
  /** By skin, slot and name. */
  private readonly looks: Map<string, number>[][];

  constructor(data: SkeletonData, pieces: readonly (SkinPiece | null)[] = []) {
    this.data = data;
    this.pieces = pieces;
    this.curveTables = sampleCurves(data.curves);
    this.parents = Int16Array.from(data.bones, (bone) => bone.parent);
    this.schedule = scheduleOf(data.bones, data.slots, data.constraints);
    this.looks = data.skins.map(({ entries }) => {
      const slots = data.slots.map(() => new Map<string, number>());
      for (const { slot, name, attachment } of entries) slots[slot].set(name, attachment);
      return slots;
    });
  }

  animationNamed(name: string): AnimationData | null {
    return this.data.animations.find((animation) => animation.name === name) ?? null;
  }

  /** The attachment that a slot shows under this name; what a skin lacks comes from the first one. -1 for none. */
  findAttachment(skin: number, slot: number, name: string | null): number {
    if (name === null) return -1;
    return this.looks[skin]?.[slot]?.get(name) ?? this.looks[0]?.[slot]?.get(name) ?? -1;
  }

  /** The attachment whose deform keys also bend this one. */
  deformSource(attachment: number): number {
    const data = this.data.attachments[attachment];
    return data.kind === 'mesh' && data.source >= 0 && data.sharesDeform ? data.source : attachment;
  }
}
