import {
  bool,
  claiming,
  float64,
  int16,
  int32,
  keeping,
  listOf,
  message,
  record,
  spending,
  string,
} from '#core/net/codec';
import { p_item, p_kv, p_kv3, p_war_notice } from '#core/net/sharedRecords';

export class m_war_family_box_info_tos extends message(70, 8960) {}

/** `box_list`: level of the box and count; below 0 without limit. */
export class m_war_family_box_info_toc extends message(70, 8960, { box_list: listOf(p_kv) }) {}

/** `num`: 1 or 10. */
export class m_war_family_box_lottery_tos extends spending(70, 8961, { num: int16 }) {}

/** `pos`: place of the drawn box in the list, from 1, or -1. */
export class m_war_family_box_lottery_toc extends message(70, 8961, { pos: int16 }) {}

/** `key`: level of the box. */
export class m_war_family_box_rewards_tos extends message(70, 8962, { key: int32 }) {}

export class m_war_family_box_rewards_toc extends message(70, 8962, { rewards: listOf(p_item) }) {}

export class m_war_family_title_list_tos extends message(70, 8963) {}

export class p_war_family_title extends record({ title_id: int32, role_id: float64, head: int32, role_name: string }) {}

export class m_war_family_title_list_toc extends message(70, 8963, {
  affairs_level: int32,
  list: listOf(p_war_family_title),
}) {}

/** `title_id` 0 takes the post away. */
export class m_war_family_set_title_tos extends keeping(70, 8964, { role_id: float64, title_id: int32 }) {}

export class m_war_family_set_title_toc extends message(70, 8964) {}

export class m_war_assemble_list_tos extends message(70, 8966) {}

/** `list`: city, end of the phase, and phase (0 waiting, 1 counting down, 2 cooling down). */
export class m_war_assemble_list_toc extends message(70, 8966, { list: listOf(p_kv3) }) {}

export class m_war_kill_info_tos extends message(70, 8967) {}

/** `id`: the stage; 0 is the first as well. `fetch_list`: stages whose reward is taken. */
export class m_war_kill_info_toc extends message(70, 8967, {
  id: int32,
  rank: int32,
  kill_num: int32,
  fetch_list: listOf(int32),
}) {}

/** Answered by `m_war_kill_info_toc`. */
export class m_war_kill_fetch_tos extends claiming(70, 8968, { key: int32 }) {}

export class m_war_city_speciality_tos extends message(70, 8969) {}

/** `type` 1: a top speciality. `rate`: above 1 after a sacrifice. */
export class p_war_city_speciality extends record({
  city_id: int32,
  owner_id: float64,
  type: int32,
  rate: int32,
  rewards: listOf(p_item),
}) {}

export class m_war_city_speciality_toc extends message(70, 8969, { list: listOf(p_war_city_speciality) }) {}

export class m_war_fight_help_tos extends message(70, 8970) {}

/** `robot_type`: 0 a legion, 1 an ordinary army, 2 an elite one. */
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

/** A new area of the war is open. */
export class m_war_city_area_toc extends message(70, 8971, { is_open: bool }) {}

/** `citys`: three of them. `city_five`: those sacrificed five-fold. */
export class m_war_city_wield_tos extends spending(70, 8972, { citys: listOf(int32), city_five: listOf(int32) }) {}

/** `is_use`: today's sacrifice is done. */
export class m_war_city_wield_toc extends message(70, 8972, { is_use: bool }) {}

/** All cities with `city_id` 0 and `is_all`. Answered by `m_wars_family_city_fetch_toc`. */
export class m_war_family_city_fetch_tos extends claiming(70, 8973, { city_id: int32, is_all: bool }) {}

/** Answered by `m_wars_conscription_send_toc`. */
export class m_war_conscription_send_tos extends spending(70, 8974, { city_id: int32 }) {}
