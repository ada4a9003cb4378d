import { ColorUtil } from '#core/util/ColorUtil';
import { GuideDialogueItemUI } from '#res/guide/GuideDialogueItemUI';

const edge = 16;
const nameHeight = 34;

/** A line of a dialogue that was read already: who said it and what. */
export class GuideDialogueItem extends GuideDialogueItemUI {
  protected override initUI(): void {
    this.descHtml.color = ColorUtil.FONT_NORAML_2;
    this.maskIcon.alpha = 0.4;
  }

  /** Shows who said what. Without a name it is the story that tells. */
  setLine(name: string, text: string): void {
    this.nameTxt.text = name;
    this.nameTxt.visible = name !== '';
    this.descHtml.innerHTML = text;
    this.descHtml.y = name ? edge + nameHeight : edge;
    this.height = this.descHtml.y + this.descHtml.textHeight + edge;
  }
}
