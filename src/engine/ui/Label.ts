import { Rectangle } from '../geom/Rectangle.ts';
import type { Flow, FlowPiece } from '../text/flowText.ts';
import { TextControl } from '../text/TextControl.ts';

/** What happens to text that is larger than its label. */
export type Overflow = 'visible' | 'hidden' | 'shrink';

/** Letters below this share of their size can't be read any more. */
const smallestShare = 0.6;

/** A text of one look. Without a given size it is as large as its text, at once. */
export class Label extends TextControl {
  private _text = '';
  private _overflow: Overflow = 'visible';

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

  protected pieces(): readonly FlowPiece[] {
    return [{ text: this._text, style: this.textStyle }];
  }

  protected override createLayout(): Flow {
    let flow = super.createLayout();
    if (this._overflow !== 'shrink') return flow;
    const smallest = this.fontSize * smallestShare;
    for (let size = this.fontSize - 1; size >= smallest && this.isTooLarge(flow); size--) {
      const pieces = this.pieces().map((piece) => ({ ...piece, style: { ...piece.style, size } }));
      flow = this.flowOf(pieces, size);
    }
    return flow;
  }

  private isTooLarge({ width, height }: Flow): boolean {
    const { innerWidth, innerHeight } = this;
    return (innerWidth !== null && width > innerWidth) || (innerHeight !== null && height > innerHeight);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.clip();
  }

  private clip(): void {
    if (this._overflow === 'hidden') this.scrollRect = new Rectangle(0, 0, this.width, this.height);
  }
}
