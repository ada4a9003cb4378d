import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Rectangle } from '#engine/geom/Rectangle';
import { Box } from '#engine/ui/Box';
import { List } from '#engine/ui/List';
import { HScrollBar, ScrollBar, VScrollBar } from '#engine/ui/ScrollBar';
import { ListLayout } from './ListLayout.ts';
import { SlideArrows } from './SlideArrows.ts';
import { SoftEnd } from './SoftEnd.ts';

const elasticDistance = 100;
const elasticBackTime = 200;

/** How far cells may stick out of a list that seldom scrolls, with their marks and names: beside its way, and at its ends. */
const overhang = { beside: 30, atEnds: 10 };

/** If less than this of the next line is in view, the list ends before that line. */
const slimmest = 40;
/** How far red points stick out above their cells. */
const markHeight = 8;
/** How much of the last cell is cut off in a strip that goes on, so that players see that they can scroll. */
const cutOff = 36;

/**
 * The box of a list as a window on its entries: how it scrolls, and where they are cut off or stand if they don't fill
 * it. What the entries are, and which views show them, it leaves to the list.
 */
export abstract class ListWindow extends ListLayout {
  /** Where entries stand that don't fill the box. */
  isBoxCenter = false;
  isBoxRight = false;
  isBoxVerticalCenter = false;
  /** Cards share the height that they leave free, as in high windows. */
  isBoxSpread = false;

  private _content!: Box;
  private _scrollBar: ScrollBar | null = null;
  /** Whether the scene has meant it to scroll. */
  private isScroller = false;
  protected arrows: SlideArrows | null = null;
  private headTail: Rectangle | null = null;
  private upperEnd: SoftEnd | null = null;
  private lowerEnd: SoftEnd | null = null;
  /** What each card gets of the free height. */
  protected spread = 0;
  /** Additional room between the cells of a strip, so that one of them is cut off at its end. */
  private stretch = 0;
  private readonly window = new Rectangle();

  /** How many entries there are. */
  abstract readonly length: number;

  /** Lets the views follow the window. Runs at the end of a frame in which it has moved. */
  protected abstract fillViews(): void;

  protected takeBox(list: Box): void {
    this.list = list;
    if (list instanceof List) {
      this.SetRepeat(list.repeatX, list.repeatY);
      this.SetSpace(list.spaceX, list.spaceY);
    }
    const bar = list.children.find((child) => child instanceof ScrollBar);
    this.isScroller = bar !== undefined;
    this._content = contentOf(list, this.isScroller);
    if (bar) this.takeScrollBar(bar);
  }

  /** Holds the views. */
  get content(): Box {
    return this._content;
  }

  // ---- scrolling ----

  get scrollBar(): ScrollBar | null {
    return this._scrollBar;
  }

  /** Makes the list a picker wheel, which comes to rest on whole lines. So many lines at its ends are blank. */
  setHeadTailEmpty(head: number, tail: number): void {
    this.headTail = new Rectangle(head, tail);
  }

  protected get isWheel(): boolean {
    return this.headTail !== null;
  }

  /** Brings the line of a position to the start of the box, and scrolls on by an offset. */
  ScrollTo(index: number, offset = 0): void {
    if (!this._scrollBar) return;
    const line = Math.floor(index / this.perLine);
    this._scrollBar.value = line * this.lineSize + (index === 0 ? 0 : offset);
  }

  /** Scrolls no further than it takes to see a position, with the name that may stand below its cell. */
  bringIntoView(index: number): void {
    const { _scrollBar: bar, gridSize, isVertical, lineSize, viewport } = this;
    if (!bar) return;
    const start = Math.floor(index / this.perLine) * lineSize;
    const latest = Math.min(start, start + (isVertical ? lineSize : gridSize.width) - viewport);
    if (start < bar.value) bar.value = start;
    else if (latest > bar.value) bar.value = latest;
  }

