import { bool, byte, float64, forGood, int16, int32, listOf, message, record, string } from '#core/net/codec';
import { p_goods, p_kv } from '#core/net/sharedRecords';

/** `to_role_id` is 0 except in private lines. `goods_ids`: linked items of the bag. `params` fill a template line. */
export class m_chat_channel_tos extends message(9, 912, {
  channel_type: byte,
  to_role_id: float64,
  is_shield: bool,
  msg: string,
  goods_ids: listOf(int32),
  params: listOf(string),
}) {
  /** A player who writes the same line twice means it. */
  override isStep(): boolean {
    return true;
  }
}

export class p_chat_role extends record({
  role_id: float64,
  level: int16,
  vip_level: int16,
  head: int32,
  head_frame: int32,
  chat_bubble: int32,
  prefix: int32,
  qq_vip: int32,
  server_id: int32,
  server_key: int32,
  role_name: string,
  title: p_kv,
}) {}

/** `msg` holds one [goods] mark for each of `goods_list`. In private lines `to_roles` begins with the partner. */
export class m_chat_channel_toc extends message(9, 912, {
  channel_type: byte,
  tstamp: int32,
  msg: string,
  goods_list: listOf(p_goods),
  from_role: p_chat_role,
  to_roles: listOf(p_chat_role),
  params: listOf(string),
}) {}

export class m_chat_get_goods_toc extends message(9, 913, { goods_info: p_goods }) {}

/** Asks for the stored private conversations. */
export class m_chat_history_tos extends message(9, 920) {}

export class p_chat_msg extends record({
  from_role_id: float64,
  to_role_id: float64,
  tstamp: int32,
  msg: string,
  goods_list: listOf(p_goods),
  params: listOf(string),
}) {}

export class p_chat_private extends record({ target_role: p_chat_role, msg_list: listOf(p_chat_msg) }) {}

export class m_chat_private_history_toc extends message(9, 921, {
  has_new_msg: bool,
  chat_list: listOf(p_chat_private),
}) {}

export class m_chat_del_private_tos extends forGood(9, 922, { to_role_id: float64 }) {}

/**
 * `op_type`: 1 shares a log (channel, war type, log), 2 fetches one (war type, log, role). `params` are decimal
 * texts.
 */
export class m_chat_share_tos extends message(9, 923, { op_type: int16, msg_type: int16, params: listOf(string) }) {}
