/*
 * Builds a festival page with three inner tabs: one goods list, and one mission list class used
 * twice, told apart only by the sub type passed as its data. The tabs are made in initUI, and both
 * onParameter and pageId go through them, so initUI has to run before either is used.
 */
import { SpringShopBuyViewUI } from '#res/springShop/SpringShopBuyViewUI';
import { SpringShopConsts, SpringShops } from '../SpringShopConsts.ts';
import { SpringShopDataCenter } from '../SpringShopDataCenter.ts';
import { innerTab, innerTabs } from './innerTabs.ts';
import { SpringShopGoodsView } from './SpringShopGoodsView.ts';
import { SpringShopMissionListView } from './SpringShopMissionListView.ts';

const { SUB_TYPE_SPRING_MARKET, SUB_TYPE_SPRING_MISSION, SUB_TYPE_SPRING_MISSION_PAY } = SpringShopDataCenter;
const { KEY_BUY, KEY_MISSION_TOTAL, KEY_CHON_ZI } = SpringShopConsts;

/** The market, and gifts for gold that was spent and for money. */
export class SpringShopBuyView extends SpringShopBuyViewUI {
  private tabs!: ReturnType<typeof innerTabs>;

  protected override initUI(): void {
    const market = { subType: SUB_TYPE_SPRING_MARKET, shopId: SpringShops.Market };
    this.tabs = innerTabs(this, [
      innerTab(KEY_BUY, '春节直购', SpringShopGoodsView, market),
      innerTab(KEY_MISSION_TOTAL, '元宝消耗', SpringShopMissionListView, SUB_TYPE_SPRING_MISSION),
      innerTab(KEY_CHON_ZI, '累充奖励', SpringShopMissionListView, SUB_TYPE_SPRING_MISSION_PAY),
    ]);
  }

  onParameter(pageId: number): void {
    // Only a positive id turns the page; with 0 the tab stays that innerTabs selected when it
    // built the bar.
    if (pageId > 0) this.tabs.selectedIndex = this.tabs.getIdToIndex(pageId);
  }

  get pageId(): number {
    return this.tabs.selectData.childId;
  }
}
