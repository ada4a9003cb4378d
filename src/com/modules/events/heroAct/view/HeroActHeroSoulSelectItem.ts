/*
 * Fills one row of the list in which a skill is picked, with its icon, name, description and two
 * signs. The skill is the row's own data, while the hero's type comes as the list's parameter and
 * serves only to decide whether the skill is recommended for him.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { HeroActHeroSoulSelectItemUI } from '#res/heroAct/HeroActHeroSoulSelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { isRecommended } from '../warSouls.ts';

/** A skill to choose, marked when it suits the hero. */
export class HeroActHeroSoulSelectItem extends HeroActHeroSoulSelectItemUI {
  protected override initUI(): void {
    this.skill.mouseEnabled = false;
  }

  UpdateItem(
    { data, parameter: heroTypeId }: UIListItemData<ConfigManager.cfg_hero_act_hero_lineup, number>,
    isSelect: boolean,
  ): void {
    this.skill.setDataById(data.skill_id);
    this.txtName.text = data.skill_name;
    this.htmlDesc.innerHTML = GameValues.getSkillIdToDesc(data.skill_id, true);
    this.imgMark.visible = isRecommended(data, heroTypeId);
    this.imgSelect.visible = isSelect;
  }
}
