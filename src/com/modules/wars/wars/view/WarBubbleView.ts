import type { Rectangle } from '#engine/geom/Rectangle';
import { WarBubbleViewUI } from '#res/war/WarBubbleViewUI';

const shownMs = 3000;
/** Room around the text, including the point at the bottom. */
const edge = 40;

/** Distance from the edge of the visible field. */
const margin = 8;

/** What an army says. */
export class WarBubbleView extends WarBubbleViewUI {
  /** Moves the bubble sideways, so that all of it lies in the visible part of the field. */
  keepWithin({ x, right }: Rectangle, speakerX: number): void {
    const [first, last] = [x + margin, right - margin - this.width];
    this.x = Math.max(first, Math.min(last, speakerX + this.x)) - speakerX;
  }

  say(text: string): void {
    this.bubble.innerHTML = text;
    // A longer text makes the bubble grow upwards, away from the speaker.
    const more = Math.max(0, this.bubble.contextHeight + edge - this.height);
    this.height += more;
    this.y -= more;
    this.timer.once(shownMs, this, this.destroy);
  }
}
