import { SweepSumItem } from '#modules/items/common/SweepSumItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

/** Below the challenges of a sweep: what they have brought together. */
export class ArenaSweepSumItem extends SweepSumItem {
  UpdateInfo(count: number, rewards: readonly GoodsVO[]): void {
    this.show(`扫荡完成，共扫荡${count} 次`, rewards);
  }
}
