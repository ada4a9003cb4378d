import { ItemConst } from '#core/constants/ItemConst';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** What the cat has given back, for whoever doesn't look at it any more. */
export function showGain(gold: number): void {
  if (gold > 0) TipsUtil.showRewardDialog([GoodsVO.GetVoByTypeId(ItemConst.COST_GOLD, gold)]);
}
