/*
 * Types the data of the gathering's events: opening the main dialog may name a tab, and all others
 * carry null.
 */
import type { PanelLink } from '#core/EventData';

export interface BrandEvents {
  OPEN_BRAND_DIALOG: PanelLink | null;
  COLSE_BRAND_DIALOG: null;
  OPEN_BRAND_MISSION_DIALOG: null;
  COLSE_BRAND_MISSION_DIALOG: null;
  OPEN_BRAND_REQ_DEAL_DIALOG: null;
  OPEN_BRAND_SWAP_DIALOG: null;
  UPDATE_BRAND_ACTIVITY_MISSION: null;
  UPDATE_BRAND_EXCHANGE_LIST: null;
  UPDATE_GATHER_SWAP: null;
}
