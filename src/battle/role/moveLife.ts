import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Image } from '#engine/ui/Image';

const barMs = 500;

/** Brings a bar of life to a width. What is lost can be seen behind it for a moment longer. */
export function moveLife(life: Image, trail: Image, wanted: number, isAnimated = true): void {
  const width = Math.max(0.1, wanted);
  const isRising = width > life.width;
  Tween.clearAll(life);
  Tween.clearAll(trail);
  if (!isAnimated) trail.width = width;
  else Tween.to(trail, { width }, barMs, { ease: ease.quadOut, delay: isRising ? 0 : barMs });
  if (isAnimated && isRising) Tween.to(life, { width }, barMs, { ease: ease.quadOut });
  else life.width = width;
}
