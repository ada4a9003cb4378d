/*
 * Fills a dialog with the name, career and active skills of the hero type it is opened with. The
 * pass number in the title comes from the player's progress instead, so a caller has to hand over
 * the boss of the pass that is up next for the two to match.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { type SkillCellLook, SkillItem } from '#modules/heroes/skill/SkillItem';
import { TrialSkillDialogUI } from '#res/trial/TrialSkillDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TrialDataCenter } from '../TrialDataCenter.ts';

/** What the boss of the next pass can do. */
export class TrialSkillDialog extends TrialSkillDialogUI {
  override onOpen(heroType: number): void {
    const hero = ConfigManager.cfg_hero_baseCache.get(heroType);
    // While no state is known cur_pass counts as 0 and the title names pass 1; with cur_pass 4 it
    // names pass 5.
    const pass = (TrialDataCenter.instance.info?.cur_pass ?? 0) + 1;
    this.titleTxt.text = `第${pass}关  ${hero?.name ?? ''}`;
    this.heroDescTxt.text = `武将类型：${StringUtil.getJobTxt(hero?.career ?? 0)}`;
    const look: SkillCellLook = {
      ...HeroDataCenter.instance.GetSkillParmameter2(heroType, null, true),
      isShowName: true,
    };
    const skills = UIList.SetUIList(this, this.skillItem, SkillItem, null, false);
    skills.isBoxCenter = true;
    skills.SetSpace(20, 0);
    skills.parameter = look;
    skills.array = SkillDataCenter.ins.getHeroActiveSkills(heroType);
  }
}
