/*
 * Lists the goods that the data center returns for the shop, in a centred list with gaps of 10.
 * `Refresh` replaces the whole array, so the view keeps no goods of its own.
 */
import { BrandShopViewUI } from '#res/brand/BrandShopViewUI';
import { UIList } from '#ui/lists/UIList';
import { ActivityShopItem } from '../../activity/ActivityShopItem.ts';
import { BrandDataCenter } from '../BrandDataCenter.ts';

/** What is sold while characters are gathered. */
export class BrandShopView extends BrandShopViewUI {
  private goods!: UIList<ActivityShopItem>;

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.missionBox, ActivityShopItem);
    this.goods.SetSpace(10, 10);
    this.goods.isBoxCenter = true;
  }

  protected override Refresh(): void {
    this.goods.array = BrandDataCenter.instance.getShopData();
  }
}
