/**
 * Lists the activity's events, each of which carries no data.
 */
export interface FamilyActivityEvents {
  OPEN_FAMILY_ACTIVITY_DIALOG: null;
  OPEN_FAMILY_ACTIVITY_RANK_DIALOG: null;
  UPDATE_FAMILY_ACTIVITY_INFO: null;
}
