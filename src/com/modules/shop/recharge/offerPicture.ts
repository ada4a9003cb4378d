import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { UrlConfig } from '#core/UrlConfig';

interface Offer {
  /** The type of the item that it is about; 0 for none. */
  readonly show_item: number;
  /** 1 where the item's own picture will do. */
  readonly is_goods_img: number;
}

/** What an offer shows: a mount as it looks, an item, or a picture of the offer's own folder; empty for nothing. */
export function offerPicture({ show_item, is_goods_img }: Offer, folder: string): string {
  const item = ConfigManager.cfg_itemCache.get(show_item);
  if (!show_item || !item) return '';
  const look = item.kind === ItemConst.ITEM_KIND_RIDE && ConfigManager.getRideUpdate(show_item, 0, 1)?.show;
  if (look) return `${UrlConfig.RIDE_URL}${look}.png`;
  return is_goods_img ? `${UrlConfig.GOODS_RES_URL}big/${item.icon}.png` : `${folder}${show_item}.png`;
}
