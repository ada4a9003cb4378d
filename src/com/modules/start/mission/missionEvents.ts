/**
 * Types two mission events by name, both mapped to null.
 */
export interface MissionEvents {
  SIMP_MISSION_LIST: null;
  SIMP_MISSION_UPDATE: null;
}
