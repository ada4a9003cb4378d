import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { AllBuyDialogUI } from '#res/allBuy/AllBuyDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { AllBuyDataCenter, offerCount } from '../AllBuyDataCenter.ts';
import { AllBuyDayItem } from '../view/AllBuyDayItem.ts';
import { AllBuySysItem } from '../view/AllBuySysItem.ts';

const lightMs = 1500;
/** How far below its upper edge the middle of an offer's icon is. */
const iconMiddle = 52;

/** Six offers from different shops. The number of those bought brings gifts, and all of them a title. */
export class AllBuyDialog extends AllBuyDialogUI {
  private goals!: UIList<AllBuySysItem>;
  private gifts!: UIGoodsListViewH<AllBuyDayItem>;
  private progress!: UIProgressBar;
  /** The index of the offer that was lit last. */
  private lit = -1;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_bundles.jpg');
  }

  protected override initUI(): void {
    this.goals = UIList.SetUIList(this, this.goalBox, AllBuySysItem);
    this.goals.SetSpace(10, 10);
    this.gifts = UIGoodsListViewH.setListView(this, this.giftBox, 'center', AllBuyDayItem);
    this.titleImg.once(EventType.LOADED, this, () => this.ShowEffectCenter('allbuy_chenghao', this.titleImg, true));
    this.progress = UIProgressBar.SetUIProgressBar(this, this.progressBox);
    this.timer.loop(lightMs, this, this.lightNext);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.titleImg, this.takeTitle);
  }

  /** The title comes with the last gift: takes that, or tells what is missing. */
  private takeTitle(): void {
    const { instance: offers } = AllBuyDataCenter;
    const last = [...ConfigManager.cfg_combination_goal_giftCache.values()].at(-1);
    if (offers.finishNum < offerCount) TipsUtil.showTips('购买6个畅游礼包，可解锁称号头衔');
    else if (last && offers.canTake(last)) offers.m_combination_fetch_tos(last.id);
  }

  override onOpen(): void {
    AllBuyDataCenter.instance.m_combination_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const rows = goalRows();
    this.goals.array = rows.slice(0, offerCount);
    const title = rows[offerCount];
    this.titleTxt.text = title?.desc.replace('<br/>', '\n') ?? '';
    this.titleImg.skin = title ? `allBuy/${title.icon}.png` : '';
    this.gifts.array = [...ConfigManager.cfg_combination_goal_giftCache.values()];
    this.progress.SetValue(AllBuyDataCenter.instance.finishNum, offerCount);
  }

  /** Lights the offers that the player hasn't bought, one after the other. */
  private lightNext(): void {
    const { instance: offers } = AllBuyDataCenter;
    const missing = goalRows()
      .slice(0, offerCount)
      .flatMap(({ id }, place) => (offers.GetIConState(id) ? [] : place));
    this.lit = missing.find((place) => place > this.lit) ?? missing[0] ?? -1;
    const offer = this.goals.GetItem(this.lit);
    if (offer) this.ShowEffectCT('allbuy_quan', offer, false, 0, iconMiddle);
  }
}

/** The rows of all offers, followed by that of the title. */
const goalRows = () => [...ConfigManager.cfg_combination_goalCache.values()];
