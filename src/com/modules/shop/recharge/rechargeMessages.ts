import { bool, byte, claiming, int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_item, p_kv } from '#core/net/sharedRecords';

/** `status`: 0 not bought, 1 can be taken, 2 taken today, 3 all taken. */
export class p_first_pay_info extends record({ gift_id: int32, status: byte, fetch_num: int16 }) {}

export class m_first_pay_info_toc extends message(58, 7424, {
  pay_money_sum: int32,
  task_list: listOf(p_first_pay_info),
}) {}

export class m_first_pay_fetch_tos extends claiming(58, 7425, { gift_id: int32 }) {}

export class m_first_pay_fetch_toc extends message(58, 7425, { task: p_first_pay_info }) {}

/** `status`: 0 too little paid, 1 can be taken, 2 taken. */
export class p_daily_pay_info extends record({
  money: int32,
  need_gold: int32,
  status: byte,
  rewards: listOf(p_item),
}) {}

export class m_daily_pay_info_toc extends message(60, 7680, { info: p_daily_pay_info }) {}

export class m_daily_pay_fetch_tos extends spending(60, 7681) {}

/** `is_finished`: the offer is over. */
export class m_daily_pay_fetch_toc extends message(60, 7681, { is_finished: bool }) {}

/** `list`: pack and whether it is bought (1). */
export class m_continue_pay_info_toc extends message(77, 9856, { list: listOf(p_kv) }) {}

export class m_continue_pay_buy_tos extends spending(77, 9857, { id: int32 }) {}

export class m_continue_pay_buy_toc extends message(77, 9857) {}

/** A single record in spite of its name. */
export class m_choice_pay_info_toc extends message(107, 13696, { task_list: p_first_pay_info }) {}

export class m_choice_pay_fetch_tos extends spending(107, 13697) {}

export class m_choice_pay_fetch_toc extends message(107, 13697, { task: p_first_pay_info }) {}

export class m_choice_pay_buy_tos extends spending(107, 13698, { gift_id: int32 }) {}
