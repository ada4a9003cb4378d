import { Euler, MathUtils, Matrix4, type Object3D, Quaternion, Vector3 } from 'three';

// biome-ignore lint/suspicious/noExplicitAny: nodes are made in many ways
type NodeType<Node extends Object3D> = new (...args: any[]) => Node;

/** Nearer than this is the same place. */
const tolerance = 1e-6;

const position = new Vector3();
const look = new Matrix4();
const facing = new Quaternion();
const parentTurn = new Quaternion();

/** Small operations on the trees of 3D nodes. */
export class Game3DUtils {
  static readonly _upVector3 = new Vector3(0, 1, 0);
  /** Cameras look along the other side of what faces us. */
  static readonly _ry = new Vector3(0, 180, 0);
  private static extraTurn: Quaternion | null = null;

  /** Turns a node to face a point, and from there by the angles that were given at the first call of all. */
  static setRotation(node: Object3D, target: Vector3, extra = Game3DUtils._ry): void {
    node.getWorldPosition(position);
    const { x, y, z } = position;
    if ([x - target.x, y - target.y, z - target.z].every((way) => Math.abs(way) < tolerance)) return;
    Game3DUtils.extraTurn ??= quaternionOf(extra).invert();
    facing.setFromRotationMatrix(look.lookAt(position, target, Game3DUtils._upVector3)).multiply(Game3DUtils.extraTurn);
    setWorldTurn(node, facing);
  }

  static LerpVector3(from: Vector3, to: Vector3, t: number, reuse = false): Vector3 {
    return (reuse ? from : from.clone()).lerp(to, t);
  }

  static LerpNum(from: number, to: number, t: number): number {
    return from + t * (to - from);
  }

  /** The lower limit counts first. */
  static Clamp(value: number, min: number, max: number): number {
    return value < min ? min : Math.min(value, max);
  }

  /** Adds all nodes of a type, children before their parents. */
  static getTargetByType<Node extends Object3D>(result: Node[], node: Object3D, type: NodeType<Node>): void {
    for (const child of node.children) Game3DUtils.getTargetByType(result, child, type);
    if (node instanceof type) result.push(node);
  }

  /** Direct children come first, then what lies below them. */
  static getChildByName(name: string, node: Object3D): Object3D | null {
    const own = node.children.find((child) => child.name === name);
    if (own) return own;
    for (const child of node.children) {
      const found = Game3DUtils.getChildByName(name, child);
      if (found) return found;
    }
    return null;
  }

  static setLayer(node: Object3D, layer: number): void {
    node.traverse(({ layers }) => layers.set(layer));
  }
}

/** Turns about the upright axis first, then up or down, then to the side; in degrees. */
export function quaternionOf({ x, y, z }: Vector3): Quaternion {
  const [pitch, yaw, roll] = [x, y, z].map(MathUtils.degToRad);
  return new Quaternion().setFromEuler(new Euler(pitch, yaw, roll, 'YXZ'));
}

export function anglesOf(turn: Quaternion): Vector3 {
  const { x, y, z } = new Euler().setFromQuaternion(turn, 'YXZ');
  return new Vector3(x, y, z).multiplyScalar(MathUtils.RAD2DEG);
}

export function setWorldTurn(node: Object3D, turn: Quaternion): void {
  node.quaternion.copy(turn);
  if (node.parent) node.quaternion.premultiply(node.parent.getWorldQuaternion(parentTurn).invert());
}

export function setWorldPosition(node: Object3D, place: Vector3): void {
  node.position.copy(place);
  if (node.parent) node.parent.worldToLocal(node.position);
}
