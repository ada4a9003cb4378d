import type { Bitmap } from './Bitmap.ts';

/** A picture to show: a whole bitmap or a part of it, as atlas frames are. */
export class Texture {
  readonly bitmap: Bitmap;
  /** Where the part lies in the bitmap. */
  readonly x: number;
  readonly y: number;
  readonly partWidth: number;
  readonly partHeight: number;
  /** Size of the picture as it is shown; an atlas may have cut off its empty margins. */
  readonly width: number;
  readonly height: number;
  /** Where the part lies within the shown picture. */
  readonly offsetX: number;
  readonly offsetY: number;
  /** The path it was loaded by. */
  url = '';

  constructor(bitmap: Bitmap, part: TexturePart = { x: 0, y: 0, width: bitmap.width, height: bitmap.height }) {
    this.bitmap = bitmap;
    this.x = part.x;
    this.y = part.y;
    this.partWidth = part.width;
    this.partHeight = part.height;
    this.width = part.sourceWidth ?? part.width;
    this.height = part.sourceHeight ?? part.height;
    this.offsetX = part.offsetX ?? 0;
    this.offsetY = part.offsetY ?? 0;
  }

  get destroyed(): boolean {
    return this.bitmap.destroyed;
  }

  /** A part of this picture, measured in the picture's own pixels. */
  cut(x: number, y: number, width: number, height: number): Texture {
    // Where the atlas has cut off the picture's empty margin, the part is that much smaller.
    const left = Math.max(x, this.offsetX);
    const top = Math.max(y, this.offsetY);
    const right = Math.min(x + width, this.offsetX + this.partWidth);
    const bottom = Math.min(y + height, this.offsetY + this.partHeight);
    return new Texture(this.bitmap, {
      x: this.x + left - this.offsetX,
      y: this.y + top - this.offsetY,
      width: Math.max(0, right - left),
      height: Math.max(0, bottom - top),
      sourceWidth: width,
      sourceHeight: height,
      offsetX: left - x,
      offsetY: top - y,
    });
  }

  addReference(): void {
    this.bitmap.addReference();
  }

  removeReference(): void {
    this.bitmap.removeReference();
  }
}

interface TexturePart {
  x: number;
  y: number;
  width: number;
  height: number;
  sourceWidth?: number;
  sourceHeight?: number;
  offsetX?: number;
  offsetY?: number;
}
