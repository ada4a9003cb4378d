/*
 * Cuts the skill tip down to the skill's own text by overriding three steps of the base dialog:
 * the level stays blank, the description comes straight from the skill's row, and the parts about
 * further levels are hidden.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { SkillDetailTipDialog } from '../SkillDetailTipDialog.ts';
import type { SkillItemVo } from '../SkillItemVo.ts';

/** As `SkillDetailTipDialog`, for skills without levels, such as those of bosses. */
export class SkillDetailTipOnlySimpleDescDialog extends SkillDetailTipDialog {
  protected override levelText(_vo: SkillItemVo): string {
    return '';
  }

  protected override description(skill: ConfigManager.cfg_skill, _vo: SkillItemVo): string {
    return skill.skill_desc;
  }

  protected override showNextLevel(_vo: SkillItemVo): void {
    this.skillLevelDesc.visible = this.lbMax.visible = false;
  }
}
