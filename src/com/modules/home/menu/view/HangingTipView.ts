import { MainIconQipaoTipView } from '#ui/tips/MainIconQipaoTipView';

/** The height of the bubble's tail, which is above the words then. */
const tail = 13;

/** The bubble of icons that stand right under the bar at the top: it hangs below them. */
export class HangingTipView extends MainIconQipaoTipView {
  protected override initUI(): void {
    this.imgTips.scaleY = -1;
    this.imgTips.y = this.height;
    this.txtTips.y += tail;
    super.initUI();
  }
}
