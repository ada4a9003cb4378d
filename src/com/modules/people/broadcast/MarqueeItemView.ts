import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { isFighting } from '#core/sight';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import { Rectangle } from '#engine/geom/Rectangle';
import { MarqueeItemViewUI } from '#res/broadcast/MarqueeItemViewUI';
import { isPopUpShown, isResultOpen } from '#ui/comingUp';

/** Milliseconds for a pixel of the way. */
const loopSpeed = 15;
const startDelay = 1000;
const wideWidth = 720;
/** On the lower edge of the main screen's bar, and above the first row of any page. */
const place = { x: 300, y: 67 };
/** So far the plaques of titles reach into it. */
const plaqueWidth = 204;
/** The long one of wide windows ends above the first row of any page. */
const wideY = 70;
/** Pages have sides. */
const besidePage = 28;

/** Right of the screens, whose titles and counters stand in the middle, if there is room. */
function wideX(width: number): number {
  const { DeviceW, DesignDeviceW } = GlobalConfig;
  const beside = (DeviceW + DesignDeviceW) / 2 + besidePage;
  return Math.floor(beside + width <= DeviceW ? beside : (DeviceW - width) / 2);
}

/** The bar is as high as one. */
const inOneLine = (markup: string) => markup.replace(/\s*(?:<br\s*\/?>|\n)\s*/gi, '　');

/** Fights have the player's eyes for themselves, and so has what they and his other deeds have brought. */
const isPlayerAbsorbed = () => isFighting() || isPopUpShown() || isResultOpen();

/** The bar near the top of the screen, above all dialogs. Taps go through it. */
export class MarqueeItemView extends MarqueeItemViewUI {
  private onEnd!: () => void;

  protected override initUI(): void {
    this.zOrder = LayerManager.DIALOG_ZORDE_99998;
    this.mouseEnabled = false;
    this.toPlace();
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.toPlace);
    this.cutOff(this.plaque);
    this.timer.frameLoop(1, this, this.giveWay);
  }

  private toPlace(): void {
    this.scale(GlobalConfig.uiScale);
    if (GlobalConfig.isYeGame) {
      this.width = wideWidth;
      this.pos(wideX(this.width * this.scaleX), wideY);
    } else {
      // Tablets show the screens smaller, and in their middle.
      const { DeviceW, DesignDeviceW, excursion_y, uiScale } = GlobalConfig;
      const left = (DeviceW - DesignDeviceW * uiScale) / 2;
      this.pos(left + place.x * uiScale, place.y * uiScale + excursion_y);
    }
  }

  private get plaque(): number {
    return GlobalConfig.isYeGame || hooks.menu.coversTitle() ? 0 : plaqueWidth;
  }

  /** The bar begins further right; the text runs on as if it were hidden by what lies there. */
  private cutOff(left: number): void {
    const { frame, window } = this;
    frame.left = left;
    window.scrollRect = new Rectangle(left, 0, window.width, window.height);
  }

  /** Lets a text run past, and tells when it is gone. */
  play(markup: string, onEnd: () => void): void {
    const { text, window } = this;
    text.innerHTML = ColorUtil.lighten(inOneLine(markup));
    text.pos(window.scrollRect!.right, (window.height - text.contextHeight) / 2);
    this.onEnd = onEnd;
    this.pause();
  }

  /** An empty bar would look like a fault. */
  private pause(): void {
    this.visible = false;
    Tween.clearAll(this.text);
    this.timer.once(startDelay, this, this.run);
  }

  private run(): void {
    const { text, window, onEnd: onComplete } = this;
    const end = window.scrollRect!.x - text.contextWidth;
    this.visible = true;
    Tween.to(text, { x: end }, loopSpeed * Math.max(0, text.x - end), { onComplete });
  }

  /** To a title, and to what has the player's eyes for itself: the text waits where it is, and for a moment longer. */
  private giveWay(): void {
    const { plaque } = this;
    if (plaque !== this.frame.left) {
      this.cutOff(plaque);
      Tween.clearAll(this.text);
      if (this.visible) this.run();
    }
    if (isPlayerAbsorbed()) this.pause();
  }
}
