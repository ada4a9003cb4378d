import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { PaymentItemVO } from './PaymentItemVO.ts';

export const shopPicture = (name: string) => UrlConfig.getResUIUrl('paymentShop', `${name}.png`);

/** The name and the picture of a pack. If it has no row of its own, they are those of its first item. */
export function packLook({ item_id, item_list }: PaymentItemVO): { name: string; picture: string } {
  const row = ConfigManager.cfg_fuli_cycle_giftCache.get(item_id);
  if (row) {
    const amount = GoodsVO.GetGoodsByString(row.reward_1).showUINum;
    return { name: StringUtil.Format(row.item_name, amount), picture: shopPicture(row.iocn) };
  }
  const [first] = GoodsVO.GetPItemToVos(item_list);
  return { name: first?.name ?? '', picture: first?.skin ?? '' };
}
