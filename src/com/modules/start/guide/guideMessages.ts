/*
 * Declares the messages about guides that the client and the server exchange, each with its
 * numbers and field types. The finish request and its reply share 61 and 7810, told apart by
 * direction.
 */
import { byte, int32, keeping, listOf, message, string } from '#core/net/codec';

export class m_guide_mission_toc extends message(61, 7808, {
  guide_id: int32,
  finish_id: listOf(int32),
  finish_missions: listOf(int32),
}) {}

export class m_guide_hint_toc extends message(61, 7809, { guide_id: int32 }) {}

/** `op_type`: 1 done, 2 skipped, 3 skipped because its target stayed hidden. */
export class m_guide_finish_tos extends keeping(61, 7810, {
  op_type: byte,
  guide_id: int32,
  ext_msg: listOf(string),
}) {}

export class m_guide_finish_toc extends message(61, 7810, {
  op_type: byte,
  guide_id: int32,
  finish_missions: listOf(int32),
}) {}
