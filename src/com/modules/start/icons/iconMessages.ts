/*
 * Declares the fields of the messages about icons and hints. Records of p_hint_show travel in the
 * log list of m_hint_show_tip_toc, so that class has to stand before it: listOf reads it while the
 * module loads.
 */
import { byte, int16, int32, listOf, message, record, string } from '#core/net/codec';
import { p_role_profile } from '#core/net/sharedRecords';

export class m_icon_list_toc extends message(25, 3200, {
  open_icon_list: listOf(int32),
  close_icon_list: listOf(int32),
}) {}

/** `op_type`: 1 open, 2 close. */
export class m_icon_switch_toc extends message(25, 3201, { icon_id: int32, op_type: byte }) {}

/** `result`: 1 and 3 won. */
export class p_hint_show extends record({
  log_type: int16,
  log_time: int32,
  result: int16,
  add_score: int32,
  old_rank: int32,
  new_rank: int32,
  enemy: p_role_profile,
}) {}

/** `sys_type`: the system that the hint is about. */
export class m_hint_show_tip_toc extends message(31, 3969, {
  sys_type: int32,
  arg: int32,
  name: string,
  log: listOf(p_hint_show),
}) {}
