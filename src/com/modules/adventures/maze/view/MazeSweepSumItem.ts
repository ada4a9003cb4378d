import { SweepSumItem } from '#modules/items/common/SweepSumItem';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import type { SweptNode } from './MazeSweepSingleItem.ts';

/** Below the nodes of a sweep: what they have brought together. */
export class MazeSweepSumItem extends SweepSumItem {
  setDataSource({ rewardList }: SweptNode): void {
    const { victor } = MazeDataCenter.instance;
    this.show(victor ? `讨伐止于${victor}，可换阵、用药水再战。已获得` : '扫荡完成，共获得', rewardList);
  }
}
