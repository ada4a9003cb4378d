/*
 * Turns the config rows of the rare heroes into choices with goods and a name, and passes them on
 * to GoodsChoiceDialog together with the opener's callback.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsChoiceDialog } from '../../activity/GoodsChoiceDialog.ts';
import { chanceOf } from '../HeroActLotteryVO.ts';
import type { Choice } from '../heroActEvents.ts';

/** Lets the player choose the rare hero of the draw. */
export class HeroActLotterySelectDialog extends GoodsChoiceDialog {
  override onOpen({ listData, select_id, choose }: Choice): void {
    const heroes = listData.flatMap(({ key: id, rare_reward }) => {
      const { typeId, num } = chanceOf(rare_reward);
      const hero = ConfigManager.cfg_hero_baseCache.get(typeId);
      // The id stays the key of the row, which the opener expects back. A hero without a base row
      // is left out, as flatMap drops the empty array.
      return hero ? { id, goods: GoodsVO.GetVoByTypeId(hero.hero_complete_id, num), name: hero.name } : [];
    });
    this.titleTxt.text = '选择武将';
    this.descTxt.text = '可任选上面一个武将作为珍稀掉落';
    this.offer(heroes, select_id, choose);
  }
}
