import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { FlyFontVo } from './FlyFontVo.ts';

/** Numbers beside a gain and beside a loss: the pictures of their digits, and what these hold. */
export const gainDigits = { skin: 'flyFont/num_jia.png', sheet: '+0123456789.%' };
export const lossDigits = { skin: 'flyFont/num_jian.png', sheet: '-0123456789.%' };

/** Every line of a fly text comes up the same way. */
export function comeUp(box: Sprite): void {
  box.scale(FlyFontVo.startScale);
  Tween.to(box, { scaleX: FlyFontVo.endScale, scaleY: FlyFontVo.endScale }, FlyFontVo.SCALE_TIEM);
}
