import { degrees, radians } from './bones.ts';
import type { Pose } from './Pose.ts';
import { placePoints, pointCount } from './points.ts';
import type { PathShapeData } from './SkeletonData.ts';

/** Pieces into which each curve is cut to measure it. */
const pieces = 16;

/** A path as it lies in the skeleton right now, to be walked along by distance. One object serves all paths. */
export class PathLine {
  length = 0;
  /** Result of `walk`: a place on the path and its direction there. */
  x = 0;
  y = 0;
  angle = 0;
  /** For each point of the path the handle before it, the point and the handle after it. */
  private points = new Float32Array(64);
  private pointCount = 0;
  private closed = false;
  /** How far from the start each piece ends. */
  private ends = new Float32Array(64);
  private endCount = 0;
  private piecesPerCurve = pieces;

  lay(pose: Pose, slot: number, shape: PathShapeData): void {
    this.pointCount = pointCount(shape.points);
    if (this.points.length < this.pointCount * 2) this.points = new Float32Array(this.pointCount * 2);
    placePoints(pose, slot, shape.points, this.points, 0, 1);
    this.closed = shape.closed;
    if (shape.constantSpeed) this.measure();
    else this.useLengths(shape.lengths);
    this.length = this.ends[this.endCount - 1] ?? 0;
  }

  /** Sets x, y and angle for a distance from the start. Beyond the ends of an open path it goes straight on. */
  walk(distance: number): void {
    const { length, ends } = this;
    const way = this.closed && length > 0 ? distance - Math.floor(distance / length) * length : distance;
    let piece = 0;
    while (piece < this.endCount - 1 && ends[piece] < way) piece++;
    const start = piece > 0 ? ends[piece - 1] : 0;
    const share = Math.max(0, Math.min(1, (way - start) / (ends[piece] - start || 1)));
    this.goTo(Math.floor(piece / this.piecesPerCurve), ((piece % this.piecesPerCurve) + share) / this.piecesPerCurve);
    const beyond = way - Math.max(0, Math.min(length, way));
    if (beyond === 0) return;
    this.x += Math.cos(this.angle * radians) * beyond;
    this.y += Math.sin(this.angle * radians) * beyond;
  }

  private get curveCount(): number {
    return Math.max(0, this.pointCount / 3 - (this.closed ? 0 : 1));
  }

  private measure(): void {
    this.startEnds(this.curveCount * pieces, pieces);
    let length = 0;
    for (let piece = 0; piece < this.endCount; piece++) {
      if (piece % pieces === 0) this.goTo(piece / pieces, 0);
      const { x, y } = this;
      this.goTo(Math.floor(piece / pieces), ((piece % pieces) + 1) / pieces);
      length += Math.hypot(this.x - x, this.y - y);
      this.ends[piece] = length;
    }
  }

  /** Takes the lengths of rest: places crowd where the path has been squeezed. */
  private useLengths(lengths: Float32Array): void {
    this.startEnds(Math.min(this.curveCount, lengths.length), 1);
    for (let i = 0; i < this.endCount; i++) this.ends[i] = lengths[i];
  }

  private startEnds(count: number, piecesPerCurve: number): void {
    if (this.ends.length < count) this.ends = new Float32Array(count);
    this.endCount = count;
    this.piecesPerCurve = piecesPerCurve;
  }

  /** Sets x, y and angle for a place on a curve, given as a share of it. */
  private goTo(curve: number, share: number): void {
    this.x = this.curveAt(curve, 0, share);
    this.y = this.curveAt(curve, 1, share);
    // Handles may lie on their points: there the curve has a direction only a little further on.
    const near = Math.max(0.001, Math.min(0.999, share));
    this.angle = Math.atan2(this.slopeAt(curve, 1, near), this.slopeAt(curve, 0, near)) * degrees;
  }

  /** One coordinate of a curve's point (0), the handles between (1, 2) and the next point (3). */
  private corner(curve: number, axis: number, number: number): number {
    return this.points[((curve * 3 + 1 + number) % this.pointCount) * 2 + axis];
  }

  private curveAt(curve: number, axis: number, t: number): number {
    const rest = 1 - t;
    return (
      rest * rest * rest * this.corner(curve, axis, 0) +
      3 * rest * rest * t * this.corner(curve, axis, 1) +
      3 * rest * t * t * this.corner(curve, axis, 2) +
      t * t * t * this.corner(curve, axis, 3)
    );
  }

  private slopeAt(curve: number, axis: number, t: number): number {
    const start = this.corner(curve, axis, 0);
    const leave = this.corner(curve, axis, 1);
    const arrive = this.corner(curve, axis, 2);
    const end = this.corner(curve, axis, 3);
    const rest = 1 - t;
    return rest * rest * (leave - start) + 2 * rest * t * (arrive - leave) + t * t * (end - arrive);
  }
}
