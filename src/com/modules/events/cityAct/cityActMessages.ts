/*
 * Declares the messages and records of the city activity as classes built from field tables. The
 * `toc` classes bring news from the server and the one `tos` class takes the player's answer
 * there. Records such as `p_city_activity_game_info` are nested in the messages, so a change to
 * one changes every message that holds it.
 */
import { claiming, int32, listOf, message, record } from '#core/net/codec';
import { p_item, p_kv } from '#core/net/sharedRecords';

/** `position_list`: position and count. */
export class m_city_activity_look_toc extends message(103, 13184, {
  rewards_id: int32,
  end_time: int32,
  position_list: listOf(p_kv),
}) {}

/**
 * The order of `npc_status` matters: the first pair is the person met first, the second the one
 * after. `key` is looked up in `cfg_city_act_gameCache`, and a `val` of 0 marks somebody who still
 * has to be answered.
 */
export class p_city_activity_game_info extends record({ address_id: int32, npc_status: listOf(p_kv) }) {}

/** `gains_score`: public order gained. */
export class p_city_activity_game_log extends record({
  npc_id: int32,
  choice_id: int32,
  time: int32,
  gains_score: int32,
  rewards: listOf(p_item),
}) {}

/** `cur_score` is the stamina, `secure_score` the public order. */
export class m_city_activity_game_toc extends message(103, 13185, {
  score: int32,
  score_limit: int32,
  cur_score: int32,
  secure_score: int32,
  end_time: int32,
  process_status: listOf(p_kv),
  address_status: listOf(p_city_activity_game_info),
  logs: listOf(p_city_activity_game_log),
}) {}

/** `id`: the address. Answered by `m_city_activity_game_update_toc`. */
export class m_city_activity_game_fetch_tos extends claiming(103, 13186, {
  id: int32,
  npc_id: int32,
  choice_id: int32,
}) {}

/**
 * News of one answer: `address_status` and `logs` are single records here, while
 * `m_city_activity_game_toc` has lists under the same names.
 */
export class m_city_activity_game_update_toc extends message(103, 13187, {
  cur_score: int32,
  secure_score: int32,
  process_status: listOf(p_kv),
  secure_rewards: listOf(p_item),
  address_status: p_city_activity_game_info,
  logs: p_city_activity_game_log,
}) {}

export class m_city_activity_game_active_toc extends message(103, 13188, {
  score: int32,
  cur_score: int32,
  secure_score: int32,
}) {}

export class m_city_activity_family_cast_toc extends message(103, 13189, { rewards: listOf(p_item) }) {}

export class m_city_activity_shop_update_toc extends message(103, 13190) {}
