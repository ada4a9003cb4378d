import type { cfg_guide_helper } from '#core/config/tables/guides';
import { GlobalConfig } from '#core/GlobalConfig';
import type { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import type { RichText } from '#engine/ui/RichText';
import { GuideWordsUI } from '#res/guide/GuideWordsUI';
import { freestOf, hiddenBy } from '#ui/freePlaces';
import { GuideMgr } from '../GuideMgr.ts';
import { pictureOf } from '../stepContent.ts';

/** Targets above this height have the words below them, all others above. */
const upperPart = 500;
/** Room for the hand and for what it points at. */
const gap = { above: 110, below: 130 };
/** Where the text begins, beside the figure and without one. */
const textStart = { plain: 30, besideFigure: 92 };
const tail = 12;
/** The tail's root lies on the edge of the bubble, so far from its corners at least. */
const tailRoot = { overlap: 4, fromCorner: 30 };
/** How far the figure stands out at the side of the bubble. */
const figureOut = 108;
/** How many pixels lie between two places that are tried for the words. */
const wayStep = 20;
/** How far the words lie from the edge of the screen at least. */
const edge = 20;
/** How much farther from the hand the words may lie. What lies in the dark isn't read: there they stay close. */
const farthest = { lit: 200, dark: 60 };

/** What the guide says at a step. Its place is that of the hand, whose height it follows. */
export class GuideWords extends GuideWordsUI {
  private isAboutAll!: boolean;

  protected override initData(): void {
    this.isAboutAll = false;
  }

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

  /** Hides the tail of the bubble, as the words are about everything that the player sees. */
  pointAtNothing(): void {
    this.isAboutAll = true;
    this.dic1.visible = false;
  }

  /** Whether there are words at all, or only the hand. */
  get says(): boolean {
    return this.visible && (this.bubble.visible || this.bubble2.visible);
  }

  /**
   * Places the words above or below the hand: as the step wants it (1 above, 2 below), or where there is room. They go
   * farther away from the hand where they would hide what is to be read there.
   */
  placeBeside(
    hand: Point,
    wanted: number,
    screen: Rectangle,
    taken: readonly Rectangle[],
    ground: keyof typeof farthest,
  ): void {
    const isBelow = wanted > 1 || (wanted === 0 && hand.y <= upperPart);
    const isHandRight = hand.x > GlobalConfig.DesignDeviceW / 2;
    this.goAside(hand, screen);
    this.placeBubble(isBelow, isHandRight);
    this.dic1.x = Math.max(tailRoot.fromCorner, Math.min(hand.x - this.x, this.width - tailRoot.fromCorner));
    this.placeFigure(isBelow, isHandRight);
    this.bubble2.y = isBelow ? gap.below : -gap.above - this.bubble2.height;
    this.content2.y = (this.bubble2.height - this.content2.textHeight) / 2;
    const way = this.wayToFreePlace(hand, isBelow, screen, taken, farthest[ground]);
    for (const part of [this.bubble, this.bubble2, this.icon]) part.y += way;
    // Words that have made way for something would point at that, and not at what the hand shows.
    this.dic1.visible = !this.isAboutAll && way === 0;
  }

  /** Moves the words to the side: in wide windows the hand may point beside the column that phones show. */
  private goAside({ x }: Point, screen: Rectangle): void {
    if (x >= 0 && x <= GlobalConfig.DesignDeviceW) return;
    const { width } = this;
    this.x = Math.max(screen.x + edge, Math.min(x - width / 2, screen.right - edge - width));
  }

  private wayToFreePlace(
    hand: Point,
    isBelow: boolean,
    screen: Rectangle,
    taken: readonly Rectangle[],
    most: number,
  ): number {
    const area = this.areaAt(hand);
    const room = (isBelow ? screen.bottom - area.bottom : area.y - screen.y) - edge;
    const steps = Math.floor(Math.min(room, most) / wayStep);
    const ways = Array.from({ length: 1 + Math.max(0, steps) }, (_, step) => step * wayStep);
    const moved = (way: number) => new Rectangle(area.x, area.y + (isBelow ? way : -way), area.width, area.height);
    const way = freestOf(ways, taken, moved, (far) => far);
    // Over a full list no place is free: there the words stay by the hand.
    if (hiddenBy(moved(way), taken) > hiddenBy(moved(0), taken) / 2) return 0;
    return isBelow ? way : -way;
  }

  /** The area of bubble and figure on the screen, with the hand where it is. */
  areaAt({ y }: Point): Rectangle {
    const { icon, bubble, bubble2 } = this;
    if (!bubble.visible) return new Rectangle(this.x, y + bubble2.y, this.width, bubble2.height);
    const top = icon.visible ? Math.min(icon.y, bubble.y) : bubble.y;
    const out = icon.visible ? figureOut : 0;
    const left = this.x - (icon.scaleX > 0 ? out : 0);
    return new Rectangle(left, y + top, this.width + out, bubble.y + bubble.height - top);
  }

  /** Places the bubble, with its tail on the side of the hand. */
  private placeBubble(isBelow: boolean, isHandRight: boolean): void {
    const { bubble, ground, dic1, content, icon } = this;
    bubble.y = isBelow ? gap.below : -gap.above - bubble.height;
    ground.height = bubble.height - tail;
    ground.y = isBelow ? tail : 0;
    dic1.scaleY = isBelow ? -1 : 1;
    dic1.y = isBelow ? tail + tailRoot.overlap : ground.height - tailRoot.overlap;
    const start = icon.visible && isHandRight ? textStart.besideFigure : textStart.plain;
    content.x = content.align === 'center' ? (bubble.width - content.width) / 2 : start;
    content.y = (bubble.height - tail - content.textHeight) / 2 + (isBelow ? tail : 0);
  }

  /** Places the figure on the side away from the hand, looking at it. Below the hand it reaches up beside it. */
  private placeFigure(isBelow: boolean, isHandRight: boolean): void {
    const { icon, bubble } = this;
    icon.scaleX = isHandRight ? 1 : -1;
    icon.x = isHandRight ? -figureOut : this.width + figureOut;
    icon.y = bubble.y + bubble.height - icon.height - 4 - (isBelow ? 0 : tail);
  }
}

/** Fills in the text. Single lines stand in the middle. Two part where the sentence pauses, so that no word is torn. */
function fill(label: RichText, text: string): void {
  label.innerHTML = text;
  const { textHeight } = label;
  const isSingle = textHeight <= (label.fontSize + label.leading) * 1.5;
  label.align = isSingle ? 'center' : 'left';
  if (isSingle) return;
  label.innerHTML = partedAtPause(text);
  if (label.textHeight > textHeight) label.innerHTML = text;
}

const pause = /[，。！？；：]+(?=.)/g;

/** The text, parted at the pause that is nearest to its middle. */
function partedAtPause(text: string): string {
  const lengthOf = (part: string) => part.replace(/<.*?>/g, '').length;
  const offMiddle = (end: number) => Math.abs(lengthOf(text.slice(0, end)) - lengthOf(text.slice(end)));
  const ends = [...text.matchAll(pause)].map(({ 0: marks, index }) => index + marks.length);
  const [end] = ends.sort((a, b) => offMiddle(a) - offMiddle(b));
  return end === undefined ? text : `${text.slice(0, end)}<br/>${text.slice(end)}`;
}
