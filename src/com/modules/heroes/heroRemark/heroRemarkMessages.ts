/*
 * Declares the messages that load a hero's comment board, write a comment, like the hero and vote
 * on a comment.
 */
import { bool, claiming, float64, int16, int32, listOf, message, record, spending, string } from '#core/net/codec';

export class m_hero_comment_info_tos extends message(72, 9216, { hero_type_id: int32 }) {}

/**
 * In state, HeroRemarkItem reads 1 as liked by the player and 2 as disliked.
 */
export class p_hero_comment_info extends record({
  id: int32,
  role_id: float64,
  like_num: int32,
  dislike_num: int32,
  state: int16,
  time: int32,
  role_name: string,
  content: string,
}) {}

/**
 * The dialog puts top_list ahead of list and counts both.
 */
export class m_hero_comment_info_toc extends message(72, 9216, {
  hero_type_id: int32,
  like_num: int32,
  is_like: bool,
  list: listOf(p_hero_comment_info),
  top_list: listOf(p_hero_comment_info),
}) {}

/** Declared as `spending`, so that a second press doesn't write the comment twice. */
export class m_hero_comment_send_tos extends spending(72, 9217, { hero_type_id: int32, content: string }) {}

export class m_hero_comment_like_tos extends claiming(72, 9218, { hero_type_id: int32 }) {}

export class m_hero_comment_op_tos extends message(72, 9219, {
  hero_type_id: int32,
  comment_id: int32,
  is_like: bool,
}) {}
