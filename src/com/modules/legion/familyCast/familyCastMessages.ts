import { bool, byte, claiming, float64, int32, listOf, message, record, spending, string } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';

export class m_family_cast_info_tos extends message(65, 8320) {}

export class p_family_cast_pos extends record({ pos: int32, level: int32, exp: int32 }) {}

/** `status`: 1 opened. */
export class p_family_cast_box extends record({
  box_id: int32,
  status: byte,
  role_id: float64,
  role_name: string,
  rewards: listOf(p_item),
}) {}

export class m_family_cast_info_toc extends message(65, 8320, {
  level: int32,
  pos_info: listOf(p_family_cast_pos),
  box_info: listOf(p_family_cast_box),
}) {}

/** `multiple`: what the dial showed. */
export class m_family_cast_do_tos extends spending(65, 8321, { pos: int32, cost_num: int32, multiple: int32 }) {
  /** A second press may cost stones, and meet another sector of the dial. */
  override isOneAtATime(): boolean {
    return true;
  }
}

export class m_family_cast_role_tos extends message(65, 8322) {}

export class p_family_cast_fetch extends record({ pos: int32, fetch_level: int32 }) {}

/** `cost_num`: stones spent today. */
export class m_family_cast_role_toc extends message(65, 8322, {
  cost_num: int32,
  contribute: int32,
  free_times: int32,
  fetch_list: listOf(p_family_cast_fetch),
}) {}

/** `is_all` takes every reward, with `pos` 0. */
export class m_family_cast_fetch_tos extends claiming(65, 8323, { pos: int32, is_all: bool }) {}

export class m_family_cast_box_tos extends spending(65, 8324, { box_id: int32 }) {
  /** Each member may open one box a day. */
  override isOneAtATime(): boolean {
    return true;
  }
}
