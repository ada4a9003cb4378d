import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SweepSumItem } from '#widgets/SweepSumItem';

/** Below the challenges of a sweep: what they have brought together. */
export class ArenaSweepSumItem extends SweepSumItem {
  UpdateInfo(count: number, rewards: readonly GoodsVO[]): void {
    this.show(`扫荡完成，共扫荡${count} 次`, rewards);
  }
}
