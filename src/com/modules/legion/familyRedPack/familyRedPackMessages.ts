import { bool, byte, claiming, float64, int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_item, p_kv3, p_role_profile } from '#core/net/sharedRecords';

/** `price` in yuan. `mark` 2: a double packet. */
export class p_family_hongbao_info extends record({
  type: int16,
  price: int32,
  buy_num: int32,
  max_buy_num: int32,
  reward_type: int16,
  reward_num: int32,
  total_num: int16,
  mark: int16,
  item_list: listOf(p_item),
}) {}

export class p_family_hongbao_role extends record({
  role_id: float64,
  time: int32,
  reward_num: int32,
  profile: p_role_profile,
}) {}

/** Used up when `role_list` holds `total_num` entries. */
export class p_family_hongbao_fetch extends record({
  id: int16,
  type: int16,
  blessing_id: int16,
  reward_type: int16,
  reward_num: int32,
  total_num: int16,
  end_time: int32,
  role_list: listOf(p_family_hongbao_role),
  from_role: p_family_hongbao_role,
}) {}

/** `is_act_fetch`: packets of type 12 don't count for the red point. */
export class m_family_hongbao_info_toc extends message(75, 9600, {
  fetch_times: int32,
  max_times: int32,
  daily_gold: int32,
  is_act_fetch: bool,
  info_list: listOf(p_family_hongbao_info),
  fetch_list: listOf(p_family_hongbao_fetch),
}) {}

/** `buy_type`: 1 pays the price, 2 uses the item. */
export class m_family_hongbao_buy_tos extends spending(75, 9601, { type: int16, blessing: int16, buy_type: byte }) {}

export class m_family_hongbao_fetch_tos extends claiming(75, 9602, { id: int16 }) {}

/** `reward_type`: item type. */
export class m_family_hongbao_fetch_toc extends message(75, 9602, {
  id: int16,
  fetch_times: int16,
  max_times: int16,
  reward_type: int16,
  reward_num: int32,
  daily_gold: int32,
}) {}

export class m_family_hongbao_info_update_toc extends message(75, 9603, { update_info: p_family_hongbao_info }) {}

export class m_family_hongbao_fetch_update_toc extends message(75, 9604, { update_fetch: p_family_hongbao_fetch }) {}

export class m_family_hongbao_mission_info_tos extends message(75, 9605) {}

/** `list`: packet, its kind, its place in the order. */
export class m_family_hongbao_mission_info_toc extends message(75, 9605, { list: listOf(p_kv3) }) {}

/** `id`: the bonus packet. */
export class m_family_hongbao_mission_send_tos extends spending(75, 9606, { id: int32 }) {}

export class m_family_hongbao_mission_send_toc extends message(75, 9606, { id: int32 }) {}

/** `info`: packet, its kind, its place in the order. */
export class m_family_hongbao_mission_update_toc extends message(75, 9607, { info: p_kv3 }) {}
