import { type Armature, ArmatureMode } from '#engine/skeleton/Armature';
import { GSkeleton } from './GSkeleton.ts';

/** A portrait: large and alone on its screen, so it moves as smoothly as the screen allows. */
export class GSkeletonLihui extends GSkeleton {
  override aniMode: number = ArmatureMode.OwnPose;

  override setBaseSk(skeleton: Armature): void {
    // Portraits go over softly into a new action.
    skeleton.fadeMs = 250;
    super.setBaseSk(skeleton);
  }
}
