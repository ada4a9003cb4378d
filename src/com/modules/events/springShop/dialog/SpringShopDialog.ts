/*
 * Holds the four parts of the spring festival as tabs, with a poster and a running clock around
 * them. Opening builds the tabs, picks one by child_id and starts a timer that redraws the time.
 * The dialog closes itself on two paths: when news from the server finds the end time passed, and
 * when the timer finds the festival over. pageParam describes the current place in the same shape
 * that onOpen takes.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { roleState, secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { SpringShopDialogUI } from '#res/springShop/SpringShopDialogUI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { TabPageClass, UITabData } from '#ui/tabs/UITabData';
import { leaveEnded } from '../../activity/countDown.ts';
import { askFor } from '../festivalParts.ts';
import { SpringShopConsts } from '../SpringShopConsts.ts';
import { SpringShopDataCenter } from '../SpringShopDataCenter.ts';
import { SpringShopBuyView } from '../view/SpringShopBuyView.ts';
import { SpringShopMissionView } from '../view/SpringShopMissionView.ts';
import { SpringShopMonsterView } from '../view/SpringShopMonsterView.ts';
import { SpringShopSignView } from '../view/SpringShopSignView.ts';

const { SUB_TYPE_SPRING_SIGN, SUB_TYPE_SPRING_MISSION, SUB_TYPE_SPRING_MONSTER, SUB_TYPE_SPRING_MARKET } =
  SpringShopDataCenter;

/**
 * onTab builds the picture's file name from this, so each tab made in onOpen needs an entry here.
 */
const posters: Readonly<Record<number, string>> = {
  [SUB_TYPE_SPRING_SIGN]: 'springFestival',
  [SUB_TYPE_SPRING_MISSION]: 'riddles',
  [SUB_TYPE_SPRING_MONSTER]: 'nianBeast',
  [SUB_TYPE_SPRING_MARKET]: 'springMarket',
};
/** Pages that begin anew each day. */
const daily: readonly number[] = [
  SpringShopConsts.KEY_DENG_MI,
  SUB_TYPE_SPRING_MONSTER,
  SpringShopConsts.KEY_MISSION_TOTAL,
];

/** A page, and the one that is chosen among those on it; 0 for the first. */
interface FestivalPage extends PanelLink {
  readonly innerId: number;
}

/** The spring festival. */
export class SpringShopDialog extends SpringShopDialogUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.isPaidHere = true;
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_springFestival.jpg');
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox, this.onTab, false);
    this.tabs.SetSpace(4);
    this.tabs.SetTabSize(165, 60);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_SPRING_ACT_INFO, this, this.onInfo);
    // This is a position in the row of tabs, unlike child_id, which is the id of a part.
    this.addEventListener(ModuleCommand.OPEN_SPRING_SHOP_VIEW_WITH_INDEX, this, (position: number) => {
      this.tabs.selectedIndex = position;
    });
  }

  override onOpen({ child_id = 0, innerId = 0 }: Partial<FestivalPage>): void {
    // An end time of 0, before the server has told of the festival, also counts as passed here and
    // leads to the question.
    if (SpringShopDataCenter.instance.endTime <= roleState.serverTimeSeconds) askFor(SUB_TYPE_SPRING_SIGN);
    this.tabs.array = [
      pageTab(SUB_TYPE_SPRING_SIGN, '签 到', SpringShopSignView),
      pageTab(SUB_TYPE_SPRING_MISSION, '灯 谜', SpringShopMissionView, innerId),
      pageTab(SUB_TYPE_SPRING_MONSTER, '年 兽', SpringShopMonsterView),
      pageTab(SUB_TYPE_SPRING_MARKET, '集 市', SpringShopBuyView, innerId),
    ];
    // Comes after the tabs are filled, since the id is looked up among them, and before showTime,
    // which reads the chosen tab. A negative index becomes 0, the first tab.
    this.tabs.selectedIndex = Math.max(0, this.tabs.getIdToIndex(child_id));
    // Three runs a second keep the shown seconds from lagging by more than about a third of a
    // second.
    this.timer.loop(333, this, this.tick);
    this.showTime();
  }

  /**
   * Given back to onOpen, it leads to the same tab and, in the riddles and the market, to the same
   * inner page.
   */
  get pageParam(): FestivalPage {
    return { child_id: this.tabs.selectData.childId, innerId: this.innerId };
  }

  private onTab({ childId }: UITabData): void {
    this.posterImg.skin = UrlConfig.getResUIUrl('events', `${posters[childId]}.png`);
    this.showTime();
    this.updateDialog();
  }

  /**
   * The chosen tab may still be missing when this is asked, hence the optional access.
   */
  override getShowItemID1(): number {
    const isPaidWithScore = this.tabs.selectData?.childId === SUB_TYPE_SPRING_MISSION;
    return isPaidWithScore ? ItemConst.COST_SPRING_SCORE : super.getShowItemID1();
  }

  /**
   * Just the riddles and the market are divided into inner pages; elsewhere 0 lets isDaily fall
   * back to the tab's own id.
   */
  private get innerId(): number {
    const page = this.tabs.curBaseView;
    const isDivided = page instanceof SpringShopMissionView || page instanceof SpringShopBuyView;
    return isDivided ? page.pageId : 0;
  }

  /**
   * On the monster's tab innerId is 0, so the tab's id is looked up and found. On the riddles' tab
   * the open inner page decides, so its riddles count as daily while a page not listed doesn't.
   */
  private get isDaily(): boolean {
    return daily.includes(this.innerId || this.tabs.selectData.childId);
  }

  /** Closes the festival if its end has passed, and the server doesn't say that gifts can still be taken. */
  private onInfo(): void {
    if (SpringShopDataCenter.instance.endTime <= roleState.serverTimeSeconds) leaveEnded(this);
    else this.showTime();
  }

  /** Closes the festival when it is over for good, as the server may say nothing more then. */
  private tick(): void {
    if (SpringShopDataCenter.instance.isOver) leaveEnded(this);
    else this.showTime();
  }

  private showTime(): void {
    const { endTime, isClosing } = SpringShopDataCenter.instance;
    // The server hasn't told of the festival yet.
    if (endTime === 0) return;
    const time = DateUtil.AutoChooseShowDHMS(secondsUntil(endTime), DateUtil.TYPE_HMS_UNITS);
    this.timeTxt.text = `${isClosing ? '活动关闭时间' : '活动剩余时间'}：${time}`;
    // While the festival is closing, the note on the daily refresh is hidden even on daily pages.
    this.refreshTxt.visible = this.isDaily && !isClosing;
    const untilMidnight = secondsUntil(DateUtil.GetTodaySecondsTime('24:00:00'));
    this.refreshTxt.text = `奖励刷新时间：${DateUtil.GetDHMS(untilMidnight)}`;
  }
}

/**
 * innerId travels as the page's data; tabs without inner pages leave it at 0.
 */
const pageTab = (id: number, name: string, page: TabPageClass, innerId = 0) =>
  systemTab(PanelEventConstants.SPRING_SHOP, id, name, { page, data: innerId });
