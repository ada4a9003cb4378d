/*
 * Shows how long the race still runs, the player's points on a bar with marks, and two tabbed
 * pages for missions and ranking. Opening asks the server for the current state and at the same
 * time draws whatever the data center already holds; while it holds nothing, the tabs stay empty.
 * Refresh builds the tabs only once, so later refreshes leave the chosen page alone. The wanted
 * kind therefore has to be known before the first Refresh, which hands it to the mission page.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { FamilyRankActivityDialogUI } from '#res/familyRankActivity/FamilyRankActivityDialogUI';
import { FamilyRankDayItemUI } from '#res/familyRankActivity/FamilyRankDayItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { FamilyRankActivityDataCenter } from '../FamilyRankActivityDataCenter.ts';
import { FamilyRankActivityListView } from '../view/FamilyRankActivityListView.ts';
import { FamilyRankActivityMissionView } from '../view/FamilyRankActivityMissionView.ts';

const markCount = 7;
const tabSkin = 'familyRankActivity/bg_2.png';
const { FAMILY_RANK_ACTIVITY } = PanelEventConstants;

/** The race of the legions. Its pages come once the server has told of it. */
export class FamilyRankActivityDialog extends FamilyRankActivityDialogUI {
  private tabs!: UITab<TabPageWItem>;
  private score!: UIProgressBar;
  private marks!: readonly FamilyRankDayItemUI[];
  /** The kind of missions to begin with; 0 for the first that calls. */
  private wantedKind = 0;
  /**
   * Asks the data center at each call, so a race that ended still counts as going on until its
   * last reward is taken.
   */
  override isEventOver = () => !FamilyRankActivityDataCenter.instance.isOfUse;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.score = UIProgressBar.SetUIProgressBar(this, this.scoreBar, '');
    this.marks = Array.from({ length: markCount }, (_, index) => {
      const mark = this.markBox.addChild(new FamilyRankDayItemUI());
      // The marks stand at the ends of seven equal parts: on a width of 700 at 100, 200 and so on
      // up to 700, with none at 0.
      mark.x = (this.markBox.width * (index + 1)) / markCount;
      return mark;
    });
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox, null, false);
    this.tabs.SetTabSize(250, 65);
    this.tabs.SetSpace(20);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnScore, () => {
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_RANK_ACTIVITY_SCROE_DIALOG);
    });
  }

  /**
   * A link without a kind gives 0. The answer to the request comes later, so Refresh first works
   * with what is known by now.
   */
  override onOpen({ child_id = 0 }: Partial<PanelLink>): void {
    this.wantedKind = child_id;
    FamilyRankActivityDataCenter.instance.m_family_buildup_info_tos();
    this.Refresh();
  }

  /**
   * Tells which kind the player is looking at, so that coming back can open it again. The ranking
   * page has no such choice and gives undefined.
   */
  get pageParam(): PanelLink | undefined {
    const { curBaseView: page } = this.tabs;
    return page instanceof FamilyRankActivityMissionView ? { child_id: page.kind } : undefined;
  }

  protected override Refresh(): void {
    if (!FamilyRankActivityDataCenter.instance.info) return;
    // Filling the tabs again would select the first one and take the player off the page he reads.
    if (this.tabs.length === 0) this.showTabs();
    // The loop starts before the first countDown because that call clears it when the time is up.
    // The other way round, a race that is over would tick once more.
    this.timer.loop(1000, this, this.countDown);
    this.countDown();
    this.showScore();
  }

  private showTabs(): void {
    this.tabs.array = [
      UITab.GetItemData(0, '军团任务', this.wantedKind, FamilyRankActivityMissionView, tabSkin, FAMILY_RANK_ACTIVITY),
      UITab.GetItemData(1, '排行奖励', null, FamilyRankActivityListView, tabSkin, FAMILY_RANK_ACTIVITY),
    ];
    this.tabs.selectedIndex = 0;
  }

  private countDown(): void {
    const left = secondsUntil(FamilyRankActivityDataCenter.instance.info?.end_time ?? 0);
    const time = DateUtil.AutoChooseShowDHMS(left);
    this.timeTxt.innerHTML =
      left > 0 ? `活动剩余时间：${ColorUtil.GetColorHtml(time, ColorUtil.FONT_GREEN)}` : '已结束';
    if (left <= 0) this.timer.clear(this, this.countDown);
  }

  /** Shows the points that the player has reached, on a scale up to those of all missions. */
  private showScore(): void {
    const { missionList } = FamilyRankActivityDataCenter.instance;
    // A mission that the tables don't know adds 0.
    const sum = (missions: typeof missionList) => missions.reduce((all, { cfg }) => all + (cfg?.scores ?? 0), 0);
    const most = sum(missionList);
    // Points count from the moment a mission is done, whether its reward still waits or was taken.
    const reached = sum(missionList.filter(({ status }) => status !== FamilyRankActivityDataCenter.STATE_NORMAL));
    // Rounding up keeps the labels whole: of 100 points in all, a seventh is 14.28, so the step is
    // 15 and the marks read 15, 30 and so on to 105.
    const step = Math.ceil(most / markCount);
    for (const [index, mark] of this.marks.entries()) mark.scoreTxt.text = String(step * (index + 1));
    this.scoreTxt.text = String(reached);
    this.score.SetValue(reached, most);
  }
}
