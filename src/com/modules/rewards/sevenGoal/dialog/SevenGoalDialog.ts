/*
 * Shows the days, the themes of the chosen day and the tasks of the chosen theme, together with
 * the score, its gifts and the time left. Choices run downwards: `chooseDay` leads to `showDay`,
 * that to `showTags`, and the choice of a theme to `showTasks`. News take the shorter way through
 * `Refresh`, which leaves day and theme as they are. Progress comes from `SevenGoalDataCenter` and
 * the rows from `ConfigManager`; the dialog itself remembers its opening parameter and the day on
 * show.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { compareStatus } from '#modules/start/mission/missions';
import { SevenGoalDialogUI } from '#res/sevenGoal/SevenGoalDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SevenGoalDataCenter } from '../SevenGoalDataCenter.ts';
import { SevenGoalDayTabItem } from '../view/SevenGoalDayTabItem.ts';
import { SevenGoalMissionItem } from '../view/SevenGoalMissionItem.ts';
import { SevenGoalTabItem } from '../view/SevenGoalTabItem.ts';

interface SevenGoalParam {
  /** The id of the theme to begin with. */
  child_id?: number;
  /** The tasks that are lit: those that bring one of these items, and the one with the id `target_eff_condition`. */
  eff_type_id_list?: readonly number[];
  target_eff_condition?: number;
}

/**
 * Upper limit for the day to open with, since `create_days` can go on counting after the goals
 * have ended.
 */
const lastDay = 7;

/** In the last minute, the seconds are shown as well. */
const lastSeconds = 60;

