import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';

/** Lets a hand's finger tap, without end. */
export const letTap = (finger: Sprite): void => sway(finger, { x: 10, y: 10 }, 400);

/** How much room a hand takes right of what it points at, and below. */
export const reach = { x: 100, y: 90 };

/** Turns a hand near these edges of the screen, so that it comes from the other side and all of it is seen. */
export function turnHand(hand: Sprite, x: number, y: number, right: number, bottom: number): void {
  hand.scale(x > right - reach.x ? -1 : 1, y > bottom - reach.y ? -1 : 1);
}

/** Moves between the present values and the given ones for as long as the target lives. */
export function sway<Target extends object>(
  target: Target,
  goal: { readonly [Name in keyof Target]?: number },
  halfMs: number,
): void {
  const numbers = target as Record<string, number>;
  const start = Object.fromEntries(Object.keys(goal).map((name) => [name, numbers[name]]));
  const move = (to: Record<string, number>, back: Record<string, number>) =>
    Tween.to(target, to, halfMs, { onComplete: () => move(back, to) });
  move(goal as Record<string, number>, start);
}
