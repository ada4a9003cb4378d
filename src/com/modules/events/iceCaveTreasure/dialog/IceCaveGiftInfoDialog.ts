import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { IceCaveGiftInfoDialogUI } from '#res/iceCaveTreasure/IceCaveGiftInfoDialogUI';
import { IceCaveTreasureDataCenter } from '../IceCaveTreasureDataCenter.ts';

/** The gift ends the way: the player has to want it in its present size. */
export class IceCaveGiftInfoDialog extends IceCaveGiftInfoDialogUI {
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsBox, 'center');
    this.rewards.SetSpace(12);
  }

  protected override addEvent(): void {
    // The player has taken the gift already, and its answer has come only now.
    this.addEventListener(ModuleCommand.UPDATA_ICE_CAVE_LIST_INFO, this, () => {
      if (!IceCaveTreasureDataCenter.instance.canDrawRewards) this.close();
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.cancelbtn, () => this.close());
    this.addOnClick(this, this.okbtn, () => {
      IceCaveTreasureDataCenter.instance.m_ice_cave_treasure_fetch_tos();
      // The way begins anew, in another wall.
      IceCaveTreasureDataCenter.instance.m_ice_cave_treasure_info_tos();
      this.close();
    });
  }

  /** The letter that was struck last may still come. */
  protected override Refresh(): void {
    const { gear } = IceCaveTreasureDataCenter.instance;
    this.descTxt.text = `当前可领取第${gear?.gear ?? 1}档通关礼包，\n领取后将重新开始，是否领取？`;
    this.rewards.array = gear ? GoodsVO.parseRewards(gear) : [];
  }
}
