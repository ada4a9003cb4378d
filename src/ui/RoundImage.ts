import { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';

/** A picture of which only a circle is seen, such as a head in its ring, over which its corners would stick out. */
export class RoundImage extends Image {
  protected override sizeChanged(): void {
    super.sizeChanged();
    const middle = this.width / 2;
    if (middle === 0) return;
    this.mask ??= this.addChild(Object.assign(new Sprite(), { visible: false }));
    this.mask.graphics.clear();
    this.mask.graphics.drawCircle(middle, middle, middle, '#ffffff');
  }
}
