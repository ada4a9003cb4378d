import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Box } from '#engine/ui/Box';
import { HScrollBar } from '#engine/ui/ScrollBar';
import { openAsking } from '../dialogs/questions.ts';
import type { AnyItemView, ItemOf } from './UIListItemData.ts';
import { UiListBase } from './UiListBase.ts';

const glideMs = 200;
const noLimit = -1;

/**
 * A row of cards to be dragged sideways. It comes to rest with a card in the middle, which is the selected one; the
 * others shrink with their distance from it and lie below.
 *
 *     this.rides = UIPageView.setUIPageView(this, this.ridesBox, RideCard, this.onSelect);
 *     this.rides.spaceX = -50;
 *     this.rides.array = rides;
 */
export class UIPageView<View extends AnyItemView = AnyItemView> extends UiListBase<View> {
  itemMaxScale = 1;
  itemMinScale = 0.6;
  /** Whether the next entries run the select method for the selected position; later ones always do. */
  private isOneSelect = true;
  private minShowIndex = noLimit;
  private maxShowIndex = noLimit;
  /** The card to which code has sent the row; null when the player moves it. */
  private wanted: number | null = null;

  static setUIPageView<View extends AnyItemView>(
    caller: unknown,
    list: Box,
    item: new () => View,
    onCallSelect: ((item: ItemOf<View>) => void) | null = null,
    isOneSelect = true,
  ): UIPageView<View> {
    const bar = list.addChildAt(new HScrollBar(), 0);
    bar.mouseWheelEnable = false;
    // A flick goes on by a card or two.
    bar.rollRatio = 0.9;
    const made = new UIPageView<View>();
    made.InitInfo(caller, list, item, onCallSelect);
    made.SetRepeat(0, 1);
    made.setHeadTailEmpty(0, 0);
    made.SetIndex(0);
    made.isOneSelect = isOneSelect;
    bar.on(EventType.START, made, made.onStart).on(EventType.END, made, made.onStop);
    bar.on(EventType.REMOVED, made, made.stopListening);
    return made;
  }

  // ---- selection ----

  override get selectedIndex(): number {
    return super.selectedIndex;
  }

  override set selectedIndex(index: number) {
    this.scrollToIndex(index, true);
  }

  /** Selects a card and brings it to the middle, gliding or at once. With `isForce` also the one that is selected. */
  scrollToIndex(index: number, isMoveAction = false, isForce = false): void {
    if (index === this.selectedIndex && !isForce) return;
    const bar = this.scrollBar!;
    const goal = this.withinLimits(index);
    const way = bar.inRange(goal * this.lineSize);
    if (isMoveAction && way !== bar.value) {
      this.wanted = goal;
      bar.slideTo(way, glideMs);
    } else {
      this.wanted = null;
      bar.value = way;
      this.changeSelectIndex(goal);
    }
  }

  /** For the arrows beside the row: so many cards on, but never past its ends. */
  turn(by: number): void {
    const index = this.selectedIndex + by;
    if (index >= 0 && index < this.length) this.scrollToIndex(index, true);
  }

  /** Positions that can't be selected lie before the first and after the last; -1 for no limit. */
  setLimit(minShowIndex: number, maxShowIndex: number): void {
    this.minShowIndex = minShowIndex;
    this.maxShowIndex = maxShowIndex;
  }

  private withinLimits(index: number): number {
    const { minShowIndex: min, maxShowIndex: max } = this;
    const raised = min === noLimit ? index : Math.max(index, min);
    return max === noLimit ? raised : Math.min(raised, max);
  }

  /** Selects a position without moving to it, and runs the select method. What that asks for is shown, as with tabs. */
  changeSelectIndex(index: number): void {
    openAsking(this.list, () => {
      super.selectedIndex = index;
    });
  }

  private onStart(): void {
    engine.stage.on(EventType.MOUSE_DOWN, this, this.finish);
  }

  private stopListening(): void {
    engine.stage.off(EventType.MOUSE_DOWN, this, this.finish);
  }

  /** A press ends the glide: a button that is pressed now is meant for the card that was about to be selected. */
  private finish(): void {
    this.scrollBar!.finishScroll();
    // Unless the press is on the row itself, which may be dragged on.
    if (this.scrollBar!.isMoving) this.wanted = null;
    else this.settle();
  }

  /** At the end of the frame: code that stops the row may go on changing it. */
  private onStop(): void {
    this.stopListening();
    engine.later.add(this, this.settle);
  }

  /** Selects the card in the middle, or goes on to the one that was meant if other entries have stopped the row. */
  private settle(): void {
    const bar = this.scrollBar!;
    if (bar.destroyed) return;
    const meant = Math.min(this.wanted ?? this.scrollIndex, Math.max(0, this.length - 1));
    const middle = this.withinLimits(meant);
    const way = bar.inRange(middle * this.lineSize);
    if (bar.value !== way) {
      bar.slideTo(way, glideMs);
    } else if (middle !== this.selectedIndex || this.wanted !== null) {
      this.wanted = null;
      this.changeSelectIndex(middle);
    }
  }

  protected override selectAtFirst(): void {
    const selected = Math.min(this.selectedIndex, Math.max(0, this.length - 1));
    if (this.isOneSelect) this.changeSelectIndex(selected);
    this.isOneSelect = true;
  }

  protected override isSelected(position: number): boolean {
    return position === this.selectedIndex;
  }

  /** Only what stands in the middle is selected: a tap on another card brings it there. */
  protected override OnSelectItem(slot: number, event: StageEvent): void {
    if (event.isAnswered) return;
    this.scrollToIndex(this.shown[slot], true);
  }

  // ---- layout ----

  protected override get linesSeen(): number {
    return Math.ceil((this.viewport + this.smallWidth) / this.lineSize);
  }

  protected override wayOf(count: number): number {
    return Math.max(0, count - 1) * this.lineSize;
  }

  protected override firstAt(way: number): number {
    return Math.max(0, Math.ceil((way - (this.viewport + this.smallWidth) / 2) / this.lineSize));
  }

  protected override place(view: Sprite, position: number): void {
    view.anchor(0.5);
    view.pos(position * this.lineSize + this.viewport / 2, this.gridSize.height / 2);
  }

  private get smallWidth(): number {
    return this.gridSize.width * this.itemMinScale;
  }

  protected override fillViews(): void {
    super.fillViews();
    this.scaleViews();
  }

  private scaleViews(): void {
    const { itemMaxScale: max, itemMinScale: min, scrollIndex, viewport } = this;
    const middle = viewport / 2 + this.scrollBar!.value;
    const cardWidth = this.gridSize.width;
    this.itemList.forEach((view, slot) => {
      const distance = Math.abs(view.x - middle);
      view.scale(Math.max(min, max - ((max - min) * distance) / cardWidth));
      view.zOrder = -Math.abs(this.shown[slot] - scrollIndex);
    });
  }
}
