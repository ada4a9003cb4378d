/*
 * Gives the festival events their payload types; the two opening events take a page or null.
 */
import type { HubPage } from '../timeActivity/TimeActivityDialog.ts';

export interface FestivalActivityEvents {
  OPEN_FESTIVAL_ACT_SHENGDAN_DIALOG: HubPage | null;
  OPEN_FESTIVAL_ACT_YUANDAN_DIALOG: HubPage | null;
  UPDATE_FESTIVAL_MISSION: null;
  SIMP_MISSION_LIST_ACTIVITY: null;
  SIMP_MISSION_UPDATE_ACTIVITY: null;
}
