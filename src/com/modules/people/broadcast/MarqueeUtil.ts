/*
 * Holds one queue and at most one bar for the whole client. A message joins the queue, and the bar
 * calls back at the end of each text to fetch the next, until the queue is empty and the bar is
 * destroyed.
 */
import { dialogs } from '#engine/ui/dialogs';
import type { BcMessageVO } from './BcMessageVO.ts';
import { MarqueeItemView } from './MarqueeItemView.ts';

/** Plays announcements one after another, the important ones first. */
export class MarqueeUtil {
  /** The announcements that wait for their turn. */
  private static readonly duMarquee: BcMessageVO[] = [];
  private static bar: MarqueeItemView | null = null;

  static get isPlaying(): boolean {
    return MarqueeUtil.bar?.parent === dialogs;
  }

  static addMarQuee(message: BcMessageVO): void {
    const { duMarquee } = MarqueeUtil;
    duMarquee.push(message);
    duMarquee.sort((a, b) => b.priority - a.priority || a.time - b.time);
    // A running text is never cut short, even by a more important one.
    if (!MarqueeUtil.isPlaying) MarqueeUtil.playNext();
  }

  private static playNext(): void {
    const message = MarqueeUtil.duMarquee.shift();
    if (message) {
      if (!MarqueeUtil.isPlaying) MarqueeUtil.bar = dialogs.addChild(new MarqueeItemView());
      MarqueeUtil.bar?.play(message.bcText, MarqueeUtil.playNext);
      return;
    }
    MarqueeUtil.bar?.destroy();
    MarqueeUtil.bar = null;
  }
}
