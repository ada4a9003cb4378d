import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';

/** Where the entries of a list stand: in lines across the way that the list scrolls. */
export abstract class ListLayout {
  protected list!: Box;
  /** Which way it scrolls. */
  isVertical = true;
  /** Room between the entries. */
  spaceX = 0;
  spaceY = 0;
  private _repeatX = 0;
  private _repeatY = 0;
  protected readonly padding = { top: 0, right: 0, bottom: 0, left: 0 };
  protected readonly itemOffset = { x: 0, y: 0 };

  /** Size of one view. */
  protected abstract readonly gridSize: { readonly width: number; readonly height: number };

  /**
   * Columns and rows that the box shows at once; 0 for as many as have room. That is how many there are without this call:
   * it is for lists that keep to other numbers.
   */
  SetRepeat(x: number, y = 1): void {
    this._repeatX = x;
    this._repeatY = y;
  }

  SetSpace(x: number, y = 0): void {
    this.spaceX = x;
    this.spaceY = y;
  }

  /** Room around all entries. */
  SetPadding(top = 0, right = 0, bottom = 0, left = 0): void {
    Object.assign(this.padding, { top, right, bottom, left });
  }

  /** Lets entries of a scrolling list stick out of the box by so much to the left and above. */
  SetItemOffset(x: number, y: number): void {
    Object.assign(this.itemOffset, { x, y });
  }

  get repeatX(): number {
    return this._repeatX > 0 ? this._repeatX : countIn(this.list.width, this.spaceX, this.cellWidth);
  }

  get repeatY(): number {
    return this._repeatY > 0 ? this._repeatY : countIn(this.list.height, this.spaceY, this.cellHeight);
  }

  /** How many entries the box shows at once. */
  get pageCount(): number {
    return this.repeatX * this.repeatY;
  }

  /** How many whole lines the box has room for. */
  protected get linesWithRoom(): number {
    const { isVertical, list, spaceX, spaceY } = this;
    return Math.floor((isVertical ? list.height + spaceY : list.width + spaceX) / this.lineSize);
  }

  /** How much of the box's height so many entries leave free; less than nothing where they have to be scrolled. */
  protected heightLeftBy(count: number): number {
    const { top, bottom } = this.padding;
    return this.list.height - Math.ceil(count / this.perLine) * this.cellHeight + this.spaceY - top - bottom;
  }

  /** From one entry to the next. */
  protected get cellWidth(): number {
    return this.gridSize.width + this.spaceX;
  }

  protected get cellHeight(): number {
    return this.gridSize.height + this.spaceY;
  }

  /** From one line to the next. */
  protected get lineSize(): number {
    return this.isVertical ? this.cellHeight : this.cellWidth;
  }

  protected get perLine(): number {
    return this.isVertical ? this.repeatX : this.repeatY;
  }

  /** How much of the way can be seen. */
  protected get viewport(): number {
    return this.isVertical ? this.list.height : this.list.width;
  }

  /** How many lines can be seen at once, those counted of which only an edge shows. */
  protected get linesSeen(): number {
    const { isVertical, gridSize, itemOffset, repeatX, repeatY } = this;
    const linesInPage = isVertical ? repeatY : repeatX;
    const edges = isVertical ? gridSize.height + 2 * itemOffset.y : gridSize.width + 2 * itemOffset.x;
    return Math.max(linesInPage + 1, Math.ceil((this.viewport + edges) / this.lineSize));
  }

  /** How far a list of so many entries can be scrolled. */
  protected wayOf(count: number): number {
    const { isVertical, padding, viewport } = this;
    const [around, space] = isVertical
      ? [padding.top + padding.bottom, this.spaceY]
      : [padding.left + padding.right, this.cellWidth - this.gridSize.width];
    const end = Math.ceil(count / this.perLine) * this.lineSize + around - space;
    if (end <= viewport) return 0;
    // Lists that scroll have some room below their last line. Strips end with their last cell, or the first one would be cut.
    return end - viewport + (isVertical ? space : 0);
  }

  /** The first entry of the line that can be seen at a place of the way. */
  protected firstAt(way: number): number {
    const { isVertical, padding, itemOffset, gridSize, lineSize } = this;
    const before = isVertical ? padding.top + itemOffset.y : padding.left + itemOffset.x;
    const gap = lineSize - (isVertical ? gridSize.height : gridSize.width);
    return Math.max(0, Math.floor((way - before + gap) / lineSize)) * this.perLine;
  }

  protected place(view: Sprite, position: number): void {
    const { perLine, padding } = this;
    const line = Math.floor(position / perLine);
    const inLine = position % perLine;
    const [column, row] = this.isVertical ? [inLine, line] : [line, inLine];
    view.pos(column * this.cellWidth + padding.left, row * this.cellHeight + padding.top);
  }
}

function countIn(room: number, space: number, cellSize: number): number {
  return Math.max(1, Math.floor((room + 2 * space) / cellSize));
}
