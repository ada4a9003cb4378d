import type { Sprite } from '#engine/display/Sprite';

type Place = readonly [x: number, y: number];

/** The heights of the pairs, and how far apart the two stand. */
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

/** Where the arena's opponents stand: the best alone at the top, the others below in pairs. */
export class ArenaRoleListPos {
  static readonly instance = new ArenaRoleListPos();

  private readonly places: readonly Place[] = [
    [180, 0],
    ...pairs.flatMap(({ y, left, right }): Place[] => [
      [left, y],
      [right, y],
    ]),
  ];

  /** How many can stand there. */
  get count(): number {
    return this.places.length;
  }

  getPos(index: number): Place | undefined {
    return this.places[index];
  }

  /** Beyond the last place, nobody is moved. */
  setArenaRolePos(index: number, widget: Sprite): void {
    const place = this.getPos(index);
    if (place) widget.pos(...place);
  }
}
