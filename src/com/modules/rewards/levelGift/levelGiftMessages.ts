/*
 * Declares the messages of the level gift, where the request to fetch and its answer carry the
 * same pair of numbers.
 */
import { byte, claiming, int32, message } from '#core/net/codec';

export class m_level_gift_info_toc extends message(53, 6784, { gift_id: int32, status: byte }) {}

export class m_level_gift_fetch_tos extends claiming(53, 6785, { gift_id: int32 }) {}

export class m_level_gift_fetch_toc extends message(53, 6785, { gift_id: int32 }) {}
