import { claiming, int16, int32, listOf, message } from '#core/net/codec';

/** `fetch_list`: levels whose gift is taken. `pass_fetch_list`: levels passed. */
export class m_siegelord_info_toc extends message(144, 18432, {
  fetch_list: listOf(int32),
  pass_fetch_list: listOf(int32),
}) {}

/** `op_type`: 0 gift of the level, 1 reward for passing it. */
export class m_siegelord_fetch_tos extends claiming(144, 18433, { id: int32, op_type: int16 }) {
  /** The server hears only of a first victory, and only once: a lost message is sent again. */
  override isKeeping(): boolean {
    return this.op_type === 1;
  }
}
