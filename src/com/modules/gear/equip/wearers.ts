import type { GoodsVO } from '#modules/items/goods/GoodsVO';

/** Equipment that others than heroes wear. The features that keep it put themselves here at start-up. */
export const wearers = {
  lord: {
    /** What the lord wears of a kind. */
    getEquipGoodsVo: (_kind: number): GoodsVO | null => null,
    /** How far the lord's place for this kind is strengthened. That belongs to the place, whatever he wears there. */
    strengthOf: (_kind: number): number => 0,
  },
  /** What commanders wear in the wars between servers. */
  commander: {
    isWearing: (_kind: number): boolean => false,
    load(_goodsId: number, _kind: number): void {},
    sell(_goodsIds: number[]): void {},
  },
};
