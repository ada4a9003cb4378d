import type { Sprite } from '../display/Sprite.ts';
import { classes } from './classes.ts';
import type { SceneDescription, ScenePack } from './description.ts';

const pack: ScenePack = {};

/** The scenes of all screens. They are shared: building from them changes nothing in them. */
export const scenes = {
  /** Adds the scenes of a loaded UI pack. */
  install(loaded: ScenePack): void {
    Object.assign(pack, loaded);
  },

  get(path: string): SceneDescription | null {
    return pack[path] ?? null;
  },
};

/** Gives the view what the scene's root describes: its values, its children and its named members. */
export function buildScene(view: Sprite, root: SceneDescription): void {
  setValues(view, root);
  addChildren(view, view, root);
}

function addChildren(view: Sprite, parent: Sprite, description: SceneDescription): void {
  for (const child of description.child ?? []) {
    const node = createNode(child);
    if (!node) continue;
    setValues(node, child);
    if (child.var) (view as unknown as Record<string, unknown>)[child.var] = node;
    // Added before its own children come, so that they find the size that it takes from its parent.
    parent.addChild(node);
    addChildren(view, node, child);
  }
}

function createNode({ type }: SceneDescription): Sprite | null {
  const NodeClass = classes.get(type);
  // The rest of the screen stays usable; the log names what is missing.
  if (!NodeClass) console.error(`Scene: unknown class "${type}"`);
  return NodeClass ? (new NodeClass() as Sprite) : null;
}

function setValues(node: Sprite, { props }: SceneDescription): void {
  for (const name in props) (node as unknown as Record<string, unknown>)[name] = props[name];
}
