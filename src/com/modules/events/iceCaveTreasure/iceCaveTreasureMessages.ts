import { byte, int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_payment_shop_item } from '#core/net/sharedRecords';

export class m_ice_cave_treasure_info_tos extends message(152, 19456) {}

/** `row_states`: 0 unbroken ice, else the letter found. */
export class p_ice_cave_treasure_col extends record({ row_states: listOf(int16) }) {}

export class m_ice_cave_treasure_info_toc extends message(152, 19456, {
  col_states: listOf(p_ice_cave_treasure_col),
}) {}

/** `type`: 0 breaks the ice, 1 draws the letter again. */
export class m_ice_cave_treasure_break_tos extends spending(152, 19457, { col: int16, row: int16, type: byte }) {}

/** `status`: the new state of the cell. */
export class m_ice_cave_treasure_break_toc extends message(152, 19457, {
  col: int16,
  row: int16,
  type: byte,
  status: int16,
}) {}

/** `refresh_gift_price`: gold for drawing a letter again. */
export class m_ice_cave_treasure_refresh_toc extends message(152, 19458, {
  total_refresh: int32,
  refresh_price_type: int32,
  refresh_gift_price: int32,
}) {}

export class m_ice_cave_treasure_fetch_tos extends spending(152, 19459) {}

export class m_ice_cave_treasure_gift_info_tos extends message(152, 19460) {}

export class m_ice_cave_treasure_gift_info_toc extends message(152, 19460, { list: listOf(p_payment_shop_item) }) {}

export class m_ice_cave_treasure_gift_buy_tos extends spending(152, 19461, { item_id: int32 }) {}
