/*
 * Lists the chapters as tabs under the total value of the charts, with buttons for the summed
 * attributes, the bag, the ranking and the shop. Refresh turns the data center's chapters into
 * tabs, and ZhenTuTabItem draws them. Choosing one sends its data on to ZhenTuUpdateDialog,
 * provided that the check on the tab list lets it pass.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { Handler } from '#engine/core/Handler';
import { BagDataCenter } from '#modules/items/bag/BagDataCenter';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { ZhenTuViewUI } from '#res/zhentu/ZhenTuViewUI';
import { systemTab } from '#ui/tabs/systemTab';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { ZhenTuDataCenter } from '../ZhenTuDataCenter.ts';
import type { ZhenTuVo } from '../ZhenTuVo.ts';
import { ZhenTuTabItem } from './ZhenTuTabItem.ts';

/** The chapters of the charts. */
export class ZhenTuView extends ZhenTuViewUI {
  private chapters!: UITab<ZhenTuTabItem>;

  protected override initUI(): void {
    // Sends the chapter itself and not an entry, so the dialog opens without scrolling to one.
    const open = ({ data }: UITabData<ZhenTuVo>) => this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_UPDATE_DIALOG, data);
    this.chapters = UITab.SetUITab(this, this.listBox, ZhenTuTabItem, null, open, false);
    this.chapters.SetSpace(10, 20);
    this.chapters.isBoxCenter = this.chapters.isBoxVerticalCenter = true;
    // Both conditions must hold for a tab to be chosen. The tab's own flag comes first, so the
    // chapter is not asked about when that fails.
    this.chapters.checkSelectHandler = new Handler(
      this,
      (tab: UITabData<ZhenTuVo>) => tab.isOpen && ZhenTuDataCenter.instance.isOpenChapter(tab.data.chapter, true),
    );
    // The two flags are read here and not in Refresh, so refreshing the page does not change these
    // buttons.
    this.rankBtn.visible = !GlobalConfig.is_ios_shenhe;
    this.shopBtn.visible = GlobalConfig.showRecharge;
  }

  protected override addClick(): void {
    const { BAG, OTHER_SHOP } = PanelEventConstants;
    this.addOnClick(this, this.attrBtn, () => {
      // Wrapped, as the bus spreads lists.
      const attributes = ZhenTuDataCenter.instance.getMySumAttr();
      this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_ATTR_TIPS_SINGLE_DIALOG, [attributes]);
    });
    this.addOnClick(this, this.bagBtn, () => SystemAccess.gotoSystemPanelById(BAG, BagDataCenter.TAB_ZHEN_TU));
    this.addOnClick(this, this.rankBtn, () =>
      this.dispatchEvent(ModuleCommand.OPEN_RANK_LIST_DIALOG, RankKeys.RANK_KEY_ZHENTU),
    );
    this.addOnClick(this, this.shopBtn, () => SystemAccess.gotoSystemPanelById(OTHER_SHOP, ShopVO.ZHENTU_1_SHOP));
  }

  override onOpen(): void {
    // Draws what the data center holds already, and then asks for the present state, so that the
    // page need not wait for the answer.
    this.Refresh();
    ZhenTuDataCenter.instance.m_zhentu_info_tos();
  }

  protected override Refresh(): void {
    // The total covers the charts together; the value of a single chapter is on its tab.
    const { info, sumZhenTuValue } = ZhenTuDataCenter.instance;
    this.valueTxt.text = `当前总阵图值：${sumZhenTuValue}`;
    // The chapter's number serves as the tab's id. The title is empty, as ZhenTuTabItem shows a
    // picture for it, and the redId gives the chapter a red point of its own.
    this.chapters.array = info.map((chart) =>
      systemTab(PanelEventConstants.ZhEN_TU, chart.chapter, '', {
        data: chart,
        redId: ZhenTuDataCenter.getTabRedPointId(chart.chapter),
      }),
    );
  }
}
