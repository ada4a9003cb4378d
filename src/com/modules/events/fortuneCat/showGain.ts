import { ItemConst } from '#core/constants/ItemConst';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** Shows what the cat has given back to a player who doesn't look at the digits any more. */
export function showGain(gold: number): void {
  if (gold > 0) TipsUtil.showRewardDialog([GoodsVO.GetVoByTypeId(ItemConst.COST_GOLD, gold)]);
}
