import { SweepSumItem } from '#widgets/SweepSumItem';
import type { GoodsVO } from '../../goods/GoodsVO.ts';

/** Below the challenges of a sweep: what they have brought together. */
export class ArenaSweepSumItem extends SweepSumItem {
  UpdateInfo(count: number, rewards: readonly GoodsVO[]): void {
    this.show(`扫荡完成，共扫荡${count} 次`, rewards);
  }
}
