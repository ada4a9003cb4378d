import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { changesWith } from '#core/reading';
import { PoolUtil } from '#core/util/PoolUtil';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Rectangle } from '#engine/geom/Rectangle';
import { Box } from '#engine/ui/Box';
import { Component } from '#engine/ui/Component';
import { List } from '#engine/ui/List';
import { HScrollBar, ScrollBar, VScrollBar } from '#engine/ui/ScrollBar';
import { BaseDialog } from './BaseDialog.ts';
import { drawReading, keepRowsFresh } from './drawReading.ts';
import { GameSoundManager } from './GameSoundManager.ts';
import { hasGround, hideHillsBehind } from './hideHills.ts';
import { ListLayout } from './ListLayout.ts';
import { MusicUtil } from './MusicUtil.ts';
import { isTold } from './questions.ts';
import { RowGuard } from './RowGuard.ts';
import { SlideArrows } from './SlideArrows.ts';
import { SoftEnd } from './SoftEnd.ts';
import { UIButton } from './UIButton.ts';
import { type AnyItemView, type ItemOf, UIListItemData } from './UIListItemData.ts';

const elasticDistance = 100;
const elasticBackTime = 200;

/** How far cells may stick out of a list that seldom scrolls, with their marks and names: beside its way, and at its ends. */
const overhang = { beside: 30, atEnds: 10 };

/** A line of which less shows isn't worth showing. */
const slimmest = 24;
/** So much of a cell is cut off where a strip goes on. */
const cutOff = 36;

/** Room for what stands in the place of an empty list. */
const emptyHeight = 320;

/** The position of a view that shows no entry. */
const nowhere = -1;

let isPageTurning = false;

/** The player sees something else now: lists that are filled meanwhile show it from its start, wherever he has scrolled. */
export function turnPage(show: () => void): void {
  isPageTurning = true;
  try {
    show();
  } finally {
    isPageTurning = false;
  }
}

/**
 * Shows any number of entries in a grid with as many views as can be seen: a view that scrolls out serves the entry
 * that comes in. It works on a box of the scene and scrolls by the scroll bar among the box's children. Where the scene
 * has none, the list gets its own once it holds more than the box shows: a single line scrolls sideways.
 *
 * Views are filled at the end of the frame, so a screen sets entries, selection and place in any order.
 */
export class UiListBase<View extends AnyItemView = AnyItemView> extends ListLayout {
  /** Blanks fill up the entries: a short list to a whole page, a longer one to whole lines. */
  isFillGrid = false;
  /** Where entries stand that don't fill the box. */
  isBoxCenter = false;
  isBoxRight = false;
  isBoxVerticalCenter = false;
  /** Cards share the height that they leave free, as in high windows. */
  isBoxSpread = false;
  /** A click that may select an entry isn't told to the box and its parents. */
  stopPropagation = true;
  /** Asked before a click selects an entry; false keeps the selection. */
  checkSelectHandler: Handler | null = null;
  /** What was selected before. */
  lastIndex = -1;
  /** Handed to all entries that the list makes. */
  parameter: ItemOf<View>['parameter'] = null;

  private itemRender!: new () => View;
  private _content!: Box;
  private _scrollBar: ScrollBar | null = null;
  /** Whether the scene has meant it to scroll. */
  private isScroller = false;
  private arrows: SlideArrows | null = null;
  private headTail: Rectangle | null = null;
  private upperEnd: SoftEnd | null = null;
  private lowerEnd: SoftEnd | null = null;
  /** What each card gets of the free height. */
  private spread = 0;
  /** How much further apart the cells of a strip stand, for one to be cut off at its end. */
  private stretch = 0;
  /** The part of the content that can be seen. */
  private readonly window = new Rectangle();

  private readonly _itemDataList = new Map<number, ItemOf<View>>();
  /** How many of them aren't blanks that fill up the grid. */
  private given = 0;
  private readonly _itemList: View[] = [];
  /** The position that each view shows. */
  protected readonly shown: number[] = [];
  private first = 0;
  private isReset = false;
  private _gridSize: { width: number; height: number } | null = null;

