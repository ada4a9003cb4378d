import { GlobalConfig } from '#core/GlobalConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { Image } from '#engine/ui/Image';
import { RichText } from '#engine/ui/RichText';

const smallestWidth = 400;
const lineHeight = 40;
const roomBesideLongText = 40;
const iconRoom = 34;

const restMs = 1800;
/** Longer messages rest until they can have been read. */
const readingMsPerLetter = 130;
const fadeMs = 600;
const moveMs = 300;

const popUpMs = 1200;
/** Pixels in a millisecond: a line and a bit until the next one pops up. */
const risePace = 1 / 7;

/** One short message on its strip. It moves and ends by itself. */
export class ToastItem extends Image {
  private readonly content = new RichText();
  private move: Tween | null = null;
  private readonly restMs: number;

  constructor(text: string, color: string, bgSkin: string, icon: Image | null) {
    super(bgSkin);
    this.sizeGrid = '10,10,10,10';
    this.anchor(0.5);
    this.mouseEnabled = false;
    const { content } = this;
    content.fontSize = 22;
    content.bold = true;
    content.wordWrap = false;
    content.color = color;
    content.innerHTML = ColorUtil.lighten(text);
    keepOnScreen(content);
    this.restMs = Math.max(restMs, readingMsPerLetter * HtmlUtil.filterHtml(text).length);
    const { textWidth, textHeight } = content;
    const isOneLine = textHeight < lineHeight;
    this.size(
      textWidth > smallestWidth ? textWidth + roomBesideLongText : smallestWidth,
      isOneLine ? lineHeight : textHeight + 16,
    );
    content.pos((this.width - textWidth) / 2, (this.height - textHeight) / 2);
    this.addChild(content);
    if (icon) this.showIcon(icon);
  }

  private showIcon(icon: Image): void {
    this.content.x += iconRoom;
    icon.pos(this.content.x - 74, -17);
    this.addChildAt(icon, 0);
  }

  /** Goes to the place that newer messages leave it, and ends where the screen does. */
  moveTo(y: number): void {
    this.move?.clear();
    const endAboveScreen = () => {
      if (this.y < 0) this.destroy();
    };
    this.move = Tween.to(this, { y }, moveMs, { onUpdate: endAboveScreen });
  }

  fadeAway(): void {
    Tween.to(this, { alpha: 0 }, fadeMs, { delay: this.restMs, onComplete: () => this.destroy() });
  }

  /** Falls into place, rises after a moment and is gone. Whoever is followed leaves its place to the next one at once. */
  popUp(isFollowed: boolean): void {
    const delay = isFollowed ? 0 : 500;
    const riseMs = popUpMs - delay;
    Tween.from(this, { scaleX: 1.5, scaleY: 1.5 }, 200, { ease: ease.sineIn });
    Tween.to(this, { y: this.y - riseMs * risePace }, riseMs, { delay });
    Tween.to(this, { alpha: 0 }, 100, { delay: popUpMs, onComplete: () => this.destroy() });
  }
}

/** Long messages take several lines. */
function keepOnScreen(content: RichText): void {
  const most = GlobalConfig.DesignDeviceW - 3 * roomBesideLongText;
  if (content.textWidth <= most) return;
  content.width = most;
  content.wordWrap = true;
}
