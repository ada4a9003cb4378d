import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { CheckBox } from '#engine/ui/CheckBox';
import type { CCAnimation } from '../animation/CCAnimation.ts';
import { BaseView } from '../dialogs/BaseView.ts';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';

/** A spark wherever the player touches the screen, and the click of boxes that he ticks. There is one, on the layer of the dialogs. */
export class MouseClickEffect extends BaseView {
  private effect!: CCAnimation | null;

  protected override initData(): void {
    this.effect = null;
  }

  protected override initUI(): void {
    this.zOrder = LayerManager.STAGE_ZORDE_TOPEST;
    this.mouseEnabled = false;
    this.size(1, 1);
    this.resize();
  }

  protected override addEvent(): void {
    engine.stage.on(EventType.TAP, this, this.onTap);
    engine.stage.on(EventType.CLICK, this, this.onClick);
  }

  resize(): void {
    this.scale(GlobalConfig.uiScale);
  }

  private onTap({ stageX, stageY }: StageEvent): void {
    this.effect ??= this.createEffect();
    const { x, y } = this.globalToLocal(new Point(stageX, stageY));
    this.effect.pos(x, y);
    this.effect.visible = true;
    this.effect.resume();
    this.effect.play();
  }

  /** Check boxes get their click sound here, as many screens don't listen to them. */
  private onClick({ target }: StageEvent): void {
    if (target instanceof CheckBox) GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
  }

  private createEffect(): CCAnimation {
    const effect = this.ShowEffect('screen_click', this, true);
    effect.scale(1.5);
    effect.on(ModuleCommand.COMPLETE_PLAY, this, this.onPlayed);
    return effect;
  }

  /** Each click plays it once. */
  private onPlayed(): void {
    this.effect!.stop();
    this.effect!.visible = false;
  }

  override destroy(destroyChild = true): void {
    engine.stage.offAllCaller(this);
    super.destroy(destroyChild);
  }
}
