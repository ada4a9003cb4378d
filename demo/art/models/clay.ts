/** Forms bodies out of rings, as a potter does, with their colours, their ink lines and the bones that carry them. */
import {
  type BufferAttribute,
  BufferGeometry,
  CatmullRomCurve3,
  Color,
  Float32BufferAttribute,
  MathUtils,
  Quaternion,
  Uint16BufferAttribute,
  Vector3,
} from 'three';
import { mergeGeometries } from 'three/addons/utils/BufferGeometryUtils.js';
import { palette } from '../palette.ts';

/** Light, main and dark tone. */
export type Tones = readonly [light: string, main: string, dark: string];
/** By the names of up to two bones, how much each carries. */
export type Hold = Readonly<Record<string, number>>;

export interface Ring {
  readonly x?: number;
  readonly y: number;
  readonly z?: number;
  readonly width: number;
  /** As the width, unless it says otherwise. */
  readonly depth?: number;
  readonly hold?: Hold;
  /** From level. */
  readonly turn?: Quaternion;
}

export interface Body {
  readonly tones: Tones;
  /** The bone that carries it, where no ring names others. Things without a skeleton have none. */
  readonly bone?: string;
  /** Corners of each ring. */
  readonly corners?: number;
  /** 2 is round; the higher, the more like a box. */
  readonly square?: number;
  /** Whether the rings of the limb follow its bends softly, and stand across its way instead of level. */
  readonly isBent?: boolean;
  /** Width of the ink line around it. */
  readonly line?: number;
  /** Carries each corner in a way of its own. */
  readonly holdAt?: (place: Vector3) => Hold;
}

/** Where the painted light comes from. */
const sun = new Vector3(-0.25, 0.85, 0.5).normalize();
const ink = new Color(palette.ink);
export const lineWidth = 0.85;

/** Turns figures into one geometry for a skeleton with these bones. */
export class Clay {
  private readonly pieces: BufferGeometry[] = [];
  private readonly bones: readonly string[];

  constructor(bones: readonly string[] = []) {
    this.bones = bones;
  }

  /** A closed body through all rings, from below to above. */
  loft(given: readonly Ring[], body: Body): this {
    const { corners = 14, square = 2, isBent = false } = body;
    const rings = isBent ? bend(given) : given;
    const [places, holds, faces]: [Vector3[], Hold[], number[]] = [[], [], []];
    const put = (place: Vector3, hold: Hold) => {
      holds.push(body.holdAt?.(place) ?? hold);
      return places.push(place) - 1;
    };
    const holdOf = (ring: Ring) => ring.hold ?? { [body.bone ?? '']: 1 };
    rings.forEach((ring, index) => {
      const { x = 0, y, z = 0, width, depth = width, turn } = ring;
      for (let corner = 0; corner < corners; corner++) {
        const way = (corner / corners) * 2 * Math.PI;
        const side = (value: number) => Math.sign(value) * Math.abs(value) ** (2 / square);
        const place = new Vector3(width * side(Math.sin(way)), 0, depth * side(Math.cos(way)));
        if (turn) place.applyQuaternion(turn);
        put(place.add(new Vector3(x, y, z)), holdOf(ring));
        if (index === 0) continue;
        const [low, high, next] = [(index - 1) * corners, index * corners, (corner + 1) % corners];
        faces.push(low + corner, low + next, high + next, low + corner, high + next, high + corner);
      }
    });
    const close = (ring: Ring, first: number, isTop: boolean) => {
      const middle = put(new Vector3(ring.x ?? 0, ring.y, ring.z ?? 0), holdOf(ring));
      for (let corner = 0; corner < corners; corner++) {
        const edge = [first + corner, first + ((corner + 1) % corners)];
        faces.push(middle, ...(isTop ? edge : edge.reverse()));
      }
    };
    close(rings[0], 0, false);
    close(rings.at(-1)!, (rings.length - 1) * corners, true);
    return this.add(places, faces, holds, body);
  }

  ball({ x = 0, y, z = 0, width, depth = width }: Ring, height: number, body: Body, steps = 7): this {
    const rings = Array.from({ length: steps + 1 }, (_, step) => {
      const way = Math.PI * (Math.max(0.02, Math.min(0.98, step / steps)) - 0.5);
      return { x, y: y + height * Math.sin(way), z, width: width * Math.cos(way), depth: depth * Math.cos(way) };
    });
    return this.loft(rings, body);
  }

