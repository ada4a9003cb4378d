import type { Rectangle } from '#engine/geom/Rectangle';
import { WarBubbleViewUI } from '#res/war/WarBubbleViewUI';

const shownMs = 3000;
/** Room around the words, with the point that leads down. */
const edge = 40;

/** Between it and the edge of what the player sees. */
const margin = 8;

/** What an army says. */
export class WarBubbleView extends WarBubbleViewUI {
  /** So far from whoever speaks it stays within what the player sees of the field. */
  keepWithin({ x, right }: Rectangle, speakerX: number): void {
    const [first, last] = [x + margin, right - margin - this.width];
    this.x = Math.max(first, Math.min(last, speakerX + this.x)) - speakerX;
  }

  say(text: string): void {
    this.bubble.innerHTML = text;
    // It grows upwards, away from who speaks.
    const more = Math.max(0, this.bubble.contextHeight + edge - this.height);
    this.height += more;
    this.y -= more;
    this.timer.once(shownMs, this, this.destroy);
  }
}
