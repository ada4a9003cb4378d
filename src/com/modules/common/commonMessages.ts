import { int32, listOf, message, string } from '#core/net/codec';

/** Params fill the text; missing material: params[0] item type. */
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
