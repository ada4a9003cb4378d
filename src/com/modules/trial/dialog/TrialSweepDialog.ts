/*
 * Plays back a finished sweep. Opening turns the stored sweep info into a queue of rows, and a
 * timer moves them one at a time into the list until the queue is empty. Closing tells the views
 * to update and asks the server for the tower's state anew.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TrialSweepDialogUI } from '#res/trial/TrialSweepDialogUI';
import { XListView } from '#ui/XListView';
import { type XItemView, XViewHelper } from '#ui/XViewHelper';
import { type SweptPass, type SweptTower, sweptPasses } from '../sweptPasses.ts';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import { TrialSweepSingleItem } from '../view/TrialSweepSingleItem.ts';
import { TrialSweepSumItem } from '../view/TrialSweepSumItem.ts';

const rowMs = 300;
const gap = 6;

class TrialListHelper extends XViewHelper<SweptPass | SweptTower> {
  /**
   * Decides by the same flag as `createView`, so that each key stands for one kind of item; change
   * both together.
   */
  override getViewType(): string {
    return this.dataSourse.isSingle ? 'pass' : 'sum';
  }

  createView(): XItemView<SweptPass | SweptTower> {
    return (this.dataSourse.isSingle ? new TrialSweepSingleItem() : new TrialSweepSumItem()) as XItemView;
  }
}

/** What a sweep has brought: its passes come one after another. */
export class TrialSweepDialog extends TrialSweepDialogUI {
  private list!: XListView;
  /** What is still to come. */
  private rows!: (SweptPass | SweptTower)[];

  protected override initData(): void {
    this.rows = [];
  }

  protected override initUI(): void {
    const { contentBox } = this;
    this.list = XListView.InitInfo(this, TrialListHelper, contentBox.width, contentBox.height);
    this.list.setSpace(0, gap);
    contentBox.addChild(this.list);
  }

  override onOpen(): void {
    TrialDataCenter.isShowSweep = false;
    const { sweepInfo } = TrialDataCenter.instance;
    this.rows = sweepInfo ? sweptPasses(sweepInfo) : [];
    // The first row comes at once and the others every 300 ms: five rows are all out after 1.2 s,
    // and the next tick finds the queue empty and stops the timer. Without any rows, the first
    // tick does so.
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
    // Keeps the newest row in view; the scroll runs a frame after the row was added, not in the
    // same call.
    this.timer.frameOnce(1, this.list, this.list.scrollToEnd);
  }

  /** The tower waits for the next state before it can be used again. */
  protected override onClosed(): void {
    TrialDataCenter.isShowSweep = false;
    this.dispatchEvent(ModuleCommand.UPDATE_TRIAL_INFO);
    TrialDataCenter.instance.m_climb_tower_info_tos();
  }
}
