import { IceCaveBuyHammerDialogUI } from '#res/iceCaveTreasure/IceCaveBuyHammerDialogUI';
import { UIList } from '#ui/lists/UIList';
import { IceCaveTreasureDataCenter } from '../IceCaveTreasureDataCenter.ts';
import { IceCaveHammerGiftItem } from '../view/IceCaveHammerGiftItem.ts';

/** Packs with hammers. */
export class IceCaveBuyHammerDialog extends IceCaveBuyHammerDialogUI {
  private packs!: UIList<IceCaveHammerGiftItem>;

  protected override initUI(): void {
    this.packs = UIList.SetUIList(this, this.hammerList, IceCaveHammerGiftItem);
    this.packs.SetSpace(10, 10);
  }

  /** Asks for the packs if the cave's page hasn't: the dialog may open without it. */
  override onOpen(): void {
    const center = IceCaveTreasureDataCenter.instance;
    if (center.hammerPacks.length === 0) center.m_ice_cave_treasure_gift_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    this.packs.array = IceCaveTreasureDataCenter.instance.hammerPacks;
  }
}
