/*
 * Shows the worn piece of one kind with its attributes and up to five skills, and leads on to
 * composing, changing or raising it. Refresh looks the piece up by kind and then sets every button
 * and red point from the managers, while the click handlers use the piece it left in vo.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MasterSpecialTipDialogUI } from '#res/master/MasterSpecialTipDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MasterEquipDataCenter } from '../MasterEquipDataCenter.ts';
import { MasterEquipManager } from '../MasterEquipManager.ts';

/**
 * Sent in place of a skill's id to raise all skills of the kind with one request.
 */
const allSkills = 0;

/** The worn mirror or kit, with the skills that it teaches. */
export class MasterSpecialTipDialog extends MasterSpecialTipDialogUI {
  private vo!: GoodsVO;

  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCompose, this.compose);
    this.addOnClick(this, this.btnChange, () =>
      this.dispatchEvent(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 0, equip_type: this.vo.kind }),
    );
    this.addOnClick(this, this.btnInfo, this.showAttributes);
    this.addOnClick(this, this.btnUpAll, () =>
      MasterEquipDataCenter.instance.m_role_equip_up_skill_tos(this.vo.kind, allSkills),
    );
  }

  override onOpen({ vo }: { vo: GoodsVO }): void {
    this.vo = vo;
    this.Refresh();
  }

  protected override Refresh(): void {
    const manager = MasterEquipManager.instance;
    const data = MasterEquipDataCenter.instance;
    // Composing or changing puts another piece in this place, so it is looked up again. If none is
    // worn, the last one stays on show.
    this.vo = manager.getEquipGoodsVo(this.vo.kind) ?? this.vo;
    const { vo } = this;
    this.goodsItem.SetData(vo);
    this.nameTxt.text = vo.name;
    this.stageTxt.text = `品级${vo.stage}`;
    this.attrTxt.innerHTML = vo
      .getEquipBaseAttr()
      .map(({ line }) => line)
      .join('　');
    const skills = data.skillsOf(vo.kind);
    // The scene has five cells: those without a skill are hidden, and a sixth skill would not
    // appear.
    [this.skill1, this.skill2, this.skill3, this.skill4, this.skill5].forEach((cell, index) => {
      cell.visible = skills[index] !== undefined;
      if (skills[index]) cell.setData(vo.kind, skills[index]);
    });
    // Hidden when the piece has no next step; the red point tells whether that step can be made
    // now.
    this.btnCompose.visible = manager.composeStep(vo.typeId) !== null;
    this.SetRedPoint(this.btnCompose, manager.isCanComposeEquip(vo.kind));
    this.SetRedPoint(this.btnChange, manager.isBetterEquip(vo.kind));
    const canRaise = data.isEquipSkillKindRed(vo.kind);
    this.btnUpAll.gray = !canRaise;
    this.SetRedPoint(this.btnUpAll, canRaise);
  }

  private compose(): void {
    this.dispatchEvent(ModuleCommand.OPEN_ROLE_EQUIP_COMPOSE_DIALOG, { vo: this.vo });
  }

  private showAttributes(): void {
    const skills = MasterEquipManager.instance.roleEquipMap.get(this.vo.kind)?.load_skills ?? [];
    // A skill without an attribute yields an empty array, which flatMap drops from the list.
    const attributes = skills.flatMap(
      ({ skill_id, level }) => MasterEquipDataCenter.instance.getFightAttrVO(skill_id, level) ?? [],
    );
    TipsUtil.showCommonAttrTips(attributes, '技能属性');
  }
}
