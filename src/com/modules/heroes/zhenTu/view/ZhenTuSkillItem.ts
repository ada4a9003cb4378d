/*
 * Draws one skill of a chapter with its stars, the value that its next level needs and its
 * buttons. UpdateItem keeps the skill and the chapter's number, which the tap handlers read later:
 * two of them open dialogs for the skill, the third resets it after a question. The chapter itself
 * arrives as the list's parameter and decides whether the skill can awaken.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { StarListItem } from '#modules/items/stars/StarListItem';
import { ZhenTuSkillItemUI } from '#res/zhentu/ZhenTuSkillItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { lastSkillLevel, skillRow } from '../chartRows.ts';
import { ZhenTuDataCenter } from '../ZhenTuDataCenter.ts';
import type { ZhenTuVo } from '../ZhenTuVo.ts';

/** A skill of a chapter, which its value awakens. */
export class ZhenTuSkillItem extends ZhenTuSkillItemUI {
  private skill!: p_kv;
  private chapter!: number;
  private stars!: UIList<StarListItem>;

  protected override initData(): void {
    // A blank skill, so that the field is never empty before the first UpdateItem.
    this.skill = new p_kv();
    this.chapter = 0;
  }

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.levelBox, StarListItem);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, () =>
      this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_SKILL_UPDATE_DIALOG, this.skill),
    );
    this.addOnClick(this, this.bg, () => this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_SKILL_SHOW_DIALOG, this.skill));
    this.addOnClick(this, this.resetBtn, this.askForReset);
  }

  UpdateItem({ data: skill, parameter: chart }: UIListItemData<p_kv, ZhenTuVo>): void {
    const { key, val: level } = skill;
    const row = skillRow(key, level);
    // Both fields are set before the check of the row, so the buttons do not keep the skill that
    // this item showed before.
    this.skill = skill;
    this.chapter = chart.chapter;
    if (!row) return;
    const isFull = level >= lastSkillLevel(key);
    this.bg.UpdateInfo(row.skill_icon, level > 0);
    this.skillNameTxt.text = row.name;
    // One star for a level: level 3 gives three, level 0 gives an empty list.
    this.stars.array = Array.from({ length: level }, () => true);
    // The present row holds the price of the next level, so at level 0 it tells what level 1
    // needs.
    this.activiteTxt.text = isFull ? '' : `阵图值≥${row.cost_zhentu}可觉醒${level + 1}阶技能`;
    this.activiteTxt.color = row.cost_zhentu <= chart.ownValue ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    this.goBtn.visible = !isFull;
    this.isMaxImg.visible = isFull;
    this.resetBtn.visible = level > 0;
    // canAwaken alone drives the grey, the light and the red point, so that the three agree. The
    // colour of the text above compares just the value.
    const isReady = chart.canAwaken(skill);
    this.goBtn.gray = !isReady;
    this.lightButton(this.goBtn, isReady);
    this.SetRedPoint(this.goBtn, isReady, this.goBtn.width - 18, -4);
  }

  private askForReset(): void {
    const note = ColorUtil.GetColorHtml('（重置后所有养成资源将返还）', ColorUtil.FONT_RED);
    TipsUtil.showDialog(this, `是否确认重置此技能？<br/>${note}`, '提示', () => {
      const { OP_TYPE_RESET, instance: charts } = ZhenTuDataCenter;
      // The key limits the reset to this skill, where ZhenTuUpdateDialog sends 0 for the whole
      // chapter.
      charts.m_zhentu_upgrade_tos(OP_TYPE_RESET, this.chapter, this.skill.key);
    });
  }
}
