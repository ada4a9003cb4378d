import { ConfigManager } from '#core/config/ConfigManager';
import { p_simp_mission } from '#core/net/sharedRecords';
import { byStatus } from '#modules/start/mission/missions';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import { RandomPvPDailyMissionItem } from './RandomPvPDailyMissionItem.ts';
import { RandomPvPRewardPage } from './RandomPvPRewardPage.ts';

/** The missions of the day. */
export class RandomPvPDailyMissionView extends RandomPvPRewardPage {
  protected get rowType() {
    return RandomPvPDailyMissionItem;
  }

  /** All missions of the table, also those that the server hasn't told of. */
  protected get rewards(): readonly p_simp_mission[] {
    const { instance: duels } = RandomPvPDataCenter;
    return [...ConfigManager.cfg_random_pvp_taskCache.keys()]
      .map((id) => duels.getDailyMissionInfo(id) ?? new p_simp_mission({ id }))
      .sort(byStatus);
  }
}
