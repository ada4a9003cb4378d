import { bool, float64, int16, int32, listOf, message, record, string } from '#core/net/codec';
import { p_item, p_kv, p_kv3, p_war_notice } from '#core/net/sharedRecords';

export class m_war_family_box_info_tos extends message(70, 8960) {}

/** Key box level, val count, below 0 unlimited. */
export class m_war_family_box_info_toc extends message(70, 8960, { box_list: listOf(p_kv) }) {}

/** Boxes to open, 1 or 10. */
export class m_war_family_box_lottery_tos extends message(70, 8961, { num: int16 }) {}

/** Place of the drawn box in `box_list`, from 1; `pos` -1 none. */
export class m_war_family_box_lottery_toc extends message(70, 8961, { pos: int16 }) {}

/** Box level. */
export class m_war_family_box_rewards_tos extends message(70, 8962, { key: int32 }) {}

export class m_war_family_box_rewards_toc extends message(70, 8962, { rewards: listOf(p_item) }) {}

export class m_war_family_title_list_tos extends message(70, 8963) {}

export class p_war_family_title extends record({ title_id: int32, role_id: float64, head: int32, role_name: string }) {}

export class m_war_family_title_list_toc extends message(70, 8963, {
  affairs_level: int32,
  list: listOf(p_war_family_title),
}) {}

/** `title_id` 0 takes the post away. */
export class m_war_family_set_title_tos extends message(70, 8964, { role_id: float64, title_id: int32 }) {}

export class m_war_family_set_title_toc extends message(70, 8964) {}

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

export class m_war_assemble_list_tos extends message(70, 8966) {}

/** Key city, val end of the phase (seconds), three 0 waiting, 1 counting down, 2 cooling down. */
export class m_war_assemble_list_toc extends message(70, 8966, { list: listOf(p_kv3) }) {}

export class m_war_kill_info_tos extends message(70, 8967) {}

/** `id` 0 means stage 1; `fetch_list`: keys of fetched stages. */
export class m_war_kill_info_toc extends message(70, 8967, {
  id: int32,
  rank: int32,
  kill_num: int32,
  fetch_list: listOf(int32),
}) {}

/** Answered by `m_war_kill_info_toc`. */
export class m_war_kill_fetch_tos extends message(70, 8968, { key: int32 }) {}

export class m_war_city_speciality_tos extends message(70, 8969) {}

/** `type` 1 top speciality; rate above 1 after a sacrifice. */
export class p_war_city_speciality extends record({
  city_id: int32,
  owner_id: float64,
  type: int32,
  rate: int32,
  rewards: listOf(p_item),
}) {}

export class m_war_city_speciality_toc extends message(70, 8969, { list: listOf(p_war_city_speciality) }) {}

export class m_war_fight_help_tos extends message(70, 8970) {}

/** `robot_type` 0 legion, 1 ordinary, 2 elite army; time seconds. */
export class p_war_fight_help extends record({
  family_id: float64,
  head: int32,
  robot_type: int32,
  city_id: int32,
  time: int32,
  owner_family_id: float64,
  family_name: string,
  flag: string,
  owner_family_name: string,
  rewards: listOf(int32),
}) {}

export class m_war_fight_help_toc extends message(70, 8970, {
  self_declare: listOf(p_war_fight_help),
  enemy_declare: listOf(p_war_fight_help),
  focus_list: listOf(p_war_fight_help),
  robot_declare: listOf(p_war_fight_help),
  other_declare: listOf(p_war_fight_help),
  notices: listOf(p_war_notice),
}) {}

export class m_war_city_area_tos extends message(70, 8971) {}

/** A new war area opened. */
export class m_war_city_area_toc extends message(70, 8971, { is_open: bool }) {}

/** Three cities; `city_five`: those sacrificed five-fold. */
export class m_war_city_wield_tos extends message(70, 8972, { citys: listOf(int32), city_five: listOf(int32) }) {}

/** Today's sacrifice is done. */
export class m_war_city_wield_toc extends message(70, 8972, { is_use: bool }) {}

/** 0 and true: all cities; answered by `m_wars_family_city_fetch_toc`. */
export class m_war_family_city_fetch_tos extends message(70, 8973, { city_id: int32, is_all: bool }) {}

/** Answered by `m_wars_conscription_send_toc`. */
export class m_war_conscription_send_tos extends message(70, 8974, { city_id: int32 }) {}
