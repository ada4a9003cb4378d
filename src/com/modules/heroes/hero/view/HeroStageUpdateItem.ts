/*
 * Fills one list cell with the first description of a stage talent, written as HTML so that markup
 * in it takes effect.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { HeroStageUpdateItemUI } from '#res/heroInfo/HeroStageUpdateItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A talent that a new stage has opened. */
export class HeroStageUpdateItem extends HeroStageUpdateItemUI {
  UpdateItem({ data }: UIListItemData<ConfigManager.cfg_hero_stage_talent>): void {
    this.descTxt.innerHTML = data.desc_1;
  }
}
