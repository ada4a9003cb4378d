import { Tween } from '#engine/core/Tween';
import { Image } from '#engine/ui/Image';
import { GuideDialogueItem } from '../guide/GuideDialogueItem.ts';
import { sway } from '../guide/sway.ts';

const foldedHeight = 80;
const unfoldMs = 300;
/** The room that keeps the last word of a full line off the arrow. */
const arrowRoom = 32;

/** A line of a script: bright while it is the newest, dim afterwards. */
export class ScriptDialogMessageItem extends GuideDialogueItem {
  private arrow!: Image;

  protected override initUI(): void {
    super.initUI();
    this.arrow = this.addChild(new Image('common/guide_next.png'));
    this.arrow.right = 20;
    this.descHtml.width -= arrowRoom;
    this.maskIcon.visible = false;
  }

  unfold(): void {
    this.arrow.y = this.height - 46;
    sway(this.arrow, { y: this.arrow.y + 12 }, 1000);
    Tween.from(this, { height: foldedHeight }, unfoldMs);
    Tween.from(this.descHtml, { scaleY: 0.01 }, unfoldMs);
  }

  /** Dims the line, as another one has come. */
  becomeOld(): void {
    this.arrow.visible = false;
    this.maskIcon.visible = true;
  }
}
