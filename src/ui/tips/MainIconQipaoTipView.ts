import { TweenUtil } from '#core/util/TweenUtil';
import { Rectangle } from '#engine/geom/Rectangle';
import { MainIconQipaoTipViewUI } from '#res/mainui/MainIconQipaoTipViewUI';

/** Where the icon's middle lies, and how far the bubble's tail is from its own end. */
const iconMiddle = 57;
const tail = 38;

/** Bobs above an icon and says what is new there. Whoever shows one lets taps on it do what the icon does. */
export class MainIconQipaoTipView extends MainIconQipaoTipViewUI {
  protected override initUI(): void {
    TweenUtil.onUpDown(this.imgTips, 4, 1000);
    TweenUtil.onUpDown(this.txtTips, 4, 1000);
  }

  override onOpen(text: string): void {
    this.txtTips.text = text;
    this.turnInwards();
  }

  /** The bubble leans to the left where the window ends to the right of it. */
  private turnInwards(): void {
    const { imgTips, txtTips, parent } = this;
    const { width, height } = imgTips;
    const leansLeft = parent !== null && this.x + iconMiddle - tail + width > parent.width;
    txtTips.x = leansLeft ? iconMiddle + tail - width : iconMiddle - tail;
    imgTips.scaleX = leansLeft ? -1 : 1;
    imgTips.x = leansLeft ? txtTips.x + width : txtTips.x;
    this.hitArea = new Rectangle(txtTips.x, 0, width, height);
  }
}
