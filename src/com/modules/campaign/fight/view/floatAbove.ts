import { TweenUtil } from '#core/util/TweenUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';

/** Lets a bubble pop up over what it is about, and float there. */
export function floatAbove(bubble: Sprite): void {
  if (bubble.visible) return;
  bubble.visible = true;
  bubble.scale(0);
  Tween.to(bubble, { scaleX: 1, scaleY: 1 }, 1000, { ease: ease.elasticOut });
  TweenUtil.onUpDown(bubble, -10, 800);
}
