/*
 * Shows a picture in the line of a rich text. Whether it is found at once or loaded first, it
 * arrives in `onPicture`, which settles the size and has the parent lay out its lines anew.
 */
import type { Graphics } from '../display/Graphics.ts';
import { pictures } from '../resource/pictures.ts';
import type { Texture } from '../resource/Texture.ts';
import { HtmlElement } from './HtmlElement.ts';

/** A picture in a rich text: as large as the markup says, else as large as it is. */
export class HtmlImage extends HtmlElement {
  protected picture: Texture | null = null;
  private url = '';

  set src(url: string) {
    if (url === this.url) return;
    this.url = url;
    const loaded = pictures.find(url);
    if (loaded) this.onPicture(loaded);
    else pictures.load(url, this, this.onPicture);
  }

  override reset(): this {
    pictures.cancel(this, this.onPicture);
    this.picture = null;
    // Otherwise the setter would take the same address for unchanged and load nothing.
    this.url = '';
    return super.reset();
  }

  override renderSelfToGraphic(graphic: Graphics, x: number, y: number): void {
    if (this.picture) graphic.drawTexture(this.picture, x, y, this.width, this.height);
  }

  protected onPicture(picture: Texture | null): void {
    this.picture = picture;
    if (!picture) return;
    // Each side falls back by itself: width 50 in the markup makes a 200 by 100 picture 50 by 100.
    this.width = this.style.width || picture.width;
    this.height = this.style.height || picture.height;
    this.parent?.layoutLater();
  }
}
