import { UrlConfig } from '#core/UrlConfig';
import { GoodsZhentuViewUI } from '#res/base/GoodsZhentuViewUI';

/** A formation chart in a cell: round, and in a light of its colour. */
export class GoodsZhentuView extends GoodsZhentuViewUI {
  setColor(color: number): void {
    this.color_bg.skin = `${UrlConfig.COMMON_PATH}color_${color}_1.png`;
    this.color_bg_2.skin = `${UrlConfig.COMMON_PATH}color_${color}.png`;
    this.ShowEffect(`zhentu_${color}`, this, true, this.width / 2, this.height / 2 + 4, undefined, 'light');
  }

  setIcon(url: string): void {
    this.titleImg.skin = url;
  }
}
