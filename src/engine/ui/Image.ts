import type { Texture } from '../resource/Texture.ts';
import { Skinned } from './Skinned.ts';

/** A picture, as large as it was drawn unless it is given a size. Of a given height alone, it keeps its proportions. */
export class Image extends Skinned {
  constructor(skin = '') {
    super();
    if (skin) this.skin = skin;
  }

  /** A ready picture in the place of a skin. */
  get texture(): Texture | null {
    return this.source;
  }

  set texture(value: Texture | null) {
    this.dropSkin();
    this.setPicture(value);
  }

  protected override measureWidth(): number {
    const width = super.measureWidth();
    const isScaled = width > 0 && this.hasOwnHeight && !this.sizeGrid;
    return isScaled ? (width * this.height) / this.measureHeight() : width;
  }
}