  /** The line at the start of the box. */
  get scrollIndex(): number {
    return this._scrollBar ? Math.round(this._scrollBar.value / this.lineSize) : 0;
  }

  slide(changeValue: number, duration = 1000): void {
    this._scrollBar?.slide(changeValue, duration);
  }

  /** Two arrows that scroll the list when they are pressed. By default they float, and hide where the list ends. */
  bindSlideSprite(
    leftOrUpSprite: Sprite | null,
    rightOrBottomSprite: Sprite | null,
    slideValue = 400,
    isAutoHide = true,
    isFloat = true,
    floatValue = 8,
    floatDuration = 400,
  ): void {
    if (!this._scrollBar) return;
    const arrows = new SlideArrows(this._scrollBar, leftOrUpSprite, rightOrBottomSprite, slideValue);
    if (isFloat) arrows.float(floatValue, floatDuration);
    if (!isAutoHide) return;
    this.arrows = arrows;
    arrows.update(this.lineSize);
  }

  private takeScrollBar(bar: ScrollBar): void {
    this._scrollBar = bar;
    this.isVertical = bar.isVertical;
    bar.target = this._content;
    bar.elasticDistance = elasticDistance;
    bar.elasticBackTime = elasticBackTime;
    this.markPlace(bar);
    bar.on(EventType.CHANGE, this, this.onScrollBarChange);
  }

  /** A slim line at its right edge tells that a list goes on below. Strips say so by the cell that is cut off. */
  private markPlace(bar: ScrollBar): void {
    bar.visible = bar.isMarked = bar.isVertical;
    bar.mouseEnabled = false;
    if (bar.isVertical) Object.assign(bar, { right: 0, top: 0, bottom: 0 });
  }

  private onScrollBarChange(): void {
    this.showWindow();
    this.arrows?.update(this.lineSize);
    engine.later.add(this, this.fillViews);
  }

  /** Where the box shows the content, in whole pixels: texts would blur while they scroll. */
  protected get way(): number {
    return Math.round(this._scrollBar?.value ?? 0);
  }

  // ---- other entries, or a box of another size ----

  /** To be called first: how many views are needed depends on it. */
  protected fitWindow(): void {
    this.spread = this.isBoxSpread ? this.shareOfHeight : 0;
    this.stretch = 0;
    if (!this.isScroller && this.length > 0) this.scrollWhereNeeded();
    this.stretch = this.shareForCut;
    this.placeContent();
  }

  private scrollWhereNeeded(): void {
    if (!this._scrollBar) {
      const { list, repeatX, repeatY } = this;
      this.isVertical = repeatY > 1 || (repeatX === 1 && list.height >= list.width);
      if (this.length <= this.pageCount && !this.isCut) return;
      this.takeScrollBar(list.addChild(this.isVertical ? new VScrollBar() : new HScrollBar()));
    }
    const { beside, atEnds } = this.isCut ? overhang : { beside: 0, atEnds: 0 };
    super.SetItemOffset(this.isVertical ? beside : atEnds, this.isVertical ? atEnds : beside);
  }

  override SetItemOffset(x: number, y: number): void {
    // Other lists cut nothing off as long as everything has room.
    if (this.isScroller) super.SetItemOffset(x, y);
  }

  /** Moves entries that don't fill the box to where they are wanted. */
  private placeContent(): void {
    const { list, _content: content, isVertical, itemOffset } = this;
    const scrolls = this._scrollBar !== null && this.isCut;
    const x = scrolls && !isVertical ? 0 : this.freeWidth * this.shareOnTheLeft;
    const y = this.isBoxVerticalCenter && !(scrolls && isVertical) ? this.freeHeight / 2 : this.spread;
    content.size(list.width, list.height);
    content.pos(Math.trunc(Math.max(0, x)) - itemOffset.x, Math.trunc(Math.max(0, y)) - itemOffset.y);
  }

  /** What the entries leave free of the box. */
  private get freeWidth(): number {
    return this.list.width - Math.min(this.length, this.repeatX) * this.cellWidth + this.spaceX;
  }

