/*
 * Gives the data of each event: a panel link or null for opening, null for both updates.
 */
import type { PanelLink } from '#core/EventData';

export interface WarUpActEvents {
  OPEN_WAR_UP_ACT_DIALOG: PanelLink | null;
  UPDATE_WAR_UP_ACT_INFO: null;
  UPDATE_WAR_UP_ACT_VIEW: null;
}
