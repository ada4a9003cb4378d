import { SweepSumItem } from '#modules/items/common/SweepSumItem';
import type { SweptTower } from '../sweptPasses.ts';
import { privilegedGoods } from '../trialPrivilege.ts';

/** Below the passes of a sweep: what they have brought together. */
export class TrialSweepSumItem extends SweepSumItem {
  setDataSource({ star, rewardList }: SweptTower): void {
    this.show(`扫荡完成，共获得${star} 星`, rewardList, privilegedGoods());
  }
}
