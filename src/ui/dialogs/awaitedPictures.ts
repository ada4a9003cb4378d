import type { Sprite } from '#engine/display/Sprite';
import { atlases } from '#engine/resource/atlases';
import { pictures } from '#engine/resource/pictures';
import { scenes } from '#engine/scene/buildScene';
import type { SceneDescription } from '#engine/scene/description';
import { Skinned } from '#engine/ui/Skinned';

/** Pictures of the city come in several sets. Scenes name the first, but another one may be shown. */
const ofCity = /\bplatform_/;
/** Pictures of up to this area are icons: a screen opens without them. */
const largestIcon = 150 * 150;

/** The files of all pictures that a screen shows and that are still on their way. */
export function awaitedPictures(screen: Sprite): { large: string[]; icons: string[] } {
  const awaited = [...awaitedBelow(screen)];
  return { large: filesOf(awaited.filter(isLarge)), icons: filesOf(awaited.filter((one) => !isLarge(one))) };
}

function* awaitedBelow(node: Sprite): Generator<Skinned> {
  if (!node.visible) return;
  if (node instanceof Skinned && node.awaited) yield node;
  for (const child of node.children) yield* awaitedBelow(child);
}

const filesOf = (images: readonly Skinned[]) => [
  ...new Set(images.map(({ awaited }) => atlases.fileOf(awaited) ?? awaited)),
];

/** One without a size of its own takes that of its picture, which nobody knows yet. */
const isLarge = ({ width, height }: Skinned) => width * height === 0 || width * height > largestIcon;

/** The files of all pictures that a scene names and that aren't there yet. */
export function missingPictures(scene: string): string[] {
  const description = scenes.get(scene);
  return [...new Set(description ? missingBelow(description) : [])];
}

function* missingBelow({ props, child = [] }: SceneDescription): Generator<string> {
  const skin = props?.skin;
  if (typeof skin === 'string' && !ofCity.test(skin) && !pictures.find(skin)) {
    const file = atlases.fileOf(skin) ?? skin;
    // Without the table of atlases, nobody knows which one holds the others.
    if (file.startsWith('res/')) yield file;
  }
  for (const part of child) yield* missingBelow(part);
}
