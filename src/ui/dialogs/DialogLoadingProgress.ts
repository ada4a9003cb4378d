import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { askToTryAgain } from '#core/net/askToTryAgain';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Component } from '#engine/ui/Component';
import type { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { AnimationManager } from '../animation/AnimationManager.ts';
import type { CCAnimation } from '../animation/CCAnimation.ts';

/** Waits shorter than this show nothing that moves. */
const animationDelayMs = 500;

const usualOrder = LayerManager.STAGE_ZORDE_999999 - 1;
/** What the server, or a lost line, asks the player lies above. */
const heldOrder = LayerManager.STAGE_ZORDE_TOPEST - 1;

/**
 * The one wait overlay: it keeps the player from tapping while something loads, and goes by itself when the wait takes
 * too long. All waits share it: the first one's text and time hold, and the first `Close` ends it. Only the wait for a
 * lost line ends when the line is back: nobody presses into a line that isn't there.
 */
export class DialogLoadingProgress extends Component {
  static readonly TIMEOUT = 10_000;
  private static _instance: DialogLoadingProgress | null = null;

  private readonly waitingImage = new Image();
  private readonly descText = new Label();
  private animations: CCAnimation[] = [];
  private isHeld = false;
  /** The player has pressed on something below, though his line is lost. */
  private isPressLost = false;
  /** False while a loading screen lies below, which shows the same riders. */
  hasSign = true;

  static get instance(): DialogLoadingProgress {
    DialogLoadingProgress._instance ??= new DialogLoadingProgress();
    return DialogLoadingProgress._instance;
  }

  private constructor() {
    super();
    this.name = 'DialogLoadingProgress';
    this.anchor(0.5);
    this.waitingImage.anchor(0.5);
    this.waitingImage.centerX = this.waitingImage.centerY = 0;
    this.descText.fontSize = 22;
    this.descText.color = ColorUtil.TOTAL_GREEN;
    this.descText.stroke = 2;
    this.descText.strokeColor = '#000000';
    this.descText.centerX = 0;
    this.descText.centerY = 50;
    this.addChildren(this.waitingImage, this.descText);
    // Whoever lets go here may have pressed on something that was still in reach then.
    for (const type of [EventType.MOUSE_DOWN, EventType.MOUSE_UP]) this.on(type, this, this.swallow);
  }

  private swallow(event: StageEvent): void {
    if (this.isHeld) this.isPressLost = true;
    if (event.type === EventType.MOUSE_DOWN) event.stopPropagation();
  }

  /** Returns whether the wait is new: one that is shown already stays as it is. */
  Show(isAnim = false, timeout = DialogLoadingProgress.TIMEOUT, desc = ''): boolean {
    if (this.parent) return false;
    this.lieOn(LayerManager._layer_top, usualOrder);
    DispatchManager.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.coverStage);
    engine.timer.once(timeout, this, isAnim ? this.giveUp : this.Close);
    this.waitingImage.visible = !isAnim;
    if (isAnim) {
      engine.timer.once(animationDelayMs, this, this.showAnimations);
    } else {
      this.waitingImage.skin = UrlConfig.WAITING_URL;
      engine.timer.frameLoop(1, this, this.turn);
    }
    this.descText.text = desc;
    return true;
  }

  /** The player's line is lost. */
  hold(): void {
    if (this.isHeld) return;
    this.Close();
    this.Show();
    this.lieOn(dialogs, heldOrder);
    this.isHeld = true;
    this.isPressLost = false;
  }

  /** It is back, or won't come back. Returns whether the player has pressed in vain meanwhile. */
  release(): boolean {
    if (!this.isHeld) return false;
    this.isHeld = false;
    this.Close();
    return this.isPressLost;
  }

  /** Whether the screen lies below, so that the player's keys don't reach it either. */
  covers(screen: Dialog | null): boolean {
    return this.parent !== null && this.visible && !(this.isHeld && screen && screen.zOrder > this.zOrder);
  }

  Close(): void {
    if (this.isHeld) return;
    for (const animation of this.animations) animation.destroy();
    this.animations = [];
    engine.timer.clearAll(this);
    DispatchManager.removeEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.coverStage);
    this.removeSelf();
  }

  /**
   * What the player has tapped for still isn't there. It may come a little later, and otherwise with his next tap. Loading
   * screens tell how far they are.
   */
  private giveUp(): void {
    const isWatched = this.hasSign && !this.isHeld;
    this.Close();
    if (isWatched) askToTryAgain();
  }

  private lieOn(layer: Sprite, order: number): void {
    // A store's reviewers see no waiting.
    this.visible = !GlobalConfig.isReviewStaus;
    this.coverStage();
    this.zOrder = order;
    layer.addChild(this);
  }

  private coverStage(): void {
    const { width, height } = engine.stage;
    this.size(width, height);
    this.pos(width / 2, height / 2);
  }

  private turn(): void {
    this.waitingImage.rotation += 2;
  }

  private showAnimations(): void {
    if (!this.hasSign) return;
    const show = (name: string, y: number) =>
      AnimationManager.ShowEffect(name, AnimationManager.DEFALT_ACTION, true, false, this, this.width / 2, y);
    this.animations = [show('loading', this.height / 2), show('loading_guanyu', this.height / 2 - 60)];
  }
}

hooks.connection.waiting = {
  Show: (isSoon) => DialogLoadingProgress.instance.Show(isSoon),
  Close: () => DialogLoadingProgress.instance.Close(),
  hold: () => DialogLoadingProgress.instance.hold(),
  release: () => DialogLoadingProgress.instance.release(),
};
