/*
 * Shows one skill's level, its effect now and after the next step, and the price of that step. The
 * skill handed to onOpen is kept, since both Refresh and the button's request depend on it.
 * Refresh reads level and cap anew each time, so nothing here has to track progress.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { showPrices } from '#modules/items/goods/CommonXiaoHaoItem';
import { MasterEquipCultivateDialogUI } from '#res/master/MasterEquipCultivateDialogUI';
import { MasterEquipDataCenter } from '../MasterEquipDataCenter.ts';
import { MasterEquipManager } from '../MasterEquipManager.ts';
import type { EquipSkill } from '../masterEvents.ts';

/** Raises a skill of the lord's mirror or kit. */
export class MasterEquipCultivateDialog extends MasterEquipCultivateDialogUI {
  private skill!: EquipSkill;

  protected override initUI(): void {
    this.cost1.payAt(this.btn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () =>
      MasterEquipDataCenter.instance.m_role_equip_up_skill_tos(this.skill.kind, this.skill.skillId),
    );
  }

  override onOpen(skill: EquipSkill): void {
    this.skill = skill;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { kind, skillId } = this.skill;
    const data = MasterEquipDataCenter.instance;
    // A kind without an entry counts as level 0.
    const level = MasterEquipManager.instance.roleEquipMap.get(kind)?.skillLevel(skillId) ?? 0;
    const cap = data.skillCapOf(kind);
    const next = ConfigManager.getRoleEquipUpSkill(skillId, level + 1);
    this.icon.skin = `${UrlConfig.MASTER_UI_URL}${skillId}.png`;
    // An unlearned skill borrows its name from level 1.
    this.nameTxt.text = ConfigManager.getRoleEquipUpSkill(skillId, Math.max(1, level))?.name ?? '';
    this.curLvHtml.innerHTML = `当前等级：${level}/${cap}`;
    const now = data.getFightAttrVO(skillId, Math.max(1, level));
    // The attribute was read at level 1, so its value is zeroed to show that nothing is gained
    // yet.
    if (now && level === 0) now.val = 0;
    this.txtAttr.innerHTML = now?.line ?? '';
    // Red when the worn piece is too plain for a higher level.
    const color = level >= cap ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN;
    // At level 3 with cap 5 this shows 4/5 in green; at level 5 it shows 6/5 in red.
    this.nextLvHtml.innerHTML = next ? `下一等级：${ColorUtil.GetColorHtml(level + 1, color)}/${cap}` : '已满级';
    const coming = data.getFightAttrVO(skillId, level + 1);
    this.txtUp.innerHTML = coming
      ? `${coming.name}：${ColorUtil.GetColorHtml(coming.valString, ColorUtil.FONT_GREEN)}`
      : '已满级';
    showPrices(this.cost1, goodsCells(next ?? {}, 'cost_'));
    // Two different stops: the cap greys the button, while the end of the skill's table hides it.
    this.btn.gray = level >= cap;
    this.btn.visible = next !== undefined;
  }
}
