/*
 * Builds a skinned warrior or one of two particle effects, and turns it into the bytes of a binary
 * glTF file. A name picks its maker, which runs only when asked and builds everything afresh, and
 * the tree goes to the exporter together with its clips. The warrior's skeleton and skin both
 * follow the order of the same bones table, which ties each skin index to its bone.
 */
import { type AnimationClip, Bone, Group, MeshStandardMaterial, type Object3D, Skeleton, SkinnedMesh } from 'three';
import { warriorActions } from './actions.ts';
import { brawl, shadow } from './effects.ts';
import { glbOf } from './glb.ts';
import { bones, warriorBody } from './warrior.ts';

interface Model {
  readonly tree: Object3D;
  readonly animations: AnimationClip[];
}

/** Figures are drawn 100 high. */
const modelScale = 0.01;

const painted = () => new MeshStandardMaterial({ vertexColors: true, roughness: 1, metalness: 0 });

function warrior(): Model {
  const made: Record<string, Bone> = {};
  // A bone must come after the one it hangs on in the table, since its parent is looked up among
  // those already made.
  for (const [name, { at, on }] of Object.entries(bones)) {
    const bone = new Bone();
    bone.name = name;
    const [x, y, z] = on ? bones[on].at : [0, 0, 0];
    // The table gives places in the whole figure, but a bone needs its offset from its parent:
    // handLeft gets (19.5 - 14, 42 - 53, 1.6 - 0) = (5.5, -11, 1.6).
    bone.position.set(at[0] - x, at[1] - y, at[2] - z);
    made[name] = bone;
    if (on) made[on].add(bone);
  }
  const mesh = new SkinnedMesh(warriorBody(), painted());
  mesh.name = 'body';
  mesh.add(made.root!);
  mesh.updateMatrixWorld(true);
  mesh.bind(new Skeleton(Object.values(made)));
  // Scaled after binding, so the bind pose stays in the units of the drawing. The bones are
  // children of the mesh and shrink with it.
  mesh.scale.setScalar(modelScale);
  const tree = new Group();
  tree.add(mesh);
  return { tree, animations: warriorActions() };
}

const still = (tree: Object3D): Model => ({ tree, animations: [] });

/** By their place below the folder of 3D files. */
const models: Readonly<Record<string, () => Model>> = {
  'models/Conventional/general': warrior,
  'effects/Conventional/dadou': () => still(brawl(painted())),
  'effects/Conventional/Shadow': () => still(shadow()),
};

/** The file of a model or effect. */
export function modelFile(name: string): Promise<Uint8Array> {
  const { tree, animations } = models[name]();
  return glbOf(tree, animations);
}
