import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';

/** Larger figures would reach beyond the sides of the screen. */
const largestHero = 1.3;

/**
 * Lets a figure grow with the height of its screen, if nothing lies above it. `drawn` tells the height of the lowest
 * screen, and how much room the figure has there.
 */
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
