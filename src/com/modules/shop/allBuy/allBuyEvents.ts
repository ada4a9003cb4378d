/*
 * Ties the events of the combined offers to their payload types.
 */
import type { PanelLink } from '#core/EventData';

export interface AllBuyEvents {
  OPEN_ALL_BUY_DIALOG: PanelLink | null;
  UPDATE_ALL_BUY_INFO: null;
}
