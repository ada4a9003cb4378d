/*
 * Gives the type of data that each event carries.
 */
import type { PanelLink } from '#core/EventData';

export interface VipKefuEvents {
  OPEN_VIP_KEFU_DIALOG: PanelLink | null;
  VIP_KEFU_UPDATE_INFO: null;
}
