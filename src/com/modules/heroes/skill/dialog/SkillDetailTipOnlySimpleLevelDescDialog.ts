/*
 * Puts the text of the given level into the otherwise unchanged plain tip, and falls back to the
 * skill's general text if there is no row for that level or it has no text.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { SkillDataCenter } from '../SkillDataCenter.ts';
import type { SkillItemVo } from '../SkillItemVo.ts';
import { SkillDetailTipOnlySimpleDescDialog } from './SkillDetailTipOnlySimpleDescDialog.ts';

/** Explains one level of a skill, and nothing of the others. */
export class SkillDetailTipOnlySimpleLevelDescDialog extends SkillDetailTipOnlySimpleDescDialog {
  protected override description(skill: ConfigManager.cfg_skill, { skill_id, skill_level }: SkillItemVo): string {
    return SkillDataCenter.ins.GetCfgSkillLevelFirstCfg(skill_id, skill_level)?.skill_desc ?? skill.skill_desc;
  }
}
