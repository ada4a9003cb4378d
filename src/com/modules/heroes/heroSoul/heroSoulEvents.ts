/*
 * Ties each event name around war souls to the type of the payload that goes with it, or null
 * where there is nothing to tell. It holds only types, so nothing of it remains at run time.
 */
import type { PanelLink } from '#core/EventData';
import type { HeroSoulXilianVo } from './dialog/HeroSoulSkillXilianResultDialog.ts';
import type { HeroSoulEquipVO } from './HeroSoulEquipVO.ts';
import type { HeroSoulSkillVO } from './HeroSoulSkillVO.ts';
import type { m_hero_soul2_op_toc } from './heroSoulMessages.ts';
import type { ShownSoul } from './view/soulPage.ts';

export interface HeroSoulEvents {
  OPEN_HERO_SOUL_DIALOG: PanelLink | null;
  OPEN_HERO_SOUL_HERO_ALL_ATTR_DIALOG: { readonly hero_id: number };
  OPEN_HERO_SOUL_SKILL_DETAIL_DIALOG: HeroSoulSkillVO;
  /** The career whose skills are shown first; 0 for all. */
  OPEN_HERO_SOUL_SKILL_PREVIEW_DIALOG: number;
  OPEN_HERO_SOUL_SKILL_XILIAN_DIALOG: HeroSoulXilianVo;
  OPEN_HERO_SOUL_SLOT_UNLOCK_DIALOG: HeroSoulEquipVO;
  OPEN_HERO_SOUL_STRENGTH_DIALOG: ShownSoul;
  /**
   * The answer goes out whole: listeners must look at op_type, as every kind of operation shares
   * this event.
   */
  HERO_SOUL_OPERATE_SUCC: m_hero_soul2_op_toc;
  REQUEST_HERO_SOUL_JUE_XING: null;
  REQUEST_HERO_SOUL_LOAD: null;
}
