import { UrlConfig } from '#core/UrlConfig';
import { FlySuitItemUI } from '#res/flyFont/FlySuitItemUI';

/** A suit that has become active, with its number of pieces. */
export class FlySuitItem extends FlySuitItemUI {
  setData(suitId: number, suitNum: number): void {
    this.suitIcon.skin = `${UrlConfig.FLY_FONT_URL}suit_id_${suitId}.png`;
    this.num.value = suitNum;
  }
}
