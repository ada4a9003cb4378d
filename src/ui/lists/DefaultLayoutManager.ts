import type { XListView } from './XListView.ts';
import type { XViewHelper } from './XViewHelper.ts';

/** Gives the entries of a list with different heights their places, one after another as they are first shown. */
export interface LayoutManager {
  /** Starts anew: the list has got other entries. */
  resize(): void;
  /** Places an entry by its `pos`. It has been measured, and all entries before it have their places. */
  layout(helper: XViewHelper, listView: XListView): void;
}

/** Columns of entries, each stacked on its own. */
export class DefaultLayoutManager implements LayoutManager {
  private readonly _gridSize: number;
  /** Where the next entry of each column goes. */
  private colPosY: number[] = [];

  constructor(gridSize = 1) {
    this._gridSize = gridSize;
  }

  resize(): void {
    this.colPosY = [];
  }

  layout(helper: XViewHelper, listView: XListView): void {
    const column = helper.index % this._gridSize;
    const before = column > 0 ? listView.getItemHelper(helper.index - 1) : null;
    const y = this.colPosY[column] ?? 0;
    helper.pos(before ? before.x + before.measureWidth + listView.spaceX : 0, y);
    this.colPosY[column] = y + helper.measureHeight + listView.spaceY;
  }
}
