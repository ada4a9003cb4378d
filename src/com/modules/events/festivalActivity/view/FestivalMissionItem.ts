/*
 * Adapts the daily mission row to festivals. The activity that comes with the row's data is kept,
 * and its types then serve to look up the mission's text and to claim its reward.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { DailyMissionItem, type MissionText } from '#modules/rewards/dailyMission/DailyMissionItem';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { leaveHub } from '../../timeActivity/leaveHub.ts';
import { FestivalActivityDataCenter } from '../FestivalActivityDataCenter.ts';

interface Activity {
  readonly bigType: number;
  readonly subType: number;
}

export class FestivalMissionItem extends DailyMissionItem {
  private activity!: Activity;

  override UpdateItem(item: UIListItemData<p_simp_mission, Activity>): void {
    // Must be set before the base class draws the row, as rowOf reads it.
    this.activity = item.parameter;
    super.UpdateItem(item);
  }

  protected override rowOf({ id }: p_simp_mission): MissionText | undefined {
    return ConfigManager.getActivityMission(this.activity.subType, id);
  }

  protected override fetch(mission: number): void {
    FestivalActivityDataCenter.instance.takeMission(this.activity.bigType, this.activity.subType, mission);
  }

  protected override go(link: string): void {
    leaveHub(link);
  }
}
