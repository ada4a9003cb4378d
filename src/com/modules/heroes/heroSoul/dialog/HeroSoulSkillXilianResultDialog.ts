import { ModuleCommand } from '#core/constants/ModuleCommand';
import { HeroSoulSkillXilianResultDialogUI } from '#res/heroSoul/HeroSoulSkillXilianResultDialogUI';
import { hasEnough } from '#widgets/CommonXiaoHaoItem';
import type { HeroSoulSkillItem } from '#widgets/HeroSoulSkillItem';
import { SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { EHeroSoulOptionType, HeroSoulDataCenter } from '../HeroSoulDataCenter.ts';
import type { HeroSoulEquipVO } from '../HeroSoulEquipVO.ts';
import { type HeroSoulSkillVO, SkillSource } from '../HeroSoulSkillVO.ts';
import type { m_hero_soul2_op_toc } from '../heroSoulMessages.ts';
import type { SoulSkillText } from '../view/SoulSkillText.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_HERO_SOUL_SKILL_XILIAN_DIALOG: HeroSoulXilianVo;
  }
}

/** A skill that a soul could have instead of its own. */
export interface HeroSoulXilianVo {
  readonly currEquipVo: HeroSoulEquipVO;
  readonly newSkillId: number;
  /** One of `SkillSource`. */
  readonly type: number;
}

/** Lets the player choose between the skill of a soul and another one. */
export class HeroSoulSkillXilianResultDialog extends HeroSoulSkillXilianResultDialogUI {
  private offer!: HeroSoulXilianVo;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    for (const cell of [this.oldSkill, this.newSkill]) cell.mouseEnabled = false;
    this.cost1.isNotShowTips = this.cost2.isNotShowTips = true;
  }

  protected override addClick(): void {
    const { instance: souls } = HeroSoulDataCenter;
    this.addOnClick(this, this.btnReplace, () =>
      souls.m_hero_soul2_op_tos(EHeroSoulOptionType.xilianConfirm, this.offer.currEquipVo),
    );
    this.addOnClick(this, this.btnOther, () => {
      if (this.offer.type === SkillSource.star) this.close();
      else if (hasEnough(this.cost1, this.cost2))
        souls.m_hero_soul2_op_tos(EHeroSoulOptionType.xilian, this.offer.currEquipVo);
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.HERO_SOUL_OPERATE_SUCC, this, ({ op_type }: m_hero_soul2_op_toc) => {
      if (op_type === EHeroSoulOptionType.xilianConfirm) this.close();
    });
  }

  /** Also while it is open: another skill was drawn. */
  override onOpen(offer: HeroSoulXilianVo): void {
    this.offer = offer;
    const { currEquipVo: soul, newSkillId, type } = offer;
    const isWashed = type === SkillSource.washing;
    this.titleTxt.text = isWashed ? '洗炼结果' : '升星成功';
    this.tipTxt.visible = !isWashed;
    this.btnOther.label = isWashed ? '继续洗炼' : '不替换';
    this.cost1.setCell(isWashed ? soul.cfgHeroSoul?.refresh_cost_1 : '');
    this.cost2.setCell(isWashed ? soul.cfgHeroSoul?.refresh_cost_2 : '');
    showSkill(this.oldSkill, this.oldText, soul.skillVo);
    showSkill(this.newSkill, this.newText, Object.assign(soul.createNewSkillVo, { skillId: newSkillId }));
    this.newSkill.showEffect();
  }
}

function showSkill(cell: HeroSoulSkillItem, text: SoulSkillText, skill: HeroSoulSkillVO): void {
  cell.setVo(Object.assign(skill.clone(), { isShowSkillName: false }));
  text.show(skill.cfgSkill?.name ?? '', SkillDataCenter.ins.getLevelDescHtml(skill.skillId, skill.skillLevel));
}
