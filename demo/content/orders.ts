import type { Order, Wish } from './make.ts';

/** What has to be made for a path, and which of its files is wanted. */
export interface Source {
  order: Order;
  file: string;
}

/** Where a path below the content root comes from; undefined when it's nothing that is drawn or played. */
export function sourceOf(path: string, atlases: ReadonlyMap<string, readonly Wish[]>): Source | undefined {
  const file = path.slice(path.lastIndexOf('/') + 1);
  // Skin sets have the common atlases in folders of their own.
  const [, atlas] = path.match(/^res\/atlas\/(?:common_\w+\/)?(\w+)\.(?:atlas|png)$/) ?? [];
  if (atlas) return { order: { kind: 'atlas', name: atlas, pictures: atlases.get(atlas) ?? [] }, file };
  const [, effect] = path.match(/^res\/effects\/([^/]+)\.(?:atlas|png)$/) ?? [];
  if (effect) return { order: { kind: 'effect', name: effect }, file };
  const [, skeleton] = path.match(/^res\/2d\/(\w+\/[^/]+)\.(?:sk|png)$/) ?? [];
  if (skeleton) return { order: { kind: 'skeleton', name: skeleton }, file };
  // Every ending is the same sound: players look at the bytes.
  const [, sound] = path.match(/^res\/(?:music|sounds_\w+)\/([^/]+)\.\w+$/) ?? [];
  if (sound) return { order: { kind: 'sound', name: sound }, file: sound };
  return /\.(png|jpg)$/.test(path) ? { order: { kind: 'picture', name: path }, file } : undefined;
}
