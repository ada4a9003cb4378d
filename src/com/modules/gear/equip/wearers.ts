import type { GoodsVO } from '#modules/items/goods/GoodsVO';

/** Equipment that others than heroes wear. The features that keep it put themselves here at start-up. */
export const wearers = {
  lord: {
    /** What the lord wears of a kind. */
    getEquipGoodsVo: (_kind: number): GoodsVO | null => null,
    /** What was forged there stays with the place, whatever is worn. */
    strengthOf: (_kind: number): number => 0,
  },
  /** Commands in the cross-server wars. */
  commander: {
    isWearing: (_kind: number): boolean => false,
    load(_goodsId: number, _kind: number): void {},
    sell(_goodsIds: number[]): void {},
  },
};
