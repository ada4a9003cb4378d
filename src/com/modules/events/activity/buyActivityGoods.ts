import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { send } from '#core/net/send';
import { roleState } from '#core/roleState';
import type { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** Buys goods of an activity, asks how many, or tells what is missing. */
export function buyActivityGoods(goods: ShopItemDataVO): void {
  const { vip_limit, costItemId, info } = goods;
  const price = goods.getTotalPrice(1);
  if (goods.isSellOut) TipsUtil.showTips('已经达到购买上限');
  else if (vip_limit > roleState.vipLevel) {
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_PAYMENT_SHOP_LINK_DIALOG, vip_limit);
  } else if (!goods.isPayable) TipsUtil.onShowItemNotHavePanel(costItemId, true);
  else if (goods.isTrueMoney() || price === 0 || info.max_buy_num === 1) send(goods.purchaseOf(1));
  else DispatchManager.dispatchEvent(ModuleCommand.REQUEST_BUY_SHOP_GOOD, goods);
}
