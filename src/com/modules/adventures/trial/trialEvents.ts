/*
 * Ties the name of a trial event to the type of the data it carries, so that sender and listener
 * agree at compile time. A null stands for an event without data.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import type { PanelLink } from '#core/EventData';
import type { m_climb_tower_fight_result_toc } from './trialMessages.ts';

export interface TrialEvents {
  /**
   * In a trial fight target_id is the pass and target_arg the difficulty, counted from 1.
   */
  REQUEST_START_FIGHT_PASS: { match_type: number; target_id: number; target_arg: number };
  OPEN_TRIAL_ALERT_DIALOG: { cfg: ConfigManager.cfg_climb_tower; index: number };
  OPEN_TRIAL_BUFF_DIALOG: null;
  OPEN_TRIAL_DIALOG: PanelLink | null;
  OPEN_TRIAL_DIFFICULT_DIALOG: ConfigManager.cfg_climb_tower;
  OPEN_TRIAL_FAIL_DIALOG: m_climb_tower_fight_result_toc;
  OPEN_TRIAL_GET_REWARD_DIALOG: null;
  OPEN_TRIAL_RESULT_DIALOG: null;
  OPEN_TRIAL_SHOW_REWARD_DIALOG: null;
  /** The hero type of a boss. */
  OPEN_TRIAL_SKILL_DIALOG: number;
  OPEN_TRIAL_SUCCESS_DIALOG: m_climb_tower_fight_result_toc;
  OPEN_TRIAL_SWEEP_DIALOG: null;
  /** The hero type of the boss whose fight begins. */
  UPDATE_TRIAL_BOSS_SHOW: number;
  UPDATE_TRIAL_INFO_DIALOG: null;
}
