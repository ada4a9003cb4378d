import { claiming, int16, int32, listOf, message } from '#core/net/codec';
import { p_kv, p_simp_mission } from '#core/net/sharedRecords';

/** `op_type`: 1 asks for the state, 2 takes the reward of chapter `target_id`. */
export class m_book_mission_op_tos extends claiming(89, 11392, { op_type: int16, target_id: int32 }) {
  override isSpending(): boolean {
    return this.op_type === 2;
  }
}

/** `reward_list`: chapter and state (1 can be taken, 2 taken). */
export class m_book_mission_info_toc extends message(89, 11393, {
  reward_list: listOf(p_kv),
  mission_list: listOf(p_simp_mission),
}) {}

export class m_book_mission_update_toc extends message(89, 11394, {
  update_type: int16,
  reward_list: listOf(p_kv),
  mission_list: listOf(p_simp_mission),
}) {}
