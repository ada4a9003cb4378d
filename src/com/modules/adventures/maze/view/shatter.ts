import type { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import { fallApart, pieceCount } from '#ui/controls/fallApart';

const pieceScale = 0.42;

/** Lets the slab of a node that can't be reached any more break and fall. */
export function shatter(slab: Sprite): void {
  const pieces = Array.from({ length: pieceCount }, (_, index) => {
    const piece = slab.addChild(new Image('maze/grid.png'));
    piece.scale(pieceScale);
    return piece.pos(10 + 34 * index, 90 + 20 * (index % 2));
  });
  fallApart(pieces, { x: 0, y: 0 });
}