  private onSelect!: Handler;
  private selectsFirst = false;
  private wasFilled = false;
  private _selectedIndex = -1;
  /** Guards the row that the player has tapped on last, or on a button in it. */
  private readonly lateTaps = new RowGuard();

  /** With a select method, `isSelectOne` selects the first of the first entries. */
  InitInfo(
    caller: unknown,
    list: Box,
    item: new () => View,
    onCallSelect: ((item: ItemOf<View>) => void) | null = null,
    isSelectOne = true,
  ): void {
    this.list = list;
    this.itemRender = item;
    this.onSelect = new Handler(caller, onCallSelect);
    this.selectsFirst = isSelectOne && onCallSelect !== null;
    list.name ||= `${item.name}List`;
    if (list instanceof List) {
      this.SetRepeat(list.repeatX, list.repeatY);
      this.SetSpace(list.spaceX, list.spaceY);
    }
    this._scrollBar = list.children.find((child) => child instanceof ScrollBar) ?? null;
    this.isScroller = this._scrollBar !== null;
    this._content = contentOf(list, this.isScroller);
    if (this._scrollBar) this.takeScrollBar(this._scrollBar);
    list.on(EventType.RESIZED, this, () => engine.later.add(this, this.fitBox));
    keepRowsFresh(list, () => this.refill());
  }

  // ---- entries ----

  /** The entries by their positions. */
  get array(): ReadonlyMap<number, ItemOf<View>> {
    return this._itemDataList;
  }

  /** Shows other entries: plain values, or entries that the screen has made. */
  set array(values: readonly (ItemOf<View> | ItemOf<View>['data'])[]) {
    this.lateTaps.remember(this.rowsInSight);
    engine.later.add(this, this.fitPopUp);
    this._itemDataList.clear();
    values.forEach((value, position) => {
      this._itemDataList.set(position, this.toItem(value, position));
    });
    this.given = values.length;
    this.isReset = true;
    this.selectAtFirst();
    this.layOut();
    if (isPageTurning) this.ScrollTo(0);
  }

  private layOut(): void {
    if (this.isFillGrid) this.fillUp();
    this.spread = this.isBoxSpread ? this.shareOfHeight : 0;
    this.stretch = 0;
    if (!this.isScroller && this.length > 0) this.scrollWhereNeeded();
    this.stretch = this.shareForCut;
    this.placeContent();
    this.createViews();
    this.updateScrollBar();
    this.first = nowhere;
    engine.later.add(this, this.fillViews);
  }

  protected override get cellHeight(): number {
    return super.cellHeight + this.spread;
  }

  protected override get cellWidth(): number {
    return super.cellWidth + this.stretch;
  }

  /** Where whole cells fill a strip that goes on, nothing would say so. */
  private get shareForCut(): number {
    const { arrows, gridSize, headTail, isVertical, length, lineSize, list, padding, perLine } = this;
    const room = list.width - padding.left;
    const whole = Math.floor((room + lineSize - gridSize.width + cutOff / 2) / lineSize);
    const isPlain = !isVertical && !arrows && !headTail && list.hasOwnWidth;
    const isCut = room - whole * lineSize >= slimmest;
    if (!isPlain || isCut || whole < 2 || length <= whole * perLine) return 0;
    return Math.floor((room - gridSize.width + cutOff) / (whole - 1)) - lineSize;
  }

  /** Above, between and below the lines there is the same room. */
  private get shareOfHeight(): number {
    const lines = Math.ceil(this.length / this.perLine);
    return Math.max(0, Math.floor((this.list.height - lines * super.cellHeight) / (lines + 1)));
  }

  /** The box has another size, as after a turn of the phone. The player stays where he is as far as the list reaches. */
  private fitBox(): void {
    if (this.length > 0 && !this._content.destroyed) this.layOut();
  }

