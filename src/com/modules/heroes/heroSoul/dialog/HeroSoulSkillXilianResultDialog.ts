import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Dialog } from '#engine/ui/Dialog';
import { hasEnough } from '#modules/items/goods/CommonXiaoHaoItem';
import { SocketCommand } from '#modules/SocketCommand';
import { HeroSoulSkillXilianResultDialogUI } from '#res/heroSoul/HeroSoulSkillXilianResultDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { EHeroSoulOptionType, HeroSoulDataCenter } from '../HeroSoulDataCenter.ts';
import type { HeroSoulEquipVO } from '../HeroSoulEquipVO.ts';
import type { HeroSoulSkillItem } from '../HeroSoulSkillItem.ts';
import { type HeroSoulSkillVO, SkillSource } from '../HeroSoulSkillVO.ts';
import type { m_hero_soul2_op_toc } from '../heroSoulMessages.ts';
import { alignSkillTexts, type SoulSkillText } from '../view/SoulSkillText.ts';

/** A skill that a soul could have instead of its own. */
export interface HeroSoulXilianVo {
  readonly currEquipVo: HeroSoulEquipVO;
  readonly newSkillId: number;
  /** One of `SkillSource`. */
  readonly type: number;
}

const aroundTexts = 440;

/** Lets the player choose between the skill of a soul and another one. */
export class HeroSoulSkillXilianResultDialog extends HeroSoulSkillXilianResultDialogUI {
  private offer!: HeroSoulXilianVo;
  /** Whether the player has given this skill up for another one, which he hasn't seen yet. */
  private isDrawing = false;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    for (const cell of [this.oldSkill, this.newSkill]) cell.mouseEnabled = false;
    this.cost1.isNotShowTips = this.cost2.isNotShowTips = true;
    for (const cost of [this.cost1, this.cost2]) cost.payAt(this.btnOther);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnReplace, () => {
      // While another skill is being drawn, the server would already take that one.
      if (!this.isDrawing) this.ask(EHeroSoulOptionType.xilianConfirm);
    });
    this.addOnClick(this, this.btnOther, () => {
      if (this.offer.type === SkillSource.star) this.decline();
      else if (hasEnough(this.cost1, this.cost2)) this.drawAnother();
    });
  }

  /** Returns whether the request went out. */
  private ask(operation: number): boolean {
    return HeroSoulDataCenter.instance.m_hero_soul2_op_tos(operation, this.offer.currEquipVo);
  }

  private drawAnother(): void {
    if (!this.ask(EHeroSoulOptionType.xilian)) return;
    this.isDrawing = true;
    HeroSoulDataCenter.instance.endDrawn();
  }

  private decline(): void {
    HeroSoulDataCenter.instance.endDrawn();
    super.close();
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.HERO_SOUL_OPERATE_SUCC, this, ({ op_type }: m_hero_soul2_op_toc) => {
      if (op_type === EHeroSoulOptionType.xilianConfirm || this.isTaken) this.close();
    });
    this.addEventListener(SocketCommand.COMMON_ERROR, this, () => {
      if (this.isDrawing) this.keep();
      this.isDrawing = false;
    });
    // The server may have drawn the next skill before the line was cut: the player would take it without having seen
    // it.
    this.addEventListener(ModuleCommand.SOCKET_CLOSED, this, () => {
      if (this.isDrawing) this.close();
    });
  }

  private keep(): void {
    const { currEquipVo: soul, newSkillId: skill_id, type } = this.offer;
    const { myHeroId: hero_id, slotIndex: slot } = soul;
    HeroSoulDataCenter.instance.keepDrawn({ hero_id, slot, skill_id, type }, true);
  }

  /** Whether the soul has got the skill, though the answer was lost with the line. */
  private get isTaken(): boolean {
    const { currEquipVo: before, newSkillId } = this.offer;
    const now = HeroSoulDataCenter.instance.renewed(before);
    return now.skillVo.skillId === newSkillId && before.skillVo.skillId !== newSkillId;
  }

  /** A tap beside the dialog asks first, as the player would lose a skill that he has paid for. */
  override close(type?: string): void {
    const about = () => this.offer;
    if (type !== Dialog.CLOSE) super.close(type);
    else TipsUtil.showDialog(this, '离开后新技能将会消失，是否放弃？', '提 示', () => this.decline(), { about });
  }

  /** Runs again while the dialog is open, when another skill was drawn. */
  override onOpen(offer: HeroSoulXilianVo): void {
    this.offer = offer;
    this.isDrawing = false;
    const { currEquipVo: soul, newSkillId, type } = offer;
    const isWashed = type === SkillSource.washing;
    this.titleTxt.text = isWashed ? '洗炼结果' : '升星成功';
    this.tipTxt.visible = !isWashed;
    this.btnOther.label = isWashed ? '继续洗炼' : '不替换';
    this.cost1.setCell(isWashed ? soul.cfgHeroSoul?.refresh_cost_1 : '');
    this.cost2.setCell(isWashed ? soul.cfgHeroSoul?.refresh_cost_2 : '');
    showSkill(this.oldSkill, this.oldText, soul.skillVo);
    showSkill(this.newSkill, this.newText, Object.assign(soul.createNewSkillVo, { skillId: newSkillId }));
    this.fitHeight(aroundTexts + alignSkillTexts(this.oldText, this.newText));
    this.newSkill.showEffect();
  }
}

function showSkill(cell: HeroSoulSkillItem, text: SoulSkillText, skill: HeroSoulSkillVO): void {
  cell.setVo(skill.withoutName);
  text.show(skill.cfgSkill?.name ?? '', SkillDataCenter.ins.getLevelDescHtml(skill.skillId, skill.skillLevel));
}
