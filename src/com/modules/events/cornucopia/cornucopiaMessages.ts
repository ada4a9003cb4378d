import { bool, byte, int16, int32, listOf, message, record, spending, string } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';

export class p_option_act_grid extends record({ grid_id: int32, item_id: int32, item_num: int32 }) {}

/** `item_groups`: the goods to choose from, a group for each grid. */
export class p_option_act_shop extends record({
  shop_id: int32,
  grid_num: int32,
  price_type: int32,
  show_price: int32,
  price: int32,
  discount: int16,
  buy_num: int32,
  max_buy_num: int32,
  shop_name: string,
  item_groups: listOf(int32),
  select_grids: listOf(p_option_act_grid),
  rewards: listOf(p_item),
}) {}

export class m_option_activity_info_toc extends message(104, 13312, {
  status: byte,
  act_end_time: int32,
  gat_start_time: int32,
  gat_end_time: int32,
  gat_times: int32,
  is_end_day: bool,
  shop_list: listOf(p_option_act_shop),
}) {}

/** `op_type`: 11 start gathering, 12 claim it, 21 choose an item for a grid, 22 buy the pack. */
export class m_option_activity_operate_tos extends spending(104, 13313, {
  op_type: int16,
  shop_id: int32,
  grid_id: int32,
  item_id: int32,
}) {
  override isKeeping(): boolean {
    return this.op_type === 21;
  }

  /** A choice may change as often as the player likes. */
  override isSpending(): boolean {
    return this.op_type !== 21;
  }
}

export class m_option_activity_shop_toc extends message(104, 13314, { shop_info: p_option_act_shop }) {}
