/*
 * Declares the messages for titles and tactics in pairs: a `tos` asks, and the `toc` with the same
 * two numbers answers.
 */
import { bool, forGood, int16, int32, listOf, message, record, spending } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';

export class m_prefix_upgrade_tos extends spending(79, 10112) {}

export class m_prefix_upgrade_toc extends message(79, 10112) {}

export class m_prefix_skill_info_tos extends message(79, 10113) {}

/** `type`: the page. `use_opints`: the points spent on it. */
export class p_prefix_skill_info extends record({ type: int16, use_opints: int16, skill_level: listOf(p_kv) }) {}

export class m_prefix_skill_info_toc extends message(79, 10113, {
  cur_points: int16,
  skill_list: listOf(p_prefix_skill_info),
}) {}

/** `type`: the page. */
export class m_prefix_skill_upgrade_tos extends spending(79, 10114, { type: int16, skill_id: int32 }) {}

/**
 * Brings no level or points; those come with `m_prefix_skill_info_toc`.
 */
export class m_prefix_skill_upgrade_toc extends message(79, 10114) {}

/**
 * The request in `CheerPrefixDataCenter` takes `is_all` before `type`, the reverse of the order
 * here.
 */
export class m_prefix_skill_reset_tos extends forGood(79, 10115, { type: int16, is_all: bool }) {}

/**
 * Repeats the scope, so the pages can be reset without remembering the request.
 */
export class m_prefix_skill_reset_toc extends message(79, 10115, { type: int16, is_all: bool }) {}
