/*
 * Fills one window for two occasions and picks between them by `isSkillActive` on opening: a
 * single cell for a new skill, or two cells side by side in meaning, now and next, for a raised
 * one. Both ways end in `describe`, which writes the text for the level just reached. A tap on the
 * dialog closes it.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { SkillActiveOrLvUpDialogUI } from '#res/skill/SkillActiveOrLvUpDialogUI';
import { type SkillActiveOrLvUpVo, SkillDataCenter } from '../SkillDataCenter.ts';
import type { SkillItem } from '../SkillItem.ts';

const title = 'reward_title_133.png';
const belowText = 32;

/** Celebrates what a hero has learnt: a new skill, or a higher level of one. */
export class SkillActiveOrLvUpDialog extends SkillActiveOrLvUpDialogUI {
  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.topIns.setTitleIcon(title);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  /**
   * For a new skill only the first config and level are used. For a raise the first pair is the
   * old state and the second the new one, which also gives the name and the description.
   */
  override onOpen({ isSkillActive, skillCfg1, skillLv1, skillCfg2, skillLv2 = 0 }: SkillActiveOrLvUpVo): void {
    this.boxSkillActive.visible = this.lbActiveTips.visible = isSkillActive;
    this.boxSkillLvUp.visible = this.skillName.visible = !isSkillActive;
    if (isSkillActive) {
      show(this.skillActive, skillCfg1, skillLv1);
      this.skillActive.isShowName = true;
      this.skillActive.lbName.color = ColorUtil.FONT_WHITE2;
      this.describe(skillCfg1, skillLv1);
    } else {
      show(this.skillNow, skillCfg1, skillLv1);
      show(this.skillNext, skillCfg2, skillLv2);
      this.skillNowLv.text = `${skillLv1}级`;
      this.skillNextLv.text = `${skillLv2}级`;
      this.skillName.text = skillCfg2?.name ?? '';
      this.describe(skillCfg2, skillLv2);
    }
    // The dialog and its top part get the same height: content at 100 that is 300 high makes 100 +
    // 300 + 32 = 432.
    this.topIns.height = this.height = this.content.y + this.content.height + belowText;
  }

  private describe(skill: ConfigManager.cfg_skill | undefined, level: number): void {
    // Without a skill, or without a row for this level, the text is emptied, so no earlier
    // description stays.
    const row = skill && SkillDataCenter.ins.GetCfgSkillLevelFirstCfg(skill.skill_id, level);
    this.txtSkillDesc.innerHTML = ColorUtil.ReplaceAttrHtml(row?.skill_desc ?? '', false, ColorUtil.TOTAL_GREEN);
  }
}

function show(cell: SkillItem, skill: ConfigManager.cfg_skill | undefined, level: number): void {
  cell.skillLevel = level;
  cell.clickEnable = false;
  if (skill) cell.setItemData(skill);
}
