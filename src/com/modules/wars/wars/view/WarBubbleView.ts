import { WarBubbleViewUI } from '#res/war/WarBubbleViewUI';

const shownMs = 3000;

/** What an army says. */
export class WarBubbleView extends WarBubbleViewUI {
  say(text: string): void {
    this.bubble.innerHTML = text;
    this.timer.once(shownMs, this, this.destroy);
  }
}
