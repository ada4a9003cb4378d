/*
 * Declares the messages in which the server sends a whole bag or changed items, with the wire type
 * of each field.
 */
import { byte, listOf, message } from '#core/net/codec';
import { p_goods } from '#core/net/sharedRecords';

export class m_bag_goods_list_toc extends message(15, 1920, { bag_id: byte, goods: listOf(p_goods) }) {}

export class m_goods_list_toc extends message(16, 2048, { bag_id: byte, goods: listOf(p_goods) }) {}

/** Changed items. One with `num` 0 is gone. */
export class m_goods_update_toc extends message(16, 2049, { goods: listOf(p_goods) }) {}
