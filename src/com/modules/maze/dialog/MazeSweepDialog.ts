/*
 * Turns the answer to a sweep into rows, one for each node and a last one for the total, and feeds
 * them to the list on a timer. The queue of rows drives it: each tick takes one off the front, and
 * the tick that finds none stops the timer.
 */
import { UrlConfig } from '#core/UrlConfig';
import { MazeSweepDialogUI } from '#res/maze/MazeSweepDialogUI';
import { XListView } from '#ui/XListView';
import { type XItemView, XViewHelper } from '#ui/XViewHelper';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import type { m_maze_auto_sweep_toc } from '../mazeMessages.ts';
import { MazeSweepSingleItem } from '../view/MazeSweepSingleItem.ts';
import { MazeSweepSumItem } from '../view/MazeSweepSumItem.ts';

/** A node of a sweep, or everything that the nodes have brought together. */
export interface SweptNode {
  isSingle: boolean;
  type: number;
  /** Who came back to life there; 0 for nobody. */
  heroid: number;
  rewardList: GoodsVO[];
}

const rowMs = 300;
const gap = 6;

class MazeListHelper extends XViewHelper<SweptNode> {
  /**
   * This and createView both go by isSingle and must agree, as the name tells the two kinds of
   * view apart.
   */
  override getViewType(): string {
    return this.dataSourse.isSingle ? 'node' : 'sum';
  }

  createView(): XItemView<SweptNode> {
    return (this.dataSourse.isSingle ? new MazeSweepSingleItem() : new MazeSweepSumItem()) as XItemView;
  }
}

/** What a sweep has brought: its nodes come one after another. */
export class MazeSweepDialog extends MazeSweepDialogUI {
  private list!: XListView;
  /** What is still to come. */
  private rows!: SweptNode[];

  protected override initData(): void {
    this.resName = [UrlConfig.MAZE, UrlConfig.TRIAL_RES];
    this.rows = [];
  }

  protected override initUI(): void {
    const { contentBox } = this;
    this.list = XListView.InitInfo(this, MazeListHelper, contentBox.width, contentBox.height);
    this.list.setSpace(0, gap);
    contentBox.addChild(this.list);
  }

  override onOpen({ rewards, all_rewards }: m_maze_auto_sweep_toc): void {
    const nodes = rewards.map(({ mission_type: type, hero_id: heroid, rewards: items }) => {
      return { isSingle: true, type, heroid, rewardList: GoodsVO.GetPItemToVos(items) };
    });
    const sum = { isSingle: false, type: 0, heroid: 0, rewardList: GoodsVO.GetPItemToVos(all_rewards) };
    // The total goes last, so it appears once all nodes are shown.
    this.rows = [...nodes, sum];
    // The first row comes at once, since the loop waits a full interval before its first call. Two
    // nodes and the total appear at about 0, 300 and 600 ms, and the call at 900 ms ends the loop.
    this.showNextRow();
    this.timer.loop(rowMs, this, this.showNextRow);
  }

  private showNextRow(): void {
    const row = this.rows.shift();
    if (!row) {
      this.timer.clear(this, this.showNextRow);
      return;
    }
    this.list.addItem(row);
    // Scrolls a frame later, when the list has had the chance to take in the row just added.
    this.timer.frameOnce(1, this.list, this.list.scrollToEnd);
  }

  protected override onClosed(): void {
    // Cleared however the dialog is closed, even with rows still waiting.
    MazeDataCenter.instance.isSweep = false;
  }
}
