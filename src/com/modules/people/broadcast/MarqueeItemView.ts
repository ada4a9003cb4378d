import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { isFighting, isInSuspense, pageInFront } from '#core/sight';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { MarqueeItemViewUI } from '#res/broadcast/MarqueeItemViewUI';
import { isPopUpShown } from '#ui/dialogs/comingUp/queue';
import { isResultOpen } from '#ui/dialogs/comingUp/results';

/** Milliseconds for a pixel of the way. */
const loopSpeed = 15;
const startDelay = 1000;
const wideWidth = 720;
/** On the lower edge of the top bar, below titles and purses, and above the first row of any page. */
const barY = 69;
/** Over the city it begins right of the lord's plate. On pages it stands in the middle, at the foot of the title. */
const besidePlate = 300;
/** In wide windows the bar is longer, and ends above the first row of any page. */
const wideY = 70;
/** How far the bar stands away from a page, which has ornaments at its sides. */
const besidePage = 28;

/**
 * Whether the page in front has a title bar, or a purse without one. Otherwise the marquee hangs from the upper edge of
 * the screen.
 */
function hasHead(): boolean {
  const page = pageInFront() as (Sprite & { topIns?: { visible: boolean } }) | null;
  return Boolean(page?.topIns?.visible || page?.getChildByName('purse'));
}

/**
 * Where the bar begins in wide windows: right of the pages, whose titles and counters stand in the middle, if there is
 * room.
 */
function wideX(width: number): number {
  const { DeviceW, DesignDeviceW } = GlobalConfig;
  const beside = (DeviceW + DesignDeviceW) / 2 + besidePage;
  return Math.floor(beside + width <= DeviceW ? beside : (DeviceW - width) / 2);
}

/** Puts all lines of a text into one, as the bar has no room for more. */
const inOneLine = (markup: string) => markup.replace(/\s*(?:<br\s*\/?>|\n)\s*/gi, '　');

/** Whether the player follows a fight or a draw, or reads what something has brought him. The marquee waits then. */
const isPlayerAbsorbed = () => isFighting() || isInSuspense() || isPopUpShown() || isResultOpen();

/** The bar near the top of the screen, above all dialogs. Taps go through it. */
export class MarqueeItemView extends MarqueeItemViewUI {
  private onEnd!: () => void;

  protected override initUI(): void {
    this.zOrder = LayerManager.DIALOG_ZORDE_99998;
    this.mouseEnabled = false;
    if (GlobalConfig.isYeGame) this.width = wideWidth;
    this.toPlace();
    this.window.scrollRect = new Rectangle(0, 0, this.window.width, this.window.height);
    this.timer.frameLoop(1, this, this.giveWay);
  }

  private toPlace(): void {
    this.scale(GlobalConfig.uiScale);
    if (GlobalConfig.isYeGame) {
      this.pos(wideX(this.width * this.scaleX), wideY);
    } else {
      // Tablets show the screens smaller, and in their middle.
      const { DeviceW, DesignDeviceW, excursion_y, uiScale } = GlobalConfig;
      const isOverCity = hooks.menu.coversTitle();
      const fromMiddle = isOverCity ? besidePlate - DesignDeviceW / 2 : -this.width / 2;
      const fromTop = isOverCity || hasHead() ? barY : 0;
      this.pos(DeviceW / 2 + fromMiddle * uiScale, fromTop * uiScale + excursion_y);
    }
  }

  /** Lets a text run past, and tells when it is gone. */
  play(markup: string, onEnd: () => void): void {
    const { text, window } = this;
    text.innerHTML = ColorUtil.lighten(inOneLine(markup));
    text.pos(window.width, (window.height - text.contextHeight) / 2);
    this.onEnd = onEnd;
    this.pause();
  }

  /** Hides the bar for a moment, with its text where it is: an empty bar would look like a fault. */
  private pause(): void {
    this.visible = false;
    Tween.clearAll(this.text);
    this.timer.once(startDelay, this, this.run);
  }

  private run(): void {
    const { text, onEnd: onComplete } = this;
    const end = -text.contextWidth;
    this.visible = true;
    Tween.to(text, { x: end }, loopSpeed * Math.max(0, text.x - end), { onComplete });
  }

  /**
   * Runs each frame. Keeps the bar clear of the lord's plate; while a guide speaks there, or the player is absorbed,
   * the text waits where it is, and for a moment longer.
   */
  private giveWay(): void {
    this.toPlace();
    if (isPlayerAbsorbed() || GuideMgr.ins.speaksBelow(this)) this.pause();
  }
}
