/*
 * Defines the roll call's network messages and the records nested in their lists. Names ending in
 * _tos are requests to the server, those in _toc come from it. The request for a plan's packs and
 * its answer share the same pair of numbers and differ in direction.
 */
import { int32, listOf, message, record, spending } from '#core/net/codec';
import { p_payment_shop_item } from '#core/net/sharedRecords';

export class m_hero_rollcall_info_toc extends message(122, 15616, {
  plan_id: int32,
  stage: int32,
  skin_gift: listOf(int32),
}) {}

export class m_hero_rollcall_gift_info_tos extends message(122, 15617, { plan_id: int32 }) {}

export class m_hero_rollcall_gift_info_toc extends message(122, 15617, {
  plan_id: int32,
  list: listOf(p_payment_shop_item),
}) {}

export class m_hero_rollcall_gift_buf_tos extends spending(122, 15618, { plan_id: int32, item_id: int32 }) {}

/**
 * Has the fields of m_hero_rollcall_info_toc, which tells of one plan; here they are nested to
 * send several at once.
 */
export class p_hero_rollcall extends record({ plan_id: int32, stage: int32, skin_gift: listOf(int32) }) {}

export class m_hero_rollcall_list_toc extends message(122, 15619, { list: listOf(p_hero_rollcall) }) {}

export class p_hero_rollcall_gift extends record({ plan_id: int32, list: listOf(p_payment_shop_item) }) {}

export class m_hero_rollcall_gift_list_toc extends message(122, 15620, { list: listOf(p_hero_rollcall_gift) }) {}
