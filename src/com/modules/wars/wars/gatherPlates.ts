import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import type { TiledSceneHeroSimple } from '#world/TiledSceneHeroSimple';

/** Name plates that are closer than this would cover each other. */
const near = { width: 206, height: 56 };

/**
 * Hides name plates that couldn't be read. Of armies that march together, only the first one keeps its plate, which also
 * shows how many others there are. Plates that something covers are hidden altogether.
 */
export function gatherPlates(armies: readonly TiledSceneHeroSimple[], covers: readonly Sprite[] = []): void {
  const speakers = new Map<TiledSceneHeroSimple, number>();
  for (const army of armies) {
    if (army.plate && covers.some((cover) => meet(cover, army.plate!))) {
      army.plate.visible = false;
      continue;
    }
    const speaker = [...speakers.keys()].find(
      ({ x, y }) => Math.abs(x - army.x) < near.width && Math.abs(y - army.y) < near.height,
    );
    if (army.plate) army.plate.visible = !speaker;
    speakers.set(speaker ?? army, speaker ? speakers.get(speaker)! + 1 : 0);
  }
  for (const [{ plate }, others] of speakers) plate?.speakFor(others);
}

/** Whether two nodes cover each other on the screen, at least in part. */
export function meet(one: Sprite, other: Sprite): boolean {
  const [a, b] = [one, other].map((node) => ({
    start: node.localToGlobal(new Point(0, 0)),
    end: node.localToGlobal(new Point(node.width, node.height)),
  }));
  return a.start.x < b.end.x && b.start.x < a.end.x && a.start.y < b.end.y && b.start.y < a.end.y;
}
