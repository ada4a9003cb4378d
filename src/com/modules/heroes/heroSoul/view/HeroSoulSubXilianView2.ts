/*
 * Shows the skill of a war soul with the two costs of washing it, and sends the wash to the
 * server. A wash only brings an offer, so the effect on the skill waits for the answer to the
 * confirmation. Souls that aren't the player's appear without costs and button, and the soul in
 * the lasting slot can't be washed. onParameter sets the soul that Refresh and the buttons read.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { hasEnough } from '#modules/items/goods/CommonXiaoHaoItem';
import { HeroSoulSubXilianView2UI } from '#res/heroSoul/HeroSoulSubXilianView2UI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { EHeroSoulOptionType, HeroSoulDataCenter } from '../HeroSoulDataCenter.ts';
import { lastingSlot } from '../HeroSoulEquipVO.ts';
import type { m_hero_soul2_op_toc } from '../heroSoulMessages.ts';
import { type ShownSoul, soulOf } from './soulPage.ts';

/** Washes the skill of a war soul: another one is drawn, and the player takes it or leaves it. */
export class HeroSoulSubXilianView2 extends HeroSoulSubXilianView2UI {
  private shown!: ShownSoul;

  protected override initUI(): void {
    this.cost1.isNotShowTips = this.cost2.isNotShowTips = true;
    for (const cost of [this.cost1, this.cost2]) cost.payAt(this.btn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.wash);
    // The career is read at the press, not when the page opens. Without a hero it is 0, which
    // previews the skills of all careers.
    this.addOnClick(this, this.btnSkill, () =>
      this.dispatchEvent(ModuleCommand.OPEN_HERO_SOUL_SKILL_PREVIEW_DIALOG, soulOf(this.shown).cfgHero?.career ?? 0),
    );
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.HERO_SOUL_OPERATE_SUCC, this, ({ op_type }: m_hero_soul2_op_toc) => {
      // Answers to unlocking, levels and stars arrive through the same event, and so does the wash
      // itself, which leaves the old skill in place until it is confirmed.
      if (op_type === EHeroSoulOptionType.xilianConfirm) this.skillItem.showEffect();
    });
  }

  onParameter(shown: ShownSoul): void {
    this.shown = shown;
  }

  protected override Refresh(): void {
    const { skillVo, star, cfgHeroSoul, slotIndex } = soulOf(this.shown);
    // The flag may be unset, which counts as someone else's soul.
    const isOwn = this.shown[1].isMyHeroAndShowOperateBtn === true;
    this.skillItem.setVo(skillVo.withoutName);
    this.starTxt.text = `${star}星`;
    this.skillBox.show(skillVo.cfgSkill?.name ?? '', SkillDataCenter.ins.getLevelDescHtml(skillVo.skillId, star));
    const isLasting = slotIndex === lastingSlot;
    this.cost1.setCell(isOwn ? cfgHeroSoul?.refresh_cost_1 : '');
    this.cost2.setCell(isOwn ? cfgHeroSoul?.refresh_cost_2 : '');
    this.lastingTxt.visible = isOwn && isLasting;
    this.btn.visible = isOwn;
    // The button stays visible for the lasting slot, and wash() gives the reason instead of
    // sending a request.
    this.btn.gray = isLasting;
  }

  private wash(): void {
    const soul = soulOf(this.shown);
    if (soul.slotIndex === lastingSlot) {
      const name = ColorUtil.GetColorHtml(soul.cfgHeroSoul?.name ?? '', ColorUtil.TOTAL_GREEN);
      TipsUtil.showTips(`${name}战魂技能为永久技能,不可洗炼`);
    } else if (hasEnough(this.cost1, this.cost2)) {
      // Both costs have to be covered: having enough of one alone sends nothing.
      HeroSoulDataCenter.instance.m_hero_soul2_op_tos(EHeroSoulOptionType.xilian, soul);
    }
  }
}
