import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LieZhuanSkillIconUI } from '#res/liezhuan/LieZhuanSkillIconUI';
import type { LieZhuanSkillVo } from '../LieZhuanVo.ts';
import { skillPicture } from '../skillPicture.ts';

/** A skill with its stars, grey before the first one. A tap shows what all its stars bring. */
export class LieZhuanSkillIcon extends LieZhuanSkillIconUI {
  private skill!: LieZhuanSkillVo | null;

  protected override initData(): void {
    this.skill = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (this.skill) this.dispatchEvent(ModuleCommand.OPEN_LIE_ZHUAN_SKILL_SHOW_DIALOG, this.skill);
    });
  }

  UpdateInfo(skill: LieZhuanSkillVo, star = skill.lv): void {
    this.skill = skill;
    this.icon.skin = skill.cfg ? skillPicture(skill.cfg) : '';
    this.icon.gray = star === 0;
    this.starBox.children.forEach((image, place) => {
      image.visible = place < star;
    });
  }
}
