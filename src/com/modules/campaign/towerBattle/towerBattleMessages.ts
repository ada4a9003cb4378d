import { claiming, int16, int32, listOf, message } from '#core/net/codec';

/** `fetch_list` begins with the highest level passed. */
export class m_tower_battle_info_toc extends message(153, 19584, {
  fetch_list: listOf(int32),
  total_fetch_list: listOf(int32),
}) {}

/** `op_type`: 0 reward of a level, 1 of the bar. */
export class m_tower_battle_fetch_tos extends claiming(153, 19585, { op_type: int16, cfg_id: int32 }) {
  /** The reward of a level is also how the server learns of the victory: it must arrive even after a cut line. */
  override isKeeping(): boolean {
    return this.op_type === 0;
  }
}
