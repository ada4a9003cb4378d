/*
 * Ties the name of each skill event to the data sent with it; `UPDATE_HERO_SKILL` carries none,
 * hence its null.
 */
import type { SkillActiveOrLvUpVo } from './SkillDataCenter.ts';
import type { SkillItemVo } from './SkillItemVo.ts';

export interface SkillEvents {
  UPDATE_HERO_SKILL: null;
  OPEN_SKILL_ACTIVE_OR_LV_UP_DIALOG: SkillActiveOrLvUpVo;
  OPEN_SKILL_DETAIL_DIALOG: SkillItemVo;
  OPEN_SKILL_DETAIL_ONLY_SIMPLE_DESC_DIALOG: SkillItemVo;
  OPEN_SKILL_DETAIL_ONLY_SIMPLE_LEVEL_DESC_DIALOG: SkillItemVo;
}
