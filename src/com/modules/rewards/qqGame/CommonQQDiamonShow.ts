import { UrlConfig } from '#core/UrlConfig';
import type { Box } from '#engine/ui/Box';
import { CommonQQDiamondShowUI } from '#res/common/CommonQQDiamondShowUI';
import { drawReading } from '#ui/dialogs/drawReading';
import { QQConst } from './QQConst.ts';
import { QQGameDataCenter } from './QQGameDataCenter.ts';

const gap = 8;

/** A banner above lists of packs, with the way to a subscription of the QQ game hall. */
export class CommonQQDiamonShow extends CommonQQDiamondShowUI {
  /** Puts the banner above a list, which gets lower. On other platforms it does nothing. */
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
