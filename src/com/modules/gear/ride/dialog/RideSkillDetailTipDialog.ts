/*
 * Adds a mount's needs to the general skill tip: buttons to forget, reset and raise the skill, and
 * the price of its next level. onOpen merely stores the skill and calls Refresh, which passes it
 * to the parent's onOpen, so that a later Refresh redraws the whole tip. The buttons send
 * requests, and their outcome arrives in onChanged as RIDE_UPDATE_SUCCESS with the type of the
 * step.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { SkillDetailTipDialog } from '#modules/heroes/skill/SkillDetailTipDialog';
import type { SkillItemVo } from '#modules/heroes/skill/SkillItemVo';
import { canPayCell } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../RideDataCenter.ts';
import { RideSkillDataCenter } from '../RideSkillDataCenter.ts';
import { askForReset, workOnSkill } from '../skillWork.ts';

const { TYPE_LEARN_SKILL, TYPE_SKILL_UPDATE_LEVEL, TYPE_CHANGE_SKILL } = RideDataCenter;

interface RideSkill extends SkillItemVo {
  /** Whether the player can forget, raise or reset the skill here: only in the tip of a mount's own place. */
  readonly isShowButton: boolean;
}

/** Explains a mount's skill, and what its next level takes. */
export class RideSkillDetailTipDialog extends SkillDetailTipDialog {
  private skill!: RideSkill;

  protected override addClick(): void {
    this.addOnClick(this, this.btnForget, () => {
      const text = '遗忘技能后，坐骑将卸下此技能，<br/>技能不会消失，坐骑可重新学习此技能。';
      // Forgetting goes out under the same type as learning, with 0 as the last argument. That is
      // why onChanged reads TYPE_LEARN_SKILL as forgotten.
      const forget = () => workOnSkill(TYPE_LEARN_SKILL, this.skill.skill_id, 1, 0);
      TipsUtil.showDialog(this, text, '提示', forget, { about: () => this.isLearnt });
    });
    this.addOnClick(this, this.btnReset, () => askForReset(this.skill.skill_id));
    this.addOnClick(this, this.btnUpdate, () => workOnSkill(TYPE_SKILL_UPDATE_LEVEL, this.skill.skill_id, 1));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.RIDE_UPDATE_SUCCESS, this, this.onChanged);
  }

  override onOpen(skill: RideSkill): void {
    this.skill = skill;
    this.Refresh();
  }

  /**
   * Asks the data centre on each read whether some mount holds the skill, so the answer follows
   * changes made after the tip was opened.
   */
  private get isLearnt(): boolean {
    return RideSkillDataCenter.instance.getRideSkillBelongRide(this.skill.skill_id) !== null;
  }

  protected override Refresh(): void {
    // The mount may have forgotten it while the line was cut.
    this.actions.visible = this.skill.isShowButton && this.isLearnt;
    super.onOpen(this.skill);
    // A skill of level 1 has nothing to reset.
    this.btnReset.visible = this.skill.skill_level > 1;
    this.markButton(this.btnUpdate, RideSkillDataCenter.instance.checkRideSkillCanUpLv(this.skill.skill_id));
  }

  /**
   * The text comes from the next level's row, but the price from the present one: a skill of level
   * 3 shows what level 4 does and takes upgrade_cost_1 of level 3. Without a next row the skill is
   * at its highest level; the button is disabled and the method returns before it would read that
   * row.
   */
  protected override showNextLevel({ skill_id, skill_level }: SkillItemVo): void {
    const next = SkillDataCenter.ins.GetCfgSkillLevelFirstCfg(skill_id, skill_level + 1);
    this.lbMax.visible = !next;
    this.lbMax.text = '技能已满级';
    this.skillLevelDesc.visible = next !== null;
    this.btnUpdate.disabled = !next;
    if (!next) return;
    // Grey marks a price the player can't pay, while `disabled` above stands for the highest
    // level.
    this.btnUpdate.gray = !canPayCell(ConfigManager.getCfgRideSkill(skill_id, skill_level)?.upgrade_cost_1);
    this.titleTxt.text = `${skill_level + 1}级`;
    this.nextDescTxt.innerHTML = ColorUtil.ReplaceAttrHtml(next.skill_desc, true);
    this.txtLvUpCondition.innerHTML = priceText(skill_id, skill_level);
  }

  private onChanged(type: number): void {
    // A tip without buttons has nothing to do with the change, which was asked for elsewhere.
    if (!this.skill.isShowButton) return;
    // In this tip the type means that the skill was forgotten, so there is nothing left to explain
    // and the tip closes.
    if (type === TYPE_LEARN_SKILL) {
      TipsUtil.showTips('坐骑技能已遗忘。');
      this.close();
      return;
    }
    if (type === TYPE_CHANGE_SKILL) TipsUtil.showTips('坐骑技能重置成功!');
    if (type === TYPE_SKILL_UPDATE_LEVEL) {
      this.ShowEffectCenter('common_daojuhuoqu', this.skillItem);
      TipsUtil.showTips('坐骑技能升级成功!');
    }
  }
}

/** What the next level costs, and how much of it the player has. */
function priceText(skill: number, level: number): string {
  // A level without a price gives an empty line. Otherwise the player's amount stands before the
  // needed one: 12 of 10 reads 12/10 in green, 7 of 10 reads 7/10 in red. Having exactly enough
  // counts as green.
  const cost = goodsCell(ConfigManager.getCfgRideSkill(skill, level)?.upgrade_cost_1);
  if (!cost) return '';
  const owned = GoodsManager.instance.GetGoodsNumByTypeId(cost.typeId);
  const color = owned >= cost.num ? ColorUtil.GREEN : ColorUtil.RED;
  const name = ConfigManager.cfg_itemCache.get(cost.typeId)?.name ?? '';
  return `升级消耗：${name} ${ColorUtil.GetColorHtml(`${owned}/${cost.num}`, color)}`;
}
