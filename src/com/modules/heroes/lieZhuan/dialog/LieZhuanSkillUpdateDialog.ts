/*
 * Shows a skill's present and next star side by side, with the condition, the cost and the
 * attributes gained, and sends the request to raise it. As with a hero's biography, the skill
 * passed on opening is only a key to the current object. The dialog grows with the number of
 * attributes.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { HeroLevelUpdateItem, stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { LieZhuanSkillUpdateDialogUI } from '#res/liezhuan/LieZhuanSkillUpdateDialogUI';
import { UIList } from '#ui/lists/UIList';
import { BookWork, LieZhuanDataCenter } from '../LieZhuanDataCenter.ts';
import type { LieZhuanSkillVo } from '../LieZhuanVo.ts';

/**
 * Height of the dialog without its attribute rows. Three rows take 3 * 40 = 120, which makes 682
 * in all.
 */
const aroundSteps = 562;
const stepHeight = 40;
const stepSpace = 4;

/** What the next star of a biography's skill takes and gives. */
export class LieZhuanSkillUpdateDialog extends LieZhuanSkillUpdateDialogUI {
  private opened!: LieZhuanSkillVo;
  private attributes!: UIList<HeroLevelUpdateItem>;

  protected override initUI(): void {
    this.attributes = UIList.SetUIList(this, this.attrBox, HeroLevelUpdateItem);
    this.attributes.SetSpace(0, stepSpace);
    this.cost.isNotShowTips = true;
    this.cost.payAt(this.goBtn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, () => {
      // Read at the moment of the tap, so the ids come from the current skill.
      const { group, skillId } = this.skill;
      LieZhuanDataCenter.instance.m_hero_book_operate_tos(BookWork.skill, group.group_id, skillId);
    });
    this.addOnClick(this, this.showImg, () =>
      this.dispatchEvent(ModuleCommand.OPEN_LIE_ZHUAN_SKILL_SHOW_DIALOG, this.skill),
    );
  }

  override onOpen(skill: LieZhuanSkillVo): void {
    this.opened = skill;
    this.Refresh();
  }

  /** The present state of the skill: each message about all groups puts new objects in the place of the old ones. */
  private get skill(): LieZhuanSkillVo {
    const { group, skillId } = this.opened;
    // Falls back to the skill the dialog was opened with if it can no longer be found.
    return LieZhuanDataCenter.instance.showList.get(group.group_id)?.getSkill(skillId) ?? this.opened;
  }

  protected override Refresh(): void {
    const { skill } = this;
    const { lv, cfg, nextcfg, attr, condition, isReached, isRed, skillId } = skill;
    this.nameTxt.text = cfg?.name ?? '';
    this.arrowImg.visible = this.newSkill.visible = this.goBtn.visible = nextcfg !== undefined;
    this.oldSkill.UpdateInfo(skill);
    // The same skill drawn one star higher; at the top star this picture is hidden.
    this.newSkill.UpdateInfo(skill, lv + 1);
    this.attributes.parameter = skillId;
    const steps = stepsOf(attr, FightAttrMgr.instance.parseAttrVo(nextcfg));
    // The box needs its height before fitHeight adds it up below.
    this.attrBox.height = steps.length * stepHeight;
    this.attributes.array = steps;
    this.fitHeight(aroundSteps + this.attrBox.height);
    this.conditionTxt.text = condition;
    this.conditionTxt.color = isReached ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    this.cost.setCell(nextcfg?.cost_item);
    // Grey depends on the condition alone, whereas the light and the red point follow isRed.
    this.goBtn.gray = !isReached;
    this.lightButton(this.goBtn, isRed);
    this.SetRedPoint(this.goBtn, isRed, this.goBtn.width - 20, 0);
  }
}
