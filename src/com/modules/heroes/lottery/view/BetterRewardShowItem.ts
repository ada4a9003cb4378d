import { ConfigManager } from '#core/config/ConfigManager';
import { BetterRewardShowItemUI } from '#res/lottery/BetterRewardShowItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** One thing that a draw can bring, with its chance. Heroes show as their chips. */
export class BetterRewardShowItem extends BetterRewardShowItemUI {
  UpdateItem({ data: { hero_id, weight } }: UIListItemData<ConfigManager.cfg_lottery_show>): void {
    const hero = ConfigManager.cfg_hero_baseCache.get(hero_id);
    this.goodsItem.SetItemData(hero?.hero_chip_id ?? hero_id);
    this.txtRate.text = weight;
  }
}
