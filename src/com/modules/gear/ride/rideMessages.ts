import { bool, int16, int32, listOf, message, spending } from '#core/net/codec';
import { p_goods, p_item, p_kv, p_kv3, p_ride_tujian } from '#core/net/sharedRecords';

/**
 * `type`: level, star, two ways to refine a slot, learn, raise or change a skill, smelt, recycle. `hero_id` 0: the mount
 * lies in the bag. `cost_list` is always empty.
 */
export class m_ride_upgrade_tos extends spending(69, 8832, {
  type: int32,
  hero_id: int32,
  goods_id: int32,
  slot: int32,
  is_all: bool,
  skill_id: int32,
  goods_list: listOf(int32),
  cost_list: listOf(p_item),
}) {
  override isForGood(): boolean {
    return this.type >= 7;
  }
}

/** `hero_id` 0: the mount lies in the bag. */
export class m_ride_upgrade_toc extends message(69, 8832, {
  is_success: bool,
  type: int32,
  hero_id: int32,
  new_goods: p_goods,
}) {}

export class m_ride_info_tos extends message(69, 8833) {}

/** `skill_list`: skill, and its level in `three`. `op_type` 1 adds to what is known, else it replaces it. */
export class m_ride_info_toc extends message(69, 8833, {
  op_type: int32,
  lucky: int32,
  skill_point: int32,
  skill_list: listOf(p_kv3),
}) {}

export class m_ride_tujian_info_tos extends message(74, 9472) {}

/** `star_list` and `level_list`: mount type and highest value reached. */
export class m_ride_tujian_info_toc extends message(74, 9472, {
  tujian_list: listOf(p_ride_tujian),
  star_list: listOf(p_kv),
  level_list: listOf(p_kv),
}) {}

export class m_ride_tujian_active_tos extends spending(74, 9473, { tujian_type: int16, tujian_id: int16 }) {}

export class m_ride_tujian_active_toc extends message(74, 9473, {
  tujian_type: int16,
  tujian_id: int16,
  update_info: p_ride_tujian,
}) {}

export class m_ride_stable_info_tos extends message(145, 18560) {}

/** `finish_time` 0: nothing is being trained. */
export class m_ride_stable_info_toc extends message(145, 18560, {
  level: int16,
  finish_time: int32,
  rise_cost_time: int32,
  max_level: int16,
  raise_num: int16,
  up_cost: listOf(p_item),
  rise_cost: listOf(p_item),
  speed_cost: listOf(p_item),
}) {}

/** `op_type`: 1 upgrade, 2 train `param` mounts, 3 speed up for gold (1) or items (2), 4 collect. */
export class m_ride_stable_op_tos extends spending(145, 18561, { op_type: int16, param: int32 }) {}

export class m_ride_stable_op_toc extends message(145, 18561) {}
