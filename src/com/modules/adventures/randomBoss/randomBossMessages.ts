/*
 * Describes the messages about the random bosses and the world boss, each as a class made from two
 * numbers and its typed fields. Names in tos are requests and names in toc come from the server;
 * where both exist for one name, they share their numbers.
 */
import {
  bool,
  byte,
  claiming,
  float64,
  int16,
  int32,
  listOf,
  message,
  record,
  spending,
  string,
} from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';

export class m_random_boss_info_tos extends message(67, 8576) {}

/**
 * Health is a float64, which keeps whole numbers exact up to 2 to the 53rd, far above the
 * 2,147,483,647 of an int32.
 */
export class p_random_boss extends record({
  boss_id: int32,
  level: int32,
  image_id: int32,
  color: int16,
  pos: int32,
  type: byte,
  status: byte,
  relive_time: int32,
  scale: int32,
  cur_hp: float64,
  max_hp: float64,
  boss_name: string,
}) {}

/**
 * Carries a whole list of bosses, while m_random_boss_update_toc carries a single one.
 */
export class m_random_boss_info_toc extends message(67, 8576, {
  remain_times: int32,
  boss_info: listOf(p_random_boss),
}) {}

export class m_random_boss_in_tos extends message(67, 8578) {}

/** `type`: deleted, else added or changed. */
export class m_random_boss_update_toc extends message(67, 8579, { type: byte, boss_info: p_random_boss }) {}

export class m_world_boss_info_tos extends message(71, 9088) {}

/** `skill_list`: skill and level. */
export class m_world_boss_info_toc extends message(71, 9088, {
  boss_id: int32,
  boss_level: int32,
  boss_hp: float64,
  boss_max_hp: float64,
  start_time: int32,
  end_time: int32,
  remain_times: int16,
  buy_times: int16,
  last_hurt: float64,
  acc_hurt: float64,
  max_hurt: float64,
  skill_list: listOf(p_kv),
}) {}

/**
 * No field says how many attacks to buy.
 */
export class m_world_boss_buy_times_tos extends spending(71, 9089) {}

/** `remind_times`: attempts left. */
export class m_world_boss_buy_times_toc extends message(71, 9089, { buy_times: int16, remind_times: int16 }) {}

/** Answered by `m_world_boss_fight_result_toc`. */
export class m_world_boss_sweep_tos extends spending(71, 9091) {}

export class m_world_boss_rewards_tos extends message(71, 9092) {}

/** `list`: tier and state. */
export class m_world_boss_rewards_toc extends message(71, 9092, { list: listOf(p_kv) }) {}

/**
 * `id` picks one tier while `is_all` is false; the dialog sends 0 with true.
 */
export class m_world_boss_fetch_tos extends claiming(71, 9093, { id: int32, is_all: bool }) {}
