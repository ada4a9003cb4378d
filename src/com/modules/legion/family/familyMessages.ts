import {
  bool,
  byte,
  claiming,
  float64,
  forGood,
  int16,
  int32,
  keeping,
  listOf,
  message,
  record,
  spending,
  string,
} from '#core/net/codec';
import { p_family_info, p_family_member, p_kv, p_rank_row, p_role_profile } from '#core/net/sharedRecords';

export class m_family_list_tos extends message(19, 2432) {}

/** `is_audit`: joining needs consent. */
export class p_family_summary extends record({
  family_id: float64,
  level: byte,
  create_role_id: float64,
  owner_role_id: float64,
  cur_members: int16,
  max_members: int16,
  is_audit: bool,
  level_limit: int16,
  power_limit: float64,
  create_time: int32,
  flag_id: int32,
  family_name: string,
  owner_role_name: string,
  flag_name: string,
}) {}

export class m_family_list_toc extends message(19, 2432, {
  last_quit_time: int32,
  request_family_id: listOf(float64),
  family_list: listOf(p_family_summary),
}) {}

export class m_family_create_tos extends spending(19, 2433, {
  is_audit: bool,
  level_limit: int16,
  power_limit: float64,
  family_name: string,
  notice: string,
  flag_name: string,
}) {}

export class m_family_create_toc extends message(19, 2433, { family_info: p_family_info }) {}

export class m_family_members_tos extends message(19, 2434) {}

/** `impeach_hour`: hours that the leader must be offline before he can be impeached. */
export class m_family_members_toc extends message(19, 2434, {
  impeach_hour: int16,
  is_robot_family: bool,
  members: listOf(p_family_member),
}) {}

export class m_family_self_tos extends message(19, 2435) {}

export class m_family_self_toc extends message(19, 2435, {
  last_quit_time: int32,
  family_apply: bool,
  quit_times: int32,
  family_info: p_family_info,
}) {}

export class m_family_apply_list_tos extends message(19, 2436) {}

/** `mtime`: when the player asked. */
export class p_family_request extends record({ role_id: float64, mtime: int32, profile: p_role_profile }) {}

export class m_family_apply_list_toc extends message(19, 2436, { apply_list: listOf(p_family_request) }) {}

export class m_family_uplevel_tos extends spending(19, 2437) {}

/** `return_self`: the receiver is the one who did it. */
export class m_family_uplevel_toc extends message(19, 2437, {
  return_self: bool,
  new_level: int16,
  exp: int32,
  total_contrib: int32,
}) {}

export class m_family_join_tos extends claiming(19, 2438, { family_id: float64 }) {}

/** `auto_join`: joined at once; else the application waits. */
export class m_family_join_toc extends message(19, 2438, { return_self: bool, auto_join: bool, family_id: float64 }) {}

/** `reply_type`: 1 agree, 2 refuse. `target_role_id` 0: all applicants. */
export class m_family_reply_join_tos extends claiming(19, 2439, { reply_type: byte, target_role_id: float64 }) {}

export class m_family_reply_join_toc extends message(19, 2439, { reply_type: byte, target_role_id: float64 }) {}

export class m_family_audit_limit_tos extends keeping(19, 2441, {
  is_audit: bool,
  level_limit: int16,
  power_limit: float64,
}) {}

/** `return_self`: the receiver is the one who did it. */
export class m_family_audit_limit_toc extends message(19, 2441, {
  return_self: bool,
  is_audit: bool,
  level_limit: int16,
  power_limit: float64,
}) {}

export class m_family_set_title_tos extends message(19, 2442, { role_id: float64, title: int32 }) {}

/** `return_self`: the receiver is the one who did it. */
export class m_family_set_title_toc extends message(19, 2442, {
  return_self: bool,
  role_id: float64,
  title: int32,
  role_name: string,
}) {}

export class m_family_set_owner_tos extends forGood(19, 2443, { role_id: float64 }) {}

export class m_family_set_owner_toc extends message(19, 2443, { return_self: bool }) {}

