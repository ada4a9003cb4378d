/*
 * Shows one quality of mounts with a check box and flips it on a click. The choice is written into
 * the data object itself, so whoever gave that object to the list can read the result there.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { RideUpdatePingZhiItemUI } from '#res/ride/RideUpdatePingZhiItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

export interface RideSelectColorVo {
  readonly color: number;
  isSelect: boolean;
}

/** A quality of mounts to be ticked. */
export class RideUpdatePingZhiItem extends RideUpdatePingZhiItemUI {
  private quality!: RideSelectColorVo;

  protected override addClick(): void {
    // Without the usual pause between taps, so that quick ones count, too.
    this.addOnClick(this, this, this.toggle, EventType.CLICK, null, 0);
  }

  UpdateItem({ data }: UIListItemData<RideSelectColorVo>): void {
    this.quality = data;
    this.titleTxt.text = `${ColorUtil.COLOR_NAMES[data.color]}坐骑（非经验类）`;
    this.titleTxt.color = ColorUtil.COLOR_VALUES[data.color];
    this.checkBox.selected = data.isSelect;
  }

  private toggle(): void {
    // The object changes first and the box copies it, which keeps the two from drifting apart.
    this.quality.isSelect = !this.quality.isSelect;
    this.checkBox.selected = this.quality.isSelect;
  }
}
