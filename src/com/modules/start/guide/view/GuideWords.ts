import type { cfg_guide_helper } from '#core/config/tables/guides';
import { GlobalConfig } from '#core/GlobalConfig';
import type { Point } from '#engine/geom/Point';
import type { RichText } from '#engine/ui/RichText';
import { GuideWordsUI } from '#res/guide/GuideWordsUI';
import { GuideMgr } from '../GuideMgr.ts';
import { pictureOf } from '../stepContent.ts';

/** Below targets in the upper part of the screen, above all others. */
const upperPart = 500;
/** Room for the hand and for what it points at. */
const gap = { above: 110, below: 130 };
/** Where the text begins, beside the figure and without one. */
const textStart = { plain: 30, besideFigure: 92 };
const tail = 12;
/** How far the figure stands out at the side of the bubble. */
const figureOut = 108;

/** What the guide says at a step. Its place is that of the hand, whose height it follows. */
export class GuideWords extends GuideWordsUI {
  setText({ type, pic }: cfg_guide_helper, text: string): void {
    const isShort = type === GuideMgr.TYPE_BUBBLE_HAND;
    this.bubble.visible = text !== '' && !isShort;
    this.bubble2.visible = text !== '' && isShort;
    this.icon.visible = this.bubble.visible && pic !== '';
    if (this.icon.visible) {
      this.icon.skin = pictureOf(pic);
      this.content.width -= textStart.besideFigure - textStart.plain;
    }
    fill(this.content, text);
    fill(this.content2, text);
    this.bubble.height = Math.max(this.bubble.height, this.content.textHeight + 44 + tail);
    this.bubble2.height = this.content2.textHeight + 36;
  }

  /** Above or below the hand: as the step wants it (1 above, 2 below), or where there is room. */
  placeBeside(hand: Point, wanted: number): void {
    const isBelow = wanted > 1 || (wanted === 0 && hand.y <= upperPart);
    const isHandRight = hand.x > GlobalConfig.DesignDeviceW / 2;
    this.placeBubble(isBelow, isHandRight);
    this.placeFigure(isBelow, isHandRight);
    this.bubble2.y = isBelow ? gap.below : -gap.above - this.bubble2.height;
    this.content2.y = (this.bubble2.height - this.content2.textHeight) / 2;
  }

  /** The tail points to the hand. */
  private placeBubble(isBelow: boolean, isHandRight: boolean): void {
    const { bubble, dic1, content, icon } = this;
    const figureAbove = icon.visible ? Math.max(0, icon.height - bubble.height) : 0;
    bubble.y = isBelow ? gap.below + figureAbove : -gap.above - bubble.height;
    dic1.size(bubble.width, bubble.height).pos(bubble.width / 2, bubble.height / 2);
    dic1.scale(isHandRight ? -1 : 1, isBelow ? -1 : 1);
    content.x = icon.visible && isHandRight ? textStart.besideFigure : textStart.plain;
    content.y = (bubble.height - tail - content.textHeight) / 2 + (isBelow ? tail : 0);
  }

  /** On the side away from the hand, looking at it. */
  private placeFigure(isBelow: boolean, isHandRight: boolean): void {
    const { icon, bubble } = this;
    icon.scaleX = isHandRight ? 1 : -1;
    icon.x = isHandRight ? -figureOut : this.width + figureOut;
    icon.y = bubble.y + bubble.height - icon.height - 4 - (isBelow ? 0 : tail);
  }
}

/** Single lines stand in the middle. */
function fill(label: RichText, text: string): void {
  label.innerHTML = text;
  label.align = label.textHeight > (label.fontSize + label.leading) * 1.5 ? 'left' : 'center';
}