  get length(): number {
    return this._itemDataList.size;
  }

  /** For pop-ups that are as high as their entries need. */
  get spareHeight(): number {
    changesWith(ModuleCommand.DEVICE_WH_CHANGE);
    return this.heightLeftBy(this.length);
  }

  /** A pop-up that grows with its list is no higher than the entries need. */
  protected fitPopUp(): void {
    const { length, list } = this;
    if (this._content.destroyed || !this.isVertical || this.headTail || this.isBoxSpread) return;
    const dialog = popUpGrowingWith(list);
    if (!dialog || (length === 0 && !isTold(list))) return;
    const leastHeight = length === 0 || dialog.pageKind ? emptyHeight : 0;
    dialog.fitEntries(Math.min(this.spareHeight, list.height - leastHeight), length);
  }

  protected toItem(value: ItemOf<View> | ItemOf<View>['data'], position: number): ItemOf<View> {
    const given: unknown = value;
    const item = given instanceof UIListItemData ? given : new UIListItemData(position, value, this.parameter);
    return item as ItemOf<View>;
  }

  private fillUp(): void {
    const { given, length } = this;
    const page = this.cellsInView;
    const unit = given <= page ? page : this.perLine;
    const wanted = Math.max(1, Math.ceil(given / unit)) * unit;
    for (let position = length; position < wanted; position++) {
      this._itemDataList.set(position, this.toItem(null, position));
    }
    for (let position = wanted; position < length; position++) this._itemDataList.delete(position);
  }

  /** Where the scene has meant it to scroll, the box may have grown with the window and show more lines than were asked for. */
  private get cellsInView(): number {
    return this.isScroller ? Math.max(this.pageCount, this.linesWithRoom * this.perLine) : this.pageCount;
  }

  /** Whether a click on the entry selects it. */
  protected isSelectable(item: ItemOf<View>): boolean {
    return item.data !== null && item.data !== undefined;
  }

  /** The position of the entry with that id; 0 when there is none. */
  getIdToIndex(id: number): number {
    for (const [position, item] of this._itemDataList) if (item.index === id) return position;
    return 0;
  }

  // ---- views ----

  /** All views, those included that show nothing now. */
  get itemList(): readonly View[] {
    return this._itemList;
  }

  /** The view that shows the entry at a position, if it can be seen. */
  GetItem(index: number): View | null {
    const slot = index % this._itemList.length;
    return this.shown[slot] === index ? this._itemList[slot]! : null;
  }

  /** Holds the views. */
  get content(): Box {
    return this._content;
  }

  /** Destroys the views; the next entries get new ones. */
  Reset(): void {
    this._content.destroyChildren();
    this._itemList.length = 0;
    this.shown.length = 0;
    this._itemDataList.clear();
  }

  protected get gridSize(): { width: number; height: number } {
    if (!this._gridSize) {
      const { width, height } = this._itemList[0] ?? this.createView();
      if (!width || !height) console.error(`${this.list.name}: ${this.itemRender.name} has no size to be listed by`);
      this._gridSize = { width: width || 1, height: height || 1 };
    }
    return this._gridSize;
  }

  /** As many as can be seen at once. */
  protected get viewsNeeded(): number {
    return Math.min(this.length, this._scrollBar ? this.linesSeen * this.perLine : this.pageCount);
  }

  private createViews(): void {
    while (this._itemList.length < this.viewsNeeded) this.createView();
  }

  private createView(): View {
    const view = PoolUtil.getItemByClass(this.itemRender);
    const slot = this._itemList.push(view) - 1;
    this.shown.push(nowhere);
    view.name = `${view.name || 'item'}${slot}`;
    view.visible = false;
    view.on(EventType.CLICK, this, this.OnSelectItem, [slot]);
    return this._content.addChild(view);
  }

