/*
 * Lists six qualities with a tick box each and sends the choice out as an event when the player
 * confirms. Closing in another way sends nothing.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { EquipRecyclePingZhiDialogUI } from '#res/equip/EquipRecyclePingZhiDialogUI';
import { UIList } from '#ui/lists/UIList';
import { type RideSelectColorVo, RideUpdatePingZhiItem } from '../view/RideUpdatePingZhiItem.ts';

const { QUALITY_GREEN, QUALITY_BLUE, QUALITY_PURPLE, QUALITY_ORANGE, QUALITY_RED, QUALITY_GOLD } = ColorUtil;
const qualities = [QUALITY_GREEN, QUALITY_BLUE, QUALITY_PURPLE, QUALITY_ORANGE, QUALITY_RED, QUALITY_GOLD];

/** Selects mounts by their quality. */
export class RideUpdatePingZhiDialog extends EquipRecyclePingZhiDialogUI {
  /**
   * The list and the event share these objects, so a tick made in a row must change isSelect on
   * them.
   */
  private choices!: readonly RideSelectColorVo[];

  protected override initUI(): void {
    this.titleTxt.text = '品质勾选';
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSure, () => {
      // The outer array holds the arguments, so a listener gets the whole list as one. Unticked
      // qualities are in it too and have to be filtered by isSelect.
      this.dispatchEvent(ModuleCommand.RIDE_EQUIP_SELECT_COLOR_DATA, [this.choices]);
      this.close();
    });
  }

  override onOpen(ticked: readonly number[]): void {
    this.choices = qualities.map((color) => ({ color, isSelect: ticked.includes(color) }));
    const rows = UIList.SetUIList(this, this.listBox, RideUpdatePingZhiItem);
    rows.SetSpace(0, 12);
    rows.array = this.choices;
  }
}
