import { UrlConfig } from '#core/UrlConfig';
import type { Button } from '#engine/ui/Button';
import { PaymentItemVO } from './PaymentItemVO.ts';

/** Writes the price of a pack on its button, or that there is none left. */
export function showPackPrice(button: Button, { isCanBuy, price }: PaymentItemVO): void {
  button.label = isCanBuy ? `${price}元` : '已售罄';
  button.disabled = !isCanBuy;
}

/** The price of a pack that may cost money, an item or nothing. */
export function priceText({ price, price_type }: PaymentItemVO, free = '免 费'): string {
  if (price === 0) return free;
  return price_type === PaymentItemVO.YUAN ? `${price}元` : String(price);
}

/** What stands beside it: the item that the pack costs. Money has no picture. */
export const currencyIcon = ({ price, price_type }: PaymentItemVO): string =>
  price > 0 && price_type !== PaymentItemVO.YUAN ? UrlConfig.getGoodsIconByTypeId(price_type) : '';
