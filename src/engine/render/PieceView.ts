import {
  type BLEND_MODES,
  Bounds,
  Container,
  type InstructionSet,
  type Renderer,
  type RenderLayer,
  type Texture,
} from 'pixi.js';
import { Piece } from './Piece.ts';
import type { Triangles } from './triangles.ts';

/** How a piece looks, apart from its picture. */
export interface PieceLook {
  /** Multiplies the picture, 0xbbggrr. */
  tint?: number;
  alpha?: number;
  blendMode?: BLEND_MODES | null;
  sharp?: boolean;
  renumbered?: boolean;
}

/**
 * Looks that children inherit, but that the drawing library doesn't know. They are passed on in the tint of its
 * containers, which nothing else uses: each look clears a bit of its own colour channel.
 */
export const Trace = { None: 0xffffff, Gray: 0xfffffe, Dark: 0xfffeff, Mask: 0xfeffff } as const;

/** Adds the next piece of a view. */
export type PutPiece = (picture: Texture, triangles: Triangles, look?: PieceLook) => void;

/** Shows pieces of pictures below its children. */
export class PieceView extends Container {
  readonly pieces: Piece[] = [];
  /** The library asks for the bounds of whatever names a pipe, so views without pieces name none. */
  override renderPipeId = '';

  /** Drawn without colours. */
  get isGray(): boolean {
    return (this.groupColor & 0xff0000) !== 0xff0000;
  }

  /** Lies under a veil. */
  get isDark(): boolean {
    return (this.groupColor & 0xff00) !== 0xff00;
  }

  /** Part of a mask: only what is opaque counts, however transparent the node is. */
  get isMask(): boolean {
    return (this.groupColor & 0xff) !== 0xff;
  }

  /** The rectangle around the pieces, in the view's own coordinates. */
  get bounds(): Bounds {
    const bounds = new Bounds();
    for (const { positions } of this.pieces) bounds.addVertexData(positions as Float32Array, 0, positions.length);
    return bounds;
  }

  /** Writes all pieces anew: `paint` calls `put` for each of them, in their order. */
  protected repaint(paint: (put: PutPiece) => void): void {
    const { pieces } = this;
    let count = 0;
    let isNewStructure = false;
    paint((picture, triangles, look) => {
      const piece = pieces[count] ?? new Piece(this);
      if (!piece.fits(picture, triangles, look)) isNewStructure = true;
      piece.show(picture, triangles, look);
      pieces[count++] = piece;
    });
    if (pieces.length > count) isNewStructure = true;
    pieces.length = count;
    this.renderPipeId = count > 0 ? 'pieces' : '';
    if (isNewStructure) this._markStructureAsChanged();
    else if (count > 0) this.piecesChanged();
  }

  /** Looks have changed, but neither order nor number of what is drawn. */
  private piecesChanged(): void {
    if (this.didViewUpdate || !this.parentRenderGroup) return;
    this.didViewUpdate = true;
    this.parentRenderGroup.onChildViewUpdate(this);
  }

  override collectRenderablesSimple(instructions: InstructionSet, renderer: Renderer, layer: RenderLayer): void {
    this.didViewUpdate = false;
    for (const piece of this.pieces) renderer.renderPipes.batch.addToBatch(piece, instructions);
    super.collectRenderablesSimple(instructions, renderer, layer);
  }
}
