/*
 * Shows one speech bubble that ignores the mouse, fits its height to the text and destroys itself
 * after a set time.
 */
import { MiscConst } from '#core/constants/MiscConst';
import { GuajiTalkViewUI } from '#res/guaJiMap/GuajiTalkViewUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';

const order = 1000;

/** What somebody on the idle screen says. It goes by itself. */
export class GuajiTalkView extends GuajiTalkViewUI {
  protected override initUI(): void {
    this.mouseEnabled = false;
    this.zOrder = order;
    UIHTMLDiv.SetUIHTMLDiv(this.bubble, 18, '#5f4242');
  }

  setDesc(text: string): void {
    this.bubble.innerHTML = text;
    // The text has to be set first, as the height follows from it.
    this.height = this.bubble.contextHeight + 46;
    this.timer.once(MiscConst.guajitalktime, this, this.destroy, null, false);
  }
}
