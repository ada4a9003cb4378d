import type { GoodsVO } from '#modules/items/goods/GoodsVO';

/** Whether such a hero may wear a piece, or ride a mount: some ask for a level, and some serve a single hero. */
export const isFor = ({ item }: GoodsVO, heroLevel: number, heroTypeId: number): boolean =>
  item.min_hero_lv <= heroLevel && (item.hero_limit === 0 || item.hero_limit === heroTypeId);
