import { Rectangle } from '../geom/Rectangle.ts';
import type { Flow, FlowPiece } from '../text/flowText.ts';
import { TextControl } from '../text/TextControl.ts';

/** What happens to text that is larger than its room. */
type Overflow = 'visible' | 'hidden' | 'shrink';

/**
 * A text of one look. Without a given size it is as large as its text, at once, but keeps within a parent that has a
 * width: a text that is too long gets smaller letters, and goes on in another line when those can't be read any more.
 */
export class Label extends TextControl {
  private _text = '';
  private _overflow: Overflow = 'shrink';
  private _maxWidth: number | null = null;
  /** The width of the text in its own letters. */
  private fullWidth = 0;
  private isSmaller = false;
  /** The room that the text was laid out for. */
  private usedWidth: number | null = null;
  /**
   * Whether code has placed the label by its width, such as in the middle of its parent. It will do so again for
   * another text.
   */
  private isPlacedByWidth = false;

  constructor(text = '') {
    super();
    this._text = text;
  }

  get text(): string {
    return this._text;
  }

  set text(value: string) {
    // Tables and messages may lack the text that their type promises.
    const text = String(value ?? '');
    if (text === this._text) return;
    this._text = text;
    this.textChanged();
  }

  get overflow(): Overflow {
    return this._overflow;
  }

  set overflow(value: Overflow) {
    if (value === this._overflow) return;
    if (this._overflow === 'hidden') this.scrollRect = null;
    this._overflow = value;
    this.textChanged();
    this.clip();
  }

  /** How wide a label without a given size may become, where its parent has more room than it should take. */
  get maxWidth(): number | null {
    return this._maxWidth;
  }

  set maxWidth(value: number | null) {
    this._maxWidth = value;
    this.fitAgain();
  }

  protected pieces(): readonly FlowPiece[] {
    return [{ text: this._text, style: this.textStyle }];
  }

  protected override get isFitted(): boolean {
    return this._overflow === 'shrink';
  }

  protected override createLayout(): Flow {
    const flow = super.createLayout();
    this.fullWidth = flow.width;
    this.isSmaller = false;
    if (this._overflow !== 'shrink') return flow;
    this.usedWidth = this.innerWidth ?? this.roomAcross;
    const fitted = this.fitted(flow, this.usedWidth, this.roomDown);
    this.isSmaller = fitted !== flow;
    return fitted;
  }

  private get roomAcross(): number | null {
    const { _maxWidth: most } = this;
    const across = this.isPlacedByWidth ? this.parent!.width : this.widthInParent;
    const left = across && across / Math.abs(this.scaleX);
    const room = most === null || left === null ? (most ?? left) : Math.min(most, left);
    return room === null ? null : room - this.paddingAcross;
  }

  override get x(): number {
    return super.x;
  }

  override set x(value: number) {
    this.isPlacedByWidth = this.followsWidth(value);
    super.x = value;
    this.fitAgain();
  }

  private followsWidth(x: number): boolean {
    const { parent, centerX, right, anchorX } = this;
    if (centerX !== null || right !== null || anchorX || !parent?.hasOwnWidth) return false;
    if (!this.isLaidOut || this.isSmaller) return false;
    const free = parent.width - this.width * Math.abs(this.scaleX);
    return free > 0 && (Math.abs(x - free / 2) < 1 || Math.abs(x - free) < 1);
  }

  protected override parentResized(): void {
    super.parentResized();
    this.isPlacedByWidth &&= this.followsWidth(this.x);
    this.fitAgain();
  }

  /** Its place has changed, and with it its room. */
  private fitAgain(): void {
    if (this.needsOtherLayout) this.textChanged();
  }

  protected override get needsOtherLayout(): boolean {
    if (this._overflow !== 'shrink' || this.hasOwnWidth || this.fullWidth === 0) return false;
    const { roomAcross: width } = this;
    if (width === this.usedWidth) return false;
    return this.isSmaller || (width !== null && this.fullWidth > width);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.clip();
  }

  private clip(): void {
    if (this._overflow === 'hidden') this.scrollRect = new Rectangle(0, 0, this.width, this.height);
  }
}
