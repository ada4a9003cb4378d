/*
 * Shows one box of a floor with the stars it asks for, its goods, and a mark once it is taken.
 */
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { TrialShowRewardItemUI } from '#res/trial/TrialShowRewardItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { FloorBox } from '../floorBoxes.ts';
import { privilegedGoods } from '../trialPrivilege.ts';

/** A box of a floor, and the stars that it asks for. */
export class TrialShowRewardItem extends TrialShowRewardItemUI {
  private goods!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.itemBox, GoodsItem, null, false);
    this.goods.SetSpace(10, 0);
    // Set once here, before UpdateItem brings goods, because the marking of raised goods depends
    // on the privilege and not on the row.
    this.goods.parameter = privilegedGoods();
  }

  UpdateItem({ data: { stars, goods, isTaken } }: UIListItemData<FloorBox>): void {
    this.numTxt.text = `达到：${stars}`;
    this.goods.array = goods;
    this.completeImg.visible = isTaken;
  }
}
