import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { UIList } from '#ui/lists/UIList';
import { PaymentDataCenter } from './PaymentDataCenter.ts';
import type { TeHuiGiftItem } from './TeHuiGiftItem.ts';
import { WelfareGiftByTimeItem } from './WelfareGiftByTimeItem.ts';

export function packList(screen: Sprite, box: Box): UIList<WelfareGiftByTimeItem> {
  const packs = UIList.SetUIList(screen, box, WelfareGiftByTimeItem);
  packs.SetSpace(10, 10);
  packs.keepPlacesBy(({ item_id }) => item_id);
  packs.isBoxCenter = true;
  return packs;
}

/** Lists the packs of a shop, as far as the client knows them. Sold out ones stand last. */
export function showPacks(packs: UIList<WelfareGiftByTimeItem | TeHuiGiftItem>, shop: number): void {
  const { instance: payment } = PaymentDataCenter;
  packs.array = payment.getSortList(payment.getPaymentVoByID(shop)?.list ?? []);
}
