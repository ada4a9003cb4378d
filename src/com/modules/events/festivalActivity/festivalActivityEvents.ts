import type { HubPage } from '../timeActivity/TimeActivityDialog.ts';

export interface FestivalActivityEvents {
  OPEN_FESTIVAL_ACT_SHENGDAN_DIALOG: HubPage | null;
  CLOSE_FESTIVAL_ACT_SHENGDAN_DIALOG: null;
  OPEN_FESTIVAL_ACT_YUANDAN_DIALOG: HubPage | null;
  CLOSE_FESTIVAL_ACT_YUANDAN_DIALOG: null;
  UPDATE_FESTIVAL_MISSION: null;
  SIMP_MISSION_LIST_ACTIVITY: null;
  SIMP_MISSION_UPDATE_ACTIVITY: null;
}
