import { bool, claiming, int16, int32, listOf, message } from '#core/net/codec';
import { p_kv, p_pre_fight_event } from '#core/net/sharedRecords';

export class m_hero_collect_info_toc extends message(73, 9345, {
  days: int32,
  boss_id: int32,
  is_pass: bool,
  is_unlock: bool,
  panel_status: int16,
  event_list: listOf(p_pre_fight_event),
  nation_list: listOf(p_kv),
}) {}

/** `op_type`: 1 chooses a nation, 2 asks for the boss. */
export class m_hero_collect_operate_tos extends claiming(73, 9346, { op_type: int16, nation: int16 }) {
  /** A nation can be chosen only once for each stage. */
  override isSpending(): boolean {
    return this.op_type === 1;
  }
}

/** `status` 1: shows a red point. */
export class m_hero_collect_pre_info_toc extends message(73, 9347, { status: int16 }) {}
