import { UrlConfig } from '#core/UrlConfig';
import type { Image } from '#engine/ui/Image';

/** Shows the poster of an activity and the ground below it: several activities share a page. */
export function showPoster(page: { imgBg: Image; groundImg: Image }, activity: number | string): void {
  page.imgBg.skin = `${UrlConfig.TIME_ACTIVITY_RES_URL}top_bg_${activity}.png`;
  page.groundImg.skin = `${UrlConfig.TIME_ACTIVITY_RES_URL}ground_${activity}.jpg`;
}
