import type { Sprite } from '#engine/display/Sprite';

/** The node at the end of a path of child names, joined by "_". Paths may leave out boxes, but for hidden ones. */
export function findTarget(path: string, panel: Sprite): Sprite | null {
  // Lists and panels answer for what lies in their content.
  const children = Array.from({ length: panel.numChildren }, (_, index) => panel.getChildAt(index)!);
  const own = children.find(({ name }) => name === path);
  if (own) return own;
  // Names may hold a "_" themselves.
  const named = children.filter(({ name }) => path.startsWith(`${name}_`));
  const ways = [
    ...named.map((child) => [child, path.slice(child.name.length + 1)] as const),
    ...children.filter(({ visible }) => visible).map((child) => [child, path] as const),
  ];
  for (const [child, rest] of ways) {
    const target = findTarget(rest, child);
    if (target) return target;
  }
  return null;
}
