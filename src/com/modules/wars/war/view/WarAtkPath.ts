import { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';

/** Who attacks, which decides the colour of the path. */
export const PathType = { Horde: 1, Others: 2, Own: 3 } as const;

const markGap = 20;
const markSize = 14;
const framesPerPixel = 7;

/** Arrowheads that wander from one place to another. They are laid out upwards, as their picture points, and turned. */
export class WarAtkPath extends Sprite {
  private readonly distance: number;
  private readonly marks: readonly Image[];

  constructor(type: number, from: { x: number; y: number }, to: { x: number; y: number }) {
    super();
    const [x, y] = [to.x - from.x, to.y - from.y];
    this.distance = Math.hypot(x, y);
    this.mouseEnabled = false;
    this.pos(from.x, from.y).rotation = (Math.atan2(y, x) * 180) / Math.PI + 90;
    this.marks = Array.from({ length: Math.floor(this.distance / markGap) }, (_, index) =>
      this.addChild(new Image(`common/path_${type}.png`))
        .size(markSize, markSize)
        .pos(-markSize / 2, -index * markGap),
    );
    this.timer.frameLoop(framesPerPixel, this, this.wander);
  }

  private wander(): void {
    for (const mark of this.marks) mark.y = -((1 - mark.y) % this.distance);
  }
}
