/*
 * Draws one hero of the draw's pool. The type id in the row's rare_reward leads to the hero's base
 * row, and that row gives both the name and the goods to show, with the number from the reward.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { HeroActLotterySelectItemUI } from '#res/heroAct/HeroActLotterySelectItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { chanceOf } from '../HeroActLotteryVO.ts';

const longestName = 6;

/** A hero who may become the rare one. */
export class HeroActLotterySelectItem extends HeroActLotterySelectItemUI {
  protected override initUI(): void {
    // Taps choose the row.
    this.goods.mouseEnabled = false;
  }

  UpdateItem({ data }: UIListItemData<ConfigManager.cfg_hero_act_lottery>, isSelect: boolean): void {
    const { typeId, num } = chanceOf(data.rare_reward);
    const hero = ConfigManager.cfg_hero_baseCache.get(typeId);
    if (hero) this.goods.SetData(GoodsVO.GetVoByTypeId(hero.hero_complete_id, num));
    // Longer names are cut after six characters without a sign of it; a hero without a base row
    // gets an empty name.
    this.txtName.text = (hero?.name ?? '').slice(0, longestName);
    this.imgSelect.visible = isSelect;
  }
}
