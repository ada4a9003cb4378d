import { int32, listOf, message, string } from '#core/net/codec';

/** `params` fill the text. For a missing material the first one is its item type. */
export class m_common_error_toc extends message(11, 1408, {
  err_code: int32,
  err_msg: string,
  params: listOf(string),
}) {}

export class m_common_tips_toc extends message(11, 1409, {
  tip_code: int32,
  tip_msg: string,
  params: listOf(string),
}) {}
