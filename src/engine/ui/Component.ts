import { Sprite } from '../display/Sprite.ts';
import { notch } from './notch.ts';

type Distance = number | null;

/**
 * Base of all controls: a node that can hold its place relative to its parent. The distances apply at once when
 * they are set and whenever the parent's size or the own size changes; null gives the place back to x and y.
 */
export class Component extends Sprite {
  private _left: Distance = null;
  private _right: Distance = null;
  private _top: Distance = null;
  private _bottom: Distance = null;
  private _centerX: Distance = null;
  private _centerY: Distance = null;
  private _topShare = 0;
  private _bottomShare = 0;
  private _notchShare = 0;
  private _disabled = false;
  private placing = false;

  get left(): Distance {
    return this._left;
  }

  set left(value: Distance) {
    this._left = value;
    this.place();
  }

  get right(): Distance {
    return this._right;
  }

  set right(value: Distance) {
    this._right = value;
    this.place();
  }

  get top(): Distance {
    return this._top;
  }

  set top(value: Distance) {
    this._top = value;
    this.place();
  }

  /** How much of the parent's height is added to `top`: with a half, whatever the parent grows by is shared above and below. */
  get topShare(): number {
    return this._topShare;
  }

  set topShare(value: number) {
    this._topShare = value;
    this.place();
  }

  /** How much of the parent's height is added to `bottom`: so things below each other grow together with the parent. */
  get bottomShare(): number {
    return this._bottomShare;
  }

  set bottomShare(value: number) {
    this._bottomShare = value;
    this.place();
  }

  /**
   * How much of the notch's height is added to `top`: with 1, a screen begins below the notch of the phone; with -1, a
   * picture in it goes up to the edge.
   */
  get notchShare(): number {
    return this._notchShare;
  }

  set notchShare(value: number) {
    this._notchShare = value;
    this.place();
  }

  get bottom(): Distance {
    return this._bottom;
  }

  set bottom(value: Distance) {
    this._bottom = value;
    this.place();
  }

  /** Distance of the own middle from the parent's. */
  get centerX(): Distance {
    return this._centerX;
  }

  set centerX(value: Distance) {
    this._centerX = value;
    this.place();
  }

  get centerY(): Distance {
    return this._centerY;
  }

  set centerY(value: Distance) {
    this._centerY = value;
    this.place();
  }

  /** Grey and deaf to the pointer. */
  get disabled(): boolean {
    return this._disabled;
  }

  set disabled(value: boolean) {
    if (value === this._disabled) return;
    this._disabled = value;
    this.gray = value;
    this.mouseEnabled = !value;
  }

  protected override parentResized(): void {
    this.place();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.place();
  }

  protected override scaleChanged(): void {
    super.scaleChanged();
    this.place();
  }

  /** How wide it may be where it stands without leaving its parent; null where nothing holds it. */
  protected get widthInParent(): number | null {
    if (!this.parent?.hasOwnWidth) return null;
    const room = this.roomWithin(this.parent.width);
    return room > 0 ? room : null;
  }

  private roomWithin(width: number): number {
    if (this._centerX !== null) return width - 2 * Math.abs(this._centerX);
    if (this._right !== null) return width - this._right;
    return this.anchorX === 0.5 ? 2 * Math.min(this.x, width - this.x) : width - this.x;
  }

  private place(): void {
    // Stretching changes the own size, which comes back here.
    if (!this.parent || this.placing) return;
    this.placing = true;
    this.placeAcross(this.parent);
    this.placeDown(this.parent);
    this.placing = false;
  }

  private placeAcross(parent: Sprite): void {
    const { _left: left, _right: right, _centerX: center } = this;
    if (left === null && right === null && center === null) return;
    // Mirrored ones fill the same place.
    const scale = Math.abs(this.scaleX);
    if (left !== null && right !== null) this.width = Math.max(0, (parent.width - left - right) / scale);
    const start = startWithin(parent.width, this.width * scale, left, right, center);
    this.x = start + (this.scaleX < 0 ? this.width - this.pivotX : this.pivotX) * scale;
  }

  private placeDown(parent: Sprite): void {
    const center = this._centerY;
    const bottom = this._bottom === null ? null : this._bottom + Math.round(this._bottomShare * parent.height);
    const moved = Math.round(this._topShare * parent.height) + this._notchShare * notch.height;
    const top = this._top === null ? null : this._top + moved;
    if (top === null && bottom === null && center === null) return;
    const scale = Math.abs(this.scaleY);
    if (top !== null && bottom !== null) this.height = Math.max(0, (parent.height - top - bottom) / scale);
    const start = startWithin(parent.height, this.height * scale, top, bottom, center);
    this.y = start + (this.scaleY < 0 ? this.height - this.pivotY : this.pivotY) * scale;
  }
}

/** Where something of a size begins in its parent; the middle wins over the near end, and that one over the far end. */
function startWithin(room: number, size: number, near: Distance, far: Distance, center: Distance): number {
  return center !== null ? (room - size) / 2 + center : (near ?? room - far! - size);
}
