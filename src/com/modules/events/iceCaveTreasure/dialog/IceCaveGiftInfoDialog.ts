import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { IceCaveGiftInfoDialogUI } from '#res/iceCaveTreasure/IceCaveGiftInfoDialogUI';
import { IceCaveTreasureDataCenter } from '../IceCaveTreasureDataCenter.ts';

/** Asks whether the player wants the gift in its present size, as it ends the way. */
export class IceCaveGiftInfoDialog extends IceCaveGiftInfoDialogUI {
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsBox, 'center');
    this.rewards.SetSpace(12);
  }

  protected override addEvent(): void {
    // Closes if the gift has been taken already, and the answer has come only now.
    this.addEventListener(ModuleCommand.UPDATA_ICE_CAVE_LIST_INFO, this, () => {
      if (!IceCaveTreasureDataCenter.instance.canDrawRewards) this.close();
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.cancelbtn, () => this.close());
    this.addOnClick(this, this.okbtn, () => {
      IceCaveTreasureDataCenter.instance.m_ice_cave_treasure_fetch_tos();
      // Asks for the next wall, in which the way begins anew.
      IceCaveTreasureDataCenter.instance.m_ice_cave_treasure_info_tos();
      this.close();
    });
  }

  /** Shows the gift in its present size. The letter that was struck last may still come, and make it larger. */
  protected override Refresh(): void {
    const { gear } = IceCaveTreasureDataCenter.instance;
    this.descTxt.text = `当前可领取第${gear?.gear ?? 1}档通关礼包，\n领取后将重新开始，是否领取？`;
    this.rewards.array = gear ? GoodsVO.parseRewards(gear) : [];
  }
}
