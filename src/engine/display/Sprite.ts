import { EventDispatcher } from '../core/EventDispatcher.ts';
import { EventType, pointerEvents } from '../core/EventType.ts';
import type { Method } from '../core/Handler.ts';
import { live } from '../core/live.ts';
import { Timer } from '../core/Timer.ts';
import { engine } from '../Engine.ts';
import { Point } from '../geom/Point.ts';
import { Rectangle } from '../geom/Rectangle.ts';
import { Change, changedNodes } from './changes.ts';
import { type Filter, greyFilter } from './Filter.ts';
import { Graphics } from './Graphics.ts';
import type { HitArea } from './HitArea.ts';

export type BlendMode = 'normal' | 'add' | 'multiply' | 'screen' | 'destination-out';

const noChildren: readonly Sprite[] = [];

/**
 * A node of the display tree: place, size, look, children and events. It draws nothing by itself; a renderer
 * follows the tree, and without one everything else works just the same.
 */
export class Sprite extends EventDispatcher {
  name = '';
  parent: Sprite | null = null;
  destroyed = false;
  /** The pointer passes through the node's empty area; its children still take it. */
  mouseThrough = false;
  /** Takes pointer input in this shape instead of the node's rectangle. */
  hitArea: HitArea | null = null;

  /** The renderer's counterpart. Only nodes that have one report their changes. */
  $drawn: { destroy(): void } | null = null;
  $changes = 0;
  /** Place among children of equal z-order; kept only once a sibling has a z-order. */
  $order = 0;
  private _ordered = false;

  private _children: Sprite[] | null = null;
  private _graphics: Graphics | null = null;
  private _timer: Timer | null = null;
  private _x = 0;
  private _y = 0;
  private _width: number | null = null;
  private _height: number | null = null;
  private _scaleX = 1;
  private _scaleY = 1;
  private _rotation = 0;
  private _pivotX = 0;
  private _pivotY = 0;
  private _anchorX: number | null = null;
  private _anchorY: number | null = null;
  private _lookScale = 1;
  private _alpha = 1;
  private _visible = true;
  private _zOrder = 0;
  private _mouseEnabled: boolean | null = null;
  private _wantsPointer = false;
  private _mask: Sprite | null = null;
  private _filters: readonly Filter[] | null = null;
  private _gray = false;
  private _keepsColor = false;
  private _scrollRect: Rectangle | null = null;
  private _blendMode: BlendMode = 'normal';
  private _cacheAs: 'none' | 'bitmap' = 'none';
  private _onStage = false;

  constructor() {
    super();
    live.nodes++;
  }

  // ---- place and size ----

  get x(): number {
    return this._x;
  }

  set x(value: number) {
    if (value === this._x) return;
    this._x = value;
    this.$change(Change.Transform);
  }

  get y(): number {
    return this._y;
  }

  set y(value: number) {
    if (value === this._y) return;
    this._y = value;
    this.$change(Change.Transform);
  }

