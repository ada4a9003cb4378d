import { live } from '../core/live.ts';
import { Resource } from './Resource.ts';

/** What a browser can draw from; null in tests and wherever nothing is drawn. */
export type BitmapSource = ImageBitmap | HTMLImageElement | HTMLCanvasElement | OffscreenCanvas | null;

/** One loaded picture. Textures show all or a part of it and count as its users. */
export class Bitmap extends Resource {
  readonly width: number;
  readonly height: number;
  source: BitmapSource;
  /** Keeps hard edges when enlarged. */
  nearest = false;
  /** The renderer's counterpart, which it refreshes through `onUpdate` and frees through `onRelease`. */
  drawn: unknown = null;
  onUpdate: (() => void) | null = null;
  onRelease: (() => void) | null = null;

  constructor(source: BitmapSource, width = source?.width ?? 0, height = source?.height ?? 0) {
    super();
    this.source = source;
    this.width = width;
    this.height = height;
  }

  override addReference(): void {
    super.addReference();
    live.pictureReferences++;
  }

  override removeReference(): void {
    if (this.referenceCount > 0) live.pictureReferences--;
    super.removeReference();
  }

  /** To be called after the source was drawn upon, as canvases are, or `nearest` was changed. */
  changed(): void {
    this.onUpdate?.();
  }

  protected release(): void {
    this.onRelease?.();
    this.onRelease = null;
    this.onUpdate = null;
    this.drawn = null;
    if (this.source && 'close' in this.source) this.source.close();
    this.source = null;
  }
}
