/*
 * Shows one type of mount as a head in a list, with a light and a red point when RideDataCenter
 * reports something to do for it in the star book.
 */
import { TweenUtil } from '#core/util/TweenUtil';
import { RideTuJianStarHeadItemUI } from '#res/ride/RideTuJianStarHeadItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RideDataCenter } from '../RideDataCenter.ts';

const blinkMs = 1000;

/** A type of mount in the star book; grey as long as the player has none. */
export class RideTuJianStarHeadItem extends RideTuJianStarHeadItemUI {
  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
    TweenUtil.onLight(this.actImg, blinkMs);
  }

  UpdateItem({ data: typeId }: UIListItemData<number>, isSelected = false): void {
    const { instance: rides } = RideDataCenter;
    this.goodsItem.SetItemData(typeId);
    this.goodsItem.gray = !rides.checkHasRide(typeId);
    this.isSelect = isSelected;
    this.actImg.visible = rides.CheckTuJianStarTab(typeId);
    // Follows the light's condition. In a row 120 wide the point sits at 96.
    this.SetRedPoint(this, this.actImg.visible, this.width - 24, 0);
  }

  /**
   * Separate from UpdateItem, so the selection can move without drawing the mount again.
   */
  set isSelect(isSelected: boolean) {
    this.imgSelect.visible = isSelected;
  }
}
