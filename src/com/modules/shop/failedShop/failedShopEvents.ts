import type { m_failed_shop_buy_toc, m_failed_shop_info_toc } from './failedShopMessages.ts';

export interface FailedShopEvents {
  /** The id of the shop. */
  OPEN_FAILED_SHOP_DIALOG: number;
  /** The id of the shop. */
  OPEN_FAILED_SHOP_TIPS: number;
  /** The id of the shop. */
  FAILED_SHOP_ADD: number;
  UPDATE_FAILED_SHOP_BUY: m_failed_shop_buy_toc;
  UPDATE_FAILED_SHOP_INFO: m_failed_shop_info_toc;
  UPDATE_FAILED_SHOP_OUT: null;
}
