import { EventType } from '../core/EventType.ts';
import type { TextCommand } from '../display/Graphics.ts';
import { Rectangle } from '../geom/Rectangle.ts';
import { Component } from '../ui/Component.ts';
import { VScrollBar } from '../ui/ScrollBar.ts';
import { type Align, type Flow, type FlowPiece, flowText } from './flowText.ts';
import { boldWeight, plainWeight, textDefaults } from './fonts.ts';
import { textMeasurer } from './measure.ts';
import type { TextLayout, TextStyle } from './TextLayout.ts';

type VerticalAlign = 'top' | 'middle' | 'bottom';

/** Room around the text: top, right, bottom, left; as a list or as one text with commas. */
export type Padding = string | readonly number[];

/** Smaller letters can hardly be read on a phone. Texts that are meant to be smaller keep their size. */
const smallestLetters = 16;
/** Lines may stick out of their room by so much of their height: letters have air above and below. */
const airBetweenLines = 0.25;

const noText: TextLayout = { runs: [], width: 0, height: 0 };

/**
 * Base of everything that shows text: its look, its place within the control, and its size. The text is laid out
 * when somebody asks for its size or draws it, so a dozen settings in a row cost one layout.
 */
export abstract class TextControl extends Component {
  private look: TextStyle = {
    font: textDefaults.font,
    size: textDefaults.size,
    weight: plainWeight,
    italic: false,
    underline: false,
    color: '#000000',
    stroke: 0,
    strokeColor: '#000000',
    letterSpacing: 0,
  };
  private _align: Align = 'left';
  private _valign: VerticalAlign = 'top';
  private _wordWrap = false;
  private _leading = 0;
  private _lineHeight = 0;
  private room: readonly number[] = [0, 0, 0, 0];
  private _maxHeight: number | null = null;
  private flow: Flow | null = null;
  private flowVersion = 0;
  /** Drags a text through its room that is too long for it. */
  private scrollBar: VScrollBar | null = null;
  /** What it drags: another text begins at its beginning. */
  private draggedWords = '';

  protected readonly textCommand: TextCommand = new FlowCommand(this);

  constructor() {
    super();
    this.graphics.add(this.textCommand);
  }

  // ---- look ----

  get font(): string {
    return this.look.font;
  }

  set font(value: string) {
    this.restyle('font', value || textDefaults.font);
  }

  get fontSize(): number {
    return this.look.size;
  }

  set fontSize(value: number) {
    this.restyle('size', value);
  }

  get color(): string {
    return this.look.color;
  }

  set color(value: string) {
    this.restyle('color', value);
  }

  /** Thickness of the letters: 500 is plain, 700 bold, 800 for headings. */
  get weight(): number {
    return this.look.weight;
  }

  set weight(value: number) {
    this.restyle('weight', value);
  }

  get bold(): boolean {
    return this.weight >= boldWeight;
  }

  set bold(value: boolean) {
    if (value !== this.bold) this.weight = value ? boldWeight : plainWeight;
  }

  get italic(): boolean {
    return this.look.italic;
  }

  set italic(value: boolean) {
    this.restyle('italic', value);
  }

  get underline(): boolean {
    return this.look.underline;
  }

  set underline(value: boolean) {
    this.restyle('underline', value);
  }

  /** Pixels of outline around the letters. */
  get stroke(): number {
    return this.look.stroke;
  }

  set stroke(value: number) {
    this.restyle('stroke', value);
  }

  get strokeColor(): string {
    return this.look.strokeColor;
  }

  set strokeColor(value: string) {
    this.restyle('strokeColor', value);
  }

  get letterSpacing(): number {
    return this.look.letterSpacing;
  }

  set letterSpacing(value: number) {
    this.restyle('letterSpacing', value);
  }

  /** The look as one object, as texts are measured and drawn with. */
  get textStyle(): TextStyle {
    return this.look;
  }

  private restyle<Name extends keyof TextStyle>(name: Name, value: TextStyle[Name]): void {
    if (value === this.look[name]) return;
    this.look = { ...this.look, [name]: value };
    this.textChanged();
  }

  // ---- place ----

  get align(): Align {
    return this._align;
  }

  set align(value: Align) {
    if (value === this._align) return;
    this._align = value;
    this.textChanged();
  }

  get valign(): VerticalAlign {
    return this._valign;
  }

  set valign(value: VerticalAlign) {
    if (value === this._valign) return;
    this._valign = value;
    this.textChanged();
  }

