import { Tween } from '#engine/core/Tween';

/** Moves between the present values and the given ones for as long as the target lives. */
export function sway<Target extends object>(
  target: Target,
  goal: { readonly [Name in keyof Target]?: number },
  halfMs: number,
): void {
  const numbers = target as Record<string, number>;
  const start = Object.fromEntries(Object.keys(goal).map((name) => [name, numbers[name]!]));
  const move = (to: Record<string, number>, back: Record<string, number>) =>
    Tween.to(target, to, halfMs, { onComplete: () => move(back, to) });
  move(goal as Record<string, number>, start);
}
