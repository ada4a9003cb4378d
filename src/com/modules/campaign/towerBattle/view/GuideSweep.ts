import { Tween } from '#engine/core/Tween';
import { Image } from '#engine/ui/Image';

const way = { from: 250, to: 570, y: 1000 };
const ms = { before: 800, there: 1000, rest: 500, back: 100 };
const times = 3;

/** A hand that shows three times how the piece is dragged to the next house. */
export class GuideSweep extends Image {
  constructor() {
    super('common/guide_1.png');
    this.pos(way.from, way.y);
    this.mouseEnabled = false;
    this.sweep(times);
  }

  private sweep(left: number): void {
    if (left === 0) {
      this.destroy();
      return;
    }
    const back = () =>
      Tween.to(this, { x: way.from }, ms.back, { delay: ms.rest, onComplete: () => this.sweep(left - 1) });
    Tween.to(this, { x: way.to }, ms.there, { delay: ms.before, onComplete: back });
  }
}
