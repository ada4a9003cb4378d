import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';

/** Where the pieces of a slab fall to, and how far they turn. */
const pieces = [
  { x: 350, rotation: 400 },
  { x: 200, rotation: 350 },
  { x: -150, rotation: 250 },
  { x: -250, rotation: -300 },
  { x: -50, rotation: -450 },
];
const fall = { ms: 1200, depth: 800 };
const pieceScale = 0.42;

/** The slab of a way that wasn't taken breaks and falls. */
export function shatter(slab: Sprite): void {
  for (const [index, { x, rotation }] of pieces.entries()) {
    const piece = slab.addChild(new Image());
    piece.skin = 'maze/grid.png';
    piece.scale(pieceScale);
    piece.pos(10 + 34 * index, 90 + 20 * (index % 2));
    const goal = { x, y: fall.depth, rotation, alpha: 0.01 };
    Tween.to(piece, goal, fall.ms, { onComplete: () => piece.destroy() });
  }
}
