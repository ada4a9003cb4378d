import type { PanelLink } from '#core/EventData';
import type { p_role_profile } from '#core/net/sharedRecords';
import type { m_team_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import type { TeamBoss } from './CrossTeamDataCenter.ts';
import type { m_team_boss_logs_toc, m_team_boss_look_gains_toc, p_fb_team } from './crossTeamMessages.ts';

export interface CrossTeamEvents {
  /** The id of the boss. */
  OPEN_CROSS_FIRST_PASS_DIALOG: number;
  UPDATE_FIRST_PASS_INFO: null;
  OPEN_CHECKOPEN_TEAM_DIALOG: null;
  OPEN_CROSSTEAM_CREATE_TEAM_DIALOG: p_fb_team;
  OPEN_CROSSTEAM_DIALOG: PanelLink | { readonly isFromRewards: true } | null;
  /** `boss_id` 0 leaves the choice of the boss to the player. */
  OPEN_CROSSTEAM_DIFFICULTY_DIALOG: { boss_id: number; isAssisting: boolean };
  /** The id of the team. */
  OPEN_CROSSTEAM_INVITE_DIALOG: number;
  // The id of the boss whose teams are shown first.
  OPEN_CROSSTEAM_JOIN_DIALOG: number;
  OPEN_CROSSTEAM_UNLOCK_DIALOG: TeamBoss;
  OPEN_CROSS_ASSIST_TIP_DIALOG: m_team_boss_fight_result_toc;
  /** The id of the boss. */
  OPEN_CROSS_BOOK_DIALOG: number;
  OPEN_CROSS_GAINS_DIALOG: m_team_boss_look_gains_toc;
  OPEN_CROSS_PROPERTY_ADD_DIALOG: { attributes: string; drops: string };
  OPEN_CROSS_TEAM_AWARD_DIALOG: null;
  OPEN_CROSS_TEAM_LOG_DIALOG: null;
  OPEN_LOOK_BOSS_DIALOG: Guards;
  BEFOR_SIGNLE_BOSS_FIGHT: null;
  CROSS_BOSS_JOIN_TOC: null;
  TEAM_BOSS_LOGS: m_team_boss_logs_toc;
  TO_MY_CROSS_TEAM: null;
  UPDATE_BOSS_ACTIVITY: number;
  UPDATE_BOSS_INFO: null;
  UPDATE_BOSS_TEAM: p_fb_team;
  /** In a list of its own, as the bus hands the entries of a list over as several arguments. */
  UPDATE_RECENT_TEAMMATE: [p_role_profile[]];
  /** The id of the boss whose teams have come. */
  UPDATE_TEAMLIST_INFO: number;
  UPDATE_TEAM_STATUS: null;
  UPEATE_TEAM_BOSS: null;
}

export interface Guards {
  readonly stage: TeamBoss;
  /** Which of the boss's three guards, from 0. */
  readonly guard: number;
}
