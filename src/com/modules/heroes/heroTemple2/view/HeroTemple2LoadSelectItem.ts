import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { HeroTemple2LoadSelectItemUI } from '#res/heroTemple2/HeroTemple2LoadSelectItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroTemple2DataCenter } from '../HeroTemple2DataCenter.ts';

/** A hero to choose, with a mark when he is the main one of a row. */
export class HeroTemple2LoadSelectItem extends HeroTemple2LoadSelectItemUI {
  UpdateItem({ data: hero }: UIListItemData<p_hero>, isSelected: boolean): void {
    this.head.SetInfo(hero);
    this.nameTxt.text = ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.name ?? '';
    this.nameTxt.color = HeroDataCenter.getColorHexStrByHeroOrCfgHero(hero);
    this.mainTxt.visible = HeroTemple2DataCenter.instance.checkIsMainHero(hero.hero_id);
    this.isSelect = isSelected;
  }

  set isSelect(value: boolean) {
    this.imgSelect.visible = value;
  }
}
