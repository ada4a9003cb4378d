/*
 * Builds one row for each weekday in the data center's map of weekdays to activity ids. Each row
 * is an ActivityWeekPreviewList, which draws its own day.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { DateUtil } from '#core/util/DateUtil';
import { ActivityWeekPreviewUI } from '#res/activity/ActivityWeekPreviewUI';
import { UIList } from '#ui/lists/UIList';
import { ActivityDataCenter } from '../ActivityDataCenter.ts';
import { ActivityWeekPreviewList } from '../view/ActivityWeekPreviewList.ts';

/** What each day of the week brings. */
export class ActivityWeekPreview extends ActivityWeekPreviewUI {
  static readonly subTypes = [ActSubType.ACT_WEEK_PREVIEW];
  private days!: UIList<ActivityWeekPreviewList>;

  protected override initUI(): void {
    this.days = UIList.SetUIList(this, this.boxList, ActivityWeekPreviewList);
    this.days.SetSpace(0, 6);
  }

  /** Begins at today, as only today's activities can be entered. */
  override onOpen(): void {
    super.onOpen();
    // The rows stand in the order of the map's keys, so the position of today's key is also the
    // index of today's row.
    this.days.ScrollTo([...ActivityDataCenter.instance.weekDay_activity.keys()].indexOf(DateUtil.getWeek()));
  }

  protected override Refresh(): void {
    const week = ActivityDataCenter.instance.weekDay_activity;
    this.days.array = [...week].map(([id, activities]) => ({ id, activities }));
  }
}
