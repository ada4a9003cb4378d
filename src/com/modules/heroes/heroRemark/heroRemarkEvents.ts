/*
 * Ties the events of the comment board to what they carry.
 */
import type { m_hero_comment_info_toc } from './heroRemarkMessages.ts';

export interface HeroRemarkEvents {
  /** A hero type. */
  OPEN_HERO_REMARK_DIALOG: number;
  UPDATE_HERO_REMARK: m_hero_comment_info_toc;
}
