import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';

/** Larger heroes would reach beyond the sides of the screen. */
const largestHero = 1.3;

/** Whoever has nothing above him is larger on a higher screen. `drawn` tells its height, and his room, on the lowest one. */
export function growWithScreen(
  screen: Sprite,
  figure: Sprite,
  drawn: { height: number; room: number },
  largest = largestHero,
): void {
  const grow = () => {
    figure.scale(Math.max(1, Math.min(largest, 1 + (screen.height - drawn.height) / drawn.room)));
  };
  screen.on(EventType.RESIZED, figure, grow);
  grow();
}
