import type { PanelLink } from '#core/EventData';
import type { OtherShopParam } from './dialog/OtherShopDialog.ts';
import type { ShopItemDataVO } from './ShopItemDataVO.ts';
import type { m_quick_shop_info_toc, m_shop_update_toc } from './shopMessages.ts';

export interface ShopEvents {
  OPEN_OTHER_SHOP_DIALOG: OtherShopParam | PanelLink | null;
  OPEN_SHOP_DIALOG: { child_id?: number } | null;
  OPEN_SHOP_REWARD_DIALOG: null;
  /** The id of the shop. */
  OPEN_SHOP_SHOW_DIALOG: number;
  REQUEST_BUY_SHOP_GOOD: ShopItemDataVO;
  SHOP_BUY_SUCCEED: m_shop_update_toc;
  /** The id of the shop, which may also belong to an activity. */
  SHOP_BUY_TOC: number;
  UPDATE_FREE_OFFERS: null;
  UPDATE_QUICK_SHOP: m_quick_shop_info_toc;
  /** The id of the shop. */
  UPDATE_SHOP_INFO: number;
}
