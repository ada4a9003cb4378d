/*
 * Shows a title and an HTML text, and is as high as the text needs.
 */
import { GameHelperHelperItemContentUI } from '#res/gameHelper/GameHelperHelperItemContentUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';

const around = 90;

/** A section of a topic: its title and text. */
export class GameHelperHelperItemContent extends GameHelperHelperItemContentUI {
  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.htmlDesc, 20, '#ffffff');
    UIHTMLDiv.setBold(this.htmlDesc, false);
  }

  setData(title: string, text: string): void {
    this.lbTitle.text = title;
    this.htmlDesc.innerHTML = text;
    // Measured once the text is in: a text 110 high makes a section of 200.
    this.height = around + this.htmlDesc.textHeight;
  }
}
