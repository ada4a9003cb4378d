import { UrlConfig } from '#core/UrlConfig';
import { engine } from '#engine/Engine';
import { Image } from '#engine/ui/Image';

/** How far the dimming ground reaches beyond each edge of the screen. */
const margin = 5;

/** Images for the screens of the idle world. */
export const BCUtil = {
  setImageAndAnchor(image: Image, source: string, anchorX: number, anchorY: number): void {
    image.anchor(anchorX, anchorY);
    image.skin = source;
  },

  /** Creates an image. Without a size it is as large as its picture. */
  createEuiImage(source: string, x = 0, y = 0, width = -1, height = -1, alpha = 1): Image {
    const image = new Image(source);
    image.pos(x, y);
    image.alpha = alpha;
    if (width > 0) image.width = width;
    if (height > 0) image.height = height;
    return image;
  },

  /** Turns an image into the ground that dims everything below a screen. */
  initComBgImg(image: Image): void {
    const { width, height } = engine.stage;
    image.skin = UrlConfig.getResUIUrl('n7res/ui/02combw', 'Black.png');
    image.sizeGrid = '1,1,1,1,1';
    image.alpha = 0.5;
    image.size(width + 2 * margin, height + 2 * margin);
    image.pos(-margin, -margin);
  },

  createComBgImg(alpha = 0.5): Image {
    const image = new Image();
    BCUtil.initComBgImg(image);
    image.alpha = alpha;
    return image;
  },
};
