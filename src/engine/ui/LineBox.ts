import type { Sprite } from '../display/Sprite.ts';
import { Box } from './Box.ts';

/** Where children stand across the line. */
type LineAlign = 'start' | 'center' | 'end';

/**
 * Lays out its visible children one behind the other, and again at once when one of them comes, goes, hides, changes
 * its size or gets another place. Distances of their own (`left`, `centerY` …) have no place here.
 */
export abstract class LineBox extends Box {
  private _gap = 0;
  private _align: LineAlign = 'start';
  private isLayingOut = false;

  /** Room between two children. */
  get gap(): number {
    return this._gap;
  }

  set gap(value: number) {
    this._gap = value;
    this.layOut();
  }

  get align(): LineAlign {
    return this._align;
  }

  set align(value: LineAlign) {
    this._align = value;
    this.layOut();
  }

  /** Places the children in order. */
  protected abstract placeChildren(children: readonly Sprite[]): void;

  /** Distance from the line's edge for a child that is so much smaller than the line is thick. */
  protected offsetAcross(free: number): number {
    if (this._align === 'start') return 0;
    return this._align === 'center' ? free / 2 : free;
  }

  override setChildIndex(child: Sprite, index: number): void {
    super.setChildIndex(child, index);
    this.childChanged();
  }

  protected override childChanged(): void {
    if (this.destroyed || this.isLayingOut) return;
    this.layOut();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (!this.isLayingOut) this.layOut();
  }

  protected layOut(): void {
    this.isLayingOut = true;
    this.placeChildren(this.children.filter((child) => child.visible));
    this.tellNewSize();
    this.isLayingOut = false;
  }
}
