import { bool, byte, claiming, int16, int32, listOf, message, record, spending, string } from '#core/net/codec';
import { p_kv, p_kv3, p_status_item } from '#core/net/sharedRecords';

/** Answered by `m_item_show_gains_toc` or `m_common_error_toc`. */
export class m_welfare_activate_code_tos extends claiming(34, 4352, { code: string }) {}

export class m_fuli_sign_info_tos extends message(56, 7168) {}

/**
 * `sign_list`: day, state (0 can be signed, 1 signed), and whether a further reward waits (1). `acc_reward`: days and
 * state (1 can be taken).
 */
export class m_fuli_sign_info_toc extends message(56, 7168, {
  acc_day: int32,
  start_id: int32,
  sign_list: listOf(p_kv3),
  acc_reward: listOf(p_kv),
}) {}

export class m_fuli_sign_fetch_tos extends spending(56, 7169, { sign_day: int32 }) {}

/** `sign_info`: the day, as in the list. */
export class m_fuli_sign_fetch_toc extends message(56, 7169, { sign_info: p_kv3 }) {}

export class m_fuli_sign_acc_tos extends claiming(56, 7170, { acc_day: int32 }) {}

export class m_fuli_sign_acc_toc extends message(56, 7170) {}

export class m_fuli_yueka_info_tos extends message(56, 7171) {}

/** `price` in yuan. `end_time` 0: not bought. */
export class p_fuli_yueka extends record({
  type: int32,
  price: int32,
  end_time: int32,
  shop_id: int32,
  goods_id: int32,
}) {}

/** `fetch_list`: cards taken today. */
export class m_fuli_yueka_info_toc extends message(56, 7171, {
  fetch_list: listOf(int32),
  yueka_info: listOf(p_fuli_yueka),
}) {}

export class m_fuli_yueka_fetch_tos extends claiming(56, 7172, { yueka_type: int32 }) {}

export class m_fuli_yueka_fetch_toc extends message(56, 7172) {}

export class m_fuli_fund_info_tos extends message(56, 7173) {}

/** `fetch_list`: reward and state (1 can be taken, 2 taken). */
export class p_fuli_fund extends record({ fund_type: int32, is_buy: bool, fetch_list: listOf(p_kv) }) {}

export class m_fuli_fund_info_toc extends message(56, 7173, { list: listOf(p_fuli_fund) }) {}

export class m_fuli_fund_fetch_tos extends claiming(56, 7174, { fund_type: int32, fund_id: int32 }) {}

export class m_fuli_fund_fetch_toc extends message(56, 7174, { info: p_fuli_fund }) {}

export class m_fuli_token_info_tos extends message(78, 9984, { type: int16 }) {}

/** `normal_list` and `buy_list`: reward and state. */
export class p_fuli_token_info extends record({
  level: int16,
  is_buy: bool,
  normal_list: listOf(p_kv),
  buy_list: listOf(p_kv),
}) {}

/** `global_list`: server-wide reward and state. */
export class m_fuli_token_info_toc extends message(78, 9984, {
  type: int16,
  buy_role_num: int32,
  global_list: listOf(p_kv),
  list: listOf(p_fuli_token_info),
}) {}

export class m_fuli_token_buy_tos extends spending(78, 9985, { type: int16, level: int16 }) {}

export class m_fuli_token_buy_toc extends message(78, 9985) {}

/** `op_type`: reward of a level, or a server-wide one with `level` 0. */
export class m_fuli_token_fetch_tos extends claiming(78, 9986, {
  type: int16,
  level: int16,
  id: int32,
  op_type: byte,
}) {}

export class m_fuli_token_fetch_toc extends message(78, 9986) {}

export class m_daily_fuli_info_tos extends message(138, 17664) {}

/** A `status` of 1: can be taken. */
export class m_daily_fuli_info_toc extends message(138, 17664, { reward_list: listOf(p_status_item) }) {}

export class m_daily_fuli_fetch_tos extends spending(138, 17665) {}