  /** Lets the views follow the window. */
  protected fillViews(): void {
    if (this._content.destroyed) return;
    this.softenEnds();
    const first = Math.min(this.firstAt(this.way), this.lastFirst);
    if (!this.isReset && first === this.first) return;
    if (this.first === nowhere) this.hideHills();
    this.first = first;
    for (let slot = 0; slot < this._itemList.length; slot++) this.fillView(slot);
    if (this.isReset) engine.later.add(UiListBase, UiListBase.checkGuide);
    this.isReset = false;
    this.lateTaps.check(this.rowsInSight);
  }

  /** Once its entries stand, or stand anew in another window. */
  private hideHills(): void {
    const { isVertical, list, perLine, spread, isFillGrid, _itemList: views } = this;
    const [row] = views;
    // Between the cells of a grid the sheet shows as well, where they fill it all.
    const isFull = isFillGrid || (perLine === 1 && row !== undefined && hasGround(row));
    const height = Math.min(list.height, list.height - this.heightLeftBy(this.length));
    if (isVertical && !spread) hideHillsBehind(list, isFull ? height : 0);
  }

  private get rowsInSight(): Map<number, View> {
    const rows = this._itemList.map((view, slot) => [this.shown[slot]!, view] as const);
    return new Map(rows.filter(([position]) => position !== nowhere));
  }

  /** From there on the views reach to the end. */
  private get lastFirst(): number {
    return Math.max(0, Math.ceil((this.length - this._itemList.length) / this.perLine)) * this.perLine;
  }

  /** Each view serves every n-th position, so the ones that stay in the window keep their views. */
  private fillView(slot: number): void {
    const { first, _itemList: views, shown } = this;
    const position = slot + Math.ceil((first - slot) / views.length) * views.length;
    if (position >= this.length) {
      shown[slot] = nowhere;
      views[slot]!.visible = false;
      return;
    }
    this.place(views[slot]!, position);
    if (!this.isReset && shown[slot] === position) return;
    if (shown[slot] !== position) showFromStart(views[slot]!);
    shown[slot] = position;
    views[slot]!.visible = true;
    this.showItem(views[slot]!, position);
  }

  protected showItem(view: View, position: number): void {
    const isSelected = this.isSelected(position);
    view.Clean?.();
    drawReading(
      this.list,
      () => view.UpdateItem(this._itemDataList.get(position)!, isSelected),
      () => this.refill(),
    );
    view.isSelect = isSelected;
  }

  /** The guide may point at an entry. */
  private static checkGuide(): void {
    DispatchManager.dispatchEvent(ModuleCommand.GUIDE_CHECK);
  }

  /** The entries are the same, but what they show may have changed. */
  private refill(): void {
    this.isReset = true;
    engine.later.add(this, this.fillViews);
  }

  /** Fills all views anew at once, and runs the select method again. */
  refresh(): void {
    this.isReset = true;
    this.fillViews();
    this.selectedIndex = this._selectedIndex;
  }

  // ---- selection ----

  get selectedIndex(): number {
    return this._selectedIndex;
  }

  /** Selects a position and runs the select method, also when it was selected before; -1 selects nothing. */
  set selectedIndex(index: number) {
    this.lastIndex = this._selectedIndex;
    this.SetIndex(index);
    const item = this._itemDataList.get(index);
    if (item) this.onSelect.runWith(item);
  }

  /** Marks a position as selected without running the select method. */
  SetIndex(index: number): void {
    this._selectedIndex = index;
    this._itemList.forEach((view, slot) => {
      view.isSelect = this.isSelected(this.shown[slot]!);
    });
  }

  /** Lists that nobody asks for a selection show none. */
  protected isSelected(position: number): boolean {
    return position !== nowhere && position === this._selectedIndex && this.onSelect.method !== null;
  }

  /** Runs at each setting of entries, before there are views for them. */
  protected selectAtFirst(): void {
    if (this.wasFilled || this.length === 0) return;
    this.wasFilled = true;
    if (this.selectsFirst) this.selectedIndex = 0;
    else if (this._selectedIndex >= 0) this.selectedIndex = this._selectedIndex;
  }

