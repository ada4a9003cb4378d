import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { changesWith } from '#core/reading';
import { PoolUtil } from '#core/util/PoolUtil';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Box } from '#engine/ui/Box';
import { Component } from '#engine/ui/Component';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { UIButton } from '../controls/UIButton.ts';
import { BaseDialog } from '../dialogs/BaseDialog.ts';
import { drawReading, keepRowsFresh } from '../dialogs/drawReading.ts';
import { hasGround, hideHillsBehind } from '../dialogs/hideHills.ts';
import { isTold } from '../dialogs/questions.ts';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';
import { inPlaces } from './inPlaces.ts';
import { ListWindow } from './ListWindow.ts';
import { RowGuard } from './RowGuard.ts';
import { type AnyItemView, type ItemOf, UIListItemData } from './UIListItemData.ts';

/** Room for what stands in the place of an empty list. */
const emptyHeight = 320;

/** The position of a view that shows no entry. */
const nowhere = -1;

let isPageTurning = false;

/**
 * Runs `show`, which shows another page. Lists that are filled meanwhile begin at their first entry, wherever the
 * player had scrolled before.
 */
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
export class UiListBase<View extends AnyItemView = AnyItemView> extends ListWindow {
  /** Blanks fill up the entries: a short list to a whole page, a longer one to whole lines. */
  isFillGrid = false;
  /** The player decides about each row by itself, such as whom he takes in: quick taps never reach the next one. */
  areRowsRead = false;
  /** A click that may select an entry isn't told to the box and its parents. */
  stopPropagation = true;
  /** Asked before a click selects an entry; false keeps the selection. */
  checkSelectHandler: Handler | null = null;
  /** What was selected before. */
  lastIndex = -1;
  /** Handed to all entries that the list makes. */
  parameter: ItemOf<View>['parameter'] = null;

  private itemRender!: new () => View;
  private readonly _itemDataList = new Map<number, ItemOf<View>>();
  /** How many of them aren't blanks that fill up the grid. */
  private given = 0;
  private readonly _itemList: View[] = [];
  /** The names that the views came with. */
  private readonly viewNames: string[] = [];
  /** The position that each view shows. */
  protected readonly shown: number[] = [];
  /** What each view has shown last. */
  private readonly shownData: unknown[] = [];
  private first = 0;
  private isReset = false;
  private _gridSize: { width: number; height: number } | null = null;

  private onSelect!: Handler;
  private selectsFirst = false;
  private wasFilled = false;
  private _selectedIndex = -1;
  /** Guards the row that the player presses, or has tapped on last, or on a button in it. */
  private readonly lateTaps = new RowGuard();
  /** What tells the entries apart, where they keep their places. */
  private idOf: ((data: ItemOf<View>['data']) => unknown) | null = null;
  /** The player's press after which the rows come in their order until he presses again. */
  private sortingPress = -1;
  /** Whether the server had answered all that the screen has asked for when the rows were last set. */
  private isOrderTold = false;

  /** With a select method, `isSelectOne` selects the first of the first entries. */
  InitInfo(
    caller: unknown,
    list: Box,
    item: new () => View,
    onCallSelect: ((item: ItemOf<View>) => void) | null = null,
    isSelectOne = true,
  ): void {
    this.itemRender = item;
    this.onSelect = new Handler(caller, onCallSelect);
    this.selectsFirst = isSelectOne && onCallSelect !== null;
    list.name ||= `${item.name}List`;
    this.takeBox(list);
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
    const isSorted = isPageTurning || !this.isOrderTold || this.sortingPress === engine.pointer.releases;
    const keepsPlaces = this.idOf && !isSorted;
    const inOrder = keepsPlaces ? inPlaces(this.givenData, values, this.idOf!) : values;
    this.isOrderTold = this.idOf !== null && isTold(this.list);
    this._itemDataList.clear();
    inOrder.forEach((value, position) => {
      this._itemDataList.set(position, this.toItem(value, position));
    });
    this.given = values.length;
    this.isReset = true;
    this.selectAtFirst();
    this.layOut();
    if (!isPageTurning) return;
    this.ScrollTo(0);
    // Another page may hold something else of the same things, such as the places of another ranking.
    this.shownData.length = 0;
  }

  /**
   * For rows that are sorted by whether they wait for the player: while he takes one after the other, each stays where it
   * is. They are sorted anew as he turns the page, or opens it again and the server has told how they stand.
   */
  keepPlacesBy(idOf: (data: NonNullable<ItemOf<View>['data']>) => unknown): void {
    this.idOf = idOf;
  }

  /**
   * Lets the rows come in their order until the player presses again, as when he has taken all at once: what is left to do
   * comes first, however many messages tell of it.
   */
  sortNext(): void {
    this.sortingPress = engine.pointer.releases;
  }

  private get givenData(): ItemOf<View>['data'][] {
    return [...this._itemDataList.values()].slice(0, this.given).map(({ data }) => data);
  }

  private layOut(): void {
    if (this.isFillGrid) this.fillUp();
    this.fitWindow();
    this.createViews();
    this.fitScrollBar();
    this.first = nowhere;
    engine.later.add(this, this.fillViews);
  }

