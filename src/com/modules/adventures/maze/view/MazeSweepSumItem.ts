import { SweepSumItem } from '#modules/items/common/SweepSumItem';
import type { SweptNode } from './MazeSweepSingleItem.ts';

/** Below the nodes of a sweep: what they have brought together. */
export class MazeSweepSumItem extends SweepSumItem {
  setDataSource({ rewardList }: SweptNode): void {
    this.show('扫荡完成，共获得', rewardList);
  }
}
