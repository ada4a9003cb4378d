/**
 * A mutable area kept as corner and size, from which the far edges are computed at each read.
 */
export class Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;

  constructor(x = 0, y = 0, width = 0, height = 0) {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
  }

  get right(): number {
    return this.x + this.width;
  }

  get bottom(): number {
    return this.y + this.height;
  }

  setTo(x: number, y: number, width: number, height: number): this {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
    return this;
  }

  /**
   * From x 0 with width 100, 0 is inside but 100 isn't.
   */
  contains(x: number, y: number): boolean {
    return x >= this.x && y >= this.y && x < this.x + this.width && y < this.y + this.height;
  }

  /**
   * Touching edges don't count, yet an empty rectangle strictly inside another does.
   */
  intersects({ x, y, right, bottom }: Rectangle): boolean {
    return x < this.right && right > this.x && y < this.bottom && bottom > this.y;
  }
}
