import { ItemConst } from '#core/constants/ItemConst';
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TipsUtil } from '#ui/TipsUtil';

/** Gold isn't lost by a slip of the thumb: where one tap buys, the player is asked first, unless he wants to buy quickly today. */
export function askForGold(caller: unknown, goods: GoodsVO, currency: number, price: number, buy: () => void): void {
  if (currency !== ItemConst.COST_GOLD) {
    buy();
    return;
  }
  const cost = ColorUtil.GetColorHtml(`${price}元宝`, ColorUtil.FONT_RED);
  const question = `是否花费${cost}购买${goods.name}x${goods.showUINum}？`;
  TipsUtil.showDialog(caller, question, '提示', buy, { todayTipKey: 'askForGold' });
}
