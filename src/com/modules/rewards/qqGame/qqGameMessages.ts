import { claiming, int32, listOf, message } from '#core/net/codec';

export class m_qqvip_info_tos extends message(105, 13440) {}

/** `qq_vip`: the hundreds are the kind of diamond, the rest is its level. */
export class m_qqvip_info_toc extends message(105, 13440, { qq_vip: int32, fetched_list: listOf(int32) }) {}

export class m_qqvip_fetch_tos extends claiming(105, 13441, { id: int32 }) {}

export class m_qqvip_fetch_toc extends message(105, 13441, { id: int32 }) {}
