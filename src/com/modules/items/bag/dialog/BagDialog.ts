import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { BagUI } from '#res/bag/BagUI';
import { leaveMainPlace, takeMainPlace } from '#ui/dialogs/mainPlace';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { GoodsVO } from '../../goods/GoodsVO.ts';
import { BagDataCenter } from '../BagDataCenter.ts';
import type { BagParam } from '../bagEvents.ts';
import { GoodsManager } from '../GoodsManager.ts';
import { GoodsBigItem } from '../view/GoodsBigItem.ts';

/** The page of all items. */
const allItems = 0;

/** Everything that the player owns, page by page. A tab of the main screen: it is made once and kept. */
export class BagDialog extends BagUI {
  private goods!: UIList<GoodsBigItem>;
  private pages!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
    this.isSingle = true;
  }

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.goodBox, GoodsBigItem);
    this.goods.SetSpace(12, 12);
    // Red points reach beyond their cells.
    this.goods.SetItemOffset(2, 10);
    this.goods.isFillGrid = true;

    this.pages = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, null, this.openPage, false);
    this.pages.SetTabSize(104, 60);
    this.pages.SetSpace(5);
    this.pages.array = ConfigManager.cfg_bag_pageCallCache
      .filter(({ show }) => show === 1)
      .sort((a, b) => a.index - b.index)
      .map(({ bag_page_id, page_name }) => systemTab(PanelEventConstants.BAG, bag_page_id, page_name));
  }

  override onOpen(param: BagParam | null): void {
    this.showPage(param);
    this.takePlace();
  }

  override onFront(param: BagParam | null): void {
    this.onOpen(param);
    super.onFront(param);
  }

  override onBack(): void {
    leaveMainPlace(this);
    super.onBack();
  }

  /** Shows the wanted page. If one is asked for, the bag stays in sight under full-screen dialogs. */
  private showPage(param: BagParam | null): void {
    if (param?.child_id) this._visible_ = true;
    this.pages.selectedIndex = this.pages.getIdToIndex(param?.child_id ?? allItems);
  }

  /** Puts the bag between the bars of the main screen, as one of its tabs, or over it with a way back. */
  private takePlace(): void {
    const isTab = takeMainPlace(this, MainIconConst.TAB_BAG);
    this.topIns.closeBtn.visible = GlobalConfig.isYeGame || !isTab;
  }

  private openPage(): void {
    this.Refresh();
    this.goods.ScrollTo(0);
  }

  /** Leaves the player where he is in the page: he may use one item after the other. */
  protected override Refresh(): void {
    const page = this.pages.selectData.childId;
    const isOnPage = ({ item }: GoodsVO) => (page === allItems ? item.bag_page_id > 0 : item.bag_page_id === page);
    const goods = GoodsManager.GetGoodsList()?.GetAllItem().filter(isOnPage) ?? [];
    this.goods.array = goods.sort(page === BagDataCenter.TAB_HERO_SOUL ? bestSoulFirst : ItemConst.SortItem);
  }

  override close(type?: string): void {
    leaveMainPlace(this, type);
    super.close(type);
  }
}

const bestSoulFirst = (a: GoodsVO, b: GoodsVO) =>
  b.star - a.star || b.strength - a.strength || a.item.suit_id - b.item.suit_id || a.kind - b.kind;
