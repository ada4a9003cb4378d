import { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import { pictures } from '#engine/resource/pictures';

const apart = 50;

/** Arrows along a way. A point that has been passed takes its arrow with it. */
export class WayMarks extends Sprite {
  private readonly count: number;

  /** Without the pictures of the arrows, which the screen loads, there are none. */
  constructor(path: readonly Point[]) {
    super();
    // The last arrow is drawn first: those that are passed leave from the end of the list.
    const marks = marksAlong(path).reverse();
    for (const { x, y, direction } of marks) {
      const arrow = pictures.find(`worldMap/jian_2_${direction}.png`);
      if (arrow) this.graphics.drawTexture(arrow, x - arrow.width / 2, y - arrow.height / 2);
    }
    this.count = this.graphics.commands.length;
  }

  /** Takes away the arrows of the first points. */
  pass(points: number): void {
    this.graphics.truncate(Math.max(0, this.count - points));
  }
}

interface Mark {
  x: number;
  y: number;
  /** 0 to the upper left, 1 upper right, 2 lower left, 3 lower right. */
  direction: number;
}

/** One at the start of each piece of a way, and more where a piece is long. */
export function marksAlong(path: readonly Point[]): Mark[] {
  return path.slice(1).flatMap((to, index) => {
    const from = path[index];
    const length = Math.hypot(to.x - from.x, to.y - from.y);
    const direction = (to.x > from.x ? 1 : 0) + (to.y > from.y ? 2 : 0);
    return Array.from({ length: Math.floor(length / apart) }, (_, step) => {
      const share = (step * apart) / length;
      return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share, direction };
    });
  });
}
