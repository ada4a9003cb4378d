import { int16, int32, listOf, message, string } from '#core/net/codec';

/** `type` 2001 also marquee, 2004 also world channel. */
export class m_broadcast_normal_toc extends message(20, 2560, { type: int16, content: string, exts: listOf(int16) }) {}

/** `id`: row of `cfg_show_off`. */
export class m_broadcast_show_toc extends message(20, 2561, { id: int32, params: listOf(string) }) {}
