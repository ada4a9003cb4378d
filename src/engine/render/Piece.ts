import { type BLEND_MODES, type DefaultBatchableMeshElement, type Matrix, Texture } from 'pixi.js';
import { darkFilter } from '../display/Filter.ts';
import type { PieceLook, PieceView } from './PieceView.ts';
import type { Triangles } from './triangles.ts';

const plainLook: PieceLook = {};

/**
 * Triangles cut from one picture. Every draw command comes down to such pieces, so that all of them, whatever they
 * show, go to the graphics card together.
 */
export class Piece implements DefaultBatchableMeshElement {
  readonly batcherName = 'pieces';
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;
  readonly attributeOffset = 0;
  readonly indexOffset = 0;

  texture = Texture.EMPTY;
  positions: Triangles['positions'] = [];
  uvs: Triangles['uvs'] = [];
  indices: Triangles['indices'] = [];
  attributeSize = 0;
  indexSize = 0;

  // Written by the batcher.
  declare _textureId: number;
  declare _attributeStart: number;
  declare _indexStart: number;
  declare _batcher: DefaultBatchableMeshElement['_batcher'];
  declare _batch: DefaultBatchableMeshElement['_batch'];
  /** Which gathering of pieces this one took part in last. */
  gathering = 0;

  private readonly view: PieceView;
  private look = plainLook;

  constructor(view: PieceView) {
    this.view = view;
  }

  /** Whether the batch that holds this piece has the right place for what it is going to show. */
  fits(picture: Texture, { positions, indices }: Triangles, look = plainLook): boolean {
    return (
      picture.source === this.texture.source &&
      positions.length === this.positions.length &&
      indices.length === this.indices.length &&
      look.blendMode === this.look.blendMode
    );
  }

  show(picture: Texture, { positions, uvs, indices }: Triangles, look = plainLook): void {
    this.texture = picture;
    this.positions = positions;
    this.uvs = uvs;
    this.indices = indices;
    this.attributeSize = positions.length / 2;
    this.indexSize = indices.length;
    this.look = look;
  }

  /** Whether corners are numbered anew at every change, as those of skeletons are. */
  get renumbered(): boolean {
    return this.look.renumbered ?? false;
  }

  get transform(): Matrix {
    return this.view.groupTransform;
  }

  get blendMode(): BLEND_MODES {
    return this.look.blendMode ?? this.view.groupBlendMode;
  }

  get color(): number {
    const { tint = 0xffffff, alpha = 1 } = this.look;
    const opacity = this.view.isMask ? 1 : alpha * this.view.groupAlpha;
    return (this.view.isDark ? darkened(tint) : tint) + ((opacity * 255) << 24);
  }

  /** What the shader has to know beyond colours: 1 keeps to whole pixels, 2 is grey, 3 is both. */
  get roundPixels(): 0 | 1 {
    const { a, b, d } = this.transform;
    const isSharp = this.look.sharp && a === 1 && d === 1 && b === 0;
    return ((isSharp ? 1 : 0) + (this.view.isGray ? 2 : 0)) as 0 | 1;
  }
}

const [light = 1] = darkFilter.matrix;
const darkened = (tint: number) =>
  [0, 8, 16].reduce((sum, shift) => sum + (Math.round(((tint >> shift) & 0xff) * light) << shift), 0);
