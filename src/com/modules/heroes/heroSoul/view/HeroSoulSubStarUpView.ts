/*
 * Shows what the skill of a war soul does at its present star and at the next one, and asks the
 * server to raise the star. Both the press and Refresh get the soul through soulOf, so onParameter
 * has to run before either.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { hasEnough } from '#modules/items/goods/CommonXiaoHaoItem';
import { HeroSoulSubStarUpViewUI } from '#res/heroSoul/HeroSoulSubStarUpViewUI';
import { SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { EHeroSoulOptionType, HeroSoulDataCenter } from '../HeroSoulDataCenter.ts';
import { alignSkillTexts } from './SoulSkillText.ts';
import { type ShownSoul, showStep, soulOf } from './soulPage.ts';

/** Raises the star of a war soul, and with it its skill. */
export class HeroSoulSubStarUpView extends HeroSoulSubStarUpViewUI {
  private shown!: ShownSoul;

  protected override initUI(): void {
    this.expendItem.isNotShowTips = true;
    this.expendItem.payAt(this.btn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      const soul = soulOf(this.shown);
      if (hasEnough(this.expendItem)) HeroSoulDataCenter.instance.m_hero_soul2_op_tos(EHeroSoulOptionType.upStar, soul);
    });
  }

  onParameter(shown: ShownSoul): void {
    this.shown = shown;
  }

  protected override Refresh(): void {
    const { star, slotIndex, skillVo, cfgHeroSoulStar: row } = soulOf(this.shown);
    // At star 5, a missing row 6 means the soul is complete.
    const isMax = !ConfigManager.get_cfg_hero_soul2_star(slotIndex, star + 1);
    showStep(this, this.shown, { value: star, unit: '星', isMax, cost: row?.cost_1 });
    this.oldSkill.show(skillVo.cfgSkill?.name ?? '', SkillDataCenter.ins.getLevelDescHtml(skillVo.skillId, star));
    // Filled even when it is about to be hidden: the empty text resets its height, which
    // alignSkillTexts would otherwise take over from a soul shown before.
    this.newSkill.show('下一星级', isMax ? '' : SkillDataCenter.ins.getLevelDescHtml(skillVo.skillId, star + 1));
    this.newSkill.visible = !isMax;
    // Has to follow both show calls, since each sets the height of its sheet from its own text.
    alignSkillTexts(this.oldSkill, this.newSkill);
  }
}
