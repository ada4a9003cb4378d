/**
 * Types the events of the blessings; none of them carries data.
 */
export interface BlessingEvents {
  OPEN_BLESSING_PREVIEW_REWARD_DIALOG: null;
  UPDATA_BLESSING_INFO: null;
}
