/*
 * Shows a hero beside the skill of his soul and lets a tap on the button open the choice of a
 * skill. UpdateItem stores the hero before it fills the row, and the button hands that same object
 * to the select dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { HeroActHeroSoulSettingItemUI } from '#res/heroAct/HeroActHeroSoulSettingItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { HeroActHeroLineUpVO } from '../HeroActHeroLineUpVO.ts';

/** A hero with the skill of his war soul. */
export class HeroActHeroSoulSettingItem extends HeroActHeroSoulSettingItemUI {
  private hero!: HeroActHeroLineUpVO;

  protected override initUI(): void {
    // No tip, as everything that the skill does stands beside it.
    this.skill.mouseEnabled = false;
  }

  protected override addClick(): void {
    // The handler reads this.hero at the tap, not when it is registered, so a row that is filled
    // again opens the dialog for the hero it holds then.
    this.addOnClick(this, this.btnSetting, () => {
      this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_HERO_SOUL_SELECT_DIALOG, { lineUpVO: this.hero });
    });
  }

  UpdateItem({ data: hero }: UIListItemData<HeroActHeroLineUpVO>): void {
    this.hero = hero;
    const { type_id, soul_skill } = hero;
    const cfg = ConfigManager.cfg_hero_baseCache.get(type_id);
    if (cfg) this.head.SetInfo(cfg);
    this.txtHero.text = cfg?.name ?? '';
    this.skill.setDataById(soul_skill);
    // A soul_skill without a row in the cache leaves the name empty.
    this.txtName.text = ConfigManager.cfg_hero_act_hero_lineupAllCache.get(soul_skill)?.skill_name ?? '';
    this.htmlDesc.innerHTML = GameValues.getSkillIdToDesc(soul_skill, true);
  }
}
