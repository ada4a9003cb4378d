/*
 * Describes the messages for the state of all souls and for a cast. The request and the answer of
 * a cast share their pair of numbers.
 */
import { int32, listOf, message, spending } from '#core/net/codec';
import { p_casting_info } from '#core/net/sharedRecords';

export class m_casting_soul_info_toc extends message(124, 15872, { infos: listOf(p_casting_info) }) {}

export class m_casting_soul_upgrade_tos extends spending(124, 15873, { soul_id: int32 }) {}

export class m_casting_soul_upgrade_toc extends message(124, 15873, {
  soul_id: int32,
  new_stage: int32,
  new_slot: int32,
}) {}
