import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsSelectHeroItemUI } from '#res/bag/GoodsSelectHeroItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import type { HeroItemBig } from '#widgets/HeroItemBig';
import { type BoxReward, GoodsSelectBoxItem } from './GoodsSelectBoxItem.ts';

/** Where the card stands. */
const [back, forward] = [10, 4];

/** A hero among the few of whom a box gives one: the player sees who he is and what he can do. */
export class GoodsSelectHeroItem extends GoodsSelectBoxItem {
  static override readonly scene = GoodsSelectHeroItemUI.scene;
  declare card: HeroItemBig;
  declare taskTxt: GoodsSelectHeroItemUI['taskTxt'];
  declare imgChosen: GoodsSelectHeroItemUI['imgChosen'];

  override UpdateItem(entry: UIListItemData<BoxReward>): void {
    super.UpdateItem(entry);
    const type = ConfigManager.cfg_hero_baseCache.get(GoodsVO.GetVoByTypeId(entry.data.typeId, 1).prop_value);
    if (!type) return;
    this.card.setSimpleInfoByCfg(type, type.init_star, type.color, 0, '');
    this.taskTxt.text = type.desc;
  }

  /** The chosen one steps forward. */
  override set isSelect(value: boolean) {
    super.isSelect = value;
    this.imgChosen.visible = value;
    this.card.y = value ? forward : back;
  }
}
