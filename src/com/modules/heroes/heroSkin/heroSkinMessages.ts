/*
 * Declares the messages for asking about a hero's skins, wearing one and unlocking one. Where an
 * answer is declared, it has the same two numbers as its request.
 */
import { int32, keeping, listOf, message, record, spending } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';

export class m_hero_skin_info_tos extends message(117, 14976, { hero_type_id: int32 }) {}

/** `active_list`: skin and end time. */
export class p_hero_skin extends record({ hero_type_id: int32, skin_id: int32, active_list: listOf(p_kv) }) {}

/**
 * The end times in `info` are in seconds.
 */
export class m_hero_skin_info_toc extends message(117, 14976, { info: p_hero_skin }) {}

/** `skin_id` 0: the hero's own look. */
export class m_hero_skin_load_tos extends keeping(117, 14977, { hero_type_id: int32, skin_id: int32 }) {}

/** `goods_list`: stacks of fragments. */
export class m_hero_skin_active_tos extends spending(117, 14978, { skin_id: int32, goods_list: listOf(int32) }) {}

export class m_hero_skin_active_toc extends message(117, 14978, { skin_id: int32, end_time: int32 }) {}
