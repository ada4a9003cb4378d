import type { m_wars_city_fight_result_toc } from '../wars/warsMessages.ts';
import type { m_fmlwar_fb_fight_reward_toc, m_fmlwar_fb_info_toc } from './familyTrialWarMessages.ts';

export interface FamilyTrialWarEvents {
  OPEN_FAMILY_TRIAL_WAR_END_DIALOG: Rewards;
  /** A city of the trials. */
  OPEN_FAMILY_TRIAL_WAR_LOOK_DIALOG: number;
  OPEN_FAMILY_TRIAL_WAR_RANK_DIALOG: null;
  OPEN_FAMILY_TRIAL_WAR_RANK_REWARD_DIALOG: null;
  /** The city to show first; by default the next one to be taken. */
  OPEN_FAMILY_TRIAL_WAR_SCENE_DIALOG: { city_id?: number } | null;
  OPEN_FAMILY_TRIAL_WAR_SCORE_DIALOG: null;
  OPEN_FAMILY_TRIAL_WAR_TEAM_SHOW_DIALOG: null;
  FAMILY_TRIAL_WAR_END: m_wars_city_fight_result_toc;
  FAMILY_TRIAL_WAR_FB_INFO: m_fmlwar_fb_info_toc;
  /** The city. */
  MOVE_TO_FAMILY_TRIAL_WAR_CITY_EVENT: number;
}

export interface Rewards {
  /** More may come while some are shown. */
  readonly rewards: m_fmlwar_fb_fight_reward_toc[];
}
