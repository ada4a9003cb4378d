/*
 * Labels a marker on the puzzle bar with its round and shows the first of that round's rewards;
 * without one the goods cell is left as it was.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LimitPuzzleBarItemUI } from '#res/puzzle/LimitPuzzleBarItemUI';

/** What a round brings. */
export class LimitPuzzleBarItem extends LimitPuzzleBarItemUI {
  setData(row: ConfigManager.cfg_time_activity_puzzle_reward): void {
    const [reward] = GoodsVO.parseRewards(row);
    this.val.text = `第${row.round}轮`;
    if (reward) this.goods.SetData(reward);
  }
}
