import { p_fight_common } from '#battle/recordMessages';
import { GameConst } from '#core/constants/GameConst';
import { bool, byte, float64, int16, int32, keeping, listOf, message, spending } from '#core/net/codec';
import { p_fight_stats, p_item, p_kv, p_role_profile } from '#core/net/sharedRecords';

/** `target_args` depend on the mode; none is [0]. */
export class m_fight_start_tos extends spending(40, 5120, {
  match_type: int16,
  target_id: float64,
  fighter_list: listOf(int32),
  target_args: listOf(float64),
  common_info: p_fight_common,
}) {
  /** A fight of a story must start even after a cut line: the story has closed, so the player couldn't start it again. */
  override isKeeping(): boolean {
    return this.match_type === GameConst.MATCH_TYPE_NEW_STORY;
  }

  override isNothingWithoutAnswer(): boolean {
    return true;
  }
}

/** `finish_type`: 1 played to the end, 2 skipped. `operate_type`: 0 on screen, else in the background. */
export class m_fight_finish_tos extends message(40, 5121, {
  match_type: int16,
  finish_type: byte,
  operate_type: byte,
}) {
  /** Needs no message if the answer is lost: the fight goes on, and its result follows. */
  override isToldByState(): boolean {
    return true;
  }
}

/** `finish_type`: 1 played to the end, 2 skipped, 99 broken off by the server. */
export class m_fight_finish_toc extends message(40, 5121, {
  is_success: bool,
  match_type: int16,
  finish_type: byte,
  operate_type: byte,
  target_id: float64,
  target_args: listOf(float64),
}) {}

/** `speed`: 1 to 3. */
export class m_fight_set_speed_tos extends keeping(40, 5122, { speed: byte }) {}

export class m_fight_set_speed_toc extends message(40, 5122, { speed: byte }) {}

export class m_fight_simp_result_toc extends message(40, 5123, {
  is_success: bool,
  match_type: int16,
  rewards: listOf(p_item),
}) {}

/** Free skips used. */
export class m_fight_finish_times_toc extends message(40, 5124, { finish_times: int32 }) {}

export class m_fight_replay_tos extends message(40, 5125, {
  match_type: int16,
  target_id: float64,
  role_id: float64,
  common_info: p_fight_common,
}) {}

/** A fight that isn't played. */
export class m_fight_start_pass_tos extends spending(40, 5126, {
  match_type: int16,
  target_id: float64,
  fighter_list: listOf(int32),
  target_args: listOf(float64),
}) {}

export class m_dice_fight_result_toc extends message(141, 18051, {
  is_success: bool,
  is_fight_pass: bool,
  stats: listOf(p_fight_stats),
  gains: listOf(p_item),
}) {}

export class m_hero_collect_boss_fight_result_toc extends message(73, 9348, {
  is_success: bool,
  rewards: listOf(p_item),
}) {}

export class m_maze_fight_result_toc extends message(63, 8074, {
  is_success: bool,
  privilege_id: int16,
  rewards: listOf(p_item),
}) {}

/** `is_fight_pass`: decided without being played. */
export class m_random_boss_fight_result_toc extends message(67, 8577, {
  boss_id: int32,
  is_success: bool,
  is_fight_pass: bool,
  is_kill: bool,
  stats: listOf(p_fight_stats),
  rewards: listOf(p_item),
}) {}

export class m_random_pvp_fight_result_toc extends message(86, 11015, {
  is_success: bool,
  my_old_score: int32,
  my_new_score: int32,
  new_pvp_grade: int32,
  target_role: p_role_profile,
}) {}

/** `assist_status` 1: the player fought as an assistant. */
export class m_team_boss_fight_result_toc extends message(85, 10888, {
  is_success: bool,
  match_type: int16,
  boss_id: int32,
  role_num: int16,
  assist_status: byte,
  rewards: listOf(p_item),
}) {}

/** `info`: the nation and its passes cleared. */
export class m_training_fight_toc extends message(92, 11777, {
  is_success: bool,
  today_pass: int32,
  rewards: listOf(p_item),
  ext_rewards: listOf(p_item),
  info: p_kv,
}) {}

export class m_vip_boss_fight_result_toc extends message(148, 18945, { is_success: bool, rewards: listOf(p_item) }) {}

/** `op_type`: 1 a fight was played, else swept. */
export class m_world_boss_fight_result_toc extends message(71, 9090, {
  op_type: byte,
  is_success: bool,
  last_hurt: float64,
  acc_hurt: float64,
  max_hurt: float64,
  rewards: listOf(p_item),
}) {}
