/*
 * Writes one shop item into a view that has the label, button and list of `PackView`; nothing is
 * kept, so a new purchase count shows only after another call.
 */
import type { p_payment_shop_item } from '#core/net/sharedRecords';
import type { Button } from '#engine/ui/Button';
import type { Label } from '#engine/ui/Label';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';

interface PackView {
  readonly txtLeft: Label;
  readonly btnBuy: Button;
  readonly goods: UIGoodsListViewH<GoodsItem>;
}

/** Fills a scene with a pack: its goods, how many are left, and the price. */
export function showPack(view: PackView, { max_buy_num, buy_num, price, item_list }: p_payment_shop_item): void {
  const left = max_buy_num - buy_num;
  view.txtLeft.text = `剩余：${left}`;
  // With 3 allowed and 2 bought, the price shows; at 3 bought, the button reads as sold out and is
  // disabled.
  view.btnBuy.label = left > 0 ? `${price}元` : '已售罄';
  view.btnBuy.disabled = left <= 0;
  view.goods.array = GoodsVO.GetPItemToVos(item_list);
}
