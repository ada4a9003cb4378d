/*
 * Fills one row of a list with a skill: its stars, its name, its condition in green or red, and
 * either a button that leads on or the mark of the highest level. `UpdateItem` keeps the shown
 * skill, which a tap on the button then sends along.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { LieZhuanSkillItemUI } from '#res/liezhuan/LieZhuanSkillItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { LieZhuanSkillVo } from '../LieZhuanVo.ts';

/** A skill of a group, and what its next star waits for. */
export class LieZhuanSkillItem extends LieZhuanSkillItemUI {
  private entry!: LieZhuanSkillVo | null;

  protected override initData(): void {
    this.entry = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, () => {
      if (this.entry) this.dispatchEvent(ModuleCommand.OPEN_LIE_ZHUAN_SKILL_UPDATE_DIALOG, this.entry);
    });
  }

  UpdateItem({ data: skill }: UIListItemData<LieZhuanSkillVo>): void {
    this.entry = skill;
    this.skill.UpdateInfo(skill);
    this.nameTxt.text = skill.cfg?.name ?? '';
    this.conditionTxt.text = skill.condition;
    this.conditionTxt.color = skill.isReached ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    this.goBtn.visible = skill.nextcfg !== undefined;
    this.isMaxImg.visible = !skill.nextcfg;
    this.lightButton(this.goBtn, skill.isRed);
    // The x counts from the button's right edge: on one 100 wide, the dot stands at 84.
    this.SetRedPoint(this.goBtn, skill.isRed, this.goBtn.width - 16, -4);
  }
}
