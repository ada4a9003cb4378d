/*
 * Draws one weekday of the preview with the icons of its activities, or a label when it has none.
 * The row's data holds activity ids, and the inner list hands each id to an
 * ActivityWeekPreviewItem.
 */
import { DateUtil } from '#core/util/DateUtil';
import { ActivityWeekPreviewListUI } from '#res/activity/ActivityWeekPreviewListUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ActivityWeekPreviewItem } from './ActivityWeekPreviewItem.ts';

/** A day of the week; `id` 1 is Monday. */
interface Weekday {
  readonly id: number;
  readonly activities: readonly number[];
}

/** A day of the week with its activities. Only today's is lit. */
export class ActivityWeekPreviewList extends ActivityWeekPreviewListUI {
  private activities!: UIList<ActivityWeekPreviewItem>;

  protected override initUI(): void {
    this.activities = UIList.SetUIList(this, this.list, ActivityWeekPreviewItem);
    this.activities.SetSpace(10);
  }

  UpdateItem({ data: { id: day, activities } }: UIListItemData<Weekday>): void {
    const isToday = day === DateUtil.getWeek();
    this.lbDay.text = `星期${DateUtil.cnDayText[day]}`;
    this.imgSelect.visible = this.lbToday.visible = isToday;
    this.lbNone.visible = activities.length === 0;
    this.alpha = isToday ? 1 : 0.75;
    // Set before the array, so that items drawn from the new ids already find this row's day and
    // not that of the row's earlier data.
    this.activities.parameter = day;
    this.activities.array = activities;
  }
}
