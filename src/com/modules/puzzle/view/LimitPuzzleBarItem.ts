/*
 * Labels a round and shows the first of its rewards.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { LimitPuzzleBarItemUI } from '#res/puzzle/LimitPuzzleBarItemUI';
import { GoodsVO } from '../../goods/GoodsVO.ts';

/** What a round brings. */
export class LimitPuzzleBarItem extends LimitPuzzleBarItemUI {
  setData(row: ConfigManager.cfg_time_activity_puzzle_reward): void {
    const [reward] = GoodsVO.parseRewards(row);
    this.val.text = `第${row.round}轮`;
    // A row without rewards leaves the goods as they were; further rewards aren't shown.
    if (reward) this.goods.SetData(reward);
  }
}
