import type { Image } from '#engine/ui/Image';

interface ThreeStars {
  readonly star1: Image;
  readonly star2: Image;
  readonly star3: Image;
}

/** Lights as many stars as the difficulty of a cleared pass is worth. */
export function showStars({ star1, star2, star3 }: ThreeStars, lit: number): void {
  for (const [index, star] of [star1, star2, star3].entries()) star.disabled = index >= lit;
}
