import type { m_failed_shop_buy_toc, m_failed_shop_info_toc } from './failedShopMessages.ts';

export interface FailedShopEvents {
  /** The shop. */
  OPEN_FAILED_SHOP_DIALOG: number;
  /** The shop. */
  OPEN_FAILED_SHOP_TIPS: number;
  /** The shop. */
  FAILED_SHOP_ADD: number;
  UPDATE_FAILED_SHOP_BUY: m_failed_shop_buy_toc;
  UPDATE_FAILED_SHOP_INFO: m_failed_shop_info_toc;
  UPDATE_FAILED_SHOP_OUT: null;
}
