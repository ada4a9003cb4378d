/*
 * Moves a picture from one point to another and back with chained tweens, each started when the
 * previous one completes, and destroys it after the last round.
 */
import { Tween } from '#engine/core/Tween';
import type { Point } from '#engine/geom/Point';
import { Image } from '#engine/ui/Image';

/**
 * One round takes 800 + 1000 + 500 + 100 = 2400 ms, so three rounds last 7200 ms.
 */
const ms = { before: 800, there: 1000, rest: 500, back: 100 };
const times = 3;

/** A hand that shows three times how the piece is dragged to a room. */
export class GuideSweep extends Image {
  private readonly from: Point;
  private readonly to: Point;

  constructor(from: Point, to: Point) {
    super('common/guide_1.png');
    this.from = from;
    this.to = to;
    this.pos(from.x, from.y);
    // The hand starts on top of the piece and would otherwise catch the finger meant for it.
    this.mouseEnabled = false;
    this.sweep(times);
  }

  private sweep(left: number): void {
    if (left === 0) {
      this.destroy();
      return;
    }
    const back = () =>
      Tween.to(this, { x: this.from.x, y: this.from.y }, ms.back, {
        delay: ms.rest,
        onComplete: () => this.sweep(left - 1),
      });
    Tween.to(this, { x: this.to.x, y: this.to.y }, ms.there, { delay: ms.before, onComplete: back });
  }
}
