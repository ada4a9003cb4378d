import { byte, int16, int32, keeping, listOf, message, record, spending } from '#core/net/codec';
import { p_kv, p_kv3 } from '#core/net/sharedRecords';

/** How many draws a request is for, and its answer tells of: the `times_type`. */
export const DrawTimes = { One: 1, Ten: 2 } as const;

export const drawsOf = (timesType: number) => (timesType === DrawTimes.One ? 1 : 10);

export class m_lottery_start_tos extends spending(41, 5248, { lottery_type: byte, times_type: byte }) {}

export class m_lottery_start_toc extends message(41, 5248, {
  lottery_type: byte,
  times_type: byte,
  gains: listOf(p_kv3),
}) {}

export class m_lottery_info_tos extends message(41, 5249) {}

/** `cfg_count`: seconds between free draws. */
export class p_lottery_free_info extends record({
  lottery_type: int16,
  lottery_times: int32,
  max_times: int32,
  last_free_time: int32,
  cfg_count: int32,
  next_reset_free_time: int32,
}) {}

/** `hero_list`: hero type (0 for an empty slot) and place in the order. */
export class p_lottery_wish_info extends record({ lottery_type: byte, hero_list: listOf(p_kv) }) {}

/** `lottery_times`: kind of draw and draws made. */
export class m_lottery_info_toc extends message(41, 5249, {
  lottery_score: int32,
  fetched_scores: listOf(int32),
  free_lottery_times: listOf(p_lottery_free_info),
  lottery_times: listOf(p_kv),
  wish_list: listOf(p_lottery_wish_info),
}) {}

export class m_lottery_score_fetch_tos extends spending(41, 5250, { lottery_score: int32 }) {}

export class m_lottery_score_fetch_toc extends message(41, 5250, {
  lottery_score: int32,
  fetched_gift_scores: listOf(int32),
}) {}

export class m_lottery_wish_tos extends keeping(41, 5251, { lottery_type: byte, hero_type_list: listOf(int32) }) {}

export class m_lottery_wish_info_tos extends message(41, 5252, { lottery_type: byte }) {}

export class m_lottery_wish_info_toc extends message(41, 5252, { info: p_lottery_wish_info }) {}

/** Draws into a slot of the thousand recruit, or keeps what it holds: the `op_type`. */
export const SlotWork = { Draw: 1, Keep: 2 } as const;

export class m_option_lottery_start_tos extends spending(151, 19328, { op_type: int16, pos: int16 }) {
  override isForGood(): boolean {
    return this.op_type === SlotWork.Keep;
  }
}

export class m_option_lottery_start_toc extends message(151, 19328, {
  op_type: int16,
  pos: int16,
  gains: listOf(p_kv3),
}) {}

export class m_option_lottery_info_tos extends message(151, 19329) {}

/** `status` 1: drawn. `gains`: the ten draws behind the card. */
export class p_lottery_info extends record({ pos: int16, status: byte, gains: listOf(p_kv3) }) {}

/** `rest_num`: draws left. */
export class m_option_lottery_info_toc extends message(151, 19329, {
  round: int16,
  rest_num: int16,
  list: listOf(p_lottery_info),
}) {}
