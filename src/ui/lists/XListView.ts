import { EventType } from '#engine/core/EventType';
import { entryOf } from '#engine/core/entryOf';
import { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import { UIButton } from '../controls/UIButton.ts';
import { DefaultLayoutManager, type LayoutManager } from './DefaultLayoutManager.ts';
import { SoftPanel } from './SoftPanel.ts';
import type { XItemView, XViewHelper } from './XViewHelper.ts';

// biome-ignore lint/suspicious/noExplicitAny: each kind of entry has its own data
type HelperClass = new (data: any, index: number, parameter: unknown) => XViewHelper;

const elasticDistance = 200;

/**
 * A list whose entries differ in kind and height: messages, cards under headings. An entry gets its size and place
 * when the player first comes near it, and a view only while it can be seen.
 */
export class XListView extends SoftPanel {
  spaceX = 0;
  spaceY = 0;
  /** Handed to all entries. */
  parameter: Record<string, unknown> | null = null;
  private helperClass!: HelperClass;
  private _onSelect!: Handler;
  private layoutManager: LayoutManager = new DefaultLayoutManager();
  private _itemHelperList: XViewHelper[] = [];
  /** Views that wait for another entry of their kind. */
  private readonly _viewCache = new Map<number | string, XItemView[]>();
  /** The names that the views came with. */
  private readonly viewNames = new WeakMap<XItemView, string>();
  /** How many of the entries have their places, and how far down these reach. */
  private placed = 0;
  private end = 0;
  private _maxIndex = -1;

  /** The select method gets an entry's data, position and parameter, and its helper. */
  static InitInfo(
    caller: unknown,
    helperRender: HelperClass,
    width: number,
    height: number,
    onSelect: ((data: never, index: number, parameter: never, helper: never) => void) | null = null,
  ): XListView {
    const list = new XListView();
    list.helperClass = helperRender;
    list._onSelect = new Handler(caller, onSelect);
    list.vScrollBar.elasticDistance = elasticDistance;
    list.vScrollBar.on(EventType.CHANGE, list, list.fillLater);
    list.size(width, height);
    return list;
  }

  setSpace(x = 0, y = 0): void {
    this.spaceX = x;
    this.spaceY = y;
  }

  /** To be set before the entries. */
  setLayoutManager(manager: LayoutManager): void {
    this.layoutManager = manager;
  }

  // ---- entries ----

  get array(): readonly XViewHelper[] {
    return this._itemHelperList;
  }

  /** Shows other entries, from the first one on. */
  set array(values: readonly unknown[]) {
    if (this.destroyed) return;
    for (const helper of this._itemHelperList) this.release(helper);
    this._itemHelperList = [];
    this.placed = 0;
    this.end = 0;
    this.layoutManager.resize();
    for (const value of values) this.addItem(value);
    this.refresh();
    this.vScrollBar.value = 0;
  }

  /** Adds an entry at the end. The player stays where he is. */
  addItem(data: unknown): void {
    const index = (this._itemHelperList.at(-1)?.index ?? -1) + 1;
    this._itemHelperList.push(new this.helperClass(data, index, this.parameter));
    this.fillLater();
  }

  /** Drops the first entry. The others keep their places, and the list begins further down. */
  removeFirst(): void {
    const first = this._itemHelperList.shift();
    if (!first) return;
    this.release(first);
    this.placed = Math.max(0, this.placed - 1);
    this.refresh();
  }

  /** Entries have changed their heights: all are measured and placed once more. The player stays where he is. */
  placeAnew(): void {
    for (const helper of this._itemHelperList) {
      this.release(helper);
      helper.isLayout = false;
    }
    this.placed = 0;
    this.end = 0;
    this.layoutManager.resize();
    this.fillLater();
  }

  getItemHelper(index: number): XViewHelper | null {
    return this._itemHelperList[index - (this._itemHelperList[0]?.index ?? 0)] ?? null;
  }

  // ---- views ----

  get maxIndex(): number {
    return this._maxIndex;
  }

  private fillLater(): void {
    this.callLater(this.fill);
  }

  private fill(): void {
    this.placeUntil(this.value + this.height);
    // The end of the list is known only when its last entry has been measured: the player may be beyond it.
    this.refresh();
    const { _itemHelperList: helpers, placed } = this;
    // The entry placed last keeps its view, as it comes into sight next.
    for (let i = 0; i < placed - 1; i++) if (!this.isSeen(helpers[i])) this.release(helpers[i]);
    this._maxIndex = -1;
    for (let i = 0; i < placed; i++) {
      const helper = helpers[i];
      if (!this.isSeen(helper)) continue;
      if (!helper.itemView) this.bind(helper);
      this._maxIndex = helper.index;
    }
  }

  private isSeen(helper: XViewHelper): boolean {
    return helper.bottom > this.value && helper.y < this.value + this.height;
  }

  /** Measures and places entries until one lies below the given edge. */
  private placeUntil(edge: number): void {
    const { _itemHelperList: helpers } = this;
    for (let passed = this.placed; this.placed < helpers.length; ) {
      if ((helpers[this.placed - 1]?.y ?? 0) > edge) return;
      const helper = helpers[this.placed++];
      this.bind(helper);
      this.layoutManager.layout(helper, this);
      helper.isLayout = true;
      this.end = Math.max(this.end, helper.bottom);
      // Entries that are only measured on the way give their views back.
      while (helpers[passed].bottom < helper.y - this.height) this.release(helpers[passed++]);
    }
  }

  private bind(helper: XViewHelper): void {
    const view = this._viewCache.get(helper.getViewType())?.shift() ?? this.createItemView(helper);
    helper.bindView(view);
    view.name = this.viewNames.get(view)! + helper.index;
  }

  private createItemView(helper: XViewHelper): XItemView {
    const view = helper.createView();
    this.viewNames.set(view, view.name || 'item');
    if (this._onSelect.method) view.on(EventType.CLICK, this, this.onClickItem, [view]);
    return this.content.addChild(view);
  }

  private release(helper: XViewHelper): void {
    const view = helper.unBindView();
    if (!view) return;
    const kind = helper.getViewType();
    entryOf(this._viewCache, kind, () => []).push(view);
  }

  private onClickItem(view: XItemView, event: StageEvent): void {
    event.stopPropagation();
    UIButton.getPathName(event.target);
    const helper = this._itemHelperList.find(({ itemView }) => itemView === view);
    if (helper) this._onSelect.runWith([helper.dataSourse, helper.index, helper.parameter, helper]);
  }

  // ---- scrolling ----

  get value(): number {
    return this.vScrollBar.value;
  }

  /** How far it can be scrolled; without an end until the last entry has been measured. */
  get maxValue(): number {
    if (this.placed < this._itemHelperList.length) return Number.MAX_SAFE_INTEGER;
    return Math.max(this.minValue, this.end - this.height);
  }

  /** The height of all entries together. Those that have no place yet are taken to be as high as the others. */
  private get likelyHeight(): number {
    return this.placed > 0 ? ((this.end - this.minValue) * this._itemHelperList.length) / this.placed : 0;
  }

  private get minValue(): number {
    const first = this._itemHelperList[0];
    return first && first.index > 0 ? first.y : 0;
  }

  /** Whether the last entry can be seen, or the one before: who reads there wants to see what comes. */
  get isAtEnd(): boolean {
    const { _itemHelperList: helpers } = this;
    const before = helpers.at(-2) ?? helpers.at(-1);
    return !before || (before.isLayout && this.isSeen(before));
  }

  /** Shows an entry at the top, as far as the list reaches. */
  scrollToEntry(index: number): void {
    this.placeUntil(Number.POSITIVE_INFINITY);
    this.refresh();
    this.vScrollBar.value = Math.min(this.getItemHelper(index)?.y ?? 0, this.maxValue);
  }

  /** Shows the last entry. */
  scrollToEnd(): void {
    this.placeUntil(Number.POSITIVE_INFINITY);
    this.refresh();
    this.vScrollBar.value = this.maxValue;
  }

  /** Brings the range up to date; the entries tell it, not the views. */
  override refresh(): void {
    // The panel asks for it before there are entries.
    if (!this._itemHelperList) return;
    const { vScrollBar, minValue, height, likelyHeight } = this;
    vScrollBar.likelyMax = minValue + Math.max(0, likelyHeight - height);
    vScrollBar.thumbPercent = height / likelyHeight;
    vScrollBar.setRange(minValue, this.maxValue);
    vScrollBar.markBeside(this.width - this.content.fullWidth);
    this.soften();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.fillLater();
  }
}
