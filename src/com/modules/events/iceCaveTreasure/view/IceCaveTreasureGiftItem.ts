/*
 * Shows one gift size in a list cell: its number, the count of equal letters it takes, and its
 * rewards. The earned size is asked of the data center at each filling.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { IceCaveTreasureGiftItemUI } from '#res/iceCaveTreasure/IceCaveTreasureGiftItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { IceCaveTreasureDataCenter } from '../IceCaveTreasureDataCenter.ts';

/** A size of the gift. The one that was earned by now is marked. */
export class IceCaveTreasureGiftItem extends IceCaveTreasureGiftItemUI {
  private rewards!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.boxList, 'left', GoodsItem, 0.85);
    this.rewards.SetSpace(10);
  }

  UpdateItem({ data: gear }: UIListItemData<ConfigManager.cfg_ice_cave_treasure_gear>): void {
    this.titleTxt.text = `第${gear.gear}档`;
    this.descTxt.text = `至少收集的相同字母数：${gear.min_num}`;
    // Compares by identity, which works because the list and `gear` both take their rows from the
    // same config cache. Before the first letter, `gear` falls back to the smallest size, so that
    // one is marked.
    const isEarned = gear === IceCaveTreasureDataCenter.instance.gear;
    this.imgSelect.visible = isEarned;
    this.SetLight('icebox_encircle', this.imgSelect, isEarned);
    this.rewards.array = GoodsVO.parseRewards(gear);
  }
}
