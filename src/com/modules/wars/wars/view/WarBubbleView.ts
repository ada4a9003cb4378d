import { WarBubbleViewUI } from '#res/war/WarBubbleViewUI';

const shownMs = 3000;
/** Room around the words, with the point that leads down. */
const edge = 40;

/** What an army says. */
export class WarBubbleView extends WarBubbleViewUI {
  say(text: string): void {
    this.bubble.innerHTML = text;
    // It grows upwards, away from who speaks.
    const more = Math.max(0, this.bubble.contextHeight + edge - this.height);
    this.height += more;
    this.y -= more;
    this.timer.once(shownMs, this, this.destroy);
  }
}
