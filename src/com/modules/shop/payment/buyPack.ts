import { GameValues } from '#core/GameValues';
import { askForGold } from '../shop/askForGold.ts';
import { PaymentDataCenter } from './PaymentDataCenter.ts';
import type { PaymentItemVO } from './PaymentItemVO.ts';
import { packLook } from './packLook.ts';

/** Buys a pack from its row. One that costs gold is bought after a question, as in other shops. */
export function buyPack(pack: PaymentItemVO, name = packLook(pack).name): void {
  const { key, item_id, currency } = pack;
  const offer = () => ({ goods: { name }, currency, price: GameValues.gold(pack.price, currency) });
  askForGold(null, offer, () => PaymentDataCenter.instance.m_payment_buy_tos(key, item_id));
}
