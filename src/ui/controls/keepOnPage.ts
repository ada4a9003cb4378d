import type { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';

/** What drifts out of a page's scenery ends at the sides of the page: beside them, wide windows show the town. */
export function keepOnPage(scenery: Sprite): void {
  const { width, height } = scenery;
  // The highest screens are higher than the scene.
  scenery.scrollRect = new Rectangle(0, 0, width, 2 * height);
}
