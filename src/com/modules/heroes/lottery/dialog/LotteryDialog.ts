/*
 * Switches between the pages of recruiting through one row of tabs. initData lists the tabs,
 * initUI builds the row with showPage as its callback, and onOpen hands it the tabs and the place
 * to begin at, so the three must run in that order. The arrows and the tab-change event move the
 * row, not the pages themselves. The row's current place is also what pageParam and the red points
 * of the arrows are read from.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { WideLayout } from '#core/GameDialog';
import { SystemAccess } from '#core/SystemAccess';
import { Tween } from '#engine/core/Tween';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { LotteryDialogUI } from '#res/lottery/LotteryDialogUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { systemTab } from '#ui/tabs/systemTab';
import type { TabPage, TabPageClass, UITabData } from '#ui/tabs/UITabData';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';
import { LotterySubSoulView } from '../LotterySubSoulView.ts';
import type { LotteryParam } from '../lotteryEvents.ts';
import { LotterySubNationView } from '../view/LotterySubNationView.ts';
import { filesOfPage, LotterySubNormalView } from '../view/LotterySubNormalView.ts';
import { LotteryTabBarItem } from '../view/LotteryTabBarItem.ts';
import { RoundRow } from '../view/RoundRow.ts';

const { LOTTERY_NORMAL } = PanelEventConstants;
const { VIEW_TYPE_NORMAL, VIEW_TYPE_HIGH, VIEW_TYPE_NATION, VIEW_TYPE_SOUL } = LotteryDataCenter;
const { TYPE_LOTTERY_0, TYPE_LOTTERY_1, TYPE_LOTTERY_SOUL } = LotteryDataCenter;

const tabOf = (page: number, cls: TabPageClass, lotteryType = -1) =>
  systemTab(LOTTERY_NORMAL, page, '', { page: cls, data: lotteryType });

/**
 * A child_id of 0 counts as none, just like a missing param: the guide's state then decides
 * between the normal and the high page.
 */
const firstPage = (param: LotteryParam | null) =>
  param?.child_id || (GuideConst.isNormalZhaoMu ? VIEW_TYPE_NORMAL : VIEW_TYPE_HIGH);

/** The tavern: all ways of recruiting, under a round row of banners. */
export class LotteryDialog extends LotteryDialogUI {
  static override readonly wideLayout: WideLayout = { hasSides: true };

  private tabs!: readonly UITabData<number>[];
  private row!: RoundRow<LotteryTabBarItem, UITabData<number>>;
  /** The pages by their ids. Each is made when it is first shown. */
  private pages: Map<number, TabPage> = new Map();

  protected override initData(param: LotteryParam | null): void {
    this.isShowBigBg = true;
    const first = firstPage(param);
    // Only these two pages are made from LotterySubNormalView, whose files filesOfPage names; for
    // another first page resName stays as it was.
    if (first === VIEW_TYPE_NORMAL || first === VIEW_TYPE_HIGH) this.resName = filesOfPage(first === VIEW_TYPE_HIGH);
    // Without access the soul tab is left out altogether, so a page's place has to be looked up by
    // its id.
    const hasSouls = SystemAccess.isOpen(LOTTERY_NORMAL, VIEW_TYPE_SOUL);
    this.tabs = [
      tabOf(VIEW_TYPE_NORMAL, LotterySubNormalView, TYPE_LOTTERY_0),
      tabOf(VIEW_TYPE_HIGH, LotterySubNormalView, TYPE_LOTTERY_1),
      tabOf(VIEW_TYPE_NATION, LotterySubNationView),
      ...(hasSouls ? [tabOf(VIEW_TYPE_SOUL, LotterySubSoulView, TYPE_LOTTERY_SOUL)] : []),
    ];
  }

  protected override initUI(): void {
    const look = { spaceX: -120, minScale: 0.55 };
    const showPage = (tab: UITabData<number>) => this.showPage(tab);
    this.row = new RoundRow(this.tabBox, LotteryTabBarItem, look, showPage, (tab) => tab.isOpen);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnLeft, () => this.row.turn(-1));
    this.addOnClick(this, this.btnRight, () => this.row.turn(1));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.REQUEST_LOTTERY_CHANGE_TAB, this, (page: number) => {
      this.row.goTo(this.placeOf(page));
    });
  }

  override onOpen(param: LotteryParam | null): void {
    LotteryDataCenter.instance.m_lottery_info_tos();
    this.row.show(this.tabs, this.placeOf(firstPage(param)));
  }

  /**
   * Has the form that firstPage reads, so opening the dialog with it leads back to the same tab.
   */
  get pageParam(): LotteryParam {
    return { child_id: this.tabs[this.row.current].childId };
  }

  /**
   * findIndex gives -1 for a page without a tab, and the maximum makes that 0: asking for souls
   * while their tab is left out leads to the normal page.
   */
  private placeOf(page: number): number {
    return Math.max(
      0,
      this.tabs.findIndex(({ childId }) => childId === page),
    );
  }

  private showPage(tab: UITabData<number>): void {
    for (const page of this.pages.values()) page.visible = false;
    const page = this.pages.get(tab.childId) ?? this.createPage(tab);
    page.visible = true;
    page.alpha = 0.5;
    Tween.to(page, { alpha: 1 }, 200);
    this.drawAnew();
  }

  /**
   * The page gets its draw type here and not again: when it is shown later, it comes from the map
   * and keeps its state.
   */
  private createPage({ childId, cls, data }: UITabData<number>): TabPage {
    const page = this.viewBox.addChild(new cls!());
    this.pages.set(childId, page);
    page.onParameter?.(data, null);
    return page;
  }

  /** An arrow is red while something waits on its side. */
  protected override Refresh(): void {
    // The current tab counts for neither arrow. With four tabs and current at 2, the left arrow
    // looks at places 0 and 1, the right one at 3.
    const isRed = ({ childId }: UITabData) => RedPointMgr.ins.IsCheckRedPoint(LOTTERY_NORMAL, childId);
    const { current } = this.row;
    this.SetRedPoint(this.btnLeft, this.tabs.slice(0, current).some(isRed), 28, -6);
    this.SetRedPoint(this.btnRight, this.tabs.slice(current + 1).some(isRed), 28, -6);
  }
}
