import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { GameUtil } from '#core/GameUtil';
import { UrlConfig } from '#core/UrlConfig';
import type { Button } from '#engine/ui/Button';
import type { PaymentItemVO } from './PaymentItemVO.ts';

/** Writes the price of a pack on its button, or that there is none left. */
export function showPackPrice(button: Button, pack: PaymentItemVO): void {
  // There is no room for a picture of what it costs.
  const currency = pack.price > 0 ? (ConfigManager.cfg_itemCache.get(pack.currency)?.name ?? '') : '';
  button.label = pack.isOnSale ? `${priceText(pack)}${currency}` : '已售罄';
  button.disabled = !pack.isOnSale;
}

/** The price of a pack that may cost money, an item or nothing. */
export function priceText({ price, currency }: PaymentItemVO, free = '免 费'): string {
  if (price === 0) return free;
  return currency === ItemConst.COST_RMB ? `${price}元` : String(GameUtil.gold(price, currency));
}

/** What stands beside it: the item that the pack costs. Money has no picture. */
export const currencyIcon = ({ price, currency }: PaymentItemVO): string =>
  price > 0 && currency !== ItemConst.COST_RMB ? UrlConfig.getGoodsIconByTypeId(currency) : '';
