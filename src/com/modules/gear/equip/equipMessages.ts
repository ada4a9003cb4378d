/*
 * Declares the messages about worn equipment, its forging, its stars and its removal for good.
 * Requests end in `_tos` and answers in `_toc`; a request and its answer share the same pair of
 * numbers, so a change to one side's pair must be made to the other as well. Requests that use up
 * or give away something are built with `spending` or `forGood` in place of `message`, with the
 * same arguments.
 */
import { byte, forGood, int32, keeping, listOf, message, spending } from '#core/net/codec';
import { p_goods, p_hero_equip, p_item, p_kv } from '#core/net/sharedRecords';

export class m_equip_info_toc extends message(38, 4864, { equip: listOf(p_hero_equip) }) {}

export class m_equip_load_tos extends message(38, 4865, { hero_id: int32, goods_id: int32 }) {}

/** `unload_equip` has `kind` 0 when the slot was empty. */
export class m_equip_load_toc extends message(38, 4865, {
  hero_id: int32,
  load_equip: p_goods,
  unload_equip: p_goods,
}) {}

export class m_equip_unload_tos extends message(38, 4866, { hero_id: int32, goods_id: int32 }) {}

export class m_equip_unload_toc extends message(38, 4866, { hero_id: int32, unload_equip: p_goods }) {}

/**
 * One press can change several slots, so both sides are lists, where `m_equip_load_toc` has a
 * single piece for each.
 */
export class m_equip_auto_load_toc extends message(38, 4867, {
  hero_id: int32,
  load_equips: listOf(p_goods),
  unload_equips: listOf(p_goods),
}) {}

export class m_equip_auto_unload_toc extends message(38, 4868, { hero_id: int32, unload_equips: listOf(p_goods) }) {}

/** `hero_id` 0: the piece lies in the bag. `level`: number of steps. */
export class m_equip_reinforce_tos extends spending(38, 4869, {
  hero_id: int32,
  reinforce_type: byte,
  goods_id: int32,
  level: int32,
}) {}

/** `multiple`: critical multiple and how often it came. */
export class m_equip_reinforce_toc extends message(38, 4869, {
  hero_id: int32,
  reinforce_type: byte,
  reinforce_goods: listOf(p_goods),
  multiple: listOf(p_kv),
}) {}

/**
 * Has no `goods_id`: the request is for a hero, and the answer lists the pieces that were worked
 * on.
 */
export class m_equip_auto_reinforce_tos extends spending(38, 4870, {
  hero_id: int32,
  reinforce_type: byte,
  level: int32,
}) {}

export class m_equip_auto_reinforce_toc extends message(38, 4870, {
  hero_id: int32,
  reinforce_type: byte,
  level: int32,
  reinforce_goods: listOf(p_goods),
  multiple: listOf(p_kv),
}) {}

/** A single hero's equipment. */
export class m_equip_info_update_toc extends message(38, 4871, { equip: p_hero_equip }) {}

/**
 * Names stacks by id without saying how many pieces they hold. That's why `EquipReturnDialog`
 * closes when the count changes after the question.
 */
export class m_equip_decompose_tos extends forGood(38, 4872, { goods_ids: listOf(int32) }) {}

export class m_equip_decompose_toc extends message(38, 4872, { goods_ids: listOf(int32) }) {}

export class m_equip_recycle_tos extends forGood(38, 4873, { goods_ids: listOf(int32) }) {}

export class m_equip_recycle_toc extends message(38, 4873, { goods_ids: listOf(int32) }) {}

export class m_equip_filter_info_tos extends message(38, 4874) {}

/** `filter_list`: rows of `cfg_equip_star_ext`. Also confirms a change. */
export class m_equip_filter_info_toc extends message(38, 4874, { filter_list: listOf(int32) }) {}

export class m_equip_filter_set_tos extends keeping(38, 4875, { filter_list: listOf(int32) }) {}

/**
 * `goods_id` is the piece that `target_hero_id` wears and `hero_id` is to get.
 */
export class m_equip_replace_tos extends message(38, 4876, {
  hero_id: int32,
  goods_id: int32,
  target_hero_id: int32,
}) {}

export class m_equip_replace_toc extends message(38, 4876, {
  equip: p_hero_equip,
  target_equip: p_hero_equip,
  my_equip: p_goods,
  op_equip: p_goods,
}) {}

/** `type`: 0 raises the star with materials, 1 breaks through. */
export class m_equip_star_op_tos extends spending(38, 4880, {
  type: int32,
  hero_id: int32,
  goods_id: int32,
  goods_list: listOf(int32),
  cost_list: listOf(p_item),
}) {}

/** `type` as in the request. */
export class m_equip_star_op_toc extends message(38, 4880, { type: int32, hero_id: int32, new_goods: p_goods }) {}
