import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ResManager } from '#core/ResManager';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import { warmSkeleton } from '../skill/preloadSkill.ts';

const name = 'startFight';
const shownMs = 1400;
/** From when on nobody waits for its picture any more. */
const longestMs = 3000;
/** In the stage's own layout, which wide windows centre. */
const middle = { x: 360, y: 640 };

/** The banner at the start of a fight. */
export class FightStartAnimation extends Sprite {
  /** It opens the fight, and shouldn't keep it waiting. */
  static preload(): void {
    const files = SkeletonManager.ins.missingFiles(name, ESkeletonType.UI_EFFECT);
    if (files.length === 0) return;
    ResManager.loadFightEffect(files);
    warmSkeleton(name, ESkeletonType.UI_EFFECT);
  }

  constructor(onEnd: () => void) {
    super();
    this.mouseEnabled = false;
    const banner = SkeletonManager.ins.createSkeleton(name, ESkeletonType.UI_EFFECT, false);
    banner.pos(middle.x, middle.y);
    this.addChild(banner);
    const end = () => {
      this.destroy();
      onEnd();
    };
    const show = () => this.timer.once(shownMs, this, end);
    this.timer.once(longestMs, this, end);
    if (banner.isLoadComplete) show();
    else banner.once(EventType.COMPLETE, this, show);
  }
}
