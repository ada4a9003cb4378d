import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '../goods/GoodsVO.ts';

const raceType = 10601;

/** For whom a reward is. */
export const RewardKind = { Owner: 1, ViceOwner: 2, Everybody: 3 } as const;

export interface PlaceReward {
  readonly vo: GoodsVO;
  readonly kind: number;
}

/** What a place in the race brings a legion: first what its leaders get. */
export function rewardsOfPlace(rank: number): PlaceReward[] {
  const rows = ConfigManager.cfg_family_buildup_act_rewardsCache.get(raceType) ?? [];
  const row = rows.find(({ from_rank, end_rank }) => from_rank <= rank && rank <= end_rank);
  if (!row) return [];
  const rewards = (prefix: string, kind: number) => GoodsVO.parseRewards(row, prefix).map((vo) => ({ vo, kind }));
  return [
    ...rewards('ower_reward_', RewardKind.Owner),
    ...rewards('ower2_reward_', RewardKind.ViceOwner),
    ...rewards('reward_', RewardKind.Everybody),
  ];
}
