import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TrialDataCenter } from './TrialDataCenter.ts';

/** A reward of a floor, and the number of stars on its passes that it takes. */
export interface FloorBox {
  stars: number;
  goods: GoodsVO[];
  isTaken: boolean;
}

/** The boxes of a floor, from the one for the fewest stars to that for the most. */
export function boxesOfFloor(floor: number): FloorBox[] {
  const row = ConfigManager.cfg_climb_tower_floorCache.get(floor);
  const passes = ConfigManager.cfg_climb_tower_single_floorCache.get(floor) ?? [];
  const taken = TrialDataCenter.instance.GetFloorRewardStatus(floor);
  if (!row) return [];
  return TrialDataCenter.difficultStarArr.map((column, index) => ({
    stars: row[column] * passes.length,
    goods: GoodsVO.parseRewards(row, TrialDataCenter.difficultRewardArr[index]),
    isTaken: index < taken,
  }));
}

/** The stars that this run has brought on a floor. */
export function starsOfFloor(floor: number): number {
  const row = ConfigManager.cfg_climb_tower_floorCache.get(floor);
  const passes = ConfigManager.cfg_climb_tower_single_floorCache.get(floor) ?? [];
  const starsOf = (pass: number) => {
    const difficulty = TrialDataCenter.instance.GetPassInfo(pass)?.val ?? 0;
    return row?.[TrialDataCenter.difficultStarArr[difficulty - 1]] ?? 0;
  };
  return passes.reduce((sum, { pass }) => sum + starsOf(pass), 0);
}
