/** Places and directions of the idle world, in pixels of its map. */

export interface Place {
  readonly x: number;
  readonly y: number;
}

/** A figure looks along one of the diagonals: 1 is east or south, -1 west or north. */
export interface Facing {
  readonly x: 1 | -1;
  readonly y: 1 | -1;
}

/** Limits a value to a range. */
export const within = (value: number, start: number, end: number) => Math.max(start, Math.min(value, end));

export const distance = (from: Place, to: Place) => Math.hypot(to.x - from.x, to.y - from.y);

export const facingTo = (from: Place, to: Place): Facing => ({ x: to.x > from.x ? 1 : -1, y: to.y < from.y ? -1 : 1 });

/** The angle between the direction in which somebody looks and a place, in degrees. */
export function angleTo(from: Place, { x, y }: Facing, to: Place): number {
  const length = distance(from, to) * Math.SQRT2;
  if (length === 0) return 0;
  const cosine = (x * (to.x - from.x) + y * (to.y - from.y)) / length;
  return (Math.acos(Math.max(-1, Math.min(1, cosine))) * 180) / Math.PI;
}

// ---- the formation ----

/** Distances between the rows and the files of the formation, for a leader who looks south-east. */
const forward = { x: 250, y: 150 };
const aside = { x: -350, y: 210 };

/** How many rows each place of the line-up is behind the leader, and how many files beside him. */
const behind = [1 / 3, 1 / 3, 1 / 3, 2 / 3, 2 / 3, 2 / 3];
const beside = [-0.2, 0, 0.2, -0.2, 0, 0.2];

/** The place of a hero, by his place in the line-up and by where the leader stands and looks. */
export function slotOf(slot: number, leader: Place, { x, y }: Facing): Place {
  const back = behind[slot];
  const side = beside[slot];
  return {
    x: leader.x - back * forward.x * x + side * aside.x * y,
    y: leader.y - back * forward.y * y + side * aside.y * x,
  };
}
