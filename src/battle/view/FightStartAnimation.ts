import { ESkeletonType } from '#core/constants/ESkeletonType';
import { Sprite } from '#engine/display/Sprite';
import { SkeletonManager } from '#ui/animation/SkeletonManager';

const shownMs = 1400;
/** In the stage's own layout, which wide windows centre. */
const middle = { x: 360, y: 640 };

/** The banner at the start of a fight. */
export class FightStartAnimation extends Sprite {
  constructor(onEnd: () => void) {
    super();
    this.mouseEnabled = false;
    const banner = SkeletonManager.ins.createSkeleton('startFight', ESkeletonType.UI_EFFECT, false);
    banner.pos(middle.x, middle.y);
    this.addChild(banner);
    this.timer.once(shownMs, this, () => {
      this.destroy();
      onEnd();
    });
  }
}
