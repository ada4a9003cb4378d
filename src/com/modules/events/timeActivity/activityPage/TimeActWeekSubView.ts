/*
 * Shows the dates of a weekend and one chest for each of the activity's rows. The chests are made
 * once, and Refresh fills or hides them.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { DateUtil } from '#core/util/DateUtil';
import { TimeActWeekSubViewUI } from '#res/timeActivity/TimeActWeekSubViewUI';
import { ActivityPage } from '../ActivityPage.ts';
import { WeekBoxItem } from '../view/WeekBoxItem.ts';

const dayMs = 86_400_000;
const saturday = 6;
const boxes = 3;
const boxStep = 190;

/** Chests for those who play at the weekend. */
export class TimeActWeekSubView extends ActivityPage(TimeActWeekSubViewUI) {
  static readonly subTypes = [ActSubType.LIMIT_TIME_WEEK];

  private chests!: readonly WeekBoxItem[];

  protected override initUI(): void {
    this.chests = Array.from({ length: boxes }, (_, index) => {
      const chest = this.chestBox.addChild(new WeekBoxItem());
      chest.y = index * boxStep;
      return chest;
    });
  }

  protected override Refresh(): void {
    this.labTime.text = `活动时间：${weekend()}`;
    const { items = [] } = this.activity ?? {};
    for (const [index, chest] of this.chests.entries()) {
      // With two rows the third chest is hidden; a fourth row would have no chest.
      chest.visible = index < items.length;
      if (items[index]) chest.setData(this.subType, items[index], index);
    }
  }
}

/** From Saturday to Monday: this weekend, or on other days the one before. */
function weekend(): string {
  const weekday = DateUtil.getWeek();
  // Adding 7 keeps the remainder from being negative: Saturday gives 0, Monday (1 + 7 - 6) % 7 = 2
  // and Friday 6.
  const sinceSaturday = (weekday + 7 - saturday) % 7;
  const begin = DateUtil.GetDate().getTime() - sinceSaturday * dayMs;
  return `${DateUtil.GetYMD(begin)} - ${DateUtil.GetYMD(begin + 2 * dayMs)}`;
}