  pos(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  /** The size given by code or scene; else that of the content. */
  get width(): number {
    return this._width ?? this.measureWidth();
  }

  set width(value: number) {
    if (value === this._width) return;
    this._width = value;
    this.sizeChanged();
  }

  get height(): number {
    return this._height ?? this.measureHeight();
  }

  set height(value: number) {
    if (value === this._height) return;
    this._height = value;
    this.sizeChanged();
  }

  size(width: number, height: number): this {
    this.width = width;
    this.height = height;
    return this;
  }

  get hasOwnWidth(): boolean {
    return this._width !== null;
  }

  get hasOwnHeight(): boolean {
    return this._height !== null;
  }

  get scaleX(): number {
    return this._scaleX;
  }

  set scaleX(value: number) {
    if (value === this._scaleX) return;
    this._scaleX = value;
    this.scaleChanged();
  }

  get scaleY(): number {
    return this._scaleY;
  }

  set scaleY(value: number) {
    if (value === this._scaleY) return;
    this._scaleY = value;
    this.scaleChanged();
  }

  scale(x: number, y = x): this {
    this.scaleX = x;
    this.scaleY = y;
    return this;
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this._rotation;
  }

  set rotation(value: number) {
    if (value === this._rotation) return;
    this._rotation = value;
    this.$change(Change.Transform);
  }

  /** The node's own point that lies at x, y and about which it scales and turns; an anchor wins over it. */
  get pivotX(): number {
    return this._anchorX === null ? this._pivotX : this._anchorX * this.width;
  }

  set pivotX(value: number) {
    this._pivotX = value;
    this.$change(Change.Transform);
  }

  get pivotY(): number {
    return this._anchorY === null ? this._pivotY : this._anchorY * this.height;
  }

  set pivotY(value: number) {
    this._pivotY = value;
    this.$change(Change.Transform);
  }

  pivot(x: number, y: number): this {
    this.pivotX = x;
    this.pivotY = y;
    return this;
  }

  /** The pivot as a share of the size, which it follows; null for none. */
  get anchorX(): number | null {
    return this._anchorX;
  }

  set anchorX(value: number | null) {
    if (value === this._anchorX) return;
    this._anchorX = value;
    this.scaleChanged();
  }

  get anchorY(): number | null {
    return this._anchorY;
  }

  set anchorY(value: number | null) {
    if (value === this._anchorY) return;
    this._anchorY = value;
    this.scaleChanged();
  }

  anchor(x: number, y = x): this {
    this.anchorX = x;
    this.anchorY = y;
    return this;
  }

  // ---- look ----

  get alpha(): number {
    return this._alpha;
  }

  set alpha(value: number) {
    if (value === this._alpha) return;
    this._alpha = value;
    this.$change(Change.Look);
  }

  get visible(): boolean {
    return this._visible;
  }

  set visible(value: boolean) {
    if (value === this._visible) return;
    this._visible = value;
    this.$change(Change.Look);
    this.parent?.childChanged(this);
  }

  /**
   * Enlarges the node about its middle for the eye alone: scale, size, layouts and input don't know of it. So a
   * button gives way under the finger without moving its neighbours.
   */
  get lookScale(): number {
    return this._lookScale;
  }

  set lookScale(value: number) {
    if (value === this._lookScale) return;
    this._lookScale = value;
    this.$change(Change.Transform);
  }

  /** A look only: a grey button still takes taps, to tell why it doesn't work. One that is `disabled` is deaf as well. */
  get gray(): boolean {
    return this._gray;
  }

  set gray(value: boolean) {
    if (value === this._gray) return;
    this._gray = value;
    this.$change(Change.Effects);
  }

  /** Whether the node's own pictures keep their colours under a grey parent. Its children turn grey all the same. */
  get keepsColor(): boolean {
    return this._keepsColor;
  }

  set keepsColor(value: boolean) {
    if (value === this._keepsColor) return;
    this._keepsColor = value;
    this.$change(Change.Content);
  }

  get filters(): readonly Filter[] | null {
    return this._filters;
  }

  set filters(value: readonly Filter[] | null) {
    this._filters = value;
    this.$change(Change.Effects);
  }

  /** The node's own filters and the grey one. */
  get effectiveFilters(): readonly Filter[] {
    if (!this._gray) return this._filters ?? [];
    return [...(this._filters ?? []), greyFilter];
  }

  /** Shows the node only where the mask has opaque pixels. A mask without a parent lies in this node's space. */
  get mask(): Sprite | null {
    return this._mask;
  }

  set mask(value: Sprite | null) {
    if (value === this._mask) return;
    this._mask = value;
    this.$change(Change.Effects);
  }

  /** Clips to the rectangle and shifts the content by its origin; input is clipped as well. */
  get scrollRect(): Rectangle | null {
    return this._scrollRect;
  }

  set scrollRect(value: Rectangle | null) {
    this._scrollRect = value;
    this.$change(Change.Effects);
  }

  get blendMode(): BlendMode {
    return this._blendMode;
  }

  set blendMode(value: BlendMode) {
    this._blendMode = value;
    this.$change(Change.Effects);
  }

  get cacheAs(): 'none' | 'bitmap' {
    return this._cacheAs;
  }

  set cacheAs(value: 'none' | 'bitmap') {
    this._cacheAs = value;
    this.$change(Change.Effects);
  }

  /** What the node itself shows below its children. */
  get graphics(): Graphics {
    this._graphics ??= new Graphics(this);
    return this._graphics;
  }

  get hasGraphics(): boolean {
    return this._graphics !== null && this._graphics.commands.length > 0;
  }

  // ---- pointer input ----

  /**
   * Whether the pointer finds this node and what lies below it. Unless set by code, it does as soon as the node
   * or one of its descendants listens to the pointer.
   */
  get mouseEnabled(): boolean {
    return this._mouseEnabled ?? this._wantsPointer;
  }

  set mouseEnabled(value: boolean) {
    this._mouseEnabled = value;
    if (value) this.parent?.wantPointer();
  }

  protected override onListen(type: string): void {
    if (pointerEvents.has(type)) this.wantPointer();
  }

  private wantPointer(): void {
    for (let node: Sprite | null = this; node && !node._wantsPointer; node = node.parent) node._wantsPointer = true;
  }

  /** Whether the pointer may hit the node or its children now. */
  get takesPointer(): boolean {
    // Hidden nodes are out; transparent ones are not: the guide's shade catches clicks before it shows.
    return this.visible && this.mouseEnabled;
  }

  /** Whether the pointer at this point, in the node's own coordinates, is on the node itself. */
  hits(x: number, y: number): boolean {
    if (this.hitArea) return this.hitArea.contains(x, y);
    if (this.mouseThrough) return false;
    // Scrolled content is taken wherever it is seen, also between its children.
    if (this._scrollRect) return this._scrollRect.contains(x, y);
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  // ---- children ----

  /** In drawing order: by z-order, equal ones in the order in which they were added. */
  get children(): readonly Sprite[] {
    return this._children ?? noChildren;
  }

  get numChildren(): number {
    return this._children?.length ?? 0;
  }

  getChildAt(index: number): Sprite | null {
    return this._children?.[index] ?? null;
  }

  getChildByName(name: string): Sprite | null {
    return this._children?.find((child) => child.name === name) ?? null;
  }

  getChildIndex(child: Sprite): number {
    return this._children?.indexOf(child) ?? -1;
  }

  contains(node: Sprite | null): boolean {
    for (let one = node; one; one = one.parent) if (one === this) return true;
    return false;
  }

  /** On top of its z-order, also when it is a child already. */
  addChild<T extends Sprite>(child: T): T {
    return this.addChildAt(child, Number.POSITIVE_INFINITY);
  }

  addChildren(...children: Sprite[]): void {
    for (const child of children) this.addChild(child);
  }

  addChildAt<T extends Sprite>(child: T, index: number): T {
    if (child.destroyed) throw new Error(`${describe(this)}: a destroyed node can't be added (${describe(child)})`);
    if (child.contains(this)) throw new Error(`${describe(this)}: can't be put into itself`);
    const wasHere = child.parent === this;
    if (wasHere) this.childList.splice(this.childList.indexOf(child), 1);
    else child.removeSelf();
    this.insert(child, index);
    if (!wasHere) this.joined(child);
    return child;
  }

  setChildIndex(child: Sprite, index: number): void {
    this.addChildAt(child, index);
  }

  removeChild<T extends Sprite>(child: T): T {
    const index = this.childList.indexOf(child);
    if (index >= 0) this.takeOut(index);
    return child;
  }

  private takeOut(index: number): void {
    const child = this.childList.splice(index, 1)[0];
    child.parent = null;
    this.$change(Change.Children);
    child.setOnStage(false);
    child.event(EventType.REMOVED);
    this.childChanged(child);
  }

  removeChildren(): void {
    while (this.children.length > 0) this.takeOut(this.children.length - 1);
  }

  destroyChildren(): void {
    while (this.children.length > 0) this.children.at(-1)!.destroy();
  }

  removeSelf(): this {
    this.parent?.removeChild(this);
    return this;
  }

  get zOrder(): number {
    return this._zOrder;
  }

  set zOrder(value: number) {
    if (value === this._zOrder) return;
    this._zOrder = value;
    this.parent?.placeByZOrder(this);
  }

  private get childList(): Sprite[] {
    this._children ??= [];
    return this._children;
  }

  private insert(child: Sprite, index: number): void {
    const children = this.childList;
    const place = Math.min(index, children.length);
    if (child._zOrder !== 0) this.startOrdering();
    if (!this._ordered) {
      children.splice(place, 0, child);
    } else {
      this.giveOrder(child, children[place]);
      this.insertSorted(child);
    }
    child.parent = this;
    this.$change(Change.Children);
  }

  /** From now on children are kept sorted; those who never use z-orders don't pay for them. */
  private startOrdering(): void {
    if (this._ordered) return;
    this._ordered = true;
    this.children.forEach((child, index) => {
      child.$order = index;
    });
  }

  private giveOrder(child: Sprite, before: Sprite | undefined): void {
    const others = this.children;
    if (!before) {
      child.$order = others.reduce((highest, other) => Math.max(highest, other.$order), -1) + 1;
      return;
    }
    const order = before.$order;
    for (const other of others) if (other.$order >= order) other.$order++;
    child.$order = order;
  }

  private insertSorted(child: Sprite): void {
    const children = this.childList;
    let place = children.length;
    while (place > 0 && isAbove(children[place - 1], child)) place--;
    children.splice(place, 0, child);
  }

  private placeByZOrder(child: Sprite): void {
    this.startOrdering();
    this.childList.splice(this.childList.indexOf(child), 1);
    this.insertSorted(child);
    this.$change(Change.Children);
  }

  private joined(child: Sprite): void {
    if (child.mouseEnabled) this.wantPointer();
    if (this._onStage) child.setOnStage(true);
    child.parentResized();
    this.childChanged(child);
  }

  // ---- under the stage ----

  get isOnStage(): boolean {
    return this._onStage;
  }

  /** Neither the node nor any of its parents is hidden. */
  get isUnhidden(): boolean {
    for (let node: Sprite | null = this; node; node = node.parent) if (!node._visible) return false;
    return true;
  }

  /** Runs when the node comes under the stage, at any depth, and when it leaves it. */
  protected onDisplay(): void {}
  protected onUndisplay(): void {}

  protected setOnStage(value: boolean): void {
    if (value === this._onStage) return;
    this._onStage = value;
    if (value) this.onDisplay();
    else this.onUndisplay();
    this.event(value ? EventType.DISPLAY : EventType.UNDISPLAY);
    // Whoever hears of it may take this node or its children away again.
    for (const child of [...this.children]) if (child.parent === this) child.setOnStage(this._onStage);
  }

  // ---- coordinates ----

  /** From the node's own coordinates to the stage's; writes into the given point. */
  localToGlobal(point: Point): Point {
    for (let node: Sprite | null = this; node && !node.isStage; node = node.parent) node.toParentPoint(point);
    return point;
  }

  globalToLocal(point: Point): Point {
    if (this.isStage) return point;
    this.parent?.globalToLocal(point);
    return this.fromParentPoint(point);
  }

  toParentPoint(point: Point): Point {
    let x = point.x - this.pivotX;
    let y = point.y - this.pivotY;
    if (this._scrollRect) {
      x -= this._scrollRect.x;
      y -= this._scrollRect.y;
    }
    x *= this._scaleX;
    y *= this._scaleY;
    if (this._rotation !== 0) {
      const angle = (this._rotation * Math.PI) / 180;
      const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
      [x, y] = [x * cos - y * sin, x * sin + y * cos];
    }
    return point.setTo(x + this._x, y + this._y);
  }

  fromParentPoint(point: Point): Point {
    let x = point.x - this._x;
    let y = point.y - this._y;
    if (this._rotation !== 0) {
      const angle = (-this._rotation * Math.PI) / 180;
      const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
      [x, y] = [x * cos - y * sin, x * sin + y * cos];
    }
    x = x / this._scaleX + this.pivotX;
    y = y / this._scaleY + this.pivotY;
    if (this._scrollRect) {
      x += this._scrollRect.x;
      y += this._scrollRect.y;
    }
    return point.setTo(x, y);
  }

  /** The pointer in the node's own coordinates. */
  get mouseX(): number {
    return this.globalToLocal(new Point(engine.pointer.x, engine.pointer.y)).x;
  }

  get mouseY(): number {
    return this.globalToLocal(new Point(engine.pointer.x, engine.pointer.y)).y;
  }

  /** The node's rectangle in its parent's coordinates, scale and pivot counted, turning left aside. */
  getBounds(): Rectangle {
    const [width, height] = [this.width * this._scaleX, this.height * this._scaleY];
    const left = this._x - this.pivotX * this._scaleX + Math.min(width, 0);
    const top = this._y - this.pivotY * this._scaleY + Math.min(height, 0);
    return new Rectangle(left, top, Math.abs(width), Math.abs(height));
  }

  protected get isStage(): boolean {
    return false;
  }

  // ---- hooks for controls and layouts ----

  /** Size of the content where none was given: a container reaches as far as its visible children. */
  protected measureWidth(): number {
    let right = 0;
    for (const child of this.children) if (child.visible) right = Math.max(right, child.rightEdge);
    return right;
  }

  protected measureHeight(): number {
    let bottom = 0;
    for (const child of this.children) if (child.visible) bottom = Math.max(bottom, child.bottomEdge);
    return bottom;
  }

  // The same as in `getBounds`, one by one: asking for both would measure nested containers again and again.

  private get rightEdge(): number {
    const { width } = this;
    const pivot = this._anchorX === null ? this._pivotX : this._anchorX * width;
    return this._x + Math.max(-pivot * this._scaleX, (width - pivot) * this._scaleX);
  }

  private get bottomEdge(): number {
    const { height } = this;
    const pivot = this._anchorY === null ? this._pivotY : this._anchorY * height;
    return this._y + Math.max(-pivot * this._scaleY, (height - pivot) * this._scaleY);
  }

  /** To be called when the node's own size changed, given or measured. */
  protected sizeChanged(): void {
    this.$change(Change.Transform);
    for (const child of [...this.children]) child.parentResized();
    this.parent?.childChanged(this);
    this.event(EventType.RESIZED);
  }

  protected scaleChanged(): void {
    this.$change(Change.Transform);
    this.parent?.childChanged(this);
  }

  /** The parent has another size, or is another one. */
  protected parentResized(): void {}

  /** A child came, went, or changed its size or visibility. */
  protected childChanged(_child: Sprite): void {}

  // ---- time ----

  /** Calls that end with this node. Those asked of a node that has ended never run. */
  get timer(): Timer {
    this._timer ??= this.destroyed ? new Timer(engine.clock) : engine.createTimer();
    return this._timer;
  }

  /** Runs the method once at the end of the frame, before it is drawn. */
  callLater(method: Method, args?: readonly unknown[]): void {
    engine.later.add(this, method, args ?? null);
  }

  clearTimer(caller: unknown, method: Method): void {
    this._timer?.clear(caller, method);
  }

  // ---- end ----

  /**
   * Ends the node with its timers, tweens, listeners and picture references. `destroyed` is set before the
   * removal is told, so that listeners can tell an end from a mere removal. Twice does no harm.
   */
  destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.destroyed = true;
    if (this.parent) this.removeSelf();
    else this.event(EventType.REMOVED);
    if (destroyChild) this.destroyChildren();
    else this.removeChildren();
    this.releaseAll();
  }

  private releaseAll(): void {
    this._timer?.destroy();
    this._timer = null;
    engine.later.clearAll(this);
    engine.tweens.clearAll(this);
    this._graphics?.clear();
    this._mask = null;
    this.$drawn?.destroy();
    this.$drawn = null;
    this.offAll();
    live.nodes--;
  }

  /** Notes for the renderer what has changed. */
  $change(what: number): void {
    if (!this.$drawn) return;
    if (this.$changes === 0) changedNodes.push(this);
    this.$changes |= what;
  }
}

function isAbove(one: Sprite, other: Sprite): boolean {
  if (one.zOrder !== other.zOrder) return one.zOrder > other.zOrder;
  return one.$order > other.$order;
}

/** For error messages. */
function describe(node: Sprite): string {
  return node.name ? `${node.constructor.name} "${node.name}"` : node.constructor.name;
}
