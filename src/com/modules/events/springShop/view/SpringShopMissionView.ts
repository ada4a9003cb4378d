/*
 * Joins a tab of riddles and a tab of exchange goods with a row of gifts on one page. The view
 * itself asks only for the sub type behind the gifts; the pages in the tabs request their own
 * data. Refresh redraws the hint and the gifts and leaves the tabs alone.
 */
import { MiscConst } from '#core/constants/MiscConst';
import { ColorUtil } from '#core/util/ColorUtil';
import { SpringShopMissionViewUI } from '#res/springShop/SpringShopMissionViewUI';
import { askFor, showGifts } from '../festivalParts.ts';
import { SpringShopConsts, SpringShops } from '../SpringShopConsts.ts';
import { SpringShopDataCenter } from '../SpringShopDataCenter.ts';
import { innerTab, innerTabs } from './innerTabs.ts';
import { SpringShopDengView } from './SpringShopDengView.ts';
import { SpringShopGoodsView } from './SpringShopGoodsView.ts';

const { SUB_TYPE_SPRING_MISSION: part, SUB_TYPE_SPRING_MISSION_SHOP } = SpringShopDataCenter;
const { KEY_DENG_MI, KEY_MISSION_SHOP } = SpringShopConsts;

/** Riddles, whose scores bring gifts and buy goods. */
export class SpringShopMissionView extends SpringShopMissionViewUI {
  private tabs!: ReturnType<typeof innerTabs>;

  protected override initUI(): void {
    // Reaches SpringShopGoodsView through onParameter. The Exchange id there switches on the limit
    // texts and puts sold-out goods last.
    const exchange = { subType: SUB_TYPE_SPRING_MISSION_SHOP, shopId: SpringShops.Exchange };
    this.tabs = innerTabs(this, [
      innerTab(KEY_DENG_MI, '春节灯谜', SpringShopDengView),
      innerTab(KEY_MISSION_SHOP, '限时兑换', SpringShopGoodsView, exchange),
    ]);
    askFor(part);
  }

  onParameter(pageId: number): void {
    // An id of 0 leaves the current tab selected.
    if (pageId > 0) this.tabs.selectedIndex = this.tabs.getIdToIndex(pageId);
  }

  get pageId(): number {
    return this.tabs.selectData.childId;
  }

  protected override Refresh(): void {
    // The colour comes as markup, so the hint has to be set as innerHTML; as plain text the tags
    // would show.
    const gain = ColorUtil.GetColorHtml(MiscConst.spring_activity_exam_scores, ColorUtil.FONT_GREEN);
    this.descTxt.innerHTML = `答对灯谜奖励翻倍，答题可获${gain}活跃度`;
    showGifts(this.gifts, part);
  }
}
