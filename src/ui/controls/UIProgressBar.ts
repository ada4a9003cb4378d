import { StringUtil } from '#core/util/StringUtil';
import type { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';
import type { Box } from '#engine/ui/Box';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';

/**
 * Makes a progress bar of a box of the scene with the children "bar" and, as the design has them, "bg", "value" (a
 * label) and "effect" (which stays at the bar's end).
 */
export class UIProgressBar {
  protected box!: Box;
  protected _bar!: Image;
  private bg: Image | null = null;
  private label: Label | null = null;
  private effect: Sprite | null = null;
  private format = '';
  private isVertical = false;
  /** What a masked bar shows of its picture; others are stretched. */
  private shown: Rectangle | null = null;
  private fullWidth = 0;
  private fullHeight = 0;
  private share = 0;
  private current = 0;
  maxValue = 0;

  /** The format's "{0}" is the value, "{1}" the maximum. A masked bar uncovers its picture instead of stretching it. */
  static SetUIProgressBar<Bar extends UIProgressBar>(
    this: new () => Bar,
    _caller: unknown,
    box: Box,
    format = '{0}/{1}',
    showEffect = false,
    masked = false,
    vertical = false,
  ): Bar {
    const made = new this();
    made.InitInfo(box, format, showEffect, masked, vertical);
    return made;
  }

  protected InitInfo(box: Box, format: string, showEffect: boolean, masked: boolean, vertical: boolean): void {
    this.box = box;
    this._bar = box.getChildByName('bar') as Image;
    this.bg = box.getChildByName('bg') as Image | null;
    this.label = box.getChildByName('value') as Label | null;
    this.effect = box.getChildByName('effect');
    if (this.effect) this.effect.visible = showEffect;
    this.format = format;
    this.isVertical = vertical;
    this.fullWidth = this._bar.width;
    this.fullHeight = this._bar.height;
    this.shown = masked ? new Rectangle() : null;
    this.SetValue(0);
  }

  get bar(): Image {
    return this._bar;
  }

  /** Width of the full bar. */
  get maxWidth(): number {
    return this.fullWidth;
  }

  // ---- value ----

  /** Fills the bar by current / max. Without a maximum the last one counts; before the first one, nothing is told. */
  SetValue(current: number, max = 0): void {
    if (max > 0) this.maxValue = max;
    this.current = current;
    this.SetValueTxt(this.maxValue > 0 ? StringUtil.Format(this.format, Math.floor(current), this.maxValue) : '');
    this.fill(this.maxValue > 0 ? current / this.maxValue : 0);
  }

  /** Nothing more is wanted. */
  fillUp(text: string): void {
    this.SetValue(1, 1);
    this.SetValueTxt(text);
  }

  /** How near somebody is to a goal: what he has beyond it isn't told, unlike that of a stock. */
  SetProgress(done: number, goal: number): void {
    this.SetValue(Math.min(done, goal), goal);
  }

  /** The filled share, 0 to 1. */
  get value(): number {
    return this.share;
  }

  /** The absolute value, for tweens. */
  get showValue(): number {
    return this.current;
  }

  set showValue(value: number) {
    this.SetValue(value);
  }

  /** Fills the bar and leaves the label as it is. */
  set percentValue(share: number) {
    this.fill(share);
  }

  ClearVlaue(): void {
    this.fill(0);
    this.SetValueTxt('');
  }

  private fill(share: number): void {
    const { _bar: bar, effect, shown, isVertical } = this;
    this.share = Math.min(Math.max(share, 0), 1);
    if (bar.destroyed) return;
    const width = this.fullWidth * (isVertical ? 1 : this.share);
    const height = this.fullHeight * (isVertical ? this.share : 1);
    if (shown) bar.scrollRect = shown.setTo(0, 0, width, height);
    else bar.size(width, height);
    if (isVertical && effect) effect.y = bar.y + height;
    else if (effect) effect.x = bar.x + width;
  }

  // ---- look ----

  SetValueTxt(text: string): void {
    if (this.label) this.label.text = text;
  }

  set textVisible(value: boolean) {
    if (this.label) this.label.visible = value;
  }

  set valueTextColor(color: string) {
    if (this.label) this.label.color = color;
  }

  /** Shows something at the bar's end. */
  SetEffect(effect: Sprite): void {
    this.effect?.addChild(effect);
  }

  set visible(value: boolean) {
    for (const part of [this.bg, this._bar, this.label, this.effect]) if (part) part.visible = value;
  }

  get sizeGrid(): string {
    return this._bar.sizeGrid;
  }

  set sizeGrid(value: string) {
    this._bar.sizeGrid = value;
    if (this.bg) this.bg.sizeGrid = value;
  }
}
