/*
 * Describes the messages for the list of packs, a single changed offer and a purchase. An update's
 * `id` is a pair of pack and end time, while a purchase's `id` is the plain pack id.
 */
import { int32, listOf, message, spending } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';

export class m_mission_shop_info_tos extends message(87, 11136) {}

/** `id_list`: offer and end time. */
export class m_mission_shop_info_toc extends message(87, 11136, { id_list: listOf(p_kv) }) {}

/** `id`: offer and end time. */
export class m_mission_shop_update_toc extends message(87, 11137, { id: p_kv }) {}

export class m_mission_shop_buy_tos extends spending(87, 11138, { id: int32 }) {}

export class m_mission_shop_buy_toc extends message(87, 11138, { id: int32 }) {}
