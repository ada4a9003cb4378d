import type { Sprite } from '#engine/display/Sprite';

/** The part of the way to its goal that the map goes at each frame. */
const eagerness = 0.8;
/** The map has arrived when it is nearer to its goal than this. */
const arrived = 0.5;

interface Range {
  readonly min: number;
  readonly max: number;
}

const within = (value: number, { min, max }: Range) => Math.min(max, Math.max(min, value));

/** Lets the player drag the city's map, which follows the finger softly and never shows what lies beyond its edge. */
export class CityScroll {
  /** How far the map has been pushed to the left and up. */
  x = 0;
  y = 0;
  private goalX = 0;
  private goalY = 0;
  private rangeX: Range = { min: 0, max: 0 };
  private rangeY: Range = { min: 0, max: 0 };
  private readonly map: Sprite;

  constructor(map: Sprite) {
    this.map = map;
  }

  setRange(rangeX: Range, rangeY: Range): void {
    this.rangeX = rangeX;
    this.rangeY = rangeY;
  }

  jumpTo(x: number, y: number): void {
    this.goalX = within(x, this.rangeX);
    this.goalY = within(y, this.rangeY);
    this.place(this.goalX, this.goalY);
  }

  /** Moves the map with the finger, which has moved by this much. */
  drag(byX: number, byY: number): void {
    this.goalX = within(this.goalX - byX, this.rangeX);
    this.goalY = within(this.goalY - byY, this.rangeY);
    this.map.timer.frameLoop(1, this, this.follow);
  }

  private follow(): void {
    const [wayX, wayY] = [this.goalX - this.x, this.goalY - this.y];
    const isThere = Math.abs(wayX) < arrived && Math.abs(wayY) < arrived;
    if (isThere) {
      this.map.timer.clear(this, this.follow);
      this.place(this.goalX, this.goalY);
    } else {
      this.place(this.x + wayX * eagerness, this.y + wayY * eagerness);
    }
  }

  private place(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.map.pos(-x, -y);
  }
}
