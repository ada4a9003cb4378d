/*
 * Declares the messages for collecting silver and forage, where a request ending in `_tos` and its
 * answer ending in `_toc` share both numbers.
 */
import { bool, byte, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';

export class m_tax_silver_info_tos extends message(44, 5632) {}

export class p_tax_silver extends record({ tax_type: byte, reward: int32, remain_times: int32, cost_gold: int32 }) {}

export class m_tax_silver_info_toc extends message(44, 5632, {
  refresh_time: int32,
  is_activity: bool,
  info_list: listOf(p_tax_silver),
}) {}

export class m_tax_silver_fetch_tos extends spending(44, 5633, { tax_type: byte }) {}

export class m_tax_silver_fetch_toc extends message(44, 5633, { tax_type: byte }) {}

export class m_tax_forage_info_tos extends message(44, 5634) {}

/**
 * The price is an item here but a plain amount of gold for silver; `TaxItem` tells the two records
 * apart by whether `cost` exists.
 */
export class p_tax_forage extends record({ tax_type: byte, reward: int32, remain_times: int32, cost: p_item }) {}

export class m_tax_forage_info_toc extends message(44, 5634, { info_list: listOf(p_tax_forage) }) {}

export class m_tax_forage_fetch_tos extends spending(44, 5635, { tax_type: byte }) {}

export class m_tax_forage_fetch_toc extends message(44, 5635, { tax_type: byte }) {}
