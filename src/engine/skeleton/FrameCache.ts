import { Pose } from './Pose.ts';
import type { Mesh } from './PoseMesh.ts';
import { PoseMeshes } from './PoseMeshes.ts';
import type { Skeleton } from './Skeleton.ts';
import type { AnimationData } from './SkeletonData.ts';

/** What a figure shows at one moment. */
export type Frame = readonly Mesh[];

/**
 * Animations as rows of ready frames. Each frame is worked out when a figure first needs it, and all figures of the
 * skeleton show the same.
 */
export class FrameCache {
  static readonly framesPerSecond = 30;
  private readonly pose: Pose;
  private readonly meshes = new PoseMeshes();
  /** By skin and animation. */
  private readonly rows: Map<AnimationData, Frame[]>[] = [];

  constructor(skeleton: Skeleton) {
    this.pose = new Pose(skeleton);
  }

  /** Which frame belongs to a time in ms. The last one is the animation's very end, however long that is. */
  static indexAt({ duration }: AnimationData, time: number): number {
    const frames = (Math.min(time, duration) * FrameCache.framesPerSecond) / 1000;
    return time < duration ? Math.floor(frames + 0.01) : Math.ceil(frames - 0.01);
  }

  get(animation: AnimationData, skin: number, index: number): Frame | null {
    return this.rowOf(animation, skin)[index] ?? null;
  }

  set(animation: AnimationData, skin: number, index: number, frame: Frame): Frame {
    this.rowOf(animation, skin)[index] = frame;
    return frame;
  }

  build(animation: AnimationData, skin: number, index: number): Frame {
    const { pose, meshes } = this;
    if (pose.skin !== skin) pose.skin = skin;
    pose.take(animation, Math.min(animation.duration, (index * 1000) / FrameCache.framesPerSecond));
    pose.place();
    meshes.update(pose);
    const frame = meshes.meshes.slice(0, meshes.count).map((mesh) => mesh.snapshot());
    return this.set(animation, skin, index, frame);
  }

  private rowOf(animation: AnimationData, skin: number): Frame[] {
    this.rows[skin] ??= new Map();
    let row = this.rows[skin].get(animation);
    if (!row) {
      row = [];
      this.rows[skin].set(animation, row);
    }
    return row;
  }
}
