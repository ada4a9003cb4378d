import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import { Rectangle } from '#engine/geom/Rectangle';
import { dialogs } from '#engine/ui/dialogs';
import { MarqueeItemViewUI } from '#res/broadcast/MarqueeItemViewUI';

/** Milliseconds for a pixel of the way. */
const loopSpeed = 15;
const startDelay = 1000;
const calmMs = 500;
const wideWidth = 720;
/** On the lower edge of title bars, right of their plaques, and above the first row of any page. */
const place = { x: 504, y: 67 };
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

/** Fights, and the rewards and results on the layer above all screens, have the player's eyes for themselves. */
function isPlayerAbsorbed(): boolean {
  // What takes no taps only floats by.
  const top = dialogs.topDialog(({ visible, mouseEnabled }) => visible && mouseEnabled);
  return hooks.fights.isInFight || (top !== null && top.zOrder >= LayerManager.DIALOG_ZORDE_99994);
}

/** The bar near the top of the screen, above all dialogs. Taps go through it. */
export class MarqueeItemView extends MarqueeItemViewUI {
  private onEnd!: () => void;

  protected override initUI(): void {
    this.zOrder = LayerManager.DIALOG_ZORDE_99998;
    this.mouseEnabled = false;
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
    this.window.scrollRect = new Rectangle(0, 0, this.window.width, this.window.height);
    this.timer.frameLoop(1, this, this.giveWay);
  }

  /** Lets a text run past, and tells when it is gone. */
  play(markup: string, onEnd: () => void): void {
    const { text, window } = this;
    text.innerHTML = ColorUtil.lighten(inOneLine(markup));
    text.pos(window.width, (window.height - text.contextHeight) / 2);
    this.onEnd = onEnd;
    this.run();
    this.giveWay();
  }

  private run(): void {
    const { text, onEnd: onComplete } = this;
    const end = -text.contextWidth;
    this.visible = true;
    Tween.to(text, { x: end }, loopSpeed * (text.x - end), { delay: startDelay, onComplete });
  }

  /** The text waits where it is, and for a moment longer: one result often follows another. */
  private giveWay(): void {
    if (!isPlayerAbsorbed()) return;
    this.visible = false;
    Tween.clearAll(this.text);
    this.timer.once(calmMs, this, this.run);
  }
}
