/*
 * Adapts the daily mission cell to the puzzle's missions. As the table has no text of its own, the
 * title is built from the name of the system its link leads to. Claims go through PuzzleDataCenter
 * and links through leaveHub.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DailyMissionItem, type MissionText } from '#modules/rewards/dailyMission/DailyMissionItem';
import { leaveHub } from '../../timeActivity/leaveHub.ts';
import { PuzzleDataCenter } from '../PuzzleDataCenter.ts';

/** A mission that brings what lights pieces. The table names only the way to it. */
export class LimitPuzzleTaskItem extends DailyMissionItem {
  protected override get hasBar(): boolean {
    return false;
  }

  protected override rowOf({ id }: p_simp_mission): MissionText | undefined {
    const row = ConfigManager.cfg_time_activity_puzzle_missionCache.get(id);
    if (!row) return undefined;
    // Parsing stops at the first character that is no digit, so a link such as 105|2 would give
    // system 105.
    const system = Number.parseInt(row.skip_link, 10);
    const place = ConfigManager.getSysOpenLvConfig(system)?.systemName ?? '拼图';
    // The target of 1 is a filler for the mission text, as hasBar turns the bar off.
    return { event_name: `完成${place}任务`, max_progress: 1, link: row.skip_link };
  }

  protected override rewardsOf({ id, rewards }: p_simp_mission): GoodsVO[] {
    const row = ConfigManager.cfg_time_activity_puzzle_missionCache.get(id);
    // Without a row, the rewards sent along with the mission are shown.
    return row ? GoodsVO.parseRewards(row) : GoodsVO.GetPItemToVos(rewards);
  }

  protected override fetch(mission: number): void {
    PuzzleDataCenter.instance.m_puzzle_activity_mission_fetch_tos(mission);
  }

  protected override go(link: string): void {
    leaveHub(link);
  }
}
