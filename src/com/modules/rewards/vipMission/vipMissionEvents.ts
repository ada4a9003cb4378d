/*
 * Maps the VIP mission events to the types of what they carry; null means that nothing is passed.
 */
import type { p_simp_mission } from '#core/net/sharedRecords';
import type { MissionParam } from '../dailyMission/dailyMissionEvents.ts';

export interface VipMissionEvents {
  OPEN_VIP_MISSION_DIALOG: MissionParam | null;
  OPEN_VIP_SHOP_LINK_DIALOG: null;
  ON_COMPLETE_VIP_MISSION_ITEM: readonly [mission: p_simp_mission, tab: number];
  UPDATE_VIP_MISSION_LIST: null;
}
