import type { Box } from '#engine/ui/Box';
import type { BaseDialog } from '../dialogs/BaseDialog.ts';
import { XListView } from './XListView.ts';
import { type XItemView, XViewHelper } from './XViewHelper.ts';

const rowMs = 300;
const gap = 6;

/** A row of what has happened, or the sum of them all. */
interface Row {
  readonly isSingle: boolean;
}

/** Shows what a sweep has brought: its rows come one after another, and at last their sum. */
export class RowsInTurn<Data extends Row> {
  private readonly screen: BaseDialog;
  private readonly list: XListView;
  private toCome: Data[] = [];

  constructor(screen: BaseDialog, box: Box, single: new () => object, sum: new () => object) {
    class Helper extends XViewHelper<Data> {
      override getViewType(): string {
        return this.dataSourse.isSingle ? 'single' : 'sum';
      }

      createView(): XItemView<Data> {
        return new (this.dataSourse.isSingle ? single : sum)() as XItemView<Data>;
      }
    }
    this.screen = screen;
    this.list = XListView.InitInfo(screen, Helper, box.width, box.height);
    this.list.setSpace(0, gap);
    box.addChild(this.list);
  }

  show(rows: readonly Data[]): void {
    this.toCome = [...rows];
    this.showNext();
    this.screen.timer.loop(rowMs, this, this.showNext);
  }

  /** Shows at once what is still to come. Returns whether there was anything. */
  finish(): boolean {
    if (this.toCome.length === 0) return false;
    while (this.toCome.length > 0) this.showNext();
    return true;
  }

  private showNext(): void {
    const { screen, list } = this;
    const row = this.toCome.shift();
    if (!row) {
      screen.timer.clear(this, this.showNext);
      return;
    }
    list.addItem(row);
    screen.timer.frameOnce(1, list, list.scrollToEnd);
  }
}
