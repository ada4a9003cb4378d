import type { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';

/** Shows the lower part of a picture that lies in a box of its own size: so a ball fills. */
export function fillFromBelow(picture: Sprite, share: number): void {
  const { width, height } = picture;
  const empty = height * (1 - Math.min(Math.max(share, 0), 1));
  picture.y = empty;
  picture.scrollRect = new Rectangle(0, empty, width, height - empty);
}
