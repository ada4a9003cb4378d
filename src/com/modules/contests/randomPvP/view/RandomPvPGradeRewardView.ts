/*
 * Supplies the reward page with a row for each grade of the table, ordered by the state of its
 * reward. The order is worked out anew at each reading, from the states then known.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { compareStatus } from '#modules/start/mission/missions';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import { RandomPvPGradeRewardItem } from './RandomPvPGradeRewardItem.ts';
import { RandomPvPRewardPage } from './RandomPvPRewardPage.ts';

/** The rewards for reaching grades, which players get once. */
export class RandomPvPGradeRewardView extends RandomPvPRewardPage {
  protected get rowType() {
    return RandomPvPGradeRewardItem;
  }

  protected get rewards(): readonly ConfigManager.cfg_random_pvp[] {
    const { instance: duels } = RandomPvPDataCenter;
    const stateOf = (grade: number) => duels.getGradeRewardInfo(grade)?.val ?? 0;
    // Grades of equal status compare as 0, so `||` falls through to the lower id first.
    return [...ConfigManager.cfg_random_pvpAllCache.values()].sort(
      (a, b) => compareStatus(stateOf(a.id), stateOf(b.id)) || a.id - b.id,
    );
  }
}
