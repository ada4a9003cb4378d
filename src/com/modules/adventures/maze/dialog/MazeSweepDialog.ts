/*
 * Turns the server's answer to a sweep into rows, one for each node and a last one with the sum,
 * and leaves it to RowsInTurn to show them one after another. Closing first cuts that short.
 */
import { UrlConfig } from '#core/UrlConfig';
import { Dialog } from '#engine/ui/Dialog';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MazeSweepDialogUI } from '#res/maze/MazeSweepDialogUI';
import { RowsInTurn } from '#ui/lists/RowsInTurn';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import type { m_maze_auto_sweep_toc } from '../mazeMessages.ts';
import { MazeSweepSingleItem, type SweptNode } from '../view/MazeSweepSingleItem.ts';
import { MazeSweepSumItem } from '../view/MazeSweepSumItem.ts';

/** What a sweep has brought, node by node. */
export class MazeSweepDialog extends MazeSweepDialogUI {
  private rows?: RowsInTurn<SweptNode>;

  protected override initData(): void {
    this.resName = [UrlConfig.MAZE, UrlConfig.TRIAL_RES];
  }

  protected override initUI(): void {
    this.rows = new RowsInTurn(this, this.contentBox, MazeSweepSingleItem, MazeSweepSumItem);
  }

  override onOpen({ rewards, all_rewards }: m_maze_auto_sweep_toc): void {
    const nodes = rewards.map(({ mission_type: type, hero_id: heroid, rewards: items }) => {
      // isSingle tells a node's row from the row with the sum, which has no type or hero of its
      // own and carries 0 for both.
      return { isSingle: true, type, heroid, rewardList: GoodsVO.GetPItemToVos(items) };
    });
    const sum = { isSingle: false, type: 0, heroid: 0, rewardList: GoodsVO.GetPItemToVos(all_rewards) };
    this.rows?.show([...nodes, sum]);
  }

  /** The first press on closing shows all remaining rows at once, the next one closes. */
  override close(type?: string): void {
    // Just a close of type CLOSE can be held back, and then only if finish reports that rows were
    // still to come. Other types close at once.
    if (type !== Dialog.CLOSE || !this.rows?.finish()) super.close(type);
  }

  protected override onClose(): void {
    // As long as isSweep is set, the maze's dialog opens no node by itself and drops a stored
    // fight, so it must be cleared here.
    MazeDataCenter.instance.isSweep = false;
  }
}
