/*
 * Fills the general preview dialog with the skills from the refresh table of war souls, each at
 * its best level. Opening selects a career first and then refreshes the list.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { RideSkillTypeSelectView } from '../../skill/RideSkillTypeSelectView.ts';
import { bestLevelOf, SkillPreviewDialog } from '../../skill/SkillPreviewDialog.ts';
import type { PreviewedSkill } from '../../skill/SkillPreviewItem.ts';

/** All skills that war souls can have, at their best. */
export class HeroSoulSkillPreviewDialog extends SkillPreviewDialog {
  protected override readonly unit = '星';

  override onOpen(career: number): void {
    this.tipTxt.text = '提示: 战魂星级可提升战魂技能等级';
    // A career of 0 selects the entry for all careers.
    this.typeSelect.setItemIndexByCareer(career || RideSkillTypeSelectView.ALL);
    this.Refresh();
  }

  protected skillsFor(career: number): PreviewedSkill[] {
    return [...ConfigManager.cfg_hero_soul2_refreshCache.values()]
      .filter((row) => career === RideSkillTypeSelectView.ALL || row.career === career)
      .map(({ skill_id: skillId }) => {
        const level = bestLevelOf(skillId);
        return { skillId, level, levelText: `${level}${this.unit}` };
      });
  }
}
