import {
  type AnimationClip,
  type BufferGeometry,
  type Group,
  LoadingManager,
  type Material,
  Mesh,
  type Object3D,
  SkinnedMesh,
  Texture,
  Vector3,
} from 'three';
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { clone } from 'three/addons/utils/SkeletonUtils.js';
import { fetchBytes, registerContentType } from '#engine/io/contentTypes';
import { urls } from '#engine/io/urls';
import { Resource } from '#engine/resource/Resource';
import { materialsOf } from './Node3D.ts';
import { type ParticleDescription, ParticleSystem } from './ParticleSystem.ts';

/** Corners that follow a bone by less than this don't go far with it. */
const leastWeight = 0.2;

/** A node tree with its animations, as a file holds it. Whoever shows it takes a copy, and counts as a user. */
export class ModelFile extends Resource {
  readonly clips: readonly AnimationClip[];
  private readonly tree: Group;
  private readonly geometries = new Set<BufferGeometry>();
  private readonly materials = new Set<Material>();

  constructor(tree: Group, clips: readonly AnimationClip[]) {
    super();
    this.tree = tree;
    this.clips = clips;
    tree.traverse((node) => {
      if (!(node instanceof Mesh)) return;
      this.geometries.add(node.geometry);
      for (const material of materialsOf(node)) this.materials.add(material);
      noteReach(node);
    });
  }

  copy(): Object3D {
    return copyOf(this.tree);
  }

  /** Takes everything off the graphics card. What is still shown comes back by itself. */
  unload(): void {
    for (const geometry of this.geometries) geometry.dispose();
    for (const picture of this.pictures) picture.dispose();
  }

  private get pictures(): Texture[] {
    return [...this.materials].flatMap((material) =>
      Object.values(material).filter((value) => value instanceof Texture),
    );
  }

  protected release(): void {
    this.unload();
    for (const { source } of this.pictures) (source.data as ImageBitmap | null)?.close?.();
  }
}

/** Geometry and pictures are shared, materials are the copy's own. */
export function copyOf(tree: Object3D): Object3D {
  const copy = clone(tree);
  copy.traverse((node) => {
    if (node instanceof Mesh) node.material = materialsOf(node).map((material) => material.clone())[0];
  });
  startParticles(copy);
  return copy;
}

/** Ends what a copy has of its own. */
export function disposeCopy(copy: Object3D): void {
  copy.traverse((node) => {
    for (const material of materialsOf(node)) material.dispose();
    if (node instanceof SkinnedMesh) node.skeleton.dispose();
    if (node instanceof ParticleSystem) node.dispose();
  });
}

/** Notes how far from a node something of it may be seen: bones carry their part of a mesh wherever they go. */
function noteReach(mesh: Mesh): void {
  const { geometry } = mesh;
  if (!(mesh instanceof SkinnedMesh)) {
    geometry.computeBoundingSphere();
    const { center, radius } = geometry.boundingSphere!;
    mesh.userData.reach = center.length() + radius;
    return;
  }
  const { skinIndex, skinWeight, position } = geometry.attributes;
  const corner = new Vector3();
  const places = mesh.skeleton.boneInverses.map((inverse) =>
    new Vector3().setFromMatrixPosition(inverse.clone().invert()),
  );
  for (let index = 0; index < position!.count; index++) {
    corner.fromBufferAttribute(position!, index);
    for (let part = 0; part < 4; part++) {
      if (skinWeight!.getComponent(index, part) < leastWeight) continue;
      const bone = skinIndex!.getComponent(index, part);
      const { userData } = mesh.skeleton.bones[bone];
      userData.reach = Math.max(userData.reach ?? 0, corner.distanceTo(places[bone]));
    }
  }
}

/** Meshes that the file wants to have thrown. */
function startParticles(tree: Object3D): void {
  const thrown: Mesh[] = [];
  tree.traverse((node) => {
    if (node instanceof Mesh && node.userData.particles) thrown.push(node);
  });
  for (const mesh of thrown) {
    const system = new ParticleSystem(
      mesh.geometry,
      mesh.material as Material,
      mesh.userData.particles as ParticleDescription,
    );
    system.name = mesh.name;
    system.position.copy(mesh.position);
    system.scale.copy(mesh.scale);
    mesh.parent!.add(system);
    mesh.removeFromParent();
  }
}

async function read(url: string): Promise<ModelFile> {
  const bytes = await fetchBytes(url);
  const folder = url.slice(0, url.lastIndexOf('/') + 1);
  const reader = new GLTFLoader(new LoadingManager().setURLModifier((address) => urls.format(address)));
  const { scene, animations } = await reader.parseAsync(bytes, folder);
  const file = new ModelFile(scene, animations);
  file.url = url;
  return file;
}

registerContentType<ModelFile>('model', { read, resource: (file) => file }, ['lh']);
