/*
 * Describes the messages of the permanent privileges, from which requests and answers are built. A
 * request and its answer share both of their numbers and differ in their fields. The full list and
 * the single update carry the same privilege record, so a change to that record affects both.
 */
import { bool, byte, claiming, int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';

export class m_forever_privilege_info_tos extends message(94, 12032) {}

/** `status`: 1 active. */
export class p_forever_privilege extends record({
  privilege_id: int32,
  status: byte,
  cost_type: int32,
  price: int32,
  acc_times: int32,
  acc_rewards: listOf(p_item),
  show_rewards: listOf(p_item),
}) {}

/** `fetch_list`: hero rewards taken. */
export class m_forever_privilege_info_toc extends message(94, 12032, {
  is_all_active: bool,
  fetch_list: listOf(int32),
  info_list: listOf(p_forever_privilege),
}) {}

/** `privilege_id` 0: all. */
export class m_forever_privilege_op_tos extends spending(94, 12033, { op_type: int16, privilege_id: int32 }) {}

/** `op_type`: 0 and 2 open the reward dialog. */
export class m_forever_privilege_op_toc extends message(94, 12033, { op_type: int16, privilege_id: int32 }) {}

export class m_forever_privilege_fetch_tos extends claiming(94, 12034, { rewards_id: int32 }) {}

/**
 * The answer has the same `fetch_list` field as the full info, not the `rewards_id` that was asked
 * for.
 */
export class m_forever_privilege_fetch_toc extends message(94, 12034, { fetch_list: listOf(int32) }) {}

export class m_forever_privilege_update_toc extends message(94, 12035, { info: p_forever_privilege }) {}