export class m_family_update_notice_tos extends message(19, 2444, { op_type: byte, title: string, content: string }) {
  /** A war order is sent to all members as a letter: it must not be sent twice on a slow line. */
  override isSpending(): boolean {
    return this.op_type === 2;
  }

  override isKeeping(): boolean {
    return !this.isSpending();
  }
}

export class m_family_update_notice_toc extends message(19, 2444, { op_type: byte, content: string }) {}

/** `op_type`: leave, fire, impeach, or call for recruits. */
export class m_family_operate_tos extends claiming(19, 2445, { op_type: byte, target_id: float64 }) {
  override isForGood(): boolean {
    return this.op_type <= 3;
  }

  /** An impeachment must not be sent twice. */
  override isSpending(): boolean {
    return this.op_type === 3;
  }
}

/** `op_type` as in the request, or the legion was dismissed. */
export class m_family_operate_toc extends message(19, 2445, { return_self: bool, op_type: byte, target_id: float64 }) {}

/** `changes`: 10 experience, 11 contribution, 12 task score, each with its new value. */
export class m_family_info_change_toc extends message(19, 2446, { changes: listOf(p_kv) }) {}

export class m_family_logs_tos extends message(19, 2447) {}

/** `log_type`: the row of the log table whose text `params` fill. */
export class p_family_log extends record({ log_type: int32, time: int32, params: listOf(string) }) {}

/** `type` 0 replaces the log; else the entries go in front. */
export class m_family_logs_toc extends message(19, 2447, { type: byte, logs: listOf(p_family_log) }) {}

export class m_family_info_tos extends message(19, 2448, { family_id: float64 }) {}

/** The legion of others. */
export class m_family_info_toc extends message(19, 2448, { family_info: p_family_info }) {}

export class m_family_rename_tos extends spending(19, 2449, { family_name: string }) {}

export class m_family_rename_toc extends message(19, 2449, { return_self: bool, family_name: string }) {}

export class m_family_flagname_tos extends spending(19, 2450, { flag_name: string }) {}

export class m_family_flagname_toc extends message(19, 2450, { return_self: bool, flag_name: string }) {}

export class m_family_attr_tip_toc extends message(19, 2451, { changes: listOf(p_kv) }) {}

/** Quick changes of legion made today. */
export class m_family_transfer_count_toc extends message(19, 2452, { count: int32 }) {}

export class m_family_transfer_join_tos extends claiming(19, 2453, { family_id: float64, is_cross_war: bool }) {
  override isForGood(): boolean {
    return true;
  }
}

/** `auto_join`: joined at once; else the application waits. */
export class m_family_transfer_join_toc extends message(19, 2453, {
  return_self: bool,
  auto_join: bool,
  family_id: float64,
}) {}

export class m_family_update_member_toc extends message(19, 2454, { member: p_family_member }) {}

/** `param`: the trial city whose scores are wanted, else 0. */
export class m_family_ranking_list_tos extends message(68, 8704, { rank_key: int16, param: int16 }) {}

/** `self_ranking` is 0 while unranked. */
export class m_family_ranking_list_toc extends message(68, 8704, {
  rank_key: int16,
  param: int16,
  self_ranking: int16,
  self_progress: int32,
  ranking_list: listOf(p_rank_row),
}) {}

export class p_family_special_task extends record({ family_score: int32, score: int32, fetch_list: listOf(int32) }) {}

export class p_family_special_route extends record({ city_id: int32, city_list: listOf(int32) }) {}

export class m_family_special_task_toc extends message(142, 18176, {
  is_start: bool,
  info: p_family_special_task,
  last_info: p_family_special_task,
  route: listOf(p_family_special_route),
}) {}

export class m_war_family_view_tos extends message(70, 8965) {}

export class m_war_family_view_toc extends message(70, 8965, {
  cur_city_num: int32,
  max_city_num: int32,
  cur_declare_times: int32,
  max_declare_times: int32,
  affairs_level: int32,
  title_id: int32,
  cur_assemble_times: int32,
  max_assemble_times: int32,
}) {}
