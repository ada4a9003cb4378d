import { ESkeletonType } from '#core/constants/ESkeletonType';
import { Sprite } from '#engine/display/Sprite';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import { warmSkeleton } from '../skill/preloadSkill.ts';

const name = 'startFight';
const shownMs = 1400;
/** In the stage's own layout, which wide windows centre. */
const middle = { x: 360, y: 640 };

/** The banner at the start of a fight. */
export class FightStartAnimation extends Sprite {
  /** It is seen for a moment only, and can't wait for its pictures. */
  static preload(): void {
    warmSkeleton(name, ESkeletonType.UI_EFFECT);
  }

  constructor(onEnd: () => void) {
    super();
    this.mouseEnabled = false;
    const banner = SkeletonManager.ins.createSkeleton(name, ESkeletonType.UI_EFFECT, false);
    banner.pos(middle.x, middle.y);
    this.addChild(banner);
    this.timer.once(shownMs, this, () => {
      this.destroy();
      onEnd();
    });
  }
}
