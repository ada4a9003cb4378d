import type { PanelLink } from '#core/EventData';
import type { PaymentParam } from './PaymentVO.ts';
import type { m_daily_ad_code_info_toc, m_tequan_info_toc } from './paymentMessages.ts';

export interface PaymentEvents {
  OPEN_NEW_SERVER_DIALOG: PanelLink | null;
  OPEN_PAYMENT_DIALOG: PaymentParam | null;
  OPEN_PAYMENT_DIALOG_TAB_BY_CHILD_ID: number;
  OPEN_PAYMENT_MUST_BUY_DIALOG: PanelLink | null;
  /** The VIP level that is wanted. */
  OPEN_PAYMENT_SHOP_LINK_DIALOG: number;
  OPEN_PAYMENT_TIPS_DIALOG: number | PanelLink | null;
  UPDATE_DAILY_AD_CODE: m_daily_ad_code_info_toc;
  UPDATE_FREE_VIP_GIFTS_INFO: null;
  /** The business type of the shop. */
  UPDATE_PAYMENT_SHOP_INFO: number;
  UPDATE_SPECIAL_FUNDS_DIALOG: null;
  UPDATE_TEQUAN_INFO: m_tequan_info_toc;
  UPDATE_VIP_INFO: null;
  /** The VIP level whose page is chosen. */
  UPDATE_VIP_SELECT: number;
}
