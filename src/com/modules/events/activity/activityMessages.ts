import { ActSubType } from '#core/constants/ActSubType';
import { byte, claiming, int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_activity_exam, p_activity_time, p_item, p_kv, p_score_gift, p_shop_item } from '#core/net/sharedRecords';

/** `type_list`: the sub types that are open, or that have something to take. */
export class p_activity_list extends record({
  big_type: int32,
  type_list: listOf(int32),
  type_end_time: listOf(p_kv),
}) {}

/** `fetch_list`: the sub types that have something to take. */
export class m_activity_list_toc extends message(22, 2816, {
  open_list: listOf(p_activity_list),
  fetch_list: listOf(p_activity_list),
}) {}

/** Answered by the activity's own message, not by one of this name. */
export class m_activity_info_tos extends message(22, 2817, { big_type: int32, type: int32 }) {}

export class m_activity_info_toc extends message(22, 2817, { big_type: int32, type: int32, end_time: int32 }) {}

/** A single record in spite of its name. */
export class m_activity_update_fetch_toc extends message(22, 2818, { fetch_list: p_activity_list }) {}

export class m_activity_shop_info_tos extends message(22, 2819, { big_type: int32, type: int32 }) {}

export class p_activity_shop extends record({
  shop_id: int32,
  shop_type: int32,
  shop_item_list: listOf(p_shop_item),
}) {}

export class m_activity_shop_info_toc extends message(22, 2819, {
  big_type: int32,
  type: int32,
  rewards_id: int32,
  theme_type: int32,
  score: int32,
  shop_list: listOf(p_activity_shop),
  show_rewards: listOf(p_item),
  score_list: listOf(p_kv),
  end_time: p_activity_time,
}) {}

/** `id` names the goods. Answered by `m_activity_shop_update_toc`. */
export class m_activity_shop_buy_tos extends spending(22, 2820, {
  big_type: int32,
  type: int32,
  shop_id: int32,
  id: int32,
  num: int32,
}) {}

export class m_activity_shop_update_toc extends message(22, 2821, {
  big_type: int32,
  type: int32,
  shop_id: int32,
  shop_item: p_shop_item,
}) {}

/**
 * What the fields mean is up to the activity. The quiz: `op_type` 1 takes score gift `id`, 2 answers `id2` to
 * question `id` with the seconds used in `param`.
 */
export class m_activity_fetch_tos extends spending(22, 2822, {
  big_type: int32,
  type: int32,
  op_type: int32,
  id: int16,
  id2: int16,
  param: listOf(int16),
}) {
  /** An answer of the quiz arrives even if the line is lost: otherwise the player could think once more. */
  override isKeeping(): boolean {
    return this.type === ActSubType.EXAM_ACT_SUB_TYPE && this.op_type === 2;
  }
}

export class m_activity_exam_list_toc extends message(22, 2823, {
  big_type: int32,
  sum_time: int16,
  exam_list: listOf(p_activity_exam),
  rewards: listOf(p_item),
  end_time: p_activity_time,
}) {}

export class m_activity_exam_answer_toc extends message(22, 2824, { sum_time: int16, result: p_activity_exam }) {}

export class m_activity_gift_toc extends message(22, 2825, { score_gift: p_score_gift }) {}

export class m_page_list_toc extends message(24, 3072, { page_list: listOf(int32) }) {}

/** `op_type`: 1 opened, 2 closed. */
export class m_page_switch_toc extends message(24, 3073, { page_id: int32, op_type: byte }) {}

/** `gift_list`: reward and its state. */
export class m_eight_login_info_toc extends message(55, 7040, { login_days: int16, gift_list: listOf(p_kv) }) {}

export class m_eight_login_fetch_tos extends claiming(55, 7041, { reward_id: int32 }) {}

export class m_eight_login_fetch_toc extends message(55, 7041, { reward_id: int32 }) {}
