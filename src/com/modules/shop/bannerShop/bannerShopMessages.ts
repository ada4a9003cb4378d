/*
 * Describes the server's message about the sale, with its end and packs.
 */
import { int16, int32, listOf, message } from '#core/net/codec';
import { p_payment_shop_item } from '#core/net/sharedRecords';

export class m_banner_shop_info_toc extends message(126, 16128, {
  shop_id: int16,
  end_time: int32,
  list: listOf(p_payment_shop_item),
}) {}
