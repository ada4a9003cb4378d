/*
 * Looks the type up in the fly font table and shows the picture its row names; without a row the
 * picture stays.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { FlyTitleTipsItemUI } from '#res/flyFont/FlyTitleTipsItemUI';

/** Where a change comes from. */
export class FlyTitleTipsItem extends FlyTitleTipsItemUI {
  setData(type: number): void {
    const row = ConfigManager.cfg_fly_font_typeCache.get(type);
    if (row) this.titleIcon.skin = `${UrlConfig.FLY_FONT_URL}${row.title}.png`;
  }
}
