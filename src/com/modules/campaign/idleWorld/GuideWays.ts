/*
 * Finds ways to walk over a map's net of points. The constructor turns the paths into lists of
 * neighbours. A route then takes the point nearest to each of its two places and searches those
 * lists for the shortest way between them.
 */
import { distance, type Place } from './places.ts';

export interface GuidePoint extends Place {
  readonly id: number;
}

/** The ways of a map: points, and which of them are joined. */
export class GuideWays {
  readonly points: readonly GuidePoint[];
  private readonly joined = new Map<GuidePoint, GuidePoint[]>();

  constructor(points: readonly GuidePoint[], paths: Iterable<{ readonly id1: number; readonly id2: number }>) {
    this.points = points;
    const byId = new Map(points.map((point) => [point.id, point]));
    for (const point of points) this.joined.set(point, []);
    for (const { id1, id2 } of paths) {
      const [one, other] = [byId.get(id1), byId.get(id2)];
      // Paths with an unknown id are skipped; the others are entered at both ends, so they lead in
      // either direction.
      if (!one || !other) continue;
      this.joined.get(one)!.push(other);
      this.joined.get(other)!.push(one);
    }
  }

  nearest(place: Place): GuidePoint | null {
    const nearer = (best: GuidePoint, point: GuidePoint) =>
      distance(point, place) < distance(best, place) ? point : best;
    return this.points.length > 0 ? this.points.reduce(nearer) : null;
  }

  /** The way from one place to another, along the points. It leaves out the first point, which lies beside the start. */
  route(from: Place, to: Place): Place[] {
    const [start, end] = [this.nearest(from), this.nearest(to)];
    // With A, B and C joined in a row, the route from beside A to beside C is B, C, then the
    // target. If no way leads there, it is the target alone.
    const points = start && end ? this.shortest(start, end).slice(1) : [];
    const last = points.at(-1);
    return last && distance(last, to) === 0 ? points : [...points, to];
  }

  /** From the first to the last; empty where no way leads. */
  private shortest(start: GuidePoint, end: GuidePoint): GuidePoint[] {
    const lengths = new Map([[start, 0]]);
    const before = new Map<GuidePoint, GuidePoint>();
    const open = new Set([start]);
    while (open.size > 0) {
      const point = [...open].reduce((best, other) => (lengths.get(other)! < lengths.get(best)! ? other : best));
      // All other open points are at least as far from the start, so no detour can shorten this
      // way any more.
      if (point === end) return wayTo(end, before);
      open.delete(point);
      for (const next of this.joined.get(point)!) {
        const length = lengths.get(point)! + distance(point, next);
        if (length >= (lengths.get(next) ?? Number.POSITIVE_INFINITY)) continue;
        lengths.set(next, length);
        before.set(next, point);
        open.add(next);
      }
    }
    return [];
  }
}

function wayTo(end: GuidePoint, before: ReadonlyMap<GuidePoint, GuidePoint>): GuidePoint[] {
  const way = [end];
  // The start has no entry, as nothing undercuts its length of 0; that ends the loop.
  for (let point = before.get(end); point; point = before.get(point)) way.unshift(point);
  return way;
}
