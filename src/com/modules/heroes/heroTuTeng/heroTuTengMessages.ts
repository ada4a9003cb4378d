import { int16, int32, listOf, message, record, spending } from '#core/net/codec';

/** `exp`: fragments. */
export class p_totem extends record({ totem_id: int32, level: int16, exp: int16 }) {}

export class m_totem_info_toc extends message(125, 16000, { infos: listOf(p_totem) }) {}

/** `up_type`: 1 raises the level, else composes fragments. */
export class m_totem_upgrade_tos extends spending(125, 16001, { totem_id: int32, up_type: int16 }) {}

/** `up_type`: 1 level raised, else fragments composed. `new_exp`: fragments. */
export class m_totem_upgrade_toc extends message(125, 16001, {
  totem_id: int32,
  up_type: int16,
  new_level: int16,
  new_exp: int16,
}) {}
