import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';

/** Where the pieces fly, and how far they turn. */
const flights = [
  { x: 350, rotation: 400 },
  { x: 200, rotation: 350 },
  { x: -150, rotation: 250 },
  { x: -250, rotation: -300 },
  { x: -50, rotation: -450 },
];
const fall = { ms: 1200, depth: 800 };

/** How many pieces something breaks into. */
export const pieceCount = flights.length;

/** The pieces of something broken fall from a place of their parent, and are gone. */
export function fallApart(pieces: readonly Sprite[], from: { readonly x: number; readonly y: number }): void {
  for (const [index, piece] of pieces.entries()) {
    const { x, rotation } = flights[index];
    const goal = { x: from.x + x, y: from.y + fall.depth, rotation, alpha: 0.01 };
    Tween.to(piece, goal, fall.ms, { onComplete: () => piece.destroy() });
  }
}
