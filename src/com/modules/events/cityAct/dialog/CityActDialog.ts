/*
 * Frames the pages of the city activity: it sets up the tabs, the countdown and the surroundings
 * that change with the page. Each tab carries its surroundings as data, which `onTab` turns into
 * ground, poster and currency when the tab is chosen. A page can be chosen by the link that opens
 * the dialog or later through `CITY_ACT_DIALOG_CHOOSE`; both go through `choose`. The dialog also
 * watches the activity list, to leave when the activity has ended.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { CityActPanelUI } from '#res/cityAct/CityActPanelUI';
import { TimeLeft } from '#ui/controls/TimeLeft';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { TabPageClass, UITabData } from '#ui/tabs/UITabData';
import { leaveEnded } from '../../activity/countDown.ts';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { CityActDataCenter } from '../CityActDataCenter.ts';
import { CityActGameListView } from '../view/CityActGameListView.ts';
import { CityActInfoView } from '../view/CityActInfoView.ts';
import { CityActMarkView } from '../view/CityActMarkView.ts';
import { CityActShopView } from '../view/CityActShopView.ts';

const { INFO, MARK, GAME, SHOP } = CityActDataCenter;
const { ITEM_TYPE_SILVER, ITEM_TYPE_CITY_ACT_SCORE } = GameConst;

/** What a tab brings: the number of its ground and poster, and the currency at the top of the screen. */
interface Surroundings {
  readonly ground: number;
  readonly currency: number;
}

/**
 * `data` is typed here as `Surroundings` because `onTab` takes it apart without a check; a tab
 * built without it would break there.
 */
const tab = (id: number, name: string, page: TabPageClass, surroundings: Surroundings) =>
  systemTab(PanelEventConstants.CITY_ACT, id, name, { page, data: surroundings });

/** The city celebrates: a tab for each thing to do. */
export class CityActDialog extends CityActPanelUI {
  private tabs!: UITab<TabPageWItem>;
  private timeLeft!: TimeLeft;
  /**
   * Silver until a tab has been chosen, so that `getShowItemID1` has an answer from the start.
   */
  private currency: number = ITEM_TYPE_SILVER;
  /**
   * Asks the activity list anew at each call, so the answer follows the list. The activity counts
   * as over when no `CITY_ACT_MARK` entry is left.
   */
  override isEventOver = () => TimeActivityDataCenter.instance.getActList(ActBigType.CITY_ACT_MARK).length === 0;

  protected override initData(): void {
    // The gifts for public order look like those of the festival.
    this.resName = [UrlConfig.CITY_ACT_RES, UrlConfig.SPRING_SHOP_RES];
    this.panelBgURL = UrlConfig.getResUIUrl('cityAct', 'bg_1.jpg');
    this.isTopDialog = true;
    this.isChangeTopGoodsShow = true;
  }

  protected override initUI(): void {
    this.timeLeft = new TimeLeft(this, this.labTime);
    this.tabs = UITab.SetUITab(this, this.tab, TabPageWItem, this.subViewParentBox, this.onTab, false);
    this.tabs.SetSpace(4);
    this.tabs.SetTabSize(164, 60);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CITY_ACT_DIALOG_CHOOSE, this, this.choose);
    // Answers to people in the street don't count any more when the activity is over.
    this.addEventListener(ModuleCommand.UPDATE_ACTIVITY_LIST, this, () => {
      if (this.isEventOver()) leaveEnded(this);
    });
  }

  /**
   * Opens on `INFO` when the link names no page. The tabs have to be set before `choose`, which
   * looks up the index of the id among them.
   */
  override onOpen({ child_id = INFO }: Partial<PanelLink>): void {
    this.tabs.array = [
      tab(INFO, '趣闻一览', CityActInfoView, { ground: 1, currency: ITEM_TYPE_SILVER }),
      tab(MARK, '集市', CityActMarkView, { ground: 2, currency: ITEM_TYPE_SILVER }),
      tab(GAME, '巡城趣事', CityActGameListView, { ground: 1, currency: ITEM_TYPE_SILVER }),
      tab(SHOP, '趣闻宝库', CityActShopView, { ground: 3, currency: ITEM_TYPE_CITY_ACT_SCORE }),
    ];
    this.choose(child_id);
    this.Refresh();
  }

  /**
   * Takes the id of a page, not its place in the row, so callers needn't change when the tabs are
   * reordered.
   */
  private choose(id: number): void {
    this.tabs.selectedIndex = this.tabs.getIdToIndex(id);
  }

  /**
   * The currency must be stored before `updateDialog`, so that `getShowItemID1` already gives the
   * new one during the update. For the shop page, ground 3 leads to `bg_3.jpg`, `poster_3.png` and
   * the score currency.
   */
  private onTab({ data: { ground, currency } }: UITabData<Surroundings>): void {
    this.setBgimgSkin(UrlConfig.getResUIUrl('cityAct', `bg_${ground}.jpg`));
    this.posterImg.skin = UrlConfig.getResUIUrl('cityAct', `poster_${ground}.png`);
    this.currency = currency;
    this.updateDialog();
  }

  override getShowItemID1(): number {
    return this.currency;
  }

  protected override Refresh(): void {
    this.timeLeft.show(CityActDataCenter.instance.data.end_time);
  }
}
