import { GoodsVO } from '#modules/items/goods/GoodsVO';

/** For whom a reward is. */
export const RewardKind = { Owner: 1, ViceOwner: 2, Everybody: 3 } as const;

export interface PlaceReward {
  readonly vo: GoodsVO;
  readonly kind: number;
}

interface RaceBand {
  readonly from_rank: number;
  readonly end_rank: number;
}

/** What a race brings, in bands of places. Legions get something more for their leaders. */
export type RaceBands = readonly RaceBand[];

/** What a place brings: first what only leaders get. */
export function rewardsOfPlace(bands: RaceBands, place: number): PlaceReward[] {
  const band = bands.find(({ from_rank, end_rank }) => from_rank <= place && place <= end_rank);
  if (!band) return [];
  const rewards = (prefix: string, kind: number) => GoodsVO.parseRewards(band, prefix).map((vo) => ({ vo, kind }));
  return [
    ...rewards('ower_reward_', RewardKind.Owner),
    ...rewards('ower2_reward_', RewardKind.ViceOwner),
    ...rewards('reward_', RewardKind.Everybody),
  ];
}
