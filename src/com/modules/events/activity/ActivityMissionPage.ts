/*
 * Lists the missions of an activity in rows, where a subclass supplies both the missions and the
 * class of the rows. Refresh reads the missions anew each time and hands them over sorted.
 */
import type { p_simp_mission } from '#core/net/sharedRecords';
import type { DailyMissionItem } from '#modules/rewards/dailyMission/DailyMissionItem';
import { byStatus } from '#modules/start/mission/missions';
import { LimitTimeActivityViewUI } from '#res/timeActivity/LimitTimeActivityViewUI';
import { UIList } from '#ui/lists/UIList';
import { ActivityPage } from '../timeActivity/ActivityPage.ts';
import { showPoster } from '../timeActivity/showPoster.ts';

/** A page with the missions of its activity. */
export abstract class ActivityMissionPage extends ActivityPage(LimitTimeActivityViewUI) {
  private rows!: UIList<DailyMissionItem>;

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.boxList, this.rowType);
    // Rows are identified by mission id, since sorting by status can move a mission to another
    // index.
    this.rows.keepPlacesBy(({ id }) => id);
    this.rows.SetSpace(0, 6);
  }

  protected abstract get rowType(): new () => DailyMissionItem;
  protected abstract get missions(): readonly p_simp_mission[];

  override onParameter(subType: number, bigType: number): void {
    super.onParameter(subType, bigType);
    showPoster(this, subType);
    this.htmlDesc.innerHTML = '完成任务即可领取奖励';
  }

  /** Lists the missions: rewards that wait first, taken ones last. */
  protected override Refresh(): void {
    super.Refresh();
    // Set ahead of the array, so that it is in place when the rows receive their missions.
    this.rows.parameter = { bigType: this.bigType, subType: this.subType };
    // Sorting works in place, so it is done on a copy and the subclass's list keeps its order.
    this.rows.array = [...this.missions].sort(byStatus);
  }
}
