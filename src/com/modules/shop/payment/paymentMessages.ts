import {
  bool,
  byte,
  claiming,
  float64,
  int16,
  int32,
  keeping,
  listOf,
  message,
  record,
  spending,
  string,
} from '#core/net/codec';
import { p_item, p_kv, p_payment_shop_item } from '#core/net/sharedRecords';

export class m_payment_shop_tos extends message(27, 3456) {}

/** `money` in yuan, `multiple` in tenths; 1 or less is no bonus. */
export class p_payment_goods extends record({ money: int32, gold: int32, multiple: int32 }) {}

export class m_payment_shop_toc extends message(27, 3456, { list: listOf(p_payment_goods) }) {}

export class p_pay_arg extends record({ key: string, val: string }) {}

/** An order for the platform to be paid. `call_type` 0: it isn't valid. */
export class m_payment_request_toc extends message(27, 3457, {
  pay_money_fen: int32,
  call_type: byte,
  ml_bill_no: string,
  product_id: string,
  cp_order_id: string,
  cp_notify_url: string,
  goods_name: string,
  goods_desc: string,
  sdk_args: listOf(p_pay_arg),
}) {}

/** `pay_money` in yuan. `m_payment_request_toc` follows. */
export class m_payment_recharge_tos extends spending(27, 3458, { pay_money: float64 }) {}

export class m_payment_pay_result_toc extends message(27, 3459) {}

export class m_payment_buy_tos extends spending(27, 3460, { biz_type: int16, gift_id: int32 }) {}

/** `item_info`: the pack after the purchase. */
export class m_payment_buy_toc extends message(27, 3460, {
  is_success: bool,
  biz_type: int16,
  gift_id: int32,
  item_info: p_payment_shop_item,
}) {}

export class m_payment_shop_info_tos extends message(27, 3461, { biz_type: int16 }) {}

export class m_payment_shop_info_toc extends message(27, 3461, {
  biz_type: int16,
  end_time: int32,
  auto_buy_price: int32,
  auto_buy_days: int32,
  auto_buy_end_time: int32,
  list: listOf(p_payment_shop_item),
}) {}

export class m_payment_auto_buy_tos extends spending(27, 3462, { biz_type: int16 }) {}

export class m_payment_auto_buy_toc extends message(27, 3462) {}

export class m_payment_confirm_tos extends keeping(27, 3463, { cp_order_id: string, ext: string }) {
  override isLasting(): boolean {
    return true;
  }
}

export class p_pay_gift extends record({ gift_id: int32, status: byte }) {}

export class m_pay_gift_info_toc extends message(33, 4224, {
  pay_all_money: int32,
  today_pay_money: int32,
  gift_list: listOf(p_pay_gift),
}) {}

/** `tequan_list`: privilege and its value. */
export class m_tequan_info_toc extends message(35, 4480, { tequan_list: listOf(p_kv) }) {}

/** `buy_time` 0: not bought. */
export class p_month_fund_info extends record({
  fund_type: int32,
  acc_day: int32,
  buy_time: int32,
  today_fetch: bool,
  can_buy: bool,
  turn: int16,
}) {}

export class m_month_fund_info_toc extends message(59, 7552, { fund_info: listOf(p_month_fund_info) }) {}

export class m_month_fund_fetch_tos extends claiming(59, 7553, { fund_type: int32 }) {}

export class m_month_fund_fetch_toc extends message(59, 7553, { fund_info: p_month_fund_info }) {}

export class m_vip_info_tos extends message(66, 8448) {}

/** `buy_gifts`: rows of `cfg_pay_vip`. */
export class m_vip_info_toc extends message(66, 8448, { buy_gifts: listOf(int32) }) {}

export class m_vip_buy_gift_tos extends spending(66, 8449, { gift_id: int32 }) {}

export class m_vip_buy_gift_toc extends message(66, 8449, { gift_id: int32, recommends: listOf(p_kv) }) {}

export class m_vip_free_gift_info_toc extends message(66, 8450, {
  vip_level: int32,
  can_fetch: bool,
  rewards: listOf(p_item),
}) {}

/** Answered by `m_vip_free_gift_info_toc`. */
export class m_vip_free_gift_fetch_tos extends spending(66, 8451) {}

export class m_vip_buy_recommend_tos extends message(66, 8452) {}

/** `recommends`: link and its state. */
export class m_vip_buy_recommend_toc extends message(66, 8452, { recommends: listOf(p_kv) }) {}

/** `is_fetch`: today's free gift is taken. */
export class m_daily_gift_info_toc extends message(102, 13056, {
  end_time: int32,
  is_fetch: bool,
  buy_days: int32,
  auto_buy_price: int32,
  list: listOf(p_payment_shop_item),
}) {}

/** `is_buy_all`: all packs for several days, with `item_id` 0. */
export class m_daily_gift_buy_tos extends spending(102, 13057, { item_id: int32, is_buy_all: bool }) {}

export class m_daily_gift_fetch_tos extends spending(102, 13058) {}

export class m_daily_ad_code_info_tos extends message(139, 17792) {}

/** `activate_status` 1: the code is active. `reward_status`: 1 can be taken, 2 taken. */
export class m_daily_ad_code_info_toc extends message(139, 17792, {
  activate_status: byte,
  reward_status: byte,
  rewards: listOf(p_item),
}) {}

/**
 * Activates the code, and with the same message again takes its reward. As both may follow directly, it isn't a
 * `spending` one.
 */
export class m_daily_ad_code_fetch_tos extends message(139, 17793, { code: string }) {}
