import type { Sprite } from '../display/Sprite.ts';
import { Point } from '../geom/Point.ts';

/** Used anew for each node: pointers move more often than frames are drawn. */
const place = new Point();

/** The topmost node that takes the pointer at a point of its parent's space; null when none does. */
export function nodeAt(node: Sprite, parentX: number, parentY: number): Sprite | null {
  if (!node.takesPointer) return null;
  const { x, y } = node.fromParentPoint(place.setTo(parentX, parentY));
  // Only clipping cuts children off: title bars have tabs that stick out of them.
  if (node.scrollRect && !node.scrollRect.contains(x, y)) return null;
  const { children } = node;
  for (let i = children.length - 1; i >= 0; i--) {
    const hit = nodeAt(children[i], x, y);
    if (hit) return hit;
  }
  return node.hits(x, y) ? node : null;
}