  protected OnSelectItem(slot: number, event: StageEvent): void {
    UIButton.getPathName(event.target);
    // Where nobody chooses, a tap is meant for what the list stands on.
    if (this.stopPropagation && this.onSelect.method) event.stopPropagation();
    const position = this.shown[slot]!;
    const item = this._itemDataList.get(position);
    this.lateTaps.onTap(position);
    if (event.isAnswered) return;
    if (!item || !this.isSelectable(item) || this.checkSelectHandler?.runWith(item) === false) return;
    if (this.onSelect.method) GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
    this.selectedIndex = position;
  }

  // ---- scrolling ----

  override SetItemOffset(x: number, y: number): void {
    // Other lists cut nothing off as long as everything has room.
    if (this.isScroller) super.SetItemOffset(x, y);
  }

  get scrollBar(): ScrollBar | null {
    return this._scrollBar;
  }

  /** Makes the list a picker wheel, which comes to rest on whole lines. So many lines at its ends are blank. */
  setHeadTailEmpty(head: number, tail: number): void {
    this.headTail = new Rectangle(head, tail);
  }

  /** Brings the line of a position to the start of the box, and scrolls on by an offset. */
  ScrollTo(index: number, offset = 0): void {
    if (!this._scrollBar) return;
    const line = Math.floor(index / this.perLine);
    this._scrollBar.value = line * this.lineSize + (index === 0 ? 0 : offset);
  }

  /** Scrolls no further than it takes to see a position. */
  bringIntoView(index: number): void {
    const { _scrollBar: bar, gridSize, isVertical, lineSize, viewport } = this;
    if (!bar) return;
    const start = Math.floor(index / this.perLine) * lineSize;
    const latest = start + (isVertical ? gridSize.height : gridSize.width) - viewport;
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
    if (isAutoHide) this.arrows = arrows;
  }

  private scrollWhereNeeded(): void {
    if (!this._scrollBar) {
      const { list, repeatX, repeatY } = this;
      this.isVertical = repeatY > 1 || (repeatX === 1 && list.height >= list.width);
      if (this.length <= this.pageCount && !this.isCut) return;
      this._scrollBar = list.addChild(this.isVertical ? new VScrollBar() : new HScrollBar());
      this.takeScrollBar(this._scrollBar);
    }
    const { beside, atEnds } = this.isCut ? overhang : { beside: 0, atEnds: 0 };
    super.SetItemOffset(this.isVertical ? beside : atEnds, this.isVertical ? atEnds : beside);
  }

