import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { UrlConfig } from '#core/UrlConfig';

interface Offer {
  /** The type of the item in the picture; 0 for none. */
  readonly show_item: number;
  /** 1 shows the item's own picture, 0 one from the folder of the offer. */
  readonly is_goods_img: number;
}

/** The picture of an offer: a mount, an item, or a picture from the offer's own folder; empty for none. */
export function offerPicture({ show_item, is_goods_img }: Offer, folder: string): string {
  const item = ConfigManager.cfg_itemCache.get(show_item);
  if (!show_item || !item) return '';
  const look = item.kind === ItemConst.ITEM_KIND_RIDE && ConfigManager.getRideUpdate(show_item, 0, 1)?.show;
  if (look) return `${UrlConfig.RIDE_URL}${look}.png`;
  return is_goods_img ? `${UrlConfig.GOODS_RES_URL}big/${item.icon}.png` : `${folder}${show_item}.png`;
}
