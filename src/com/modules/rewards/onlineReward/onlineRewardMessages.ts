/*
 * Describes the messages about online gifts as fields for the codec; a claim and its answer share
 * the pair 51 and 6529.
 */
import { claiming, int32, listOf, message } from '#core/net/codec';
import { p_kv } from '#core/net/sharedRecords';

/** `reward_list`: reward and state (1 can be taken, 2 taken). */
export class m_online_reward_info_toc extends message(51, 6528, { next_time: int32, reward_list: listOf(p_kv) }) {}

export class m_online_reward_fetch_tos extends claiming(51, 6529, { reward_id: int32 }) {}

export class m_online_reward_fetch_toc extends message(51, 6529, { reward_id: int32 }) {}
