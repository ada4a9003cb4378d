import {
  type BatchableElement,
  type BatcherOptions,
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  ExtensionType,
  extensions,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  roundPixelsBitGl,
  Shader,
} from 'pixi.js';
import { greyFilter } from '../display/Filter.ts';
import type { Piece } from './Piece.ts';
import type { PieceView } from './PieceView.ts';

/**
 * Greys pieces out as they are drawn: a filter would draw each grey node into a picture of its own first, and lists
 * are full of grey cells. The flag comes with the one for whole pixels, see `Piece.roundPixels`.
 */
const grayBit = {
  name: 'gray-bit',
  vertex: {
    header: 'out float vGray;',
    main: 'vGray = step(1.5, aTextureIdAndRound.x);',
    end: 'if (aTextureIdAndRound.x == 3.) gl_Position.xy = roundPixels(gl_Position.xy, uResolution);',
  },
  fragment: {
    header: 'in float vGray;',
    end: `
      float light = dot(finalColor.rgb, vec3(${greyFilter.matrix.slice(0, 3).join(', ')}));
      finalColor.rgb = mix(finalColor.rgb, vec3(light), vGray);
    `,
  },
};

class PieceShader extends Shader {
  readonly maxTextures: number;

  constructor(maxTextures: number) {
    const bits = [colorBitGl, generateTextureBatchBitGl(maxTextures), grayBit, roundPixelsBitGl];
    super({
      glProgram: compileHighShaderGlProgram({ name: 'pieces', bits }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
    });
    this.maxTextures = maxTextures;
  }
}

let shader: PieceShader | null = null;

/** Gathers pieces for the graphics card. */
class PieceBatcher extends DefaultBatcher {
  private gathering = 0;
  private isRenumbered = false;

  constructor(options: BatcherOptions) {
    super(options);
    (this as { name: string }).name = 'pieces';
    shader ??= new PieceShader(options.maxTextures);
    this.shader = shader;
    // Changed vertices go to the card once a frame. Indices shall not go there with each changed piece either.
    this.geometry.buffers[0].on('update', this.sendIndices, this);
  }

  private sendIndices(): void {
    if (!this.isRenumbered) return;
    this.isRenumbered = false;
    this.geometry.indexBuffer.update(this.indexSize * this.indexBuffer.BYTES_PER_ELEMENT);
  }

  override begin(): void {
    super.begin();
    this.gathering++;
  }

  override add(element: BatchableElement): void {
    super.add(element);
    (element as Piece).gathering = this.gathering;
  }

  override updateElement(element: BatchableElement): void {
    const piece = element as Piece;
    // The mask of a hidden node isn't gathered: its former place belongs to others.
    if (piece.gathering !== this.gathering) return;
    super.updateElement(element);
    if (!piece.renumbered) return;
    this.packIndex(piece, this.indexBuffer, piece._indexStart, piece._attributeStart / this.vertexSize);
    this.isRenumbered = true;
  }
}

/** Brings changed pieces up to date in the batches that hold them. */
class PiecePipe {
  static readonly extension = { type: ExtensionType.WebGLPipes, name: 'pieces' };

  updateRenderable({ pieces }: PieceView): void {
    for (const piece of pieces) piece._batcher?.updateElement(piece);
  }

  validateRenderable(): boolean {
    return false;
  }

  destroy(): void {}
}

extensions.add(PiecePipe, { type: ExtensionType.Batcher, name: 'pieces', ref: PieceBatcher });
