/*
 * Declares the mission book's events: opening may carry a panel link, an update carries nothing.
 */
import type { PanelLink } from '#core/EventData';

export interface BookMissionEvents {
  OPEN_BOOK_MISSION_DIALOG: PanelLink | null;
  UPDATE_BOOK_MISSION: null;
}
