import { AlphaFilter, AlphaMask, type Container, type Matrix } from 'pixi.js';
import { Change } from '../display/changes.ts';
import { darkFilter, type Filter, greyFilter } from '../display/Filter.ts';
import type { TextCommand } from '../display/Graphics.ts';
import type { Sprite } from '../display/Sprite.ts';
import { filterOf } from './filters.ts';
import { PieceView, type PutPiece, Trace } from './PieceView.ts';
import { blendModes, paint, paintText } from './paint.ts';
import { ScrollWindow } from './ScrollWindow.ts';
import { screen } from './screen.ts';
import type { TextOwner, TextSpot } from './TextPage.ts';
import { texts } from './texts.ts';

const everything = ~0;
const opaquePixels = { inverse: false, channel: 'alpha' } as const;

/** The library's counterpart of a node. It only ever reads the node, and only what has changed. */
export class NodeView extends PieceView implements TextOwner {
  readonly node: Sprite;
  private spots: readonly TextSpot[] = [];
  private window: ScrollWindow | null = null;
  private maskView: NodeView | null = null;
  private maskEffect: AlphaMask | null = null;
  /** The view that this one masks. */
  private masked: NodeView | null = null;
  /** Draws the node and what is below it into a picture of its own first. */
  private isolation: AlphaFilter | null = null;

  constructor(node: Sprite) {
    super();
    this.node = node;
    // Masks count by what is opaque, not by their colours.
    this._maskOptions = opaquePixels;
    node.$drawn = this;
    node.$changes = 0;
    this.follow(everything);
  }

  /** Whether the last frame showed it, as far as hiding goes: it may have been covered or out of the window. */
  get isSeen(): boolean {
    return this.parentRenderGroup !== null && this.globalDisplayStatus === 7;
  }

  override get isGray(): boolean {
    return super.isGray && !this.node.keepsColor;
  }

  follow(changes: number): void {
    // Effects come first: they decide what the others have to do.
    if (changes & Change.Effects) this.followEffects();
    if (changes & (Change.Transform | Change.Effects)) this.followTransform();
    if (changes & (Change.Look | Change.Effects)) this.followLook();
    if (changes & Change.Content) this.followContent();
    if (changes & Change.Children) this.followChildren();
  }

  override destroy(): void {
    if (this.destroyed) return;
    this.masked?.wearMask(null);
    this.wearMask(null);
    for (const spot of this.spots) texts.remove(spot);
    super.destroy();
  }

  // ---- place and look ----

  /** The transform is written below, straight from the node: there is nothing else to bring up to date. */
  override updateLocalTransform(): void {}

  private followTransform(): void {
    const { node, localTransform: matrix } = this;
    const { x, y, scaleX, scaleY, rotation, scrollRect } = node;
    const pivotX = node.pivotX + (scrollRect ? scrollRect.x : 0);
    const pivotY = node.pivotY + (scrollRect ? scrollRect.y : 0);
    const angle = (rotation * Math.PI) / 180;
    const cos = rotation === 0 ? 1 : Math.cos(angle);
    const sin = rotation === 0 ? 0 : Math.sin(angle);
    matrix.a = cos * scaleX;
    matrix.b = sin * scaleX;
    matrix.c = -sin * scaleY;
    matrix.d = cos * scaleY;
    matrix.tx = x - pivotX * matrix.a - pivotY * matrix.c;
    matrix.ty = y - pivotX * matrix.b - pivotY * matrix.d;
    if (node.lookScale !== 1) scaleAbout(matrix, node.width / 2, node.height / 2, node.lookScale);
    this._onUpdate();
  }

  private followLook(): void {
    const { alpha, visible } = this.node;
    if (this.isolation) this.isolation.alpha = alpha;
    this.alpha = this.isolation ? 1 : alpha;
    // A hidden mask still masks. What can't be seen needn't be drawn.
    this.visible = this.masked !== null || (visible && alpha > 0);
  }

  // ---- content ----

  followContent(): void {
    const { node, spots: former } = this;
    if (!node.hasGraphics && this.pieces.length === 0) return;
    const spots: TextSpot[] = [];
    this.repaint((put) => {
      for (const command of node.graphics.commands) {
        if (command.kind === 'text') spots.push(...this.writeText(command, put));
        else paint(command, put);
      }
    });
    this.spots = spots;
    for (const spot of former) if (!spots.includes(spot)) texts.remove(spot);
  }

