/*
 * Shows a skill with its name and condition, and below it a row for each of its stars. It draws
 * once on opening and does not follow later changes.
 */
import { LieZhuanSkillShowDialogUI } from '#res/liezhuan/LieZhuanSkillShowDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { LieZhuanSkillVo } from '../LieZhuanVo.ts';
import { LieZhuanSkillBaseItem } from '../view/LieZhuanSkillBaseItem.ts';

/** What all stars of a skill bring. */
export class LieZhuanSkillShowDialog extends LieZhuanSkillShowDialogUI {
  override onOpen(skill: LieZhuanSkillVo): void {
    this.skill.UpdateInfo(skill);
    this.skill.mouseEnabled = false;
    this.nameTxt.text = skill.cfg?.name ?? '';
    this.conditionTxt.text = skill.condition;
    const stars = UIList.SetUIList(this, this.starList, LieZhuanSkillBaseItem);
    stars.SetSpace(0, 8);
    // Every row gets the skill's present level beside its own star.
    stars.parameter = skill.lv;
    stars.array = [...skill.rows.values()];
  }
}
