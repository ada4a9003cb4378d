import { UrlConfig } from '#core/UrlConfig';
import type { Box } from '#engine/ui/Box';
import { CommonQQDiamondShowUI } from '#res/common/CommonQQDiamondShowUI';
import { drawReading } from '#ui/dialogs/drawReading';
import { QQConst } from './QQConst.ts';
import { QQGameDataCenter } from './QQGameDataCenter.ts';

const gap = 8;

/** Above the packs of the QQ game hall: the way to subscribe. */
export class CommonQQDiamonShow extends CommonQQDiamondShowUI {
  /** Takes its place from the top of a list's box. Other builds have none. */
  static newInstance(list: Box): void {
    if (!QQConst.isShown(QQConst.TYPE_BLUE_PRIVILEGE)) return;
    const banner = list.parent!.addChild(new CommonQQDiamonShow());
    banner.centerX = 0;
    const top = list.top ?? list.y;
    banner.top = top;
    list.top = top + banner.height + gap;
    drawReading(banner, () => banner.Refresh());
  }

  protected override initUI(): void {
    this.showbg.skin = UrlConfig.getResUIUrl('qqBlueDiamond', 'banner.png');
  }

  protected override Refresh(): void {
    this.buybtn.label = QQGameDataCenter.instance.bluevip ? '续 费' : '开 通';
  }

  protected override addClick(): void {
    this.addOnClick(this, this.buybtn, () => QQConst.openQQBlue2());
  }
}
