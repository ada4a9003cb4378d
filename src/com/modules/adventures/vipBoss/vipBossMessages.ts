/*
 * Defines the question about one boss and the server's answer to it, which names the same `type`
 * and carries his state.
 */
import { bool, int16, int32, listOf, message } from '#core/net/codec';
import { p_pre_fight_event } from '#core/net/sharedRecords';

export class m_vip_boss_info_tos extends message(148, 18944, { type: int16 }) {}

/** `remain_days` 0: not offered. */
export class m_vip_boss_info_toc extends message(148, 18944, {
  type: int16,
  boss_id: int32,
  is_pass: bool,
  is_unlock: bool,
  remain_days: int32,
  event_list: listOf(p_pre_fight_event),
}) {}
