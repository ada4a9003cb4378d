import type { Item } from './items.ts';

/** What heroes grow with beside levels and stars. `stock` is what rich players begin with. */
type Material = Item & { readonly color: number; readonly stock: number };

/** War souls grow with jade; the stone washes their skills. */
export const [soulJade, soulStone] = [12000161, 12000162] as const;

export const heroMaterials: readonly Material[] = [
  { type_id: soulJade, name: '战魂玉', icon: 'jade_12', color: 4, stock: 2400 },
  { type_id: soulStone, name: '洗炼石', icon: 'gem_9', color: 5, stock: 60 },
];
