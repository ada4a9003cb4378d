import { int16, int32, listOf, message, string } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';

export class m_vip_kefu_qq_tos extends message(108, 13824) {}

/** `need_type`: 2 asks for both month funds, else for `need_pay` yuan in all. `show_type`: 1 WeChat, 2 QQ. */
export class m_vip_kefu_qq_toc extends message(108, 13824, {
  acc_pay: int32,
  need_type: int16,
  need_pay: int32,
  show_type: int16,
  qq: string,
  qrcode_url: string,
  rewards: listOf(p_item),
  rewards2: listOf(p_item),
}) {}
