/*
 * Fills the parts of a mount's card from two lookups: the item row gives name and quality, and the
 * ride row for this star and level names the picture.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';

interface RideCard {
  readonly colorBg: Image;
  readonly rideImg: Image;
  readonly qualityImg: Image;
  readonly nameTxt: Label;
}

/** Shows a type of mount on its card. What it looks like depends on its star and level. */
export function showRide({ colorBg, rideImg, qualityImg, nameTxt }: RideCard, typeId: number, star = 0, level = 1) {
  const item = ConfigManager.cfg_itemCache.get(typeId);
  const look = ConfigManager.getRideUpdate(typeId, star, level)?.show;
  // A type without an item row is drawn as purple, with no name.
  const color = item?.color ?? ColorUtil.QUALITY_PURPLE;
  nameTxt.text = item?.name ?? '';
  nameTxt.color = ColorUtil.qualityOnPicture(color);
  // The two pictures count quality differently: colour 5 takes hero_quality_3 here, but
  // img_ride_color_bg_5 below.
  qualityImg.skin = `${UrlConfig.COMMON_PATH}hero_quality_${color - 2}.png`;
  colorBg.skin = `${UrlConfig.RIDE_URL}img_ride_color_bg_${color}.png`;
  rideImg.skin = look ? `${UrlConfig.RIDE_URL}${look}.png` : '';
}
