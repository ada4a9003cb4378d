import type { Sprite } from '#engine/display/Sprite';

/**
 * Something that goes on from frame to frame. Each `yield` waits for the next frame and returns the seconds of play time
 * that have passed.
 */
export type Course = Generator<void, void, number>;

export function* pause(ms: number): Course {
  for (let left = ms / 1000; left > 0; ) left -= yield;
}

/** Moves a node, at so many pixels a second, until it stands on a point. */
export function* moveTo(node: Sprite, x: number, y: number, speed: number): Course {
  for (;;) {
    const step = speed * (yield);
    const [toX, toY] = [x - node.x, y - node.y];
    const distance = Math.hypot(toX, toY);
    if (distance <= step) break;
    node.pos(node.x + (toX / distance) * step, node.y + (toY / distance) * step);
  }
  node.pos(x, y);
}