  private get freeHeight(): number {
    const rows = this.isVertical ? Math.ceil(this.length / this.perLine) : this.length;
    return this.list.height - Math.min(rows, this.repeatY) * this.cellHeight + this.spaceY;
  }

  /** How much of the free width lies on the left of the entries. */
  private get shareOnTheLeft(): number {
    if (this.isBoxCenter) return 0.5;
    return this.isBoxRight ? 1 : 0;
  }

  /** Lets the scroll bar reach to the last entry. */
  protected fitScrollBar(): void {
    const { _scrollBar: bar, headTail, length, lineSize, list, repeatX, cellWidth, spaceX } = this;
    if (!bar) return;
    bar.stopScroll();
    bar.markBeside(list.width - repeatX * cellWidth + spaceX);
    const way = this.isScroller || this.isCut ? this.wayOf(length) : 0;
    if (headTail) {
      headTail.width = Math.ceil(length / this.perLine);
      headTail.height = lineSize;
      bar.hackertemp = headTail;
    }
    bar.scrollSize = lineSize;
    bar.thumbPercent = this.viewport / (way + this.viewport);
    bar.setRange(0, way);
    this.onScrollBarChange();
  }

  /** How many views are needed: as many as can be seen at once. */
  protected get viewsNeeded(): number {
    return Math.min(this.length, this._scrollBar ? this.linesSeen * this.perLine : this.pageCount);
  }

  /** Where the scene has meant it to scroll, the box may have grown with the window and show more lines than were asked for. */
  protected get cellsInView(): number {
    return this.isScroller ? Math.max(this.pageCount, this.linesWithRoom * this.perLine) : this.pageCount;
  }

  // ---- how far apart entries stand ----

  protected override get cellHeight(): number {
    return super.cellHeight + this.spread;
  }

  protected override get cellWidth(): number {
    return super.cellWidth + this.stretch;
  }

  /** Above, between and below the lines there is the same room. */
  private get shareOfHeight(): number {
    const lines = Math.ceil(this.length / this.perLine);
    return Math.max(0, Math.floor((this.list.height - lines * super.cellHeight) / (lines + 1)));
  }

  /**
   * The additional room between the cells of a strip. Without it, a strip that is filled by whole cells wouldn't show
   * that it can be scrolled.
   */
  private get shareForCut(): number {
    const { arrows, gridSize, isVertical, isWheel, length, lineSize, list, padding, perLine } = this;
    const room = list.width - padding.left;
    const whole = Math.floor((room + lineSize - gridSize.width + cutOff / 2) / lineSize);
    const isPlain = !isVertical && !arrows && !isWheel && list.hasOwnWidth;
    const showsNext = room - whole * lineSize >= slimmest;
    if (!isPlain || showsNext || whole < 2 || length <= whole * perLine) return 0;
    const stretch = Math.floor((room - gridSize.width + cutOff) / (whole - 1)) - lineSize;
    // A wider gap would look as if somebody were missing there.
    return stretch < gridSize.width / 3 ? stretch : 0;
  }

  // ---- where they are cut off ----

  /** Whether the box ends before the entries do. */
  private get isCut(): boolean {
    return this.wayOf(this.length) > overhang.atEnds;
  }

  protected override get viewport(): number {
    return this.room - this.sliver;
  }

  private get room(): number {
    if (this.isScroller) return super.viewport;
    return this.isVertical ? this.page.height : this.page.width;
  }

  /** What the box shows; one without a size, as many cells as the screen has said. */
  private get page(): { width: number; height: number } {
    const { list, repeatX, repeatY, cellWidth, cellHeight, spaceX, spaceY } = this;
    const [width, height] = [repeatX * cellWidth - spaceX, repeatY * cellHeight - spaceY];
    const [ownWidth, ownHeight] = [list.hasOwnWidth ? list.width : width, list.hasOwnHeight ? list.height : height];
    return this.isVertical
      ? { width: Math.max(list.width, width), height: ownHeight }
      : { width: ownWidth, height: Math.max(list.height, height) };
  }

