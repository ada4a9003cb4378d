import { Armature } from '#engine/skeleton/Armature';
import { type Frame, FrameCache } from '#engine/skeleton/FrameCache';
import type { AnimationData } from '#engine/skeleton/SkeletonData';

/** A figure in the engine's own format. Its actions may be held to fewer frames a second, which saves memory and time. */
export class GVelaSkeleton extends Armature {
  private maxFps: Map<string, number> | null = null;

  setActionMaxFps(actionName: string, maxFps: number): void {
    this.maxFps ??= new Map();
    this.maxFps.set(actionName, maxFps);
  }

  /** A frame that is skipped shows the one before it. */
  protected override frameAt(animation: AnimationData, skin: number, clipIndex: number): Frame {
    const { frames } = this.template;
    const before = frames.get(animation, skin, clipIndex - 1);
    const isKnown = frames.get(animation, skin, clipIndex) !== null;
    if (!before || isKnown || !this.checkIsSkipFrame(clipIndex)) return super.frameAt(animation, skin, clipIndex);
    return frames.set(animation, skin, clipIndex, before);
  }

  checkIsSkipFrame(clipIndex: number): boolean {
    const maxFps = this.maxFps?.get(this.animationName);
    if (maxFps === undefined) return false;
    const totalFrame = this.getOriTotalFrame();
    const maxFrame = Math.floor((maxFps * this.duration) / 1000);
    if (maxFrame >= totalFrame) return false;
    const interval = totalFrame / (totalFrame - maxFrame);
    return Math.floor(clipIndex % interval) === 0;
  }

  private getOriTotalFrame(): number {
    return Math.floor(0.01 + (this.duration / 1000) * FrameCache.framesPerSecond);
  }
}