  private writeText(command: TextCommand, put: PutPiece): readonly TextSpot[] {
    const { layout } = command;
    const resolution = screen.resolution * this.enlargement;
    const drawn = this.spots.filter((spot) => spot.layout === layout && spot.resolution === resolution);
    const spots = drawn.length > 0 ? drawn : texts.place(layout, resolution, this);
    paintText(command, spots, put);
    return spots;
  }

  /** Texts in enlarged nodes need more pixels. Smaller ones are mostly about to grow, as opening dialogs do. */
  private get enlargement(): number {
    let scale = 1;
    for (let node: Sprite | null = this.node; node; node = node.parent) scale *= Math.abs(node.scaleX);
    return Math.max(1, scale);
  }

  // ---- children ----

  private followChildren(): void {
    const { children, node } = this;
    for (let i = children.length - 1; i >= 0; i--) if (!this.owns(children[i])) this.letGo(children[i]);
    node.children.forEach((child, place) => {
      const view = viewOf(child);
      if (children[place] !== view) this.addChildAt(view, place);
    });
    if (this.maskView && !this.maskView.node.parent) this.addChild(this.maskView);
  }

  private owns(child: Container): boolean {
    if (!(child instanceof NodeView)) return true;
    return child.node.parent === this.node || (child === this.maskView && !child.node.parent);
  }

  private letGo(child: Container): void {
    this.removeChild(child);
    // A mask that lost its place lies in the masked node's space from now on.
    if (child instanceof NodeView && child.masked) child.masked.followChildren();
  }

  // ---- effects ----

  private followEffects(): void {
    const { node } = this;
    this.blendMode = blendModes[node.blendMode] ?? 'inherit';
    this.followFilters(node);
    this.followScrollRect(node);
    this.wearMask(node.mask && !node.mask.destroyed ? viewOf(node.mask) : null);
  }

  private followFilters({ effectiveFilters, cacheAs }: Sprite): void {
    const has = (filter: Filter) => effectiveFilters.includes(filter);
    const look = (has(greyFilter) ? Trace.Gray : Trace.None) & (has(darkFilter) ? Trace.Dark : Trace.None);
    this.tint = this.masked ? Trace.Mask : look;
    const forms = effectiveFilters.filter((filter) => filter !== greyFilter && filter !== darkFilter).map(filterOf);
    if (cacheAs === 'bitmap') {
      this.isolation ??= new AlphaFilter({ alpha: 1, resolution: 'inherit' });
      forms.push(this.isolation);
    } else this.isolation = null;
    if (forms.length > 0 || this.filters?.length) this.filters = forms;
  }

  private followScrollRect({ scrollRect }: Sprite): void {
    if (scrollRect) {
      this.window ??= new ScrollWindow(this);
      this.window.open(scrollRect);
    } else if (this.window) {
      this.window.close();
      this.window = null;
    }
  }

  private wearMask(mask: NodeView | null): void {
    if (mask === this.maskView) return;
    if (this.maskView) {
      this.removeEffect(this.maskEffect!);
      this.maskView.serve(null);
    }
    this.maskView = mask;
    if (mask) {
      mask.serve(this);
      this.maskEffect = new AlphaMask({ mask });
      // Filters come after masks: what glows is the shape that the mask has left.
      this.maskEffect.priority = 1;
      this.addEffect(this.maskEffect);
    }
    this.followChildren();
  }

  /** Is the mask of another view from now on, or a plain view again. */
  private serve(masked: NodeView | null): void {
    this.masked = masked;
    this.includeInBuild = !masked;
    this.measurable = !masked;
    if (!this.node.destroyed) this.follow(Change.Effects);
  }
}

function scaleAbout(matrix: Matrix, x: number, y: number, scale: number): void {
  matrix.tx += (matrix.a * x + matrix.c * y) * (1 - scale);
  matrix.ty += (matrix.b * x + matrix.d * y) * (1 - scale);
  matrix.a *= scale;
  matrix.b *= scale;
  matrix.c *= scale;
  matrix.d *= scale;
}

/** The counterpart of a node, made when it is first asked for. */
export function viewOf(node: Sprite): NodeView {
  return (node.$drawn as NodeView | null) ?? new NodeView(node);
}
