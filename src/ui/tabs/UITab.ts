import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { doings } from '#core/net/Doings';
import { readAs } from '#core/reading';
import { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Box } from '#engine/ui/Box';
import { BaseDialog } from '../dialogs/BaseDialog.ts';
import { drawReading } from '../dialogs/drawReading.ts';
import { showHillsBelow } from '../dialogs/hideHills.ts';
import { openAsking } from '../dialogs/questions.ts';
import type { AnyItemView, ItemOf } from '../lists/UIListItemData.ts';
import { turnPage, UiListBase } from '../lists/UiListBase.ts';
import { RedPointMgr } from '../redPoints/RedPointMgr.ts';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';
import { type TabPage, type TabPageClass, UITabData } from './UITabData.ts';

/**
 * A bar of tabs, each with the page that it shows:
 *
 *     this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.pages);
 *     this.tabs.array = [
 *       UITab.GetItemData(0, '背包', null, BagPage),
 *       UITab.GetItemData(1, '碎片', null, ChipPage),
 *     ];
 *
 * Tabs that belong to a system, open with it and show its red points are made by `systemTab`.
 */
export class UITab<View extends AnyItemView = AnyItemView> extends UiListBase<View> {
  /** By their boxes. */
  private static readonly bars = new WeakMap<Sprite, UITab>();

  private screen!: Sprite;
  private onSelectHandler!: Handler;
  private subViewParent!: Sprite;
  /** Pages by the ids of their tabs. They end with their parent. */
  private readonly viewDict = new Map<number, TabPage>();
  /** What each page was told last. */
  private readonly told = new WeakMap<TabPage, readonly [data: unknown, parameter: unknown]>();
  /** The tab whose page is shown. */
  private currIndexData: UITabData | null = null;
  /** The tab that was shown last, also while its bar is made anew. */
  private lastShown: number | null = null;
  /** Whether one of the tabs has been chosen since they were set. */
  private isChosen = false;
  private isTapped = false;
  private isPlayersChoice = false;
  /** The tab that the screen was told of last. */
  private toldId: number | null = null;
  private _tabWidth = 0;
  private _tabHeight = 0;

  /**
   * Makes a tab bar in a box of the scene. Pages go into `subViewParent`, or onto the screen itself. The select method
   * gets the chosen tab when its page is there. The first tab is chosen by itself unless `isSelectOne` is false.
   */
  static SetUITab<View extends AnyItemView>(
    caller: Sprite,
    list: Box,
    itemRender: new () => View,
    subViewParent: Sprite | null = null,
    onSelect: ((tab: UITabData) => void) | null = null,
    isSelectOne = true,
  ): UITab<View> {
    const bar = new UITab<View>();
    bar.screen = caller;
    bar.onSelectHandler = new Handler(caller, onSelect);
    bar.subViewParent = subViewParent ?? caller;
    bar.InitInfo(bar, list, itemRender, bar.OnSelectTab, isSelectOne);
    UITab.bars.set(list, bar as UITab);
    if (caller instanceof BaseDialog) caller.pageTabs ??= bar as UITab;
    return bar;
  }

  /**
   * Tells the pop-up around the bar that it has pages. If the first one shows all entries, the pop-up is as high as
   * that one needs; otherwise it keeps its height, as other pages may need more. Where pictures stand in the place of names,
   * the pop-up says so itself.
   */
  protected override fitPopUp(): void {
    const dialog = dialogAround(this.list);
    if (!dialog || this.length < 2 || dialog.pageKind === 'parts') return;
    dialog.pageKind = this.array.get(0)?.name === '全部' ? 'parts' : 'others';
  }

  /** The bar that was made in a box, for whoever goes through all pages of a screen. */
  static inBox(box: Sprite): UITab | undefined {
    return UITab.bars.get(box);
  }

