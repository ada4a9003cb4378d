import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { FlyFontVo } from './FlyFontVo.ts';

/** Numbers beside a gain and beside a loss: the pictures of their digits, and what these hold. */
export const gainDigits = { skin: 'flyFont/num_jia.png', sheet: '+0123456789.%' };
export const lossDigits = { skin: 'flyFont/num_jian.png', sheet: '-0123456789.%' };

const betweenLinesMs = 90;

/** Every line of a fly text strikes home the same way, one after the other. */
export function comeUp(line: Sprite, order: number): void {
  const box = line.getChildAt(0)!;
  const { startScale, endScale, SCALE_TIEM } = FlyFontVo;
  const delay = order * betweenLinesMs;
  box.scale(startScale);
  box.alpha = 0;
  Tween.to(box, { alpha: 1 }, SCALE_TIEM / 2, { delay });
  Tween.to(box, { scaleX: endScale, scaleY: endScale }, SCALE_TIEM, { delay, ease: ease.quadIn });
}

/** Light breaks out behind what has grown, and lets it be seen again. */
export function shine(glory: Sprite): void {
  Tween.clearAll(glory);
  glory.scale(0.2);
  glory.alpha = 1;
  Tween.to(glory, { scaleX: 1.1, scaleY: 1.1, rotation: glory.rotation + 20 }, 600, { ease: ease.quadOut });
  Tween.to(glory, { alpha: 0 }, 450, { delay: 250 });
}
