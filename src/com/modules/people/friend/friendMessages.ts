/*
 * Declares the messages about friends and the record they share. Names in `_tos` go to the server,
 * names in `_toc` come from it, and a request and its answer carry the same pair of numbers. Only
 * the news that a friend is online has no request here.
 */
import { bool, byte, claiming, float64, int32, listOf, message, record, spending, string } from '#core/net/codec';
import { p_role_profile } from '#core/net/sharedRecords';

export class m_friend_list_tos extends message(12, 1536) {}

/** `get_gift_status` 1: a gift waits. */
export class p_friend_info extends record({
  role_id: float64,
  is_online: bool,
  last_offline_time: int32,
  login_time: int32,
  get_gift_status: byte,
  is_send_gift: bool,
  profile: p_role_profile,
}) {}

/**
 * `send_list` holds bare ids, the other lists whole records. Ids travel as float64, which is exact
 * for whole numbers up to 2^53; int32 ends at 2147483647.
 */
export class m_friend_list_toc extends message(12, 1536, {
  send_list: listOf(float64),
  friend_list: listOf(p_friend_info),
  black_list: listOf(p_friend_info),
  recommend_list: listOf(p_friend_info),
  request_list: listOf(p_friend_info),
}) {}

export class m_friend_refresh_tos extends message(12, 1537) {}

export class m_friend_refresh_toc extends message(12, 1537, { recommend_list: listOf(p_friend_info) }) {}

/**
 * Takes a list even for one player: FriendManager sends `[roleId]`.
 */
export class m_friend_request_tos extends message(12, 1538, { target_id: listOf(float64) }) {}

/** `return_self`: this player asked. */
export class m_friend_request_toc extends message(12, 1538, {
  return_self: bool,
  send_list: listOf(float64),
  request_list: listOf(p_friend_info),
}) {}

export class m_friend_agree_tos extends claiming(12, 1539, { target_id: listOf(float64) }) {}

/** `return_self`: this player agreed. */
export class m_friend_agree_toc extends message(12, 1539, { return_self: bool, friend_info: listOf(p_friend_info) }) {}

/** `op_type`: refuse, delete, put on the black list or take off it. */
export class m_friend_operate_tos extends claiming(12, 1540, { op_type: byte, target_id: float64 }) {
  override isForGood(): boolean {
    // 2 and 3 are OP_TYPE_DELETE and OP_TYPE_ADD_BLACK of FriendDataCenter, written out here; both
    // sides must keep the same numbers. Refusing (1) and taking off the black list (4) give false.
    return this.op_type === 2 || this.op_type === 3;
  }

  /** Refusals go out one after the other, and the player may have gone on by then. */
  override isKeeping(): boolean {
    return this.op_type === 1;
  }
}

/**
 * Returns the id, which is enough to drop a request or a friend from the lists without new
 * records.
 */
export class m_friend_operate_toc extends message(12, 1540, { op_type: byte, target_id: float64, return_self: bool }) {}

export class m_friend_find_tos extends message(12, 1541, { find_str: string }) {}

/** `role_id` 0: nobody found. */
export class m_friend_find_toc extends message(12, 1541, { friend_info: p_friend_info }) {}

export class m_friend_give_tos extends spending(12, 1542, { friend_id: listOf(float64) }) {}

/** `is_max`: today's limit is reached. */
export class m_friend_give_toc extends message(12, 1542, {
  is_max: bool,
  return_self: bool,
  friend_info: listOf(p_friend_info),
}) {}

export class m_friend_fetch_tos extends claiming(12, 1543, { friend_id: listOf(float64) }) {}

/**
 * Has no `return_self`, and the controller shows no message for it.
 */
export class m_friend_fetch_toc extends message(12, 1543, { friend_info: listOf(p_friend_info) }) {}

/**
 * Names the friend without his id, so FriendDataCenter looks him up by name.
 */
export class m_friend_online_toc extends message(12, 1544, { role_name: string }) {}
