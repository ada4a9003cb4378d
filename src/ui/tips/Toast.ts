import { GlobalConfig } from '#core/GlobalConfig';
import { isOnTop } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import type { Image } from '#engine/ui/Image';
import { ToastItem } from './ToastItem.ts';

/** Above all alerts. */
const layerOrder = 100_002;
const turnMs = 300;
/** Messages above what reaches up to the top of the screen leave a page's title free, and the news that runs below it. */
const highest = 158;
const roomBelow = 20;

/** Words about recharging, with the prices and levels that belong to them. */
const rechargeWords = /充值\d+元或|充值\d+元|充值|VIP\d+或|VIP\d+|VIP/g;

/** Short messages in the middle of the screen, which go away by themselves. */
export class Toast {
  /** Stack upward, the newest lowest, and fade. */
  static readonly NORMAL_TYPE = 1;
  /** Pop up one after another, and rise. */
  static readonly SCALE_TYPE = 2;
  private static _instance: Toast | null = null;

  private readonly layer = new Sprite();
  /** Results, rewards and banners on the screen. Messages stand above them, not over what is to be read. */
  private bands: Sprite[] = [];
  /** Parts at the foot of screens that are full above. */
  private footings: Sprite[] = [];
  /** Newest first. */
  private normal: ToastItem[] = [];
  /** Messages that wait for their turn to pop up. */
  private waiting: ToastItem[] = [];

  /** Shows marked-up text. A given image stands at its left and ends with it. */
  static show(
    text: string,
    color = '#e9e9e9',
    showType: number = Toast.NORMAL_TYPE,
    bgSkin = 'common2/tipsBg.png',
    image: Image | null = null,
  ): void {
    const shown = GlobalConfig.showRecharge ? text : text.replace(rechargeWords, '');
    const item = new ToastItem(shown, color, bgSkin, image);
    if (showType === Toast.SCALE_TYPE) Toast.instance.showInTurn(item);
    else Toast.instance.showNow(item);
  }

  /** Moves messages out of the way of a result, and keeps them off as long as it is shown. */
  static keepOff(band: Sprite): void {
    const toast = Toast.instance;
    toast.bands.push(band);
    // It has its place then.
    band.timer.frameOnce(1, toast, toast.stack);
  }

  /** Lets messages stand above this part, wherever it is, while its screen is in front. */
  static standAbove(part: Sprite): void {
    Toast.instance.footings.push(part);
  }

  /** How far up on the stage the present messages reach. */
  static get top(): number {
    const height = Toast.instance.normal.reduce((sum, one) => sum + one.height, 0);
    return Toast.bottom - height * GlobalConfig.uiScale;
  }

  /** Where the newest of them ends. */
  static get bottom(): number {
    return (Toast.instance.baseLine - roomBelow) * GlobalConfig.uiScale;
  }

  /** A new stage gets a new layer. */
  private static get instance(): Toast {
    if (Toast._instance?.layer.parent !== dialogs) Toast._instance = new Toast();
    return Toast._instance!;
  }

  private constructor() {
    this.layer.name = 'toasts';
    this.layer.zOrder = layerOrder;
    this.layer.mouseEnabled = false;
    dialogs.addChild(this.layer);
  }

  // ---- normal ones ----

  private showNow(item: ToastItem): void {
    this.place(item);
    this.normal.unshift(item);
    item.once(EventType.REMOVED, this, this.forget, [item]);
    this.stack();
    item.fadeAway();
  }

  private stack(): void {
    let bottom = this.baseLine - roomBelow;
    for (const one of this.normal) {
      one.moveTo(bottom - one.height / 2);
      bottom -= one.height;
    }
  }

  private forget(item: ToastItem): void {
    this.normal = this.normal.filter((one) => one !== item);
  }

  // ---- those that wait for their turn ----

  private showInTurn(item: ToastItem): void {
    this.waiting.push(item);
    if (this.waiting.length === 1) this.layer.timer.loop(turnMs, this, this.showNext);
  }

  private showNext(): void {
    const item = this.waiting.shift()!;
    if (this.waiting.length === 0) this.layer.timer.clear(this, this.showNext);
    this.place(item);
    item.popUp(this.waiting.length > 0);
  }

  // ---- places ----

  private get baseLine(): number {
    const { uiScale } = GlobalConfig;
    const topOf = (node: Sprite) => node.localToGlobal(new Point(0, 0)).y / uiScale;
    this.footings = this.footings.filter(({ destroyed }) => !destroyed);
    const footing = this.footings.find(isOnTop);
    if (footing) return topOf(footing);
    this.bands = this.bands.filter(({ destroyed }) => !destroyed);
    const tops = this.bands.filter(({ visible }) => visible).map(topOf);
    return Math.min(engine.stage.height / uiScale / 2 - 100, Math.max(highest, Math.min(...tops)));
  }

  /** Sizes are looked up each time: the window may have changed. */
  private place(item: ToastItem): void {
    const { uiScale } = GlobalConfig;
    this.layer.scale(uiScale);
    item.pos(engine.stage.width / uiScale / 2, this.baseLine);
    this.layer.addChild(item);
  }
}
