import { byte, claiming, float64, int16, int32, keeping, listOf, message, record, spending } from '#core/net/codec';
import { p_fight_stats, p_hero, p_hero_profile, p_item, p_kv, p_role_profile } from '#core/net/sharedRecords';

export class p_team_boss_gain extends record({ boss_id: int32, num: int32, item_list: listOf(p_item) }) {}

/** `boss_list`: boss and state (above 1 passed, 2 its first-pass reward waits). */
export class m_team_boss_info_toc extends message(85, 10880, {
  free_times: int32,
  bought_times: int32,
  daily_chlg_times: int32,
  has_new_log: int32,
  boss_list: listOf(p_kv),
  offline_rewards: listOf(p_team_boss_gain),
}) {}

/**
 * `op_type`: 1 state, 2 first-pass line-ups, 3 claim a first pass, 4 today's gains, 5 teams of a boss, 6 recent
 * teammates, 7 skip the fight, 8 logs, 9 claim the offline reward.
 */
export class m_team_boss_operate_tos extends claiming(85, 10881, { op_type: int16, boss_id: int32 }) {
  override isSpending(): boolean {
    return this.op_type === 3 || this.op_type === 9;
  }
}

export class p_troop_profile extends record({
  role_id: float64,
  profile: p_role_profile,
  hero_list: listOf(p_hero_profile),
}) {}

/** `order_list`: roles, 0 for an empty place. */
export class p_fb_team_lineup extends record({
  team_id: float64,
  fb_id: int32,
  leader_id: float64,
  pass_time: int32,
  order_list: listOf(float64),
  role_list: listOf(p_troop_profile),
}) {}

/** `boss_id` 0 answers for all bosses, each line-up by its `fb_id`. */
export class m_team_boss_look_lineup_toc extends message(85, 10882, {
  boss_id: int32,
  lineup_list: listOf(p_fb_team_lineup),
}) {}

export class m_team_boss_look_gains_toc extends message(85, 10883, { gains: listOf(p_team_boss_gain) }) {}

/** `robot_id` above 0: a robot fills the place. */
export class p_team_role extends record({
  role_id: float64,
  robot_id: int32,
  fight_status: byte,
  assist_status: byte,
  auto_ready: byte,
  remain_times: byte,
  remain_goods: int32,
  auto_use_items: byte,
  offline: byte,
  ext2: byte,
  join_time: int32,
  profile: p_role_profile,
  fighter_list: listOf(p_hero),
}) {}

/** `team_limit`: 1 everyone, 2 invited players only. `cd_end_time`: when the running fight ends. */
export class p_fb_team extends record({
  team_id: float64,
  fb_id: int32,
  team_limit: byte,
  auto_start: byte,
  power_limit: float64,
  leader_id: float64,
  cd_end_time: int32,
  order_list: listOf(float64),
  team_role_list: listOf(p_team_role),
}) {}

export class m_team_boss_look_teams_toc extends message(85, 10884, { boss_id: int32, team_list: listOf(p_fb_team) }) {}

/** `team_limit`: 1 everyone, 2 invited players only. `assist_status` 1: the leader only assists. */
export class m_team_boss_create_team_tos extends spending(85, 10885, {
  boss_id: int32,
  team_limit: byte,
  power_limit: float64,
  assist_status: byte,
}) {}

export class m_team_boss_create_team_toc extends message(85, 10885, { info: p_fb_team }) {}

/**
 * `kick_type`: 0 still in the team, 1 left, 2 removed, 3 team dissolved. With `kick_type` 0, `update_type` 2 opens
 * the team's room.
 */
export class m_team_boss_update_toc extends message(85, 10886, {
  update_type: int16,
  kick_type: int16,
  team_list: listOf(p_fb_team),
}) {}

/** Roles in fight order, 0 for an empty place. */
export class m_team_boss_adjust_tos extends keeping(85, 10887, { order_list: listOf(float64) }) {}

/**
 * `type`: 1 fight, 2 assist, 3 joining allowed, 4 attempts left, 6 offline, 7 attempt items left, 8 uses items by
 * itself.
 */
export class p_team_status extends record({ type: byte, role_id: float64, status: int32 }) {}

export class m_team_boss_update_status_toc extends message(85, 10889, {
  team_id: float64,
  status_list: listOf(p_team_status),
}) {}

export class m_team_boss_recent_teammates_toc extends message(85, 10890, { role_list: listOf(p_role_profile) }) {}

/**
 * `op_type`: 1 join, 2 leave, 3 remove, 4 invite all, 5 invite, 7 allow joining, 8 power limit, 9 assist, 10 ready by
 * itself, 11 chat link, 12 start by itself, 13 use tokens by itself.
 */
export class m_team_boss_attend_tos extends spending(85, 10891, {
  op_type: int16,
  team_id: float64,
  boss_id: int32,
  target_id: float64,
}) {
  /** What changes a team's settings, and leaving it, is sent again after a cut line. */
  override isKeeping(): boolean {
    return this.op_type === 2 || (this.op_type >= 7 && this.op_type !== 11);
  }

  /** Joining is sent only once: a second request would be refused, as the player has a team by then. */
  override isSpending(): boolean {
    return this.op_type === 1 || this.op_type === 11;
  }
}

/** `op_type` as in the request; 6 comes unasked, with a new fight status in `target_id`. */
export class m_team_boss_attend_toc extends message(85, 10891, {
  op_type: int16,
  team_id: float64,
  boss_id: int32,
  target_id: float64,
}) {}

/** `op_type`: 1 state, 2 own first-pass reward, 3 server-wide reward. */
export class m_team_boss_activity_tos extends claiming(85, 10892, { op_type: int16, boss_id: int32 }) {
  /** Everything but the question for the state takes a reward. */
  override isSpending(): boolean {
    return this.op_type !== 1;
  }
}

/** A status of 1: the reward can be taken. */
export class p_team_boss_activity extends record({
  boss_id: int32,
  pass_status: byte,
  global_status: byte,
  lineup_list: listOf(p_fb_team_lineup),
}) {}

export class m_team_boss_activity_toc extends message(85, 10892, {
  op_type: int16,
  boss_list: listOf(p_team_boss_activity),
}) {}

/** `result`: 1 won. */
export class p_team_boss_log extends record({
  log_id: int32,
  result: int16,
  boss_id: int32,
  log_time: int32,
  teammate: listOf(p_role_profile),
  stats: listOf(p_fight_stats),
}) {}

/** Answers `op_type` 8 of `m_team_boss_operate_tos`. */
export class m_team_boss_logs_toc extends message(85, 10893, { list: listOf(p_team_boss_log) }) {}
