/*
 * Gives the race's events the type of data that each carries.
 */
import type { PanelLink } from '#core/EventData';

export interface FamilyRankActivityEvents {
  OPEN_FAMILY_RANK_ACTIVITY_DIALOG: PanelLink | null;
  OPEN_FAMILY_RANK_ACTIVITY_SCROE_DIALOG: null;
  UPDATE_FAMILY_RANK_ACTIVITY: null;
}