  /** Breaks lines at the control's width, if it was given one. */
  get wordWrap(): boolean {
    return this._wordWrap;
  }

  set wordWrap(value: boolean) {
    if (value === this._wordWrap) return;
    this._wordWrap = value;
    this.textChanged();
  }

  /** Additional room between lines. */
  get leading(): number {
    return this._leading;
  }

  set leading(value: number) {
    if (value === this._leading) return;
    this._leading = value;
    this.textChanged();
  }

  /** The whole height of a line, leading included; 0 leaves it to font and leading. */
  get lineHeight(): number {
    return this._lineHeight;
  }

  set lineHeight(value: number) {
    if (value === this._lineHeight) return;
    this._lineHeight = value;
    this.textChanged();
  }

  get padding(): string {
    return this.room.join(',');
  }

  set padding(value: Padding) {
    const sides = typeof value === 'string' ? value.split(',').map(Number) : value;
    this.room = [0, 1, 2, 3].map((side) => sides[side] || 0);
    this.textChanged();
  }

  // ---- size ----

  /** Size of the text itself, padding left aside. */
  get textWidth(): number {
    return this.layout.width;
  }

  get textHeight(): number {
    return this.layout.height;
  }

  /** At the left and the right together. */
  protected get paddingAcross(): number {
    const [, right, , left] = this.room;
    return left + right;
  }

  protected override measureWidth(): number {
    return this.textWidth + this.paddingAcross;
  }

  protected override measureHeight(): number {
    const [top, , bottom] = this.room;
    return Math.min(this.textHeight + top + bottom, this.overhang > 0 ? this._maxHeight! : Number.POSITIVE_INFINITY);
  }

  /** How high a text without a given height may become before it gets smaller letters, and then is dragged. */
  get maxHeight(): number | null {
    return this._maxHeight;
  }

  set maxHeight(value: number | null) {
    this._maxHeight = value;
    this.textChanged();
  }

  protected override sizeChanged(): void {
    this.dropLayout();
    super.sizeChanged();
  }

  // ---- layout ----

  /** What is to be shown, in order. */
  protected abstract pieces(): readonly FlowPiece[];

  /** To be called when the text, its look or its place changed. */
  protected textChanged(): void {
    // A size that was given doesn't follow the text.
    if (this.hasOwnWidth && this.hasOwnHeight) this.dropLayout();
    else this.sizeChanged();
  }

  protected dropLayout(): void {
    this.flow = null;
    this.graphics.changed();
    if (this.roomDown !== null && this.isOnStage) this.callLater(this.fitIntoRoom);
  }

  /** Its size has been asked for since the text changed. */
  protected get isLaidOut(): boolean {
    return this.flow !== null;
  }

  protected get layout(): Flow {
    if (!this.flow || this.flowVersion !== textMeasurer.version || this.needsOtherLayout) {
      // The layout is outdated by a new font or another size, but the renderer doesn't know yet.
      if (this.flow) this.graphics.changed();
      this.flow = this.createLayout();
      this.flowVersion = textMeasurer.version;
    }
    return this.flow;
  }

  /** Whether the layout was made for another room. */
  protected get needsOtherLayout(): boolean {
    return false;
  }

  protected createLayout(): Flow {
    return this.flowOf(this.pieces(), this.fontSize);
  }

  protected flowOf(
    pieces: readonly FlowPiece[],
    baseSize: number,
    width = this.innerWidth,
    wrap = this.wordWrap,
  ): Flow {
    const { align, leading, lineHeight: lines, fontSize } = this;
    const lineHeight = (lines * baseSize) / fontSize;
    return flowText(pieces, { width, wrap, align, leading, lineHeight, baseSize });
  }

