/*
 * Fills the shared mission row with the duels' own table and requests. A click on a finished
 * mission ends in `fetch`, which asks the server for the reward by mission id; for other missions
 * `go` only closes the reward dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { DailyMissionItem, type MissionText } from '#modules/rewards/dailyMission/DailyMissionItem';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';

const { OP_TYPE_MISSION_REWARD, SCOPE_SERVER } = RandomPvPDataCenter;

export class RandomPvPDailyMissionItem extends DailyMissionItem {
  protected override rowOf({ id }: p_simp_mission): MissionText | undefined {
    const row = ConfigManager.cfg_random_pvp_taskCache.get(id);
    // An id that the table lacks gives undefined, not an object holding nothing but a link.
    return row && { ...row, link: '' };
  }

  protected override fetch(missionId: number): void {
    RandomPvPDataCenter.instance.m_random_pvp_op_tos(OP_TYPE_MISSION_REWARD, SCOPE_SERVER, missionId);
  }

  protected override leadsOn(): boolean {
    return true;
  }

  /** Missions are done in duels, which begin on the screen below the rewards. */
  protected override go(): void {
    this.dispatchEvent(ModuleCommand.CLOSE_RANDOM_PVP_REWARD_DIALOG);
  }
}
