import type { PanelLink } from '#core/EventData';
import type { LieZhuanRoleVo, LieZhuanSkillVo, LieZhuanVo } from './LieZhuanVo.ts';
import type { m_hero_book_info_toc, m_hero_book_operate_toc } from './lieZhuanMessages.ts';

export interface LieZhuanEvents {
  /** The group whose attributes are listed; null for all groups together. */
  OPEN_LIE_ZHUAN_ATTR_TIPS_DIALOG: LieZhuanVo | null;
  OPEN_LIE_ZHUAN_DIALOG: PanelLink | null;
  OPEN_LIE_ZHUAN_ROLE_UPDATE_DIALOG: LieZhuanRoleVo;
  /** A hero who has just reached his level. */
  OPEN_LIE_ZHUAN_ROLE_SUCCESS_DIALOG: LieZhuanRoleVo;
  OPEN_LIE_ZHUAN_SKILL_SHOW_DIALOG: LieZhuanSkillVo;
  OPEN_LIE_ZHUAN_SKILL_SUCCESS_DIALOG: LieZhuanSkillVo;
  OPEN_LIE_ZHUAN_SKILL_UPDATE_DIALOG: LieZhuanSkillVo;
  /** The group to show; null for the first one. */
  OPEN_LIE_ZHUAN_UPDATE_DIALOG: LieZhuanVo | null;
  LIE_ZHUAN_INFO: m_hero_book_info_toc;
  LIE_ZHUAN_UPDATE: m_hero_book_operate_toc;
}