  /** How much of the next line is in view, if that is too little to be shown: it would look like a fault. */
  private get sliver(): number {
    const { isVertical, isWheel, length, lineSize, nextLine, padding, perLine, room } = this;
    const goesOn = Math.ceil(length / perLine) * lineSize + padding.top > room;
    const isSliver = isVertical && goesOn && !isWheel && nextLine < Math.min(slimmest, lineSize / 4);
    return isSliver ? Math.max(0, nextLine) : 0;
  }

  /** How much of the line after the last whole one has room; less than nothing: how far below the box it begins. */
  private get nextLine(): number {
    const { gridSize, lineSize, padding, room } = this;
    const rest = (room - padding.top) % lineSize;
    return rest < gridSize.height ? rest : rest - lineSize;
  }

  /** Cells may stick out of the box below it, but the next line doesn't show there. */
  private get below(): number {
    const { isVertical, itemOffset, nextLine, sliver } = this;
    return isVertical && nextLine <= sliver ? Math.min(itemOffset.y, sliver - nextLine) : itemOffset.y;
  }

  /** How much of the gap at the end of the window is hidden, as red points of the next line would look out there. */
  private get marksBelow(): number {
    const { gridSize, isVertical, isWheel, lineSize, padding, viewport, way } = this;
    if (!isVertical || isWheel) return 0;
    const shown = (way + viewport - padding.top) % lineSize || lineSize;
    return Math.max(0, shown - lineSize + Math.min(markHeight, (lineSize - gridSize.height) / 2));
  }

  private showWindow(): void {
    const { _content: content } = this;
    // The gaps between the cells take the pointer as well if the list can be dragged.
    content.mouseThrough = !this.isScroller && !this.isCut;
    content.scrollRect = this.seenPart;
  }

  /** The part of the content that can be seen; null for all of it. */
  private get seenPart(): Rectangle | null {
    const { list, _content: content, isVertical, itemOffset, sliver, way, window } = this;
    const left = (isVertical ? 0 : way) - itemOffset.x;
    const top = (isVertical ? way : 0) - itemOffset.y;
    if (this.isScroller) {
      return window.setTo(left, top, list.width - content.x, list.height - content.y - sliver - this.marksBelow);
    }
    if (!this.isCut) return null;
    const { width, height } = this.page;
    return window.setTo(left, top, width + 2 * itemOffset.x, itemOffset.y + height - sliver + this.below);
  }

  /** Lets the rows at both ends of the window fade where they are cut off. `row` is any of them. */
  protected softenEnds(row?: Sprite): void {
    const { cellWidth, gridSize, lineSize, list, padding, repeatX, spaceX, viewport, way } = this;
    if (!this.isScroller || !this.isVertical || this.isWheel) return;
    const goesOn = this._scrollBar!.max > 0;
    if (goesOn) {
      this.upperEnd ??= new SoftEnd(list, 'upper');
      this.lowerEnd ??= new SoftEnd(list, 'lower');
    }
    const like = { row, width: Math.min(list.width, repeatX * cellWidth - spaceX) };
    const cutAt = (edge: number) => (goesOn ? (edge - padding.top) % lineSize : 0);
    const gone = cutAt(way);
    const shown = cutAt(way + viewport);
    this.upperEnd?.update({ ...like, edge: 0, shown: gridSize.height - gone, hidden: gone });
    this.lowerEnd?.update({ ...like, edge: viewport, shown, hidden: gridSize.height - shown });
  }
}

/** A box for the views, below everything else in the list's box. */
function contentOf(list: Box, isScrolled: boolean): Box {
  const content = list instanceof List ? list.content : list.addChildAt(new Box(), 0);
  content.name = 'content';
  content.left = content.right = content.top = content.bottom = null;
  // Views only take the pointer, unless it can scroll them.
  content.mouseThrough = !isScrolled;
  return content;
}
