import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GlobalConfig } from '#core/GlobalConfig';
import { Sprite } from '#engine/display/Sprite';
import { SkeletonManager } from '#ui/animation/SkeletonManager';

const shownMs = 1400;

/** The banner at the start of a fight. */
export class FightStartAnimation extends Sprite {
  constructor(onEnd: () => void) {
    super();
    this.mouseEnabled = false;
    const banner = SkeletonManager.ins.createSkeleton('startFight', ESkeletonType.UI_EFFECT, false);
    banner.pos(GlobalConfig.isYeGame ? GlobalConfig.DeviceW / 2 : 360, 640);
    this.addChild(banner);
    this.timer.once(shownMs, this, () => {
      this.destroy();
      onEnd();
    });
  }
}
