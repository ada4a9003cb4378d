import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipSellItemUI } from '#res/equip/EquipSellItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIUtil } from '#ui/UIUtil';

/** A stack of chips with what each of them brings. It is ticked while it is among those to be sold. */
export class HeroSellItem extends EquipSellItemUI {
  protected override initUI(): void {
    this.checkBox.mouseEnabled = false;
  }

  UpdateItem({ data: chips, parameter: ticked }: UIListItemData<GoodsVO, ReadonlySet<number>>): void {
    const { sell_price, sell_price_type } = chips.item;
    this.goodsItem.SetData(chips);
    UIUtil.showName(this.goodsNameTxt, chips);
    this.countTxt.text = String(sell_price);
    this.icon.skin = UrlConfig.getGoodsIcon(ConfigManager.cfg_itemCache.get(sell_price_type));
    this.checkBox.selected = ticked.has(chips.oid);
  }
}
