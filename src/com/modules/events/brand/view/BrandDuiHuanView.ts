/*
 * Shows the player's cards above the sets they can be exchanged for, with buttons to the missions,
 * to requests and to the swaps. `Refresh` hands both lists new arrays, the cards from the data
 * center and the sets from the config, and the items draw themselves from these. Opening asks for
 * the state of the activity's shop and draws at once, without waiting for the answer.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { BrandDuiHuanViewUI } from '#res/brand/BrandDuiHuanViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ActivityShopDataCenter } from '../../activity/ActivityShopDataCenter.ts';
import { BrandDataCenter } from '../BrandDataCenter.ts';
import { BrandDuiHuanList } from './BrandDuiHuanList.ts';
import { BrandNumItem } from './BrandNumItem.ts';

/** The cards that the player has, and what sets of them bring. */
export class BrandDuiHuanView extends BrandDuiHuanViewUI {
  private cards!: UIList<BrandNumItem>;
  private groups!: UIList<BrandDuiHuanList>;

  protected override initUI(): void {
    this.cards = UIList.SetUIList(this, this.ziList, BrandNumItem);
    this.cards.SetRepeat(8, 1);
    this.cards.SetSpace(5, 0);
    this.groups = UIList.SetUIList(this, this.panl, BrandDuiHuanList);
    this.groups.SetSpace(0, 6);
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    this.addOnClick(this, this.getBtn, () => {
      // Checked at the tap, as the activity may end while the view is open. Only the missions
      // depend on it here; the other two buttons open their dialogs regardless.
      if (BrandDataCenter.instance.isRunning) this.dispatchEvent(command.OPEN_BRAND_MISSION_DIALOG);
      else TipsUtil.showTips('活动已结束');
    });
    this.addOnClick(this, this.reqBtn, () => this.dispatchEvent(command.OPEN_BRAND_REQ_DEAL_DIALOG));
    this.addOnClick(this, this.friendBtn, () => this.dispatchEvent(command.OPEN_BRAND_SWAP_DIALOG));
  }

  override onOpen(): void {
    ActivityShopDataCenter.instance.activity_shop_info_tos(ActBigType.GATHER, ActSubType.ACT_GATHER);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { instance: gathering } = BrandDataCenter;
    this.cards.array = gathering.cards;
    // The cache is a map by key; the list needs a plain array of its rows.
    this.groups.array = [...ConfigManager.cfg_gather_activity_exchangeCache.values()];
    this.markButton(this.getBtn, gathering.isTaskPoint() > 0);
  }
}
