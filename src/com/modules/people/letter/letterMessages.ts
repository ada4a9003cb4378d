import { bool, byte, claiming, float64, int16, int32, listOf, message, record, string } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';

export class m_letter_get_tos extends message(13, 1664) {}

/** `state`: 1 unread, 3 goods taken, else read. `page`: general or war. */
export class p_letter_simp extends record({
  id: int32,
  send_time: int32,
  state: int16,
  has_goods: bool,
  page: int16,
  title: string,
}) {}

export class m_letter_get_toc extends message(13, 1664, { remain_num: int32, letters: listOf(p_letter_simp) }) {}

export class m_letter_open_tos extends message(13, 1665, { letter_id: int32 }) {}

/** `out_time`: when it expires. */
export class p_letter_info extends record({
  id: int32,
  send_time: int32,
  out_time: int32,
  sender_type: int16,
  sender_role_id: float64,
  state: int16,
  title: string,
  sender_role_name: string,
  content: string,
  other_vals: listOf(int32),
  goods_list: listOf(p_item),
}) {}

export class m_letter_open_toc extends message(13, 1665, { letter_id: int32, info: p_letter_info }) {}

/** A new letter has come. */
export class m_letter_send_toc extends message(13, 1666, { letter: p_letter_simp }) {}

/** `op_type`: delete, take the goods, or read all. */
export class m_letter_operate_tos extends claiming(13, 1667, { op_type: byte, letters: listOf(int32) }) {
  /** A tap too many after taking the goods must not delete the letter. */
  override isSpending(): boolean {
    return this.op_type <= 2;
  }
}

export class m_letter_operate_toc extends message(13, 1667, { op_type: byte, letters: listOf(int32) }) {}

export class m_merge_notice_info_tos extends message(123, 15744) {}

export class m_merge_notice_info_toc extends message(123, 15744, { over_time: int32 }) {}
