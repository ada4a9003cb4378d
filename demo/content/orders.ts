import type { Order, Wish } from './make.ts';

/** What has to be made for a path below the content root; undefined when it's nothing that is drawn or played. */
export function orderFor(path: string, atlases: ReadonlyMap<string, readonly Wish[]>): Order | undefined {
  // Skin sets have the common atlases in folders of their own.
  const [, atlas] = path.match(/^res\/atlas\/(?:common_\w+\/)?(\w+)\.(?:atlas|png)$/) ?? [];
  if (atlas) return { kind: 'atlas', name: atlas, pictures: atlases.get(atlas) ?? [] };
  if (/\.(png|jpg)$/.test(path)) return { kind: 'picture', name: path };
  return undefined;
}
