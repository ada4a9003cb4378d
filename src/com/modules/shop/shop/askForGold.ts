import { ItemConst } from '#core/constants/ItemConst';
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TipsUtil } from '#ui/tips/TipsUtil';

interface Offer {
  /** What is bought, and how much of it: one if that isn't said. */
  readonly goods: Pick<GoodsVO, 'name'> & Partial<Pick<GoodsVO, 'showUINum'>>;
  /** Gold if that isn't said. */
  readonly currency?: number;
  readonly price: number;
}

/**
 * Where one tap buys something for gold, the player is asked first, unless he has switched the question off for today.
 * If the offer has changed before he answers, nothing is bought.
 */
export function askForGold(caller: unknown, offer: () => Offer, buy: () => void): void {
  const { currency = ItemConst.COST_GOLD, price } = offer();
  if (currency !== ItemConst.COST_GOLD || price === 0) {
    buy();
    return;
  }
  const about = () => questionAbout(offer());
  TipsUtil.showDialog(caller, about(), '提示', buy, { todayTipKey: 'askForGold', about });
}

function questionAbout({ goods: { name, showUINum: count = 1 }, price }: Offer): string {
  const cost = ColorUtil.GetColorHtml(`${price}元宝`, ColorUtil.FONT_RED);
  return `是否花费${cost}购买${name}x${count}？`;
}
