import { type Camera, Group, type Material, Mesh, type Object3D } from 'three';

/** A node of the 3D world that can end, together with what hangs on it. */
export class Node3D extends Group {
  destroyed = false;

  /** Moves on by a frame; the camera is the one that looks on. */
  live(_seconds: number, _camera: Camera): void {}

  /** Children end by their own `destroy`: effects only leave, and wait for their next use. */
  destroy(destroyChildren = true): void {
    if (this.destroyed) return;
    this.destroyed = true;
    this.removeFromParent();
    if (destroyChildren) endChildren(this);
    this.clear();
  }
}

/** Ends what hangs on a node, which may take itself out of its parent meanwhile. */
export function endChildren(node: Object3D): void {
  for (const child of [...node.children]) {
    if (child instanceof Node3D) child.destroy();
    else endChildren(child);
  }
}

export function materialsOf(node: Object3D): Material[] {
  return node instanceof Mesh ? [node.material as Material | Material[]].flat() : [];
}

export function meshesOf(tree: Object3D): Mesh[] {
  const meshes: Mesh[] = [];
  tree.traverse((node) => {
    if (node instanceof Mesh) meshes.push(node);
  });
  return meshes;
}
