import { TweenUtil } from '#core/util/TweenUtil';
import { MainIconQipaoTipViewUI } from '#res/mainui/MainIconQipaoTipViewUI';

/** Bobs above an icon and says what is new there. */
export class MainIconQipaoTipView extends MainIconQipaoTipViewUI {
  protected override initUI(): void {
    this.mouseEnabled = false;
    TweenUtil.onUpDown(this.imgTips, 4, 1000);
    TweenUtil.onUpDown(this.txtTips, 4, 1000);
  }

  override onOpen(text: string): void {
    this.txtTips.text = text;
  }
}
