/*
 * Declares the messages and records for the lord's equipment, his attributes and his weapons as
 * lists of fields, from which the codec's helpers make classes. Each message is given a pair of
 * numbers, and a request shares its pair with its answer: the names end in `tos` for the one and
 * `toc` for the other. The first number is 111 for equipment, 113 for the lord's attributes and
 * 114 for weapons.
 */
import { float64, int16, int32, keeping, listOf, message, record, spending } from '#core/net/codec';
import { p_kv, p_kv3, p_sweapon } from '#core/net/sharedRecords';

export class m_role_equip_info_tos extends message(111, 14208) {}

/**
 * Has to stand above `p_role_equip`, whose list of fields uses it at once: a class can't be read
 * before its declaration has run.
 */
export class p_role_equip_skill extends record({ skill_id: int32, level: int32 }) {}

/** `kind`: weapon, helmet, armour, shoes, mirror, kit. */
export class p_role_equip extends record({
  kind: int16,
  strength: int16,
  refine: int16,
  type_id: int32,
  load_skills: listOf(p_role_equip_skill),
  breed_attrs: listOf(p_kv),
}) {}

/** `update_type` 0 replaces the equipment; `attr_list` always counts. */
export class m_role_equip_info_toc extends message(111, 14208, {
  update_type: int16,
  equip: listOf(p_role_equip),
  attr_list: listOf(p_kv),
}) {}

/**
 * The request names the piece by `goods_id`, while the answer carries a whole `p_role_equip`,
 * which has a `type_id` but no `goods_id`.
 */
export class m_role_equip_load_tos extends message(111, 14209, { goods_id: int32 }) {}

export class m_role_equip_load_toc extends message(111, 14209, { load_equip: p_role_equip }) {}

export class m_role_equip_unload_tos extends message(111, 14210, { goods_id: int32 }) {}

export class m_role_equip_unload_toc extends message(111, 14210, { unload_equip: p_role_equip }) {}

export class m_role_equip_auto_load_tos extends message(111, 14211) {}

export class m_role_equip_auto_load_toc extends message(111, 14211, {
  load_equips: listOf(p_role_equip),
  unload_equips: listOf(p_role_equip),
}) {}

export class m_role_equip_auto_unload_toc extends message(111, 14212, { unload_equips: listOf(p_role_equip) }) {}

export class m_role_equip_compose_tos extends spending(111, 14213, { op_type: int16, item_id: int32 }) {}

/** `item_list`: item type and count. */
export class m_role_equip_compose_toc extends message(111, 14213, { op_type: int16, item_list: listOf(p_kv3) }) {}

/** `op_type`: 1 strengthen, 2 all at once, 3 refine, 4 all at once. */
export class m_role_equip_operate_tos extends spending(111, 14214, { op_type: int16, kind: int16, num: int16 }) {}

/** `op_type` as in the request. */
export class m_role_equip_operate_toc extends message(111, 14214, {
  op_type: int16,
  kind: int16,
  num: int16,
  equip_info: listOf(p_role_equip),
}) {}

/** `skill_id` 0: all skills. */
export class m_role_equip_up_skill_tos extends spending(111, 14215, { kind: int16, skill_id: int32 }) {}

/**
 * `equip_info` holds the list of skills with their levels, so one record is enough even when all
 * skills were asked for.
 */
export class m_role_equip_up_skill_toc extends message(111, 14215, {
  kind: int16,
  skill_id: int32,
  equip_info: p_role_equip,
}) {}

/**
 * As a float64, `power` can go beyond 2,147,483,647, where an int32 ends.
 */
export class m_master_info_toc extends message(113, 14464, {
  from_type: int16,
  power: float64,
  master_attrs: listOf(p_kv),
  exts_attrs: listOf(p_kv),
}) {}

/** `from_type`: what caused the change. */
export class m_master_update_fight_toc extends message(113, 14465, {
  from_type: int16,
  add_attrs: listOf(p_kv),
  exts_attrs: listOf(p_kv),
}) {}

export class m_sweapon_info_tos extends message(114, 14592) {}

/** `skill_cast_type`: the order of the skills. `karma_list`: active bonds. */
export class m_sweapon_info_toc extends message(114, 14592, {
  skill_cast_type: int16,
  load_list: listOf(int32),
  weapon_list: listOf(p_sweapon),
  karma_list: listOf(p_kv),
}) {}

/** `op_type`: unlock, star, forge, forge all, bond, order of the skills, reset. */
export class m_sweapon_operate_tos extends spending(114, 14593, { op_type: int16, type_id: int32, param_id: int32 }) {
  /**
   * Counted from 1 in the list above, 6 is the order of the skills, the one operation for which
   * this is true.
   */
  override isKeeping(): boolean {
    return this.op_type === 6;
  }

  override isForGood(): boolean {
    // 7 is the reset; for operations 1 to 6 this is false.
    return this.op_type === 7;
  }
}

/** `op_type` as in the request. */
export class m_sweapon_operate_toc extends message(114, 14593, {
  op_type: int16,
  type_id: int32,
  param_id: int32,
  info: p_sweapon,
}) {}

/**
 * Extends `keeping` as a whole, whereas `m_sweapon_operate_tos` has to single out one of its
 * operations.
 */
export class m_sweapon_set_lineup_tos extends keeping(114, 14594, { load_list: listOf(int32) }) {}

export class m_sweapon_set_lineup_toc extends message(114, 14594, { load_list: listOf(int32) }) {}
