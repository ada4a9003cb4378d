/*
 * Gives the commands of the welfare dialogs and the news about their data the type of what is
 * dispatched with them, with `null` where nothing comes along.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import type { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import type { MakesTier } from './dialog/WelfareWarMakesBuyDialog.ts';
import type { WelfareParam } from './view/WelfareSignInView.ts';

export interface WelfareEvents {
  OPEN_WAR_MAKES_ALL_DIALOG: { readonly type: number };
  OPEN_WAR_MAKES_BUY_DIALOG: MakesTier;
  /** The type of the pass. */
  UPDATE_WELFARE_WAR_MAKES_INFO: number;
  /**
   * `child_id` is the tab to open. Without it the dialog begins with the first war order that
   * isn't locked.
   */
  OPEN_SPECIAL_FUNDS_DIALOG: { readonly child_id?: number } | null;
  /** The kind of fund. */
  OPEN_SPECIAL_FUNDS_REWARD_DIALOG: number;
  OPEN_WELFARE_DIALOG: WelfareParam | null;
  OPEN_WELFARE_GIFT_BUY_TIP_DIALOG: GiftParam;
  OPEN_WELFARE_REWARD_DIALOG: ConfigManager.cfg_fuli_sign_acc;
  M_DAILY_FULI_INFO_TOC: null;
  UPDATE_WELFARE_CARD_INFO: null;
  UPDATE_WELFARE_SIGN_INFO: null;
}

export interface GiftParam {
  /** The business type of the shop. */
  readonly shop_id: number;
  readonly item?: PaymentItemVO;
}
