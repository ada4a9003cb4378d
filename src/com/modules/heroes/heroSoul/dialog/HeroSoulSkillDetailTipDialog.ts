/*
 * Adapts the general skill dialog to war souls, whose skill level is their star. The upper part
 * names the present star, and the lower one tells what the next star brings or that there is none.
 */
import { SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { SkillDetailTipDialog } from '../../skill/SkillDetailTipDialog.ts';
import type { SkillItemVo } from '../../skill/SkillItemVo.ts';

/** Explains the skill of a war soul: it rises with the soul's star, and waits for nothing else. */
export class HeroSoulSkillDetailTipDialog extends SkillDetailTipDialog {
  protected override readonly isSpaced = false;

  protected override levelText({ skill_level }: SkillItemVo): string {
    return `${skill_level}星`;
  }

  protected override showNextLevel({ skill_id, skill_level }: SkillItemVo): void {
    const isMax = SkillDataCenter.ins.checkIsSkillMaxLevel(skill_id, skill_level);
    this.lbMax.visible = isMax;
    this.lbMax.text = '技能已满级';
    this.skillLevelDesc.visible = !isMax;
    this.txtLvUpCondition.visible = false;
    this.titleTxt.text = `${skill_level + 1}星`;
    // A skill of 3 stars that can still rise gets the text of level 4; at the top there is no
    // further level to ask about.
    this.nextDescTxt.innerHTML = isMax ? '' : SkillDataCenter.ins.getLevelDescHtml(skill_id, skill_level + 1);
  }
}
