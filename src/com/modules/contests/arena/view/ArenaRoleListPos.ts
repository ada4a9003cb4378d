import type { Sprite } from '#engine/display/Sprite';

type Place = readonly [x: number, y: number];

/** The height of each pair of places, and their distances from the left edge. */
const pairs = [
  { y: 193, left: 30, right: 340 },
  { y: 456, left: 10, right: 360 },
  { y: 1058, left: 50, right: 320 },
  { y: 1324, left: 30, right: 340 },
  { y: 1590, left: 10, right: 360 },
  { y: 2344, left: 50, right: 320 },
  { y: 2648, left: 30, right: 340 },
  { y: 2952, left: 10, right: 360 },
  { y: 3598, left: 50, right: 320 },
  { y: 3940, left: 30, right: 340 },
  { y: 4282, left: 10, right: 360 },
];

/** The places of the opponents on the ladder: one at the top, the others in pairs below. */
export class ArenaRoleListPos {
  static readonly instance = new ArenaRoleListPos();

  private readonly places: readonly Place[] = [
    [180, 0],
    ...pairs.flatMap(({ y, left, right }): Place[] => [
      [left, y],
      [right, y],
    ]),
  ];

  /** The number of places. */
  get count(): number {
    return this.places.length;
  }

  getPos(index: number): Place | undefined {
    return this.places[index];
  }

  /** Puts a figure on its place. Without such a place, it stays where it is. */
  setArenaRolePos(index: number, widget: Sprite): void {
    const place = this.getPos(index);
    if (place) widget.pos(...place);
  }
}
