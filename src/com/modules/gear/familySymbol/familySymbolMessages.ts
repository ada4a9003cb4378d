import { bool, int16, int32, listOf, message, spending } from '#core/net/codec';
import { p_bingfu, p_item } from '#core/net/sharedRecords';

export class m_bingfu_info_toc extends message(120, 15360, { equip_list: listOf(p_bingfu) }) {}

/** `up_type`: stage, charge or star. */
export class m_bingfu_breed_tos extends spending(120, 15361, { kind_id: int16, up_type: int16, up_times: int32 }) {}

/** `up_type`: stage, charge or star. */
export class m_bingfu_breed_toc extends message(120, 15361, {
  kind_id: int16,
  up_type: int16,
  up_times: int32,
  equip_info: p_bingfu,
}) {}

/** `op_type`: 1 equip, 11 inlay gems (into all weapons with `kind_id` 0), 12 take a gem off. */
export class m_bingfu_operate_tos extends message(120, 15362, {
  op_type: int16,
  kind_id: int16,
  goods_ids: listOf(int32),
}) {}

/** `op_type` as in the request. */
export class m_bingfu_operate_toc extends message(120, 15362, {
  op_type: int16,
  kind_id: int16,
  goods_ids: listOf(int32),
  equip_info: p_bingfu,
}) {}

/** `op_type`: 1 reroll, 2 keep the attributes of `uid_list`. */
export class m_bingfu_shift_tos extends spending(120, 15363, {
  op_type: int16,
  kind_id: int16,
  uid_list: listOf(int32),
}) {}

/** `op_type`: 1 rerolled, else kept. */
export class m_bingfu_shift_toc extends message(120, 15363, {
  op_type: int16,
  uid_list: listOf(int32),
  equip_info: p_bingfu,
}) {}

/** `compose_type`: 1 a gem of the bag, 2 an inlaid one, 3 all (of `stone_kind`), 4 asks what can be composed. */
export class m_bingfu_compose_tos extends spending(120, 15364, {
  compose_type: int16,
  kind_id: int16,
  stone_kind: int16,
  item_id: int32,
}) {
  /** The client asks what can be composed whenever a gem comes or goes. */
  override isSpending(): boolean {
    return this.compose_type !== 4;
  }
}

/** `compose_type`: 4 says what can be composed, else `item_list` was. */
export class m_bingfu_compose_toc extends message(120, 15364, {
  compose_type: int16,
  kind_id: int16,
  stone_kind: int16,
  can_compose: bool,
  cost_list: listOf(p_item),
  item_list: listOf(p_item),
}) {}