  /**
   * The same text in the largest letters with which it has room. Where those can't be read any more it keeps the smallest
   * ones and goes on in another line; lines that have no room below are dragged into sight.
   */
  protected fitted(flow: Flow, width: number | null, height: number | null): Flow {
    const fits = (one: Flow) => (width === null || one.width <= width) && (height === null || one.height <= height);
    if (fits(flow)) return flow;
    const smallest = Math.min(this.fontSize, smallestLetters);
    const flowAt = (size: number, lineWidth = this.innerWidth, wrap = this.wordWrap) => {
      const sizeOf = (full: number) => Math.max(Math.min(full, smallest), Math.round((full * size) / this.fontSize));
      const scaled = (style: TextStyle) => ({ ...style, size: sizeOf(style.size) });
      const pieces = this.pieces().map((piece) => ({ ...piece, style: scaled(piece.style) }));
      return this.flowOf(pieces, size, lineWidth, wrap);
    };
    for (let size = this.fontSize - 1; size >= smallest; size--) {
      const smaller = flowAt(size);
      if (fits(smaller)) return smaller;
    }
    const wrapped = flowAt(smallest, width ?? this.innerWidth, true);
    // Lines are aligned to each other where the control is only as wide as they are.
    return this.hasOwnWidth ? wrapped : flowAt(smallest, wrapped.width, true);
  }

  /** Room for the text; null when it takes what it needs. */
  protected get innerWidth(): number | null {
    return this.hasOwnWidth ? this.width - this.paddingAcross : null;
  }

  protected get innerHeight(): number | null {
    const [top, , bottom] = this.room;
    return this.hasOwnHeight ? this.height - top - bottom : null;
  }

  /** How high the text may be at the most. */
  protected get roomDown(): number | null {
    const [top, , bottom] = this.room;
    return this.innerHeight ?? (this._maxHeight === null ? null : this._maxHeight - top - bottom);
  }

  /** Where the text begins within the control. */
  get textX(): number {
    return this.room[3];
  }

  get textY(): number {
    const free = this.innerHeight === null || this.overhang > 0 ? 0 : this.innerHeight - this.textHeight;
    const above = this.valign === 'top' ? 0 : this.valign === 'middle' ? free / 2 : free;
    return this.room[0] + above;
  }

  // ---- texts that are too long for their room ----

  /** Whether the text may be made to fit: smaller, or to be dragged. */
  protected get isFitted(): boolean {
    return true;
  }

  /** By how much the text is higher than its room, where several lines are. */
  private get overhang(): number {
    const { roomDown: room } = this;
    if (room === null || !this.isFitted) return 0;
    const { lineCount, height } = this.layout;
    return lineCount > 1 && height - room > (airBetweenLines * height) / lineCount ? height - room : 0;
  }

  private fitIntoRoom(): void {
    const { overhang } = this;
    if (overhang > 0) this.scrollBar ??= this.createScrollBar();
    else if (!this.scrollBar) return;
    this.scrollBar!.thumbPercent = this.height / (this.height + overhang);
    this.scrollBar!.setRange(0, overhang);
    const words = this.words;
    if (words !== this.draggedWords) this.scrollBar!.value = 0;
    this.draggedWords = words;
    this.showWindow();
  }

  /** The text without its numbers: a countdown in it doesn't make it another one. */
  private get words(): string {
    return this.pieces()
      .map(({ text }) => text)
      .join('')
      .replace(/\d+/g, '');
  }

  private createScrollBar(): VScrollBar {
    const bar = this.addChild(new VScrollBar());
    bar.isMarked = true;
    bar.target = this;
    bar.on(EventType.CHANGE, this, this.showWindow);
    return bar;
  }

  private showWindow(): void {
    const { width, height } = this;
    const { value, max } = this.scrollBar!;
    // Whole pixels, or the letters would blur.
    const top = Math.round(value);
    this.scrollRect = max > 0 ? new Rectangle(0, top, width, height) : null;
    this.scrollBar!.pos(width, top);
    this.scrollBar!.height = height;
  }

  /** What the renderer draws now. */
  get drawnText(): TextLayout {
    return this.isTextHidden ? noText : this.layout;
  }

  /** Whether something else shows the text for the moment. */
  protected get isTextHidden(): boolean {
    return false;
  }

  // ---- late fonts ----

  protected override onDisplay(): void {
    super.onDisplay();
    this.refreshFont();
    if (this.roomDown !== null) this.callLater(this.fitIntoRoom);
  }

  /** Draws anew if a font has come since the text was laid out. */
  refreshFont(): void {
    if (this.flow && this.flowVersion !== textMeasurer.version) this.textChanged();
  }
}

/** Lays the text out when the renderer comes for it. */
class FlowCommand implements TextCommand {
  readonly kind = 'text';
  private readonly control: TextControl;

  constructor(control: TextControl) {
    this.control = control;
  }

  get layout(): TextLayout {
    return this.control.drawnText;
  }

  get x(): number {
    return this.control.textX;
  }

  get y(): number {
    return this.control.textY;
  }
}
