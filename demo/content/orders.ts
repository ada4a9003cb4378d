import type { Order, Wish } from './make.ts';

/** What has to be made for a path, and which of its files is wanted. */
export interface Source {
  order: Order;
  file: string;
}

/** What paths mean; the first group of a pattern is the order's name. */
const kinds: [pattern: RegExp, kind: Order['kind']][] = [
  [/^res\/effects\/([^/]+)\.(?:atlas|png)$/, 'effect'],
  [/^res\/2d\/(\w+\/[^/]+)\.(?:sk|png)$/, 'skeleton'],
  [/^res\/2d\/spine\/(\w+\/[^/]+)\.(?:json|atlas|png)$/, 'document'],
  [/^(.+\.(?:png|jpg))$/, 'picture'],
];

/** Where a path below the content root comes from; undefined when it's nothing that is drawn or played. */
export function sourceOf(path: string, atlases: ReadonlyMap<string, readonly Wish[]>): Source | undefined {
  const file = path.slice(path.lastIndexOf('/') + 1);
  // Skin sets have the common atlases in folders of their own.
  const [, atlas] = path.match(/^res\/atlas\/(?:common_\w+\/)?(\w+)\.(?:atlas|png)$/) ?? [];
  if (atlas) return { order: { kind: 'atlas', name: atlas, pictures: atlases.get(atlas) ?? [] }, file };
  const [, folder, sound] = path.match(/^res\/(music|sounds_\w+)\/([^/]+)\.\w+$/) ?? [];
  if (sound) return soundSource(sound, folder === 'music');
  for (const [pattern, kind] of kinds) {
    const [, name] = path.match(pattern) ?? [];
    if (name) return { order: { kind, name }, file };
  }
}

/** Every ending is the same sound: players look at the bytes. */
function soundSource(file: string, isMusic: boolean): Source {
  const name = isMusic && !file.startsWith('bg') ? `bgm_${file}` : file;
  return { order: { kind: 'sound', name }, file: name };
}
