import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { AllBuyDialogUI } from '#res/allBuy/AllBuyDialogUI';
import { UIList } from '#ui/UIList';
import { UIProgressBar } from '#ui/UIProgressBar';
import { UIGoodsListViewH } from '#widgets/UIGoodsListViewH';
import { AllBuyDataCenter, offerCount } from '../AllBuyDataCenter.ts';
import { AllBuyDayItem } from '../view/AllBuyDayItem.ts';
import { AllBuySysItem } from '../view/AllBuySysItem.ts';

/** Six offers, wherever they are sold: each brings a gift here, and all of them a title. */
export class AllBuyDialog extends AllBuyDialogUI {
  static override readonly redrawsOn = [ModuleCommand.UPDATE_ALL_BUY_INFO, ModuleCommand.UPDATE_NEW_BUY_INFO];

  private goals!: UIList<AllBuySysItem>;
  private gifts!: UIGoodsListViewH<AllBuyDayItem>;
  private progress!: UIProgressBar;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_bundles.jpg');
  }

  protected override initUI(): void {
    this.goals = UIList.SetUIList(this, this.goalBox, AllBuySysItem);
    this.goals.SetRepeat(3, 2);
    this.goals.SetSpace(10, 10);
    this.gifts = UIGoodsListViewH.setListView(this, this.giftBox, 'center', AllBuyDayItem);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.progressBox);
  }

  override onOpen(): void {
    AllBuyDataCenter.instance.m_combination_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const rows = [...ConfigManager.cfg_combination_goalCache.values()];
    this.goals.array = rows.slice(0, offerCount);
    this.titleTxt.text = rows[offerCount]?.desc ?? '';
    this.gifts.array = [...ConfigManager.cfg_combination_goal_giftCache.values()];
    this.progress.SetValue(AllBuyDataCenter.instance.finishNum, offerCount);
  }
}
