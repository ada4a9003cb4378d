/*
 * Offers the requests of the hero comment board as fields that the dialog and its rows call.
 * Nothing of the board is kept here: the dialog draws what the event UPDATE_HERO_REMARK brings.
 */
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import {
  m_hero_comment_info_tos,
  m_hero_comment_like_tos,
  m_hero_comment_op_tos,
  m_hero_comment_send_tos,
} from './heroRemarkMessages.ts';

/** What players say about heroes. The server keeps it; each answer brings the whole board. */
export class HeroRemarkDataCenter {
  static get instance(): HeroRemarkDataCenter {
    return perRole(HeroRemarkDataCenter);
  }

  /**
   * The names after the message fix the order in which callers pass its values.
   */
  readonly m_hero_comment_info_tos = request(m_hero_comment_info_tos, 'hero_type_id');
  readonly m_hero_comment_send_tos = request(m_hero_comment_send_tos, 'hero_type_id', 'content');
  readonly m_hero_comment_like_tos = request(m_hero_comment_like_tos, 'hero_type_id');
  readonly m_hero_comment_op_tos = request(m_hero_comment_op_tos, 'hero_type_id', 'comment_id', 'is_like');
}
