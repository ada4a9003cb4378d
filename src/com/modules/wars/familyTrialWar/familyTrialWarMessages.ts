import { byte, claiming, float64, int16, int32, listOf, message, record, string } from '#core/net/codec';
import { p_item, p_role_profile, p_war_city } from '#core/net/sharedRecords';

export class m_fmlwar_fb_info_tos extends message(137, 17536) {}

/** `has_rank_fetch`: anything but 0. `can_fetch_list`: cities whose reward waits. */
export class m_fmlwar_fb_info_toc extends message(137, 17536, {
  cur_city_id: int32,
  last_atk_city_id: int32,
  ext_2: int32,
  new_log_num: int32,
  has_rank_fetch: byte,
  ext_3: int32,
  can_fetch_list: listOf(int16),
  tar_city: p_war_city,
}) {}

/** `log_type`: 1 texts, 2 duels. */
export class m_fmlwar_fb_logs_tos extends message(137, 17537, { log_type: int16 }) {}

/** `log_type`: 1 city taken, 2 `params` kills, 3 teams sent, 4 city lost. */
export class p_fmlwar_fb_txt_log extends record({
  role_id: float64,
  log_type: int32,
  city_id: int32,
  log_time: int32,
  role_name: string,
  params: listOf(int32),
}) {}

/** `win_result`: 1 and 3 the left side won. */
export class p_fmlwar_fb_pk_log extends record({
  log_id: int32,
  log_time: int32,
  win_result: int16,
  city_id: int32,
  left_profile: p_role_profile,
  right_profile: p_role_profile,
}) {}

export class m_fmlwar_fb_logs_toc extends message(137, 17537, {
  txt_logs: listOf(p_fmlwar_fb_txt_log),
  pk_logs: listOf(p_fmlwar_fb_pk_log),
}) {}

/** `op_type`: 1 takes the reward of a city, 2 of all with `target_id` 0, else the city's rank reward. */
export class m_fmlwar_fb_op_tos extends claiming(137, 17538, { op_type: int16, target_id: int32 }) {}

/** `kill_num` 0: no reward. */
export class m_fmlwar_fb_fight_reward_toc extends message(137, 17539, {
  city_id: int32,
  result: byte,
  team_id: int32,
  kill_num: int32,
  gains: listOf(p_item),
}) {}
