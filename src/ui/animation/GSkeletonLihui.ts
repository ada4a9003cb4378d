import { ArmatureMode } from '#engine/skeleton/Armature';
import { GSkeleton } from './GSkeleton.ts';

/** A portrait: large and alone on its screen, so it moves as smoothly as the screen allows. */
export class GSkeletonLihui extends GSkeleton {
  override aniMode: number = ArmatureMode.OwnPose;
}
