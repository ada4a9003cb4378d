import { EventType } from '../core/EventType.ts';
import type { StageEvent } from '../core/StageEvent.ts';
import type { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';
import { Point } from '../geom/Point.ts';
import type { Rectangle } from '../geom/Rectangle.ts';
import { Box } from './Box.ts';
import { Image } from './Image.ts';
import { ScrollMotion } from './ScrollMotion.ts';
import { scrollPress } from './ScrollPress.ts';

const smallestThumb = 40;
/** How thick the line is by which bars without a picture tell that there is more. */
const lineThickness = 4;
/** How far that line reaches beside what fills the window: on its frames nobody would see it. */
const lineReach = 7;
const lineLook = { color: '#a87d45', alpha: 0.75 };
const leastWheelStep = 80;

const place = new Point();

/**
 * The scroll value of a list or panel, and what drives it: fingers on the target, the mouse wheel, the bar's own
 * thumb, code. It drives the content also while it is hidden or has no skin.
 *
 * Raises CHANGE at each new value, START when the player begins to scroll and END when the content has come to rest.
 */
export abstract class ScrollBar extends Box {
  abstract readonly isVertical: boolean;
  /** How far one step goes. */
  scrollSize = 1;
  /** How far the content gives way when it is pulled beyond its ends; 0 for hard ends. `value` is out of range then. */
  elasticDistance = 0;
  /** How long the content takes to come back from beyond its ends, in ms. */
  elasticBackTime = 300;
  /** Share of a fling's speed that is left after each sixtieth of a second. */
  rollRatio = 0.96;
  touchScrollEnable = true;
  mouseWheelEnable = true;
  /** Whether a bar without a picture draws a slim line where its thumb would be. */
  isMarked = false;
  /**
   * Lines of a picker wheel: x blank ones at the head, y at the tail, `width` in all, `height` pixels each. With it
   * the content comes to rest on whole lines.
   */
  hackertemp: Rectangle | null = null;

  /** The expected end while `max` isn't known yet, for drawing the mark. */
  likelyMax = Number.POSITIVE_INFINITY;

  private _min = 0;
  private _max = 0;
  private _value = 0;
  private _thumbPercent = 1;
  private _target: Sprite | null = null;
  private _thumb: Image | null = null;
  private readonly motion = new ScrollMotion(this);

  // ---- value ----

  get value(): number {
    return this._value;
  }

  set value(value: number) {
    this.stopScroll();
    this.change(this.inRange(value));
  }

  get min(): number {
    return this._min;
  }

  set min(value: number) {
    this.setRange(value, this._max);
  }

  get max(): number {
    return this._max;
  }

  set max(value: number) {
    this.setRange(this._min, value);
  }

  /** Sets the range; the value stays as far as the range allows. */
  setRange(min: number, max: number): void {
    this._min = min;
    // Content shorter than its view may give a range that ends below its start: there is nothing to scroll then.
    this._max = Math.max(min, max);
    // What moves may be beyond its end, and comes back by itself.
    if (this.motion.isMoving) this.moveTo(this._value);
    else this.change(this.inRange(this._value));
    this.placeThumb();
  }

  inRange(value: number): number {
    return Math.min(Math.max(value, this._min), this._max);
  }

  /** For the motion: the value may lie beyond the ends as far as they give way. */
  moveTo(value: number): void {
    const { elasticDistance } = this;
    this.change(Math.min(Math.max(value, this._min - elasticDistance), this._max + elasticDistance));
  }

  private change(value: number): void {
    if (value === this._value || Number.isNaN(value)) return;
    this._value = value;
    this.placeThumb();
    this.event(EventType.CHANGE);
  }

  // ---- scrolling ----

  /** The node whose content scrolls: fingers and wheel on it move the value. */
  get target(): Sprite | null {
    return this._target;
  }

  set target(value: Sprite | null) {
    this._target?.off(EventType.MOUSE_DOWN, this, this.onPress).off(EventType.MOUSE_WHEEL, this, this.onWheel);
    this._target = value;
    value?.on(EventType.MOUSE_DOWN, this, this.onPress).on(EventType.MOUSE_WHEEL, this, this.onWheel);
  }

  get isMoving(): boolean {
    return this.motion.isMoving;
  }

  /** Ends at once what flies on by itself; a finger that drags keeps its hold. */
  stopScroll(): void {
    this.motion.stop();
  }

  /** Brings what glides by itself to where it was going. */
  finishScroll(): void {
    this.motion.finish();
  }

  /** Glides to a value, unless a finger holds the content. */
  slideTo(value: number, duration: number): void {
    this.motion.slideTo(value, duration);
  }

  /** Glides on by about so many pixels, to where no line is cut. Several in a row add up. */
  slide(distance: number, duration: number): void {
    const lines = Math.round((this.motion.goal + distance) / this.scrollSize);
    this.slideTo(lines * this.scrollSize, duration);
  }

  get canDrag(): boolean {
    return this.touchScrollEnable && this._max > this._min && !this.destroyed;
  }

  /** Follows the finger, which has come from the given point of the stage. */
  drag(stageX: number, stageY: number): void {
    this.motion.drag(this.placeOf(stageX, stageY));
  }

  /** Where the finger is along the way of the content. */
  get fingerPlace(): number {
    return this.placeOf(engine.pointer.x, engine.pointer.y);
  }

  private placeOf(stageX: number, stageY: number): number {
    place.setTo(stageX, stageY);
    (this._target ?? this).parent?.globalToLocal(place);
    return this.isVertical ? place.y : place.x;
  }

  /** Height of the lines on which the content comes to rest; 0 when it may rest anywhere. */
  get lineSize(): number {
    return this.hackertemp?.height ?? 0;
  }

  /** The place nearest to a value where the content may come to rest. */
  restingPlace(value: number): number {
    const { lineSize } = this;
    return this.inRange(lineSize > 0 ? Math.round(this.inRange(value) / lineSize) * lineSize : value);
  }

  onStart(): void {
    this.event(EventType.START);
  }

  onEnd(): void {
    this.event(EventType.END);
  }

  private onPress(event: StageEvent): void {
    if (event.touchId !== 0 || !this.touchScrollEnable) return;
    // A tap that stops a fling is meant for the list, not for the cell under it.
    if (this.motion.hold()) engine.pointer.cancelClick();
    scrollPress.join(this, event);
  }

  private onWheel(event: StageEvent): void {
    if (!this.mouseWheelEnable) return;
    const step = this.lineSize || Math.max(this.scrollSize, leastWheelStep);
    const roll = () => this.motion.roll(-event.delta * step);
    // Wheels are turned up and down: what goes sideways takes only what nothing around it can use.
    if (!this.isVertical) event.atLast ??= roll;
    // At the end of the way the wheel moves what lies around.
    else if (roll()) event.stopPropagation();
  }

  // ---- the bar itself ----

  /** The picture of the thumb; without one there is nothing to see. */
  get skin(): string {
    return this._thumb?.skin ?? '';
  }

  set skin(value: string) {
    this.mouseEnabled = value !== '';
    if (value || this._thumb) this.thumb.skin = value;
  }

  get sizeGrid(): string {
    return this._thumb?.sizeGrid ?? '';
  }

  set sizeGrid(value: string) {
    this.thumb.sizeGrid = value;
  }

  private get thumb(): Image {
    if (!this._thumb) {
      this._thumb = this.addChild(new Image());
      this.placeThumb();
    }
    return this._thumb;
  }

  /** Length of the thumb as a share of the bar: how much of the content can be seen at once. */
  get thumbPercent(): number {
    return this._thumbPercent;
  }

  set thumbPercent(value: number) {
    this._thumbPercent = value > 0 && value < 1 ? value : 1;
    this.placeThumb();
  }

  private get length(): number {
    return this.isVertical ? this.height : this.width;
  }

  private get thumbLength(): number {
    return Math.min(this.length, Math.max(smallestThumb, this.length * this._thumbPercent));
  }

  private get shownRange(): number {
    return Math.min(this._max, this.likelyMax) - this._min;
  }

  private placeThumb(): void {
    const { _thumb: thumb, thumbLength } = this;
    const { shownRange: range } = this;
    const share = range > 0 ? Math.min(1, (this.inRange(this._value) - this._min) / range) : 0;
    const start = share * (this.length - thumbLength);
    if (this.isMarked) this.drawLine(start, range > 0 && !thumb?.skin ? thumbLength : 0);
    if (!thumb) return;
    // Where everything can be seen there is nothing to take hold of.
    thumb.visible = range > 0;
    if (this.isVertical) {
      thumb.y = start;
      thumb.height = thumbLength;
      if (this.hasOwnWidth) thumb.width = this.width;
    } else {
      thumb.x = start;
      thumb.width = thumbLength;
      if (this.hasOwnHeight) thumb.height = this.height;
    }
  }

  /** Draws the line beside the content, which leaves that much room at its right. */
  markBeside(room: number): void {
    if (this.isMarked && this.isVertical && !this.skin) this.right = Math.min(0, Math.max(0, room) - lineReach);
  }

  private drawLine(start: number, length: number): void {
    const { graphics, isVertical } = this;
    graphics.clear();
    if (length === 0) return;
    const across = -lineThickness;
    const end = start + length;
    const points = isVertical
      ? [across, start, 0, start, 0, end, across, end]
      : [start, across, start, 0, end, 0, end, across];
    graphics.add({ kind: 'shape', points, ...lineLook });
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.placeThumb();
  }

  /** Lists drop all listeners of a bar that they take over, so the thumb can't rely on one. */
  override event(type: string, data?: unknown): boolean {
    if (type === EventType.MOUSE_DOWN) this.dragThumb();
    return super.event(type, data);
  }

  private dragThumb(): void {
    const free = this.length - this.thumbLength;
    if (free > 0 && this.canDrag) this.motion.drag(this.fingerPlace, -this.shownRange / free);
  }

  override destroy(destroyChild = true): void {
    this.target = null;
    super.destroy(destroyChild);
  }
}

export class VScrollBar extends ScrollBar {
  readonly isVertical = true;
}

export class HScrollBar extends ScrollBar {
  readonly isVertical = false;
}
