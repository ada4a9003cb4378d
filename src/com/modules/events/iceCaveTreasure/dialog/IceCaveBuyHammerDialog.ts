import { ModuleCommand } from '#core/constants/ModuleCommand';
import { IceCaveBuyHammerDialogUI } from '#res/iceCaveTreasure/IceCaveBuyHammerDialogUI';
import { UIList } from '#ui/UIList';
import { IceCaveTreasureDataCenter } from '../IceCaveTreasureDataCenter.ts';
import { IceCaveHammerGiftItem } from '../view/IceCaveHammerGiftItem.ts';

/** Packs with hammers. */
export class IceCaveBuyHammerDialog extends IceCaveBuyHammerDialogUI {
  static override readonly redrawsOn = [ModuleCommand.UPDATA_ICE_CAVE_GIFT_INFO];

  private packs!: UIList<IceCaveHammerGiftItem>;

  protected override initUI(): void {
    this.packs = UIList.SetUIList(this, this.hammerList, IceCaveHammerGiftItem);
    this.packs.SetRepeat(3, 1);
    this.packs.SetSpace(10);
  }

  protected override Refresh(): void {
    this.packs.array = IceCaveTreasureDataCenter.instance.hammerPacks;
  }
}