/** The goals of the first seven days. Each day has some themes with tasks, and the score of all tasks brings gifts. */
export class SevenGoalDialog extends SevenGoalDialogUI {
  private days!: UIList<SevenGoalDayTabItem>;
  private tags!: UITab<SevenGoalTabItem>;
  private tasks!: UIList<SevenGoalMissionItem>;
  private bar!: UIProgressBar;
  /**
   * Kept after opening, because `showTags` looks for the wished theme whenever a day is shown and
   * `showTasks` passes the lit items on to the rows.
   */
  private wishes: SevenGoalParam = {};
  /** The day whose themes are shown; 0 before the first choice. */
  private shownDay = 0;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.leaveTimeTxt, 20, ColorUtil.FONT_WHITE, 0, 'center');
    this.tags = UITab.SetUITab(this, this.p_tab, SevenGoalTabItem, null, this.chooseTag, false);
    this.tags.SetSpace(6);
    this.tasks = UIList.SetUIList(this, this.viewBox, SevenGoalMissionItem);
    // Ties rows to task ids, so a task that has just been taken keeps its place although
    // `showTasks` sorts again on every update.
    this.tasks.keepPlacesBy(({ id }) => id);
    this.tasks.SetSpace(0, 5);
    this.days = UIList.SetUIList(this, this.dayBox, SevenGoalDayTabItem, this.showDay, false);
    this.days.SetSpace(0, 4);
    // The cache holds a list of themes for each day; the first theme of each list stands for its
    // day.
    this.days.array = [...ConfigManager.cfg_seven_goalCache.values()].map(([first]) => first);
    this.bar = UIProgressBar.SetUIProgressBar(this, this.activeProgress);
    this.bar.textVisible = false;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CLICK_SEVEN_GOAL_DAY_ITEM, this, this.chooseDay);
  }

  override onOpen(param: SevenGoalParam | null): void {
    this.wishes = param ?? {};
    const { create_days = 0 } = SevenGoalDataCenter.instance.info ?? {};
    this.showScore();
    this.timer.loop(1000, this, this.showTime);
    // The loop first fires after a second, so the time is also drawn at once.
    this.showTime();
    // An unknown or absent theme falls back to the current day. A theme of day 5 on day 3 gives
    // min(5, 3, 7) = 3, and no wish on day 9 gives min(9, 9, 7) = 7.
    const wished = ConfigManager.cfg_seven_goal_singleCache.get(this.wishes.child_id ?? 0)?.day ?? create_days;
    // After the seventh day, its themes are shown until the dialog is gone.
    this.chooseDay(Math.min(wished, create_days, lastDay));
  }

  get pageParam(): SevenGoalParam {
    // Replaces the wished theme by the selected one and keeps the lit items, so the result
    // describes the page as it now stands.
    return { ...this.wishes, child_id: this.tags.selectData.childId };
  }

  protected override Refresh(): void {
    this.showScore();
    this.showTasks();
  }

  private showScore(): void {
    const { info } = SevenGoalDataCenter.instance;
    const gifts = ConfigManager.cfg_seven_goal_giftCache;
    const boxes = [this.day1, this.day2, this.day3, this.day4, this.day5, this.day6, this.day7];
    // Boxes and gifts are matched by position; a box without a config row is left as it is.
    for (const [index, box] of boxes.entries()) if (gifts[index]) box.UpdateItem(gifts[index]);
    // Takes the last row as the one with the highest score, so the config must be in ascending
    // order. This score is the full length of the bar and decides the background.
    const { score: highest = 0 } = gifts.at(-1) ?? {};
    const isAllTaken = SevenGoalDataCenter.instance.IsCompleteReward(highest);
    this.bg_2.skin = UrlConfig.getResUIUrl('sevenGoal', isAllTaken ? 'bg_7.png' : 'bg_3.png');
    this.completeTxt.text = String(info?.finish_num ?? 0);
    this.bar.SetValue(info?.finish_num ?? 0, highest);
  }

  private showTime(): void {
    const { info, isOver, iconEndTime } = SevenGoalDataCenter.instance;
    if (!info) return;
    const left = secondsUntil(iconEndTime);
    if (left === 0) {
      this.leaveTimeTxt.innerHTML = '已结束';
      return;
    }
    // With 60 seconds left the seconds appear; with 61 they don't yet.
    const time = left <= lastSeconds ? DateUtil.GetDHMS(left) : DateUtil.GetDHM(left);
    const heading = isOver ? '关闭时间' : '剩余时间';
    this.leaveTimeTxt.innerHTML = `${heading}：<br>${ColorUtil.GetColorHtml(time, ColorUtil.TOTAL_GREEN)}`;
  }

  // ---- days and their themes ----

  private chooseDay(day: number): void {
    const place = day - 1;
    // A day that is already selected is no new choice for the list, so its themes are drawn
    // directly.
    if (place === this.days.selectedIndex) this.showTags(day);
    else this.days.choose(place);
  }

  private showDay({ data: { day } }: UIListItemData<ConfigManager.cfg_seven_goal>): void {
    // Compares with the days that are open so far: with `create_days` 3, day 4 gives the tip and
    // the selection goes back to the day on show.
    if (day <= (SevenGoalDataCenter.instance.info?.create_days ?? 0)) {
      this.showTags(day);
      return;
    }
    TipsUtil.showTips(`第${day}天开启`);
    // `shownDay` counts from 1 and places from 0; at 0 there is no earlier day to go back to.
    if (this.shownDay > 0) this.days.choose(this.shownDay - 1);
  }

  private showTags(day: number): void {
    this.shownDay = day;
    const tags = ConfigManager.cfg_seven_goalCache.get(day) ?? [];
    this.tags.array = tags.map(({ tag_id, tag_name }) => UITab.GetItemData(tag_id, tag_name));
    const wished = tags.findIndex(({ tag_id }) => tag_id === this.wishes.child_id);
    // Two days can both want index 0. Going through -1 makes the second assignment a change, so
    // the tasks of the new day are drawn.
    this.tags.selectedIndex = -1;
    // `findIndex` gives -1 when the wished theme belongs to another day, and the first theme is
    // chosen then.
    this.tags.selectedIndex = Math.max(0, wished);
  }

  private chooseTag(): void {
    this.showTasks();
    // Scrolls up for a newly chosen theme; `Refresh` calls `showTasks` alone, so news don't move
    // the list.
    this.tasks.ScrollTo(0);
  }

  private showTasks(): void {
    const statusOf = ({ id }: ConfigManager.cfg_seven_goal_mission) =>
      SevenGoalDataCenter.instance.GetMissionInfo(id)?.status ?? 0;
    // Copies the cached rows, because `sort` works in place and would reorder the shared config.
    const rows = [...(ConfigManager.cfg_seven_goal_missionListCache.get(this.tags.selectData.childId) ?? [])];
    // Set before the array, so that the rows are drawn with the current wishes.
    this.tasks.parameter = {
      tag_eff_type_id_list: this.wishes.eff_type_id_list ?? [],
      eff_condition: this.wishes.target_eff_condition,
    };
    this.tasks.array = rows.sort((a, b) => compareStatus(statusOf(a), statusOf(b)) || a.sort - b.sort);
  }
}
