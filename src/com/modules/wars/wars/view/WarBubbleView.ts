import { textColor } from '#core/util/palette';
import type { Sprite } from '#engine/display/Sprite';
import type { Rectangle } from '#engine/geom/Rectangle';
import { WarBubbleViewUI } from '#res/war/WarBubbleViewUI';
import { placeOverHead, writeWords } from '#ui/controls/spokenWords';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';

const shownMs = 3000;
/** The name plate stays visible below it. */
const headY = -172;

/** What an army says. */
export class WarBubbleView extends WarBubbleViewUI {
  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.bubble, 18, textColor.onPaperStrong);
    this.timer.once(shownMs, this, this.destroy);
  }

  /**
   * Says it over the head of its army, where it hides none of the others, in the visible part of the field. Returns whether
   * there is such a place.
   */
  say(text: string, { x, y }: Sprite, seen: Rectangle, others: readonly Rectangle[]): boolean {
    writeWords(this, text);
    const place = placeOverHead(this, { x, y: y + headY }, seen, others);
    if (!place) return false;
    this.pos(place.x - x, place.y - y);
    this.tail.x = -this.x;
    return true;
  }
}
