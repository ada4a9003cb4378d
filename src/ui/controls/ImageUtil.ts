/*
 * Keeps one veil per host, found again by name and built when it is first to be shown. Later calls
 * reuse it, so `last`, `opacity` and the picture's size count only at creation. The mask is a
 * named child of the veil, through which setGrayMask reaches it.
 */
import type { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';

const veilName = 'grayImg';
const shapeName = 'maskImg';

export class ImageUtil {
  /** Lays a grey veil over a picture, in the picture's own shape. It lies in `parent` if one is given. */
  static setGrayMask(
    target: Image | null,
    show: boolean,
    parent: Sprite | null = null,
    last = true,
    opacity = 1,
  ): Image | null {
    if (!target?.skin) return null;
    const host = parent ?? target;
    let veil = host.getChildByName(veilName) as Image | null;
    if (!veil && !show) return null;
    veil ??= host.addChildAt(createVeil(target, opacity), last ? host.numChildren : 0);
    // Set at each call, so the shape follows a picture whose skin has changed.
    (veil.getChildByName(shapeName) as Image).skin = target.skin;
    veil.visible = show;
    return veil;
  }
}

function createVeil({ width, height }: Image, opacity: number): Image {
  const veil = new Image('common2/grayMask.png');
  veil.name = veilName;
  veil.alpha = opacity;
  veil.size(width, height);
  const shape = veil.addChild(new Image());
  shape.name = shapeName;
  shape.visible = false;
  shape.size(width, height);
  veil.mask = shape;
  return veil;
}