  /** Whether the box ends before the entries do. */
  private get isCut(): boolean {
    return this.wayOf(this.length) > overhang.atEnds;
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

  protected override get viewport(): number {
    return this.room - this.sliver;
  }

  private get room(): number {
    if (this.isScroller) return super.viewport;
    return this.isVertical ? this.page.height : this.page.width;
  }

  /** How much of the line after the last whole one has room; less than nothing: how far below the box it begins. */
  private get nextLine(): number {
    const { gridSize, lineSize, padding, room } = this;
    const rest = (room - padding.top) % lineSize;
    return rest < gridSize.height ? rest : rest - lineSize;
  }

  /** An edge of the next line looks broken rather than cut off: the list ends before it. */
  private get sliver(): number {
    const { headTail, isVertical, length, lineSize, nextLine, padding, perLine, room } = this;
    const goesOn = Math.ceil(length / perLine) * lineSize + padding.top > room;
    const isSliver = isVertical && goesOn && !headTail && nextLine < Math.min(slimmest, lineSize / 4);
    return isSliver ? Math.max(0, nextLine) : 0;
  }

  /** Cells may stick out of the box below it, but the next line doesn't show there. */
  private get below(): number {
    const { isVertical, itemOffset, nextLine, sliver } = this;
    return isVertical && nextLine <= sliver ? Math.min(itemOffset.y, sliver - nextLine) : itemOffset.y;
  }

  private takeScrollBar(bar: ScrollBar): void {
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

  private updateScrollBar(): void {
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

  /** The first and the last row that show are seldom whole. */
  private softenEnds(): void {
    const { cellWidth, gridSize, lineSize, list, padding, repeatX, spaceX, viewport, way } = this;
    if (!this.isScroller || !this.isVertical || this.headTail) return;
    const goesOn = this._scrollBar!.max > 0;
    if (goesOn) {
      this.upperEnd ??= new SoftEnd(list, 'upper');
      this.lowerEnd ??= new SoftEnd(list, 'lower');
    }
    const row = { row: this._itemList[0], width: Math.min(list.width, repeatX * cellWidth - spaceX) };
    const [gone, shown] = [way, way + viewport].map((edge) => (goesOn ? (edge - padding.top) % lineSize : 0));
    this.upperEnd?.update({ ...row, edge: 0, shown: gridSize.height - gone!, hidden: gone! });
    this.lowerEnd?.update({ ...row, edge: viewport, shown: shown!, hidden: gridSize.height - shown! });
  }

  private onScrollBarChange(): void {
    this.showWindow();
    this.arrows?.update(this.lineSize);
    engine.later.add(this, this.fillViews);
  }

  /** Where the box shows the content, in whole pixels: texts would blur while they scroll. */
  private get way(): number {
    return Math.round(this._scrollBar?.value ?? 0);
  }

  private showWindow(): void {
    const { list, _content: content, itemOffset, way } = this;
    const [x, y] = this.isVertical ? [0, way] : [way, 0];
    // Who begins to drag between two cells means them, too.
    content.mouseThrough = !this.isScroller && !this.isCut;
    if (this.isScroller) {
      const [width, height] = [list.width - content.x, list.height - content.y - this.sliver];
      content.scrollRect = this.window.setTo(x - itemOffset.x, y - itemOffset.y, width, height);
    } else if (this.isCut) {
      const { width, height } = this.page;
      const [left, top] = [x - itemOffset.x, y - itemOffset.y];
      const seen = itemOffset.y + height - this.sliver + this.below;
      content.scrollRect = this.window.setTo(left, top, width + 2 * itemOffset.x, seen);
    } else {
      content.scrollRect = null;
    }
  }

  /** Moves entries that don't fill the box to where they are wanted. */
  private placeContent(): void {
    const { list, _content: content, itemOffset, cellWidth, cellHeight } = this;
    const freeX = list.width - Math.min(this.length, this.repeatX) * cellWidth + this.spaceX;
    const rows = this.isVertical ? Math.ceil(this.length / this.perLine) : this.length;
    const freeY = list.height - Math.min(rows, this.repeatY) * cellHeight + this.spaceY;
    const isFull = this._scrollBar !== null && this.isCut;
    const [hasRoomX, hasRoomY] = [this.isVertical || !isFull, !this.isVertical || !isFull];
    const x = this.isBoxCenter && hasRoomX ? freeX / 2 : this.isBoxRight && hasRoomX ? freeX : 0;
    const y = this.isBoxVerticalCenter && hasRoomY ? freeY / 2 : this.spread;
    content.size(list.width, list.height);
    content.pos(Math.trunc(Math.max(0, x)) - itemOffset.x, Math.trunc(Math.max(0, y)) - itemOffset.y);
  }
}

/** The pop-up that is higher by as much as the box is. */
function popUpGrowingWith(box: Sprite): BaseDialog | null {
  if (box instanceof BaseDialog) return box.isPopUp ? box : null;
  const isStretched = box instanceof Component && box.top !== null && box.bottom !== null;
  return isStretched && box.parent ? popUpGrowingWith(box.parent) : null;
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

/** What the player has pulled aside within a row, such as its rewards, belonged to the entry that it showed before. */
function showFromStart(row: Sprite): void {
  for (const child of row.children) {
    if (child instanceof ScrollBar) child.value = 0;
    else showFromStart(child);
  }
}
