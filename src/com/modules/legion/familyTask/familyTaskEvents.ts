/**
 * Pairs each event of the legion's tasks with its payload.
 */
export interface FamilyTaskEvents {
  OPEN_FAMILY_GIFI_LOG_DIALOG: { array: readonly string[] };
  OPEN_FAMILY_SEND_GIFT_DIALOG: null;
  OPEN_FAMILY_TASK_DIALOG: null;
  UPDATE_FAMILY_TASK_INFO: null;
}
