/*
 * Fills the general skill preview with the skills of mounts. The parent class brings the list and
 * the choice of career; this one supplies the rows through skillsFor and adds a button that leads
 * to smelting.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RideSkillTypeSelectView } from '#modules/heroes/skill/RideSkillTypeSelectView';
import { bestLevelOf, SkillPreviewDialog } from '#modules/heroes/skill/SkillPreviewDialog';
import type { PreviewedSkill } from '#modules/heroes/skill/SkillPreviewItem';
import { RideSkillDataCenter } from '../RideSkillDataCenter.ts';

/** All skills that mounts can learn, at their best. */
export class RideSkillPreviewDialog extends SkillPreviewDialog {
  protected override initUI(): void {
    // The parent sets itself up first, so that the title and button set below are the ones that
    // stay.
    super.initUI();
    this.titleTxt.text = '坐骑技能预览';
    this.btnGo.label = '前往炼化';
    this.btnGo.visible = true;
    this.typeSelect.setItemIndexByCareer(RideSkillTypeSelectView.ALL);
  }

  protected override addClick(): void {
    super.addClick();
    this.addOnClick(this, this.btnGo, () => {
      // A smelting dialog that is open lies below this one. It is closed first, so that it comes up anew.
      this.dispatchEvent(ModuleCommand.CLOSE_RIDE_LIANHUA_DIALOG);
      this.dispatchEvent(ModuleCommand.OPEN_RIDE_LIANHUA_DIALOG);
    });
  }

  protected skillsFor(career: number): PreviewedSkill[] {
    return [...ConfigManager.cfg_ride_skillCache.keys()]
      .filter((skillId) => {
        // The career is read from the skill's row of level 1. Under ALL the row doesn't matter,
        // while under a career a skill without such a row is left out, since undefined equals no
        // career.
        const wanted = ConfigManager.getCfgRideSkill(skillId, 1)?.career_limit;
        return career === RideSkillTypeSelectView.ALL || wanted === career;
      })
      .map((skillId) => {
        const level = bestLevelOf(skillId);
        // The row keeps its best level either way; for an owned skill just the text gives way to
        // the mark of ownership.
        const isOwned = RideSkillDataCenter.instance.checkIsRideSkillActive(skillId);
        return { skillId, level, levelText: isOwned ? '已拥有' : `${level}级` };
      });
  }
}
