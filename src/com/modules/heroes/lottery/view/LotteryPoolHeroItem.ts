import type { ConfigManager } from '#core/config/ConfigManager';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroItemBig } from '../../hero/HeroItemBig.ts';
import { arrivalOf } from '../heroCalendar.ts';

/** The card of a hero who can be drawn, whether or not the player has him already. */
export class LotteryPoolHeroItem extends HeroItemBig {
  override UpdateItem({ data: hero }: UIListItemData<ConfigManager.cfg_hero_base>): void {
    this.setSimpleInfoByCfg(hero, hero.init_star);
    this.openDescTxt.text = arrivalOf(hero.type_id);
    this.willshow.visible = this.openDescTxt.text !== '';
  }
}
