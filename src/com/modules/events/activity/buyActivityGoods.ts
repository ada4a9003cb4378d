import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { send } from '#core/net/send';
import { roleState } from '#core/roleState';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { askForGold } from '#modules/shop/shop/askForGold';
import type { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ActivityShopDataCenter } from './ActivityShopDataCenter.ts';

/** What is bought as the goods stand now: a new day may have put others in their place. */
function offerOf(goods: ShopItemDataVO) {
  const now = ActivityShopDataCenter.instance.latest(goods) ?? goods;
  const { item_id, item_num } = now.info;
  return { goods: GoodsVO.GetVoByTypeId(item_id, item_num), currency: now.costItemId, price: now.getTotalPrice(1) };
}

/** Buys goods of an activity, asks first or how many, or tells what is missing. */
export function buyActivityGoods(goods: ShopItemDataVO): void {
  const { vip_limit, costItemId, info } = goods;
  const price = goods.getTotalPrice(1);
  const buyOne = () => send(goods.purchaseOf(1));
  if (goods.isSellOut) TipsUtil.showTips('已经达到购买上限');
  else if (vip_limit > roleState.vipLevel) {
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_PAYMENT_SHOP_LINK_DIALOG, vip_limit);
  } else if (!goods.isPayable) TipsUtil.onShowItemNotHavePanel(costItemId, true);
  else if (goods.isTrueMoney() || price === 0) buyOne();
  else if (info.max_buy_num === 1) askForGold(null, () => offerOf(goods), buyOne);
  else DispatchManager.dispatchEvent(ModuleCommand.REQUEST_BUY_SHOP_GOOD, goods);
}
