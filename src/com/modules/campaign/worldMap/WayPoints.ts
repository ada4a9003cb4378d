import { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import { pictures } from '#engine/resource/pictures';
import { marksAlong } from '#world/WayMarks';

const apartMs = 50;

/** A way that appears on the map point by point, for the hero to walk it. */
export class WayPoints extends Sprite {
  private readonly marks: { x: number; y: number }[];
  /** Until the last one is there. */
  readonly ms: number;

  constructor(path: readonly Point[]) {
    super();
    this.marks = marksAlong(path);
    this.ms = apartMs * this.marks.length;
    this.timer.loop(apartMs, this, this.showNext);
  }

  private showNext(): void {
    const mark = this.marks.shift();
    const point = pictures.find('worldMap/point.png');
    if (mark && point) this.graphics.drawTexture(point, mark.x - point.width / 2, mark.y - point.height / 2);
    else this.clearTimer(this, this.showNext);
  }
}
