import { ActBigType } from '#core/constants/ActBigType';
import { UrlConfig } from '#core/UrlConfig';
import type { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';

/** The large picture that operators have drawn for a pack; empty where there is none. */
export function packPicture({ big_type, info }: ShopItemDataVO): string {
  const folder = big_type === ActBigType.GATHER ? UrlConfig.getResUIUrl('huntActivity', '') : UrlConfig.GOODS_RES_URL;
  const file = `${folder}${info.item_id}.png`;
  return UrlConfig.checkResExist(file) ? file : '';
}
