import type { Sprite } from '#engine/display/Sprite';

/** What a list of entries of different heights asks of its views. */
export interface XItemView<Data = unknown> extends Sprite {
  setDataSource(data: Data, index: number, parameter: unknown): void;
}

/**
 * One entry of a list whose views differ in kind or height. It says which view shows it, and remembers the entry's
 * size and place while it has no view.
 */
// biome-ignore lint/suspicious/noExplicitAny: lists mix entries of several types
export abstract class XViewHelper<Data = any, View extends XItemView<Data> = XItemView<Data>> {
  /** The entry itself. */
  readonly dataSourse: Data;
  readonly index: number;
  /** What all entries of the list share. */
  readonly parameter: unknown;
  /** Known once it has had a view. */
  measureWidth = 0;
  measureHeight = 0;
  /** Whether it has its place. */
  isLayout = false;
  protected _itemView: View | null = null;
  private _x = 0;
  private _y = 0;

  constructor(data: Data, index: number, parameter: unknown) {
    this.dataSourse = data;
    this.index = index;
    this.parameter = parameter;
  }

  /** A new view for entries of this kind. */
  abstract createView(): View;

  /** The kind: a view serves entries of one kind only. */
  getViewType(): number | string {
    return 1;
  }

  /** Asked when the view shows the entry for the first time. */
  get contextWidth(): number {
    return this._itemView?.width ?? 0;
  }

  get contextHeight(): number {
    return this._itemView?.height ?? 0;
  }

  get itemView(): View | null {
    return this._itemView;
  }

  /** Shows the entry in a view. */
  bindView(view: View): void {
    this._itemView = view;
    view.setDataSource(this.dataSourse, this.index, this.parameter);
    view.visible = true;
    view.pos(this._x, this._y);
    if (this.isLayout) return;
    this.measureWidth = this.contextWidth;
    this.measureHeight = this.contextHeight;
  }

  unBindView(): View | null {
    const view = this._itemView;
    if (view) view.visible = false;
    this._itemView = null;
    return view;
  }

  get x(): number {
    return this._x;
  }

  get y(): number {
    return this._y;
  }

  /** The lower end. */
  get bottom(): number {
    return this._y + this.measureHeight;
  }

  pos(x: number, y: number): void {
    this._x = x;
    this._y = y;
    this._itemView?.pos(x, y);
  }
}
