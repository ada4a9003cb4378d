/*
 * Ties the names of the recharge events to the data they carry, so that senders and listeners
 * agree on its type; `null` stands for no data.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import type { PanelLink } from '#core/EventData';
import type { RechargeVO } from './RechargeDataCenter.ts';

export interface RechargeEvents {
  ON_CLICK_MAIN_TAB_CHANGER: number;
  OPEN_CONTINUE_PAY_DIALOG: { readonly child_id?: number; readonly show_id?: number } | null;
  OPEN_DAILY_PAY_DIALOG: PanelLink | null;
  OPEN_FIRE_FOLD_PAY_DIALOG: PanelLink | null;
  OPEN_FIRE_FOLD_PAY_TIPS: Amount;
  OPEN_FIRST_RECHARGE_DIALOG: FirstPayOffer | null;
  /**
   * Partial, because a sender may know only some fields: tests raise it with `pay_money` and
   * `vip_type` alone.
   */
  PAY_SHOP_BUY: Partial<RechargeVO>;
  PAY_SHOP_LIST: null;
  REFRESH_PAY_SHOP_LIST: null;
  UPDATE_CONTINUE_PAY_INFO: null;
  UPDATE_DAILY_PAY_INFO: null;
  UPDATE_FIRE_FOLD_PAY: null;
  UPDATE_FIRST_PAY_TASK_INFO: null;
}

export interface FirstPayOffer extends Partial<PanelLink> {
  /** The offer follows a won fight, whose result comes first. */
  readonly delay?: boolean;
}

export type Amount = ConfigManager.cfg_choice_pay_shop;
