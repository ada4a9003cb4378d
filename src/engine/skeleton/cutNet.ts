import type { MeshData, Points } from './SkeletonData.ts';

/** What a mesh is made of: points with their place in the picture, and triangles between them. */
export type MeshNet = Pick<MeshData, 'uvs' | 'triangles' | 'points'>;

/** A rectangle within a picture, in shares of its size. */
export interface Part {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** A corner of a triangle: its place in the picture, and how much of each of the mesh's points is in it. */
interface Corner {
  /** Triangles that touch share their corners: equal ones have one name. */
  name: string;
  u: number;
  v: number;
  shares: ReadonlyMap<number, number>;
}

/** How far a corner lies within one side of the part. */
type Side = (corner: Corner) => number;

/**
 * Cuts a mesh down to the part of its picture that an atlas has kept: beyond, it would show its neighbours on the
 * sheet. New corners follow the bones of the points that they lie between.
 */
export function cutNet(net: MeshNet, { left, top, right, bottom }: Part): MeshNet {
  const sides: Side[] = [({ u }) => u - left, ({ v }) => v - top, ({ u }) => right - u, ({ v }) => bottom - v];
  const corners = Array.from({ length: net.uvs.length / 2 }, (_, point): Corner => {
    return { name: `${point}`, u: net.uvs[point * 2], v: net.uvs[point * 2 + 1], shares: new Map([[point, 1]]) };
  });
  const isInside = (corner: Corner) => sides.every((side) => side(corner) >= 0);
  if (corners.every(isInside)) return net;

  const triangles: Corner[] = [];
  for (let i = 0; i < net.triangles.length; i += 3) {
    const triangle = [0, 1, 2].map((k) => corners[net.triangles[i + k]]);
    const [first, ...others] = triangle.every(isInside) ? triangle : sides.reduce(cutAlong, triangle);
    // What is left is convex: triangles from its first corner fill it.
    for (let k = 1; k < others.length; k++) triangles.push(first, others[k - 1], others[k]);
  }
  const kept = new Map(triangles.map((corner) => [corner.name, corner]));
  const numbers = new Map([...kept.keys()].map((name, number) => [name, number]));
  return {
    uvs: Float32Array.from([...kept.values()].flatMap(({ u, v }) => [u, v])),
    triangles: Uint16Array.from(triangles, ({ name }) => numbers.get(name)!),
    points: mixPoints(net.points, [...kept.values()]),
  };
}

/** Keeps what lies within one side. */
function cutAlong(corners: Corner[], side: Side): Corner[] {
  return corners.flatMap((corner, index) => {
    const before = corners.at(index - 1)!;
    const now = side(corner);
    const then = side(before);
    const crossing = now >= 0 !== then >= 0 ? [mix(before, corner, then / (then - now))] : [];
    return now >= 0 ? [...crossing, corner] : crossing;
  });
}

function mix(from: Corner, to: Corner, share: number): Corner {
  // Seen from the triangle on the other side, the corner has to be the same.
  if (from.name > to.name) return mix(to, from, 1 - share);
  const shares = new Map([...from.shares].map(([point, part]) => [point, part * (1 - share)]));
  for (const [point, part] of to.shares) shares.set(point, (shares.get(point) ?? 0) + part * share);
  const name = `(${from.name} ${to.name} ${share.toFixed(4)})`;
  return { name, u: from.u + (to.u - from.u) * share, v: from.v + (to.v - from.v) * share, shares };
}

interface Pull {
  x: number;
  y: number;
  weight: number;
}

function mixPoints(points: Points, corners: readonly Corner[]): Points {
  const pulls = pullsOf(points);
  const bones: number[] = [];
  const values: number[] = [];
  for (const { shares } of corners) {
    const mixed = mixPulls([...shares].flatMap(([point, share]) => pulls[point].map((pull) => [...pull, share])));
    if (points.bones.length > 0) bones.push(mixed.size, ...mixed.keys());
    for (const { x, y, weight } of mixed.values()) {
      values.push(x / weight, y / weight);
      if (points.bones.length > 0) values.push(weight);
    }
  }
  return { bones: Uint16Array.from(bones), values: Float32Array.from(values) };
}

/** Pulls of one bone at several points add up to one at the point between them. */
function mixPulls(pulls: readonly [bone: number, pull: Pull, share: number][]): ReadonlyMap<number, Pull> {
  const mixed = new Map<number, Pull>();
  for (const [bone, { x, y, weight }, share] of pulls) {
    const part = weight * share;
    if (part === 0) continue;
    const sum = mixed.get(bone) ?? { x: 0, y: 0, weight: 0 };
    mixed.set(bone, { x: sum.x + x * part, y: sum.y + y * part, weight: sum.weight + part });
  }
  return mixed;
}

/** For each point its bones; those on the slot's bone have one without a number. */
function pullsOf({ bones, values }: Points): [bone: number, Pull][][] {
  const points: [number, Pull][][] = [];
  if (bones.length === 0) {
    for (let i = 0; i < values.length; i += 2) points.push([[-1, { x: values[i], y: values[i + 1], weight: 1 }]]);
    return points;
  }
  let at = 0;
  for (let i = 0; i < bones.length; i += bones[i] + 1) {
    const own = Array.from(bones.subarray(i + 1, i + 1 + bones[i]));
    points.push(own.map((bone) => [bone, { x: values[at++], y: values[at++], weight: values[at++] }]));
  }
  return points;
}
