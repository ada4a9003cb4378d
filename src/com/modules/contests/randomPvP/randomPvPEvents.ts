/*
 * Names the events of the duels and the type of data that goes with each one. Events typed `null`
 * carry nothing, so a screen that hears them has to fetch its figures elsewhere; the others bring
 * a record, a panel link that may be null, or a bare number for the season selection.
 */
import type { PanelLink } from '#core/EventData';
import type { ScoreChange } from './RandomPvPDataCenter.ts';
import type { m_random_pvp_new_season_toc, p_random_pvp_log } from './randomPvPMessages.ts';

export interface RandomPvPEvents {
  OPEN_RANDOM_PVP_PALACE_DIALOG: null;
  UPDATE_RANDOM_PVP_PALACE_INFO: null;
  OPEN_RANDOM_PVP_DIALOG: PanelLink | null;
  OPEN_RANDOM_PVP_GRADE_SHOW_DIALOG: null;
  OPEN_RANDOM_PVP_LOGS_DIALOG: Logs;
  OPEN_RANDOM_PVP_NEW_SEASON_DIALOG: m_random_pvp_new_season_toc;
  OPEN_RANDOM_PVP_RANDOM_DIALOG: null;
  OPEN_RANDOM_PVP_RANK_DIALOG: null;
  OPEN_RANDOM_PVP_REWARD_DIALOG: null;
  OPEN_RANDOM_PVP_SCORE_CHANGE_DIALOG: ScoreChange;
  OPEN_RANDOM_PVP_SCORE_FIGHT_CHANGE_DIALOG: null;
  OPEN_RANDOM_PVP_SEASON_SELECT_DIALOG: number;
  FIGHT_RANDOM_PVP_FINISH: null;
  ON_CHANGE_RANDOM_PVP_SEASON_SELECT: number;
  UPDATE_RANDOM_PVP_GRADE_REWARD: null;
  UPDATE_RANDOM_PVP_INFO: null;
  UPDATE_RANDOM_PVP_MISSION_LIST: null;
  UPDATE_RANDOM_PVP_NEW_SEASON: null;
}

export interface Logs {
  readonly logs: readonly p_random_pvp_log[];
}
