/*
 * Declares the messages about nation halos. A request and its answer share the same pair of
 * numbers and differ in direction and fields.
 */
import { int16, listOf, message, spending } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';

export class m_nation_halo_info_tos extends message(143, 18304) {}

/** `halo_list`: kind of halo and level. */
export class m_nation_halo_info_toc extends message(143, 18304, { halo_list: listOf(p_kv) }) {}

export class m_nation_halo_upgrade_tos extends spending(143, 18305, { type: int16, goods_list: listOf(int16) }) {}

export class m_nation_halo_upgrade_toc extends message(143, 18305) {}
