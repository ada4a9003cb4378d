import type { BuffDataVo } from '#battle/playback/BuffDataVo';
import type { m_fight_start_toc } from '#battle/recordMessages';
import type { p_fight_stats } from '#core/net/sharedRecords';
import type { FightResult } from './results.ts';

export interface FightEvents {
  OPEN_FIGHT_BUFF_DIALOG: FightBuffs;
  OPEN_FIGHT_BUFF_INFO_DIALOG: { vos: readonly BuffDataVo[]; match_type: number };
  OPEN_FIGHT_DIALOG: readonly [record: m_fight_start_toc, step: number, openingRound: number];
  /** The match type of the fight. */
  OPEN_FIGHT_FAIL_DIALOG: number;
  OPEN_FIGHT_PLAY_BACK_DIALOG: m_fight_start_toc;
  OPEN_FIGHT_RESULT_DIALOG: null;
  /** What its turns have counted; the first one is shown. */
  OPEN_FIGHT_STAT2_DIALOG: readonly [readonly p_fight_stats[]];
  /** The match type of the fight. */
  OPEN_FIGHT_STAT_DIALOG: number;
  OPEN_FIGHT_SUCC_DIALOG: FightResult;
  CHECK_FIGHT_CHANGE_SCENE: null;
  FIGHT_CONTEST_DATA: null;
  /** The match type of the fight. Its result may still wait until the player has time for it. */
  FIGHT_WON: number;
  /** The pass that was won. */
  ON_MAIN_BATTLE_FIGHT_SUCC: number;
  REQUEST_UNLOCK_CITY_BY_FIGHT_SUCC: null;
  TO_AUTO_FIGHT: null;
  UPDATE_AUTO_FIGHT_TIME: null;
  UPDATE_FREE_PASS_TIMES: null;
  OPEN_HERO_COLLECT_MISSION_RESULT_DIALOG: null;
  /** The war's match type. */
  WAR_RETURN_FIGHT: number;
  /** The war's match type. */
  CSGD_WAR_RETURN_FIGHT: number;
  FAMILY_TRIAL_WAR_RETURN_FIGHT: null;
  CHAOS_COPY_FIGHT_FINISH: null;
  FIGHT_MAZE_DATA: null;
  OPEN_VIP_BOSS_RESULT_DIALOG: null;
  FIGHT_RADNOM_BOSS_DATA: null;
  TEAM_BOSS_FIGHT_FINISH: null;
  TRAINING_COPY_FIGHT_FINISH: null;
  /** The boss. */
  UPDATE_RANDOM_BOSS_ATTACK: number;
  OPEN_DICE_FIGHT_RESULT_DIALOG: null;
  GROW_DAILY_FIGHT_FINISH: null;
}

export interface FightBuffs {
  record: m_fight_start_toc;
  /** The number of the turn that is being fought. */
  turn: number;
}