  /** A tab that is open once the system of `eventId` is. Its red point is the one with the tab's id unless given. */
  static GetItemData<Data>(
    childId: number,
    name: string,
    data: Data = null as Data,
    cls: TabPageClass | null = null,
    skin = '',
    eventId = 0,
    redId = -1,
  ): UITabData<Data> {
    const tab = new UITabData(childId, data);
    return Object.assign(tab, { name, cls, skin, eventId, redId: redId === -1 ? childId : redId });
  }

  // ---- tabs ----

  SetTabSize(width: number, height: number): void {
    this._tabWidth = width;
    this._tabHeight = height;
  }

  protected override get gridSize(): { width: number; height: number } {
    const { width, height } = super.gridSize;
    return { width: this._tabWidth || width, height: this._tabHeight || height };
  }

  override get array(): ReadonlyMap<number, ItemOf<View>> {
    return super.array;
  }

  /** Shows other tabs. No page is shown until one of them is chosen. */
  override set array(values: readonly unknown[]) {
    const isFirst = this.length === 0;
    this.hidePage();
    this.isChosen = false;
    super.array = values;
    // Screens hang marks on the views of their tabs right away.
    this.fillViews();
    // Later on the player stays where he has scrolled.
    if (isFirst && this.selectedIndex >= 0) this.ScrollTo(this.selectedIndex);
  }

  protected override toItem(value: unknown, position: number): ItemOf<View> {
    const tab = value instanceof UITabData ? value : UITab.GetItemData(position, nameOf(value), value);
    tab.width = this._tabWidth;
    tab.height = this._tabHeight;
    tab.parameter = this.parameter ?? tab.parameter;
    return tab as ItemOf<View>;
  }

  /** Every tab has a view, also beyond the edge. */
  protected override get viewsNeeded(): number {
    return this.length;
  }

  protected override showItem(view: View & { setDebugTabId?(id: number): void }, position: number): void {
    super.showItem(view, position);
    view.setDebugTabId?.(this.array.get(position)!.index);
  }

  protected override fillViews(): void {
    super.fillViews();
    // Each tab is filled anew when its red point changes, and this with it.
    if (this.arrows) readAs(null, () => this.markArrows());
  }

  /** What calls from a tab beyond the edge does so from the arrow that leads there. */
  private markArrows(): void {
    const { lineSize, viewport, way } = this;
    const calling = [...this.array.values()].flatMap((tab, place) =>
      isCalling(tab) ? (place + 0.5) * lineSize - way : [],
    );
    this.arrows?.mark(
      calling.some((middle) => middle < 0),
      calling.some((middle) => middle > viewport),
    );
  }

  setTabDataParameter(index: number, parameter: unknown): void {
    const tab = this.array.get(index);
    if (tab) tab.parameter = { ...tab.parameter, showparameter: parameter };
  }

  // ---- selection ----

  /** The place of the first tab with a red point, or of the first one: where a screen opens that is asked for no page. */
  get callingIndex(): number {
    return Math.max(0, [...this.array.values()].findIndex(isCalling));
  }

  override get selectedIndex(): number {
    return super.selectedIndex;
  }

  /**
   * Selects a tab if its system is open. Otherwise the selection stays; if none of the new tabs has been chosen yet,
   * the one at the former place is, or the first.
   */
  override set selectedIndex(index: number) {
    const tab: UITabData | undefined = this.array.get(index);
    // Tabs that are set anew are chosen anew, too.
    const before = super.selectedIndex;
    const isOther = this.isChosen || index !== before;
    if (!tab || tab.isOpen) super.selectedIndex = index;
    else if (!this.isChosen) super.selectedIndex = this.array.has(super.selectedIndex) ? super.selectedIndex : 0;
    const isRefused = index !== before && super.selectedIndex === before;
    // Links choose tabs that may lie beyond the edge.
    if (isOther && !isRefused && super.selectedIndex >= 0) this.bringIntoView(super.selectedIndex);
  }

