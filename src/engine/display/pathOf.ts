import type { Sprite } from './Sprite.ts';

/** A node and all that it lies in, from the inside. */
export function pathOf(node: Sprite): Sprite[] {
  const path: Sprite[] = [];
  for (let one: Sprite | null = node; one; one = one.parent) path.push(one);
  return path;
}
