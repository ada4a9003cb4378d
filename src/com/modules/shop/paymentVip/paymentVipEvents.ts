/*
 * Names the events of the VIP pack and their data.
 */
import type { PanelLink } from '#core/EventData';

export interface PaymentVipEvents {
  OPEN_PAYMENT_VIP_LEVEL_DIALOG: PanelLink | null;
  UPDATE_SVIP_PAY_INFO_TOC: null;
}