  /** The selected tab, or an empty one. */
  get selectData(): UITabData {
    return this.array.get(this.selectedIndex) ?? new UITabData();
  }

  protected override isSelectable(): boolean {
    return true;
  }

  protected override OnSelectItem(slot: number, event: StageEvent): void {
    this.isTapped = true;
    super.OnSelectItem(slot, event);
    this.isTapped = false;
    GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
  }

  private OnSelectTab(tab: UITabData): void {
    this.isChosen = true;
    this.isPlayersChoice = this.isTapped;
    if (tab !== this.currIndexData) doings.turn();
    engine.later.add(this, this.RefreshSubView, [tab]);
    engine.later.queue(this, this.tellScreen, [tab]);
  }

  private tellScreen(tab: UITabData): void {
    if (this.screen.destroyed) return;
    const { screen } = this;
    const tell = () => openAsking(this.list, () => drawReading(screen, () => this.onSelectHandler.runWith(tab)));
    if (this.toldId === null || this.toldId === tab.childId) tell();
    else turnPage(tell);
    this.toldId = tab.childId;
    DispatchManager.dispatchEvent(ModuleCommand.FIRST_OPEN_GUIDE, `${this.screen.name}_${tab.childId}`);
  }

  // ---- pages ----

  /** The page of the chosen tab. */
  get curBaseView(): TabPage | null {
    return this.currIndexData ? (this.viewDict.get(this.currIndexData.childId) ?? null) : null;
  }

  /** Opens the page of the chosen tab again, for it to show what has changed. */
  ApplyRefreshView(): void {
    this.curBaseView?.onOpen(true);
  }

  private RefreshSubView(tab: UITabData): void {
    if (tab === this.currIndexData || this.subViewParent.destroyed) return;
    this.hidePage();
    this.currIndexData = tab;
    openAsking(this.list, () => this.showPage(tab));
    this.guardTurnedPage(tab);
  }

  /**
   * If the page changes without the player having chosen another tab, his next tap is ignored: it was meant for the
   * page before. Arrows that turn pages stay where they are, and can be tapped on.
   */
  private guardTurnedPage({ childId }: UITabData): void {
    const hasTurned = this.lastShown !== null && this.lastShown !== childId;
    if (hasTurned && !this.isPlayersChoice && !engine.pointer.isOnSame) engine.pointer.ignoreLateTaps();
    this.lastShown = childId;
  }

  private showPage(tab: UITabData): void {
    const page = this.pageOf(tab);
    if (!page) return;
    this.tell(page, tab);
    this.subViewParent.addChild(page);
    page.visible = true;
    drawReading(page, () => page.onOpen(true));
  }

  private hidePage(): void {
    const { curBaseView: page } = this;
    if (page) {
      page.visible = false;
      showHillsBelow(page);
    }
    this.currIndexData = null;
  }

  private pageOf(tab: UITabData): TabPage | null {
    const known = this.viewDict.get(tab.childId);
    if ((known && !known.destroyed) || !tab.cls) return known ?? null;
    const page = new tab.cls();
    // Pages may be as large as the screen: its title bar lies below them.
    page.mouseThrough = true;
    this.viewDict.set(tab.childId, page);
    return page;
  }

  /** Hands data and parameter of a tab to its page, again if they have changed, as links change them. */
  private tell(page: TabPage, { data, parameter }: UITabData): void {
    const told = this.told.get(page);
    if (told && told[0] === data && told[1] === parameter) return;
    this.told.set(page, [data, parameter]);
    page.onParameter?.(data, parameter);
  }
}

function nameOf(value: unknown): string {
  return (value as { name?: string } | null)?.name ?? '';
}

function dialogAround(node: Sprite | null): BaseDialog | null {
  return node instanceof BaseDialog || !node ? node : dialogAround(node.parent);
}

const isCalling = ({ eventId, redId }: UITabData) => RedPointMgr.ins.getRedVo(eventId, redId)?.isRedState === true;
