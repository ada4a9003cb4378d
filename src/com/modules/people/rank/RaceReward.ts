import { RaceRewardUI } from '#res/rank/RaceRewardUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { type PlaceReward, RewardKind } from './raceRewards.ts';

const badges: Readonly<Record<number, string>> = {
  [RewardKind.Owner]: 'familyRankActivity/status_2.png',
  [RewardKind.ViceOwner]: 'familyRankActivity/status_3.png',
};

/** An item that a place brings, marked when only leaders get it. */
export class RaceReward extends RaceRewardUI {
  UpdateItem({ data: { vo, kind } }: UIListItemData<PlaceReward>): void {
    this.goods.SetData(vo);
    this.kindImg.skin = badges[kind] ?? '';
  }
}
