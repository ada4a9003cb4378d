import { EventType } from '../core/EventType.ts';
import type { Sprite } from '../display/Sprite.ts';
import { Rectangle } from '../geom/Rectangle.ts';
import { Box } from './Box.ts';
import { HScrollBar, type ScrollBar, VScrollBar } from './ScrollBar.ts';

type PanelDirection = 'vertical' | 'horizontal' | 'both';

const elasticDistance = 100;

/**
 * A window onto content that may be larger. Children go into the content box; the panel's own parts stay out of
 * their way. How far it scrolls follows the children by itself at the end of the frame, and at once by `refresh`.
 */
export class Panel extends Box {
  /** Clipped to the panel; its `scrollRect` is the part that can be seen. */
  readonly content = new PanelContent();
  readonly vScrollBar = new VScrollBar();
  readonly hScrollBar = new HScrollBar();
  private readonly window = new Rectangle();
  private _direction: PanelDirection = 'vertical';

  constructor() {
    super();
    this.content.name = 'content';
    for (const part of [this.content, this.vScrollBar, this.hScrollBar]) this.addPart(part);
    this.vScrollBar.right = this.vScrollBar.top = this.vScrollBar.bottom = 0;
    this.hScrollBar.left = this.hScrollBar.right = this.hScrollBar.bottom = 0;
    for (const bar of [this.vScrollBar, this.hScrollBar]) {
      bar.elasticDistance = elasticDistance;
      bar.isMarked = true;
      bar.on(EventType.CHANGE, this, this.scroll);
    }
    this.direction = 'vertical';
  }

  /** Which way the content scrolls. */
  get direction(): PanelDirection {
    return this._direction;
  }

  set direction(value: PanelDirection) {
    this._direction = value;
    this.vScrollBar.target = value === 'horizontal' ? null : this.content;
    this.hScrollBar.target = value === 'vertical' ? null : this.content;
    this.refresh();
  }

  /** Picture of the vertical bar; without one it drives the panel unseen. */
  get vScrollBarSkin(): string {
    return this.vScrollBar.skin;
  }

  set vScrollBarSkin(value: string) {
    this.vScrollBar.skin = value;
  }

  /** Measures the content now. The place where it stands stays, as far as the content still reaches. */
  refresh(): void {
    const { content, width, height, direction } = this;
    adjust(this.vScrollBar, direction === 'horizontal' ? height : content.fullHeight, height);
    adjust(this.hScrollBar, direction === 'vertical' ? width : content.fullWidth, width);
    this.vScrollBar.markBeside(width - content.fullWidth);
  }

  scrollTo(x = 0, y = 0): void {
    this.refresh();
    this.hScrollBar.value = x;
    this.vScrollBar.value = y;
  }

  private scroll(): void {
    const { content, window, width, height } = this;
    // Whole pixels, or texts would blur while they scroll.
    content.scrollRect = window.setTo(
      Math.round(this.hScrollBar.value),
      Math.round(this.vScrollBar.value),
      width,
      height,
    );
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.content.size(this.width, this.height);
    this.scroll();
    this.refresh();
  }

  /** Adds what stays in its place while the content scrolls. */
  protected addPart<T extends Sprite>(part: T): T {
    return super.addChildAt(part, Infinity);
  }

  // ---- children are those of the content ----

  private owns(child: Sprite): boolean {
    return child.parent === this;
  }

  override addChildAt<T extends Sprite>(child: T, index: number): T {
    return this.owns(child) ? super.addChildAt(child, index) : this.content.addChildAt(child, index);
  }

  override removeChild<T extends Sprite>(child: T): T {
    return this.owns(child) ? super.removeChild(child) : this.content.removeChild(child);
  }

  override removeChildren(): void {
    this.content.removeChildren();
  }

  override destroyChildren(): void {
    // At its own end the panel takes its parts along.
    if (this.destroyed) super.destroyChildren();
    else this.content.destroyChildren();
  }

  override get numChildren(): number {
    return this.content.numChildren;
  }

  override getChildAt(index: number): Sprite | null {
    return this.content.getChildAt(index);
  }

  override getChildByName(name: string): Sprite | null {
    return this.content.getChildByName(name);
  }

  override getChildIndex(child: Sprite): number {
    return this.content.getChildIndex(child);
  }
}

function adjust(bar: ScrollBar, full: number, seen: number): void {
  bar.setRange(0, full - seen);
  bar.thumbPercent = seen / full;
}

/** Is as large as its panel; its children may reach beyond. */
class PanelContent extends Box {
  get fullWidth(): number {
    return this.measureWidth();
  }

  get fullHeight(): number {
    return this.measureHeight();
  }

  protected override childChanged(): void {
    const panel = this.parent as Panel | null;
    panel?.callLater(panel.refresh);
  }
}
