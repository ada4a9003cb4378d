import { ColorUtil } from '#core/util/ColorUtil';
import { IconProgressViewUI } from '#res/mainui/IconProgressViewUI';

/** How much has gathered of what the icon's system spends. */
export class IconProgressView extends IconProgressViewUI {
  setProgress(value: number, max: number): void {
    const share = max > 0 ? Math.min(1, value / max) : 0;
    const { width, height, graphics } = this.bar;
    graphics.clear();
    if (share > 0) graphics.drawRect(0, 0, width * share, height, ColorUtil.GOLD_COLOR);
  }
}
