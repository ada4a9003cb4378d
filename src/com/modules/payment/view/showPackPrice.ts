import type { Button } from '#engine/ui/Button';
import type { PaymentItemVO } from '../PaymentItemVO.ts';

/** Writes the price of a pack on its button, or that there is none left. */
export function showPackPrice(button: Button, { isCanBuy, price }: PaymentItemVO): void {
  button.label = isCanBuy ? `${price}元` : '已售罄';
  button.disabled = !isCanBuy;
}
