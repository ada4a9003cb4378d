import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Tween } from '#engine/core/Tween';
import { OpenTipsEffectViewUI } from '#res/base/OpenTipsEffectViewUI';
import type { CCAnimation } from '../animation/CCAnimation.ts';
import { EffectUtil } from '../animation/EffectUtil.ts';
import { Toast } from './Toast.ts';

/** Where the light can't be loaded, the banner goes by itself. */
const patienceMs = 2500;

/**
 * A banner that unrolls, names a system that has just opened, and folds up. It then raises `NOLOOP_END` itself. Taps go to
 * what it covers meanwhile.
 */
export class OpenTipsEffectView extends OpenTipsEffectViewUI {
  private eff?: CCAnimation;

  protected override initData(): void {
    this.mouseEnabled = false;
    Toast.keepOff(this);
  }

  setTitleImg(skin: string): void {
    const { boby, titleIcon } = this;
    // It may still be folding up from the system before.
    Tween.clearAll(boby);
    Tween.clearAll(titleIcon);
    this.timer.once(patienceMs, this, this.hide);
    this.eff ??= this.createEffect();
    EffectUtil.ScaleEffect(this.eff, 1.35);
    boby.scaleY = 1;
    titleIcon.skin = skin;
    titleIcon.alpha = 0;
    this.visible = true;
    this.eff.resume();
    this.eff.play(0);
    Tween.to(titleIcon, { alpha: 1 }, 500);
  }

  private createEffect(): CCAnimation {
    const effect = this.ShowEffect('GuajiWorld_bg', this.effect, true);
    effect.on(ModuleCommand.COMPLETE_PLAY, this, this.fold);
    return effect;
  }

  /** The light has played once: it stays as it ended until the banner has gone. */
  private fold(): void {
    this.eff!.stop();
    this.eff!.index = this.eff!.frameCount - 1;
    Tween.to(this.boby, { scaleY: 0.2 }, 300, { delay: 200 });
    this.timer.once(500, this, this.hide);
  }

  private hide(): void {
    this.visible = false;
    this.event(ModuleCommand.NOLOOP_END);
  }
}
