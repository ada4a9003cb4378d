/** A shape that takes pointer input instead of a node's rectangle, in the node's own coordinates. */
export interface HitArea {
  contains(x: number, y: number): boolean;
}

/** An area given by its corners, x, y, x, y … */
export class PolygonArea implements HitArea {
  readonly points: readonly number[];

  constructor(points: readonly number[]) {
    this.points = points;
  }

  contains(x: number, y: number): boolean {
    const { points } = this;
    let inside = false;
    // Counts how often a ray to the right crosses the border.
    for (let i = 0, j = points.length - 2; i < points.length; j = i, i += 2) {
      const [x1, y1, x2, y2] = [points[i], points[i + 1], points[j], points[j + 1]];
      if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) inside = !inside;
    }
    return inside;
  }
}

/** An area with parts left out: pointers there reach whatever lies below the node. */
export class AreaWithHoles implements HitArea {
  readonly area: HitArea;
  readonly holes: readonly HitArea[];

  constructor(area: HitArea, holes: readonly HitArea[]) {
    this.area = area;
    this.holes = holes;
  }

  contains(x: number, y: number): boolean {
    return this.area.contains(x, y) && !this.holes.some((hole) => hole.contains(x, y));
  }
}
