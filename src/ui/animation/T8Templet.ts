import { UrlConfig } from '#core/UrlConfig';
import { type Armature, ArmatureMode } from '#engine/skeleton/Armature';
import { Templet } from './Templet.ts';

/** The template of a ".json" file, the format of skeleton editors. */
export class T8Templet extends Templet {
  override buildArmature(): Armature {
    return super.buildArmature(ArmatureMode.OwnPose);
  }

  protected urlOf(skName: string, skType: number): string {
    return UrlConfig.getSkeletonJsonUrl(skName, skType);
  }
}
