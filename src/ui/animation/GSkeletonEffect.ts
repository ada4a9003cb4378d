/*
 * Plays the action "effect" unless told otherwise.
 */
import { ESkeletonAction } from './ESkeletonAction.ts';
import { GSkeleton } from './GSkeleton.ts';

/** A skeletal effect. */
export class GSkeletonEffect extends GSkeleton {
  override actionName: string = ESkeletonAction.EFFECT;

  getSkeletonActionByIndex(aniIndex: number): string | null {
    // Null until a skeleton has come, and for one that isn't a `GVelaSkeleton`.
    return this.velaSkeleton?.template.animations[aniIndex]?.name ?? null;
  }
}
