/*
 * Compares a skill's present level with the next one and sends the request to awaken it. The skill
 * handed over on opening serves mainly as a key: the drawing and both buttons go through the skill
 * getter, which looks up the current level in the data center. Refresh can therefore run again
 * after a change, and it closes the dialog once no next level is left.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { HeroLevelUpdateItem, stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { ZhenTuSkillUpdateDialogUI } from '#res/zhentu/ZhenTuSkillUpdateDialogUI';
import { UIList } from '#ui/lists/UIList';
import { skillRow } from '../chartRows.ts';
import { ZhenTuDataCenter } from '../ZhenTuDataCenter.ts';

const aroundSteps = 562;
const stepHeight = 36;

/** Awakens the next level of a skill. */
export class ZhenTuSkillUpdateDialog extends ZhenTuSkillUpdateDialogUI {
  private opened!: p_kv;
  private attributes!: UIList<HeroLevelUpdateItem>;

  protected override initUI(): void {
    this.costItem.isNotShowTips = true;
    this.attributes = UIList.SetUIList(this, this.attrBox, HeroLevelUpdateItem);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.showImg, () =>
      this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_SKILL_SHOW_DIALOG, this.skill),
    );
    this.addOnClick(this, this.goBtn, () => {
      const { OP_TYPE_UPDATE, instance: charts } = ZhenTuDataCenter;
      const { key, val } = this.skill;
      const row = skillRow(key, val);
      // The request names the chapter and the skill, but no level.
      if (row) charts.m_zhentu_upgrade_tos(OP_TYPE_UPDATE, row.chapter, key);
    });
  }

  override onOpen(skill: p_kv): void {
    this.opened = skill;
    this.Refresh();
  }

  get skillId(): number {
    return this.opened.key;
  }

  /** The present state of the skill: it may have awakened though the answer was lost. */
  private get skill(): p_kv {
    const { key, val } = this.opened;
    // The chapter comes from the skill's row. If the row, the chapter or the skill in it is not
    // found, the getter falls back to the skill as it was opened.
    const chapter = skillRow(key, val)?.chapter ?? 0;
    return ZhenTuDataCenter.instance.getSingleinfo(chapter)?.skillOf(key) ?? this.opened;
  }

  protected override Refresh(): void {
    const { key, val: level } = this.skill;
    const now = skillRow(key, level);
    const next = skillRow(key, level + 1);
    // Without a row for level + 1 the skill is at its last level, as after the final awakening,
    // and there is nothing to compare.
    if (!now || !next) {
      this.close();
      return;
    }
    this.oldIcon.UpdateInfo(now.skill_icon, level > 0);
    this.newIcon.UpdateInfo(now.skill_icon);
    this.oldTxt.text = level > 0 ? `${level}阶` : '未觉醒';
    this.newTxt.text = `${level + 1}阶`;
    this.costItem.setCell(now.cost_item);
    const chart = ZhenTuDataCenter.instance.getSingleinfo(now.chapter);
    const value = chart?.ownValue ?? 0;
    // A chapter that is not found counts as one that cannot awaken the skill.
    this.goBtn.gray = !chart?.canAwaken(this.skill);
    this.costValueTxt.text = `阵图值≥${now.cost_zhentu}可觉醒`;
    // Reaching the price exactly is enough: 500 of 500 is green, 499 is red.
    this.costValueTxt.color = value >= now.cost_zhentu ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    const { instance: attributes } = FightAttrMgr;
    const steps = stepsOf(attributes.parseAttrVo(now), attributes.parseAttrVo(next));
    this.attributes.array = steps;
    // The frame takes 562 and a changed attribute 36 more, so three of them give 562 + 108 = 670.
    this.fitHeight(aroundSteps + steps.length * stepHeight);
  }
}
