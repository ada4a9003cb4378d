import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import { isPlayedByFighters } from './ESkeletonAction.ts';
import { GVelaSkeleton } from './GVelaSkeleton.ts';
import { Templet } from './Templet.ts';

/** The template of a ".sk" file, the engine's own format. */
export class GTemplet extends Templet {
  override buildArmature(aniMode = 0): GVelaSkeleton {
    return new GVelaSkeleton(this, aniMode);
  }

  protected urlOf(skName: string, skType: number): string {
    return UrlConfig.getSkeletonUrl(skName, skType);
  }

  protected override onLoaded(): void {
    // Effects come and go quickly: their files stay at hand.
    this.keepsFile = this.skType === ESkeletonType.EFFECT;
    if (!this.keepsFile) this.dropFile();
    if (this.skType === ESkeletonType.MODEL_ACTION) this.dropUnusedActions();
  }

  private dropUnusedActions(): void {
    this.animations.forEach((animation, index) => {
      if (index > 0 && !isPlayedByFighters(animation!.name)) this.removeAnimation(index);
    });
  }
}
