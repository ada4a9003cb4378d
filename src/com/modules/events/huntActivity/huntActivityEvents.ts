/*
 * Types the hunt's events: opening may name a page, updates carry nothing.
 */
import type { HubPage } from '../timeActivity/TimeActivityDialog.ts';

export interface HuntActivityEvents {
  OPEN_HUNT_ACTIVITY_DIALOG: HubPage | null;
  UPDATE_HUNT_ACTIVITY: null;
}
