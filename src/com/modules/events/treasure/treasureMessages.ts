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
import { p_item } from '#core/net/sharedRecords';

export class p_hunt_item extends record({ slot: int16, item_id: int32, item_num: int32, is_over: bool }) {}

export class p_hunt_info extends record({
  big_type: byte,
  lucky_score: int32,
  cost_gold: int32,
  next_free_time: int32,
  fetched_gift_scores: listOf(int32),
  items: listOf(p_hunt_item),
}) {}

export class m_hunt_info_toc extends message(52, 6656, { list: listOf(p_hunt_info) }) {}

/** `num_type`: 1 once, 2 several times. `repeat_type` is 0. */
export class m_hunt_run_tos extends spending(52, 6657, { big_type: byte, num_type: byte, repeat_type: byte }) {}

/** Without `items` the board stays as it is. */
export class m_hunt_run_toc extends message(52, 6657, {
  big_type: byte,
  num_type: byte,
  repeat_type: byte,
  lucky_score: int32,
  hit_slots: listOf(int16),
  items: listOf(p_hunt_item),
  gains: listOf(p_item),
}) {}

export class m_hunt_gift_tos extends claiming(52, 6658, { big_type: byte, gift_score: int32 }) {}

export class m_hunt_gift_toc extends message(52, 6658, {
  big_type: byte,
  lucky_score: int32,
  fetched_gift_scores: listOf(int32),
}) {}

export class m_hunt_refresh_tos extends spending(52, 6659, { big_type: byte }) {}

/** `cost_gold` and `next_free_time` count only above 0. */
export class m_hunt_refresh_toc extends message(52, 6659, {
  big_type: byte,
  cost_gold: int32,
  next_free_time: int32,
  items: listOf(p_hunt_item),
}) {}

export class m_hunt_logs_tos extends message(52, 6660, { big_type: byte }) {}

export class p_hunt_log extends record({
  role_id: float64,
  log_time: int32,
  item_id: int32,
  item_num: int32,
  role_name: string,
}) {}

/** `type`: 1 replaces the lines, else adds to them. */
export class m_hunt_logs_toc extends message(52, 6660, { type: byte, big_type: byte, logs: listOf(p_hunt_log) }) {}

/**
 * The fortune cat's, although its other messages have a module of their own. `type`: 1 replaces the lines, else adds
 * to them.
 */
export class m_cat_activity_logs_toc extends message(52, 6661, {
  act_type: int32,
  type: byte,
  logs: listOf(p_hunt_log),
}) {}
