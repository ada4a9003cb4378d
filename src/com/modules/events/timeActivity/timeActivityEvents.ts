import type { PanelLink } from '#core/EventData';
import type { m_activity_info_toc } from '../activity/activityMessages.ts';
import type { HubPage } from './TimeActivityDialog.ts';

export interface TimeActivityEvents {
  OPEN_TIME_ACT_RANK_REWARD_DIALOG: RankedPlace;
  OPEN_EIGHT_DAYS_DIALOG: PanelLink | null;
  OPEN_TIME_ACT_DIALOG: HubPage;
  ACTIVITY_INFO_TOC: m_activity_info_toc;
  UPDATE_TIME_ACT_INFO: null;
}

/** A race by its sub type, or a ranking list by its key, and the player's place, 0 without one. */
export interface RankedPlace {
  readonly subType: number;
  readonly rank: number;
}
