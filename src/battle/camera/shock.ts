import type { Course } from '../course.ts';

const frameSeconds = 0.017;

/**
 * Shakes something in periods, each of which may fade. The cell of a skill's row has the whole time in ms, the number of
 * periods, the distances across and down, and the force: below 1 for periods that fade, others enlarge the distances.
 */
export function* shock(cell: string, move: (x: number, y: number) => void): Course {
  const [ms = 0, periods = 1, across = 0, down = 0, force = 1] = cell.split(',').map(Number);
  const period = ms / 1000 / Math.max(1, periods);
  let side = 1;
  for (let seconds = 0; seconds < ms / 1000; seconds += yield) {
    const framesFaded = force < 1 ? (seconds % period) / frameSeconds : 0;
    const strength = force ** (1 + framesFaded);
    move(side * across * strength, side * down * strength);
    side = -side;
  }
  move(0, 0);
}
