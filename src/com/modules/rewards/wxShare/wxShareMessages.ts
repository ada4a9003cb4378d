import { bool, claiming, int32, listOf, message, spending } from '#core/net/codec';
import { p_kv, p_kv3, p_role_profile } from '#core/net/sharedRecords';

export class m_sys_concern_info_tos extends claiming(134, 17152, { is_concern: bool }) {}

/** The reward for following has been given. */
export class m_sys_concern_info_toc extends message(134, 17152) {}

export class m_share_info_tos extends message(136, 17408) {}

/** Each list: reward and state (0 open, 1 reached, 2 taken). */
export class m_share_info_toc extends message(136, 17408, {
  daily_list: listOf(p_kv3),
  role_list: listOf(p_role_profile),
  cycle_list: listOf(p_kv3),
  level_list: listOf(p_kv3),
}) {}

/** `type`: an invitation was sent, a daily reward, a level reward. */
export class m_share_fetch_tos extends spending(136, 17409, { type: int32, id: int32 }) {}

/** `reward_list`: all of that type. */
export class m_share_fetch_toc extends message(136, 17409, { type: int32, reward_list: listOf(p_kv3) }) {}

export class m_share_single_info_tos extends message(136, 17410) {}

/** `buy_info`: its `three` is the price in yuan. A role with `role_id` 0: nobody was invited. */
export class m_share_single_info_toc extends message(136, 17410, {
  role_info: p_role_profile,
  reward: p_kv,
  buy_info: p_kv3,
}) {}

/** `type`: buys the rest, or takes the reward. */
export class m_share_single_fetch_tos extends spending(136, 17411, { type: int32, id: int32 }) {}
