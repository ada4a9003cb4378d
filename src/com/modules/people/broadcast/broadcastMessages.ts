import { int16, int32, listOf, message, string } from '#core/net/codec';

/**
 * `type`: 2001 also runs across the screen, 2004 is also said in the world channel. 2002 with a match type in `exts`
 * tells of a fight that nobody has watched: a defeat shows it. 2003 with a match type is a change of the line-up that the
 * player is advised before such a fight; behind it stand its place among such changes, the hero whom it brings, and the
 * row for him, from the front.
 */
export class m_broadcast_normal_toc extends message(20, 2560, { type: int16, content: string, exts: listOf(int16) }) {}

/** `id`: the row of `cfg_show_off` whose text `params` fill. */
export class m_broadcast_show_toc extends message(20, 2561, { id: int32, params: listOf(string) }) {}
