/*
 * Describes the messages by which the server tells of the activity: the whole of it with all its
 * entries, or a single entry. WarUpActController passes the entries of both to updateInfoList.
 */
import { float64, int32, listOf, message, record } from '#core/net/codec';
import { p_payment_shop_item } from '#core/net/sharedRecords';

/** Over when neither pack can be bought. */
export class p_lineup_up_act_info extends record({
  id: int32,
  shop_id: int32,
  left_item: p_payment_shop_item,
  right_item: p_payment_shop_item,
}) {}

export class m_lineup_up_act_info_toc extends message(130, 16640, {
  rewards_id: int32,
  end_time: float64,
  list: listOf(p_lineup_up_act_info),
}) {}

export class m_lineup_up_act_update_toc extends message(130, 16641, { info: p_lineup_up_act_info }) {}
