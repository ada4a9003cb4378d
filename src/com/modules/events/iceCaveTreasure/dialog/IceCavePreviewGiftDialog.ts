/*
 * Lists the gift sizes, one cell for each, and leaves it to the cells to mark the size earned so
 * far.
 */
import { IceCavePreviewGiftDialogUI } from '#res/iceCaveTreasure/IceCavePreviewGiftDialogUI';
import { UIList } from '#ui/lists/UIList';
import { IceCaveTreasureDataCenter } from '../IceCaveTreasureDataCenter.ts';
import { IceCaveTreasureGiftItem } from '../view/IceCaveTreasureGiftItem.ts';

/** All sizes of the gift. */
export class IceCavePreviewGiftDialog extends IceCavePreviewGiftDialogUI {
  private gears!: UIList<IceCaveTreasureGiftItem>;

  protected override initUI(): void {
    this.gears = UIList.SetUIList(this, this.list, IceCaveTreasureGiftItem);
    this.gears.SetSpace(0, 8);
  }

  protected override Refresh(): void {
    // The getter sorts a copy, but its elements are the config rows themselves, which the cells
    // compare by identity.
    this.gears.array = IceCaveTreasureDataCenter.gears;
  }
}
