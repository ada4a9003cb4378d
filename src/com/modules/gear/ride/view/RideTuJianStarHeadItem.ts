import { RideTuJianStarHeadItemUI } from '#res/ride/RideTuJianStarHeadItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { RideDataCenter } from '../RideDataCenter.ts';

/** A type of mount in the star book; grey as long as the player has none. */
export class RideTuJianStarHeadItem extends RideTuJianStarHeadItemUI {
  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
  }

  UpdateItem({ data: typeId }: UIListItemData<number>, isSelected = false): void {
    const { instance: rides } = RideDataCenter;
    this.goodsItem.SetItemData(typeId);
    this.goodsItem.gray = !rides.checkHasRide(typeId);
    this.isSelect = isSelected;
    this.SetRedPoint(this, rides.CheckTuJianStarTab(typeId), this.width - 24, 0);
  }

  set isSelect(isSelected: boolean) {
    this.imgSelect.visible = isSelected;
  }
}