  /** The box has another size, as after a turn of the phone. The player stays where he is as far as the list reaches. */
  private fitBox(): void {
    if (this.length > 0 && !this.content.destroyed) this.layOut();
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
    if (this.content.destroyed || !this.isVertical || this.isWheel || this.isBoxSpread) return;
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

  /** Whether a click on the entry selects it. */
  protected isSelectable(item: ItemOf<View>): boolean {
    return item.data !== null && item.data !== undefined;
  }

  /** The position of the entry with that id; 0 when there is none. */
  getIdToIndex(id: number): number {
    for (const [position, item] of this._itemDataList) if (item.index === id) return position;
    return 0;
  }

  /** The entry with that id. */
  getItemDataByitemDataIndex(id: number): UIListItemData | null {
    for (const item of this._itemDataList.values()) if (item.index === id) return item;
    return null;
  }

  // ---- views ----

  /** All views, those included that show nothing now. */
  get itemList(): readonly View[] {
    return this._itemList;
  }

  /** The view that shows the entry at a position, if it can be seen. */
  GetItem(index: number): View | null {
    const slot = index % this._itemList.length;
    return this.shown[slot] === index ? this._itemList[slot] : null;
  }

  /** Destroys the views; the next entries get new ones. */
  Reset(): void {
    this.content.destroyChildren();
    this._itemList.length = 0;
    this.viewNames.length = 0;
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

  private createViews(): void {
    while (this._itemList.length < this.viewsNeeded) this.createView();
  }

  private createView(): View {
    const view = PoolUtil.getItemByClass(this.itemRender);
    const slot = this._itemList.push(view) - 1;
    this.shown.push(nowhere);
    this.viewNames.push(view.name || 'item');
    view.name = this.viewNames[slot] + slot;
    view.visible = false;
    view.on(EventType.MOUSE_DOWN, this, () => this.lateTaps.onPress(this.shown[slot]));
    view.on(EventType.CLICK, this, this.OnSelectItem, [slot]);
    return this.content.addChild(view);
  }

  protected fillViews(): void {
    if (this.content.destroyed) return;
    this.softenEnds(this._itemList[0]);
    const first = Math.min(this.firstAt(this.way), this.lastFirst);
    if (!this.isReset && first === this.first) return;
    if (this.first === nowhere) this.hideHills();
    this.first = first;
    for (let slot = 0; slot < this._itemList.length; slot++) this.fillView(slot);
    if (this.isReset) engine.later.add(UiListBase, UiListBase.checkGuide);
    this.isReset = false;
    // Lists within the rows, such as their rewards, are filled after this one.
    engine.later.add(this, this.checkTaps);
  }

  private checkTaps(): void {
    if (!this.content.destroyed) this.lateTaps.check(this.rowsInSight, this.areRowsRead);
  }

  /** Hides the hills of the sheet behind the rows, now that their height is known. */
  private hideHills(): void {
    const { isVertical, list, perLine, spread, isFillGrid, _itemList: views } = this;
    const [row] = views;
    // The sheet can be seen between the cells of a grid, so it is covered only if the cells fill the whole box.
    const isFull = isFillGrid || (perLine === 1 && row !== undefined && hasGround(row));
    const height = Math.min(list.height, list.height - this.heightLeftBy(this.length));
    if (isVertical) hideHillsBehind(list, height, isFull && !spread);
  }

  private get rowsInSight(): Map<number, View> {
    const rows = this._itemList.map((view, slot) => [this.shown[slot], view] as const);
    return new Map(rows.filter(([position]) => position !== nowhere));
  }

  /** The first entry that is shown when the list is scrolled to its end. */
  private get lastFirst(): number {
    return Math.max(0, Math.ceil((this.length - this._itemList.length) / this.perLine)) * this.perLine;
  }

  /** Each view serves every n-th position, so the ones that stay in the window keep their views. */
  private fillView(slot: number): void {
    const { first, _itemList: views, shown } = this;
    const position = slot + Math.ceil((first - slot) / views.length) * views.length;
    // The guide finds entries by these names, wherever the player has scrolled.
    views[slot].name = this.viewNames[slot] + position;
    if (position >= this.length) {
      shown[slot] = nowhere;
      views[slot].visible = false;
      return;
    }
    this.place(views[slot], position);
    if (!this.isReset && shown[slot] === position) return;
    const { data } = this._itemDataList.get(position)!;
    if (shown[slot] !== position || !isSameEntry(data, this.shownData[slot])) showFromStart(views[slot]);
    shown[slot] = position;
    this.shownData[slot] = data;
    views[slot].visible = true;
    this.showItem(views[slot], position);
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
      view.isSelect = this.isSelected(this.shown[slot]);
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
    // In a list without a select method, a tap is left to the nodes around it.
    if (this.stopPropagation && this.onSelect.method) event.stopPropagation();
    const position = this.shown[slot];
    const item = this._itemDataList.get(position);
    this.lateTaps.onTap(position);
    if (event.isAnswered) return;
    if (!item || !this.isSelectable(item) || this.checkSelectHandler?.runWith(item) === false) return;
    if (this.onSelect.method) GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
    this.selectedIndex = position;
  }
}

/** The pop-up that is higher by as much as the box is. */
function popUpGrowingWith(box: Sprite): BaseDialog | null {
  if (box instanceof BaseDialog) return box.isPopUp ? box : null;
  const isStretched = box instanceof Component && box.top !== null && box.bottom !== null;
  return isStretched && box.parent ? popUpGrowingWith(box.parent) : null;
}

/** The server's records are new ones with each answer, and those of screens with each drawing. */
function isSameEntry(data: unknown, other: unknown): boolean {
  const subject = subjectOf(data);
  return data === other || (subject !== undefined && subject === subjectOf(other));
}

/** What an entry is about: its id, or else what it begins with, such as the row of a table. */
function subjectOf(entry: unknown): unknown {
  if (typeof entry !== 'object' || entry === null) return undefined;
  return 'id' in entry ? entry.id : Object.values(entry)[0];
}

/** What the player has pulled aside within a row, such as its rewards, belonged to the entry that it showed before. */
function showFromStart(row: Sprite): void {
  for (const child of row.children) {
    if (child instanceof ScrollBar) child.value = 0;
    else showFromStart(child);
  }
}