  /** A flat shape between its outline's points, which go around against the clock for those who look at it. */
  patch(points: readonly Vector3[], color: string, bone = ''): this {
    const faces = points.slice(2).flatMap((_, index) => [0, index + 1, index + 2]);
    const holds = points.map(() => ({ [bone]: 1 }));
    return this.add([...points], faces, holds, { tones: [color, color, color], bone, line: 0 });
  }

  build(): BufferGeometry {
    return mergeGeometries(this.pieces);
  }

  private add(places: Vector3[], faces: number[], holds: Hold[], { tones, line = lineWidth }: Body): this {
    const body = new BufferGeometry().setFromPoints(places).setIndex(faces);
    body.computeVertexNormals();
    this.dress(body, holds, (normal) => toneOf(tones, normal));
    this.pieces.push(body);
    if (line > 0) this.pieces.push(this.outline(body, faces, holds, line));
    return this;
  }

  /** The same body, a little larger and turned inside out: only its edge can be seen. */
  private outline(body: BufferGeometry, faces: readonly number[], holds: Hold[], line: number): BufferGeometry {
    const { position, normal } = body.attributes;
    const places = holds.map((_, index) =>
      new Vector3().fromBufferAttribute(normal!, index).multiplyScalar(line).add(cornerOf(position!, index)),
    );
    const hull = new BufferGeometry().setFromPoints(places).setIndex(faces.toReversed());
    hull.setAttribute('normal', normal!);
    this.dress(hull, holds, () => ink);
    return hull;
  }

  private dress(body: BufferGeometry, holds: readonly Hold[], colorOf: (normal: Vector3) => Color): void {
    const { normal } = body.attributes;
    const colors = holds.flatMap((_, index) => colorOf(cornerOf(normal!, index)).toArray());
    body.setAttribute('color', new Float32BufferAttribute(colors, 3));
    if (this.bones.length === 0) return;
    const carried = holds.map((hold) => Object.entries(hold));
    const four = (pick: (entry: [string, number]) => number) =>
      carried.flatMap((entries) => [0, 1, 2, 3].map((part) => (entries[part] ? pick(entries[part]) : 0)));
    body.setAttribute(
      'skinIndex',
      new Uint16BufferAttribute(
        four(([name]) => this.boneOf(name)),
        4,
      ),
    );
    body.setAttribute(
      'skinWeight',
      new Float32BufferAttribute(
        four(([, share]) => share),
        4,
      ),
    );
  }

  private boneOf(name: string): number {
    const index = this.bones.indexOf(name);
    if (index < 0) throw new Error(`There is no bone "${name}"`);
    return index;
  }
}

const stepsBetween = 3;
const up = new Vector3(0, 1, 0);

/** More rings between the given ones, across the way through all of them. */
function bend(rings: readonly Ring[]): Ring[] {
  const way = new CatmullRomCurve3(rings.map(({ x = 0, y, z = 0 }) => new Vector3(x, y, z)));
  const count = (rings.length - 1) * stepsBetween;
  return Array.from({ length: count + 1 }, (_, index) => {
    const [before, part] = [Math.min(Math.floor(index / stepsBetween), rings.length - 2), index / stepsBetween];
    const [one, next] = [rings[before], rings[before + 1]];
    const between = (from: number, to: number) => MathUtils.lerp(from, to, part - before);
    const { x, y, z } = way.getPoint(index / count);
    const turn = new Quaternion().setFromUnitVectors(up, way.getTangent(index / count));
    const width = between(one.width, next.width);
    const depth = between(one.depth ?? one.width, next.depth ?? next.width);
    return { x, y, z, width, depth, turn, hold: part - before < 0.5 ? one.hold : next.hold };
  });
}

const cornerOf = (attribute: BufferGeometry['attributes'][string], index: number) =>
  new Vector3().fromBufferAttribute(attribute as BufferAttribute, index);

/** Painted light: three tones with soft edges. */
function toneOf([light, main, dark]: Tones, normal: Vector3): Color {
  const brightness = normal.dot(sun);
  const tone = new Color(main).lerp(new Color(dark), MathUtils.smoothstep(-brightness, -0.15, 0.55));
  return tone.lerp(new Color(light), MathUtils.smoothstep(brightness, 0.55, 0.95));
}
