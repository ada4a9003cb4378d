/*
 * Shows a hero for hire with head, name and power, and opens his details from a button. The whole
 * record is kept for that button, since the dialog takes more than the inner `hero` that is drawn.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_maze_hero } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { MazePubHeroItemUI } from '#res/maze/MazePubHeroItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A hero who can be hired. */
export class MazePubHeroItem extends MazePubHeroItemUI {
  private record!: p_maze_hero;

  protected override addClick(): void {
    this.addOnClick(this, this.btnCheck, () => {
      this.dispatchEvent(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG, this.record);
    });
  }

  /**
   * Without a second argument the item is drawn as not selected, so whoever redraws a chosen hero
   * must pass the choice again.
   */
  UpdateItem({ data }: UIListItemData<p_maze_hero>, isSelected = false): void {
    this.record = data;
    const { hero } = data;
    this.selectImg.visible = isSelected;
    this.head.SetInfo(hero);
    this.nameTxt.text = ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.name ?? '';
    this.nameTxt.color = ColorUtil.GetQualityToColor(HeroDataCenter.getColorByHeroOrCfgHero(hero));
    this.powerTxt.text = `战力：${StringUtil.powerFormat(hero.power)}`;
  }

  /**
   * Moves the selection frame alone, without drawing the hero anew.
   */
  set isSelect(isSelected: boolean) {
    this.selectImg.visible = isSelected;
  }
}
