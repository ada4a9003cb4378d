import { TweenUtil } from '#core/util/TweenUtil';
import { type Ease, ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { CCAnimation } from '../animation/CCAnimation.ts';
import { EffectUtil } from '../animation/EffectUtil.ts';
import { UIProgressBar } from './UIProgressBar.ts';

interface Step {
  readonly target: number;
  readonly max: number;
  /** Goes to the end of the bar first, and begins anew from there. */
  readonly isLvUp: boolean;
  duration: number;
  readonly ease: Ease;
}

/** A step that others wait for is hurried to this. */
const hurriedMs = 150;
const flashMs = 600;

/** A progress bar that runs to its new value, also past one or more level-ups. */
export class UIProgressBarEx extends UIProgressBar {
  /** The first one is running. */
  private steps: Step[] = [];
  private running: Tween | null = null;
  private lvUpEffect: CCAnimation | null = null;
  private tempParam: object = {};

  /** What the owner wants to know of the bar when it has run; the bar itself doesn't look at it. */
  setTempParam(param: object): void {
    this.tempParam = param;
  }

  getTempParam(): object {
    return this.tempParam;
  }

  /** Shows a value at once, whatever is under way. */
  override SetValue(current: number, max = 0): void {
    this.running?.clear();
    this.running = null;
    this.steps = [];
    if (this.lvUpEffect) this.lvUpEffect.visible = false;
    super.SetValue(current, max);
  }

  /** Runs to a value, after what was asked for before. With `isLvUp` it fills the bar first and starts from empty. */
  SetValueLerp(target: number, max: number, isLvUp = false, duration = 400, easing: Ease = ease.circOut): void {
    for (const waiting of this.steps.slice(1)) waiting.duration = Math.min(waiting.duration, hurriedMs);
    this.steps.push({ target, max, isLvUp, duration, ease: easing });
    if (this.steps.length === 1) this.start();
  }

  private start(): void {
    const step = this.steps[0];
    if (!step || this.bar.destroyed) return;
    if (step.isLvUp) this.runToEnd(step);
    else this.run(this.showValue, step.target, step.max, step.duration, step.ease);
  }

  /** The rest of the step comes next, before all that wait, or the bar would end at an old value. */
  private runToEnd({ target, max, duration, ease: easing }: Step): void {
    const left = Math.max(0, this.maxValue - this.showValue);
    const share = left + target > 0 ? left / (left + target) : 0;
    this.steps.splice(1, 0, { target, max, isLvUp: false, duration: duration * (1 - share), ease: easing });
    this.run(this.showValue, this.maxValue, this.maxValue, duration * share, ease.linear, () => {
      super.SetValue(0, max);
      this.showLvUpEffect();
    });
  }

  private run(from: number, to: number, max: number, duration: number, easing: Ease, atEnd?: () => void): void {
    const show = (value: number) => super.SetValue(value, max);
    this.running = TweenUtil.runNumber(this.bar, from, to, duration, easing, show, () => {
      atEnd?.();
      this.steps.shift();
      this.start();
    });
  }

  // ---- level-ups ----

  /** Names the frame effect that flashes on the bar at each level-up. */
  ShowEffectWhenLvUp(effectName = 'lottery_box0', x = 0, y = this.bar.height / 2, scaleX = 1, scaleY = 1): CCAnimation {
    const effect = EffectUtil.ShowEffect(effectName, this.box, true, this.bar.x + x, this.bar.y + y);
    if (effect !== this.lvUpEffect) effect.visible = false;
    effect.scale(scaleX, scaleY);
    this.lvUpEffect = effect;
    return effect;
  }

  private showLvUpEffect(): void {
    const effect = this.lvUpEffect;
    if (!effect || effect.destroyed) return;
    Tween.clearAll(effect);
    effect.visible = true;
    effect.alpha = 0;
    Tween.to(effect, { alpha: 1 }, flashMs);
    const onComplete = () => {
      effect.visible = false;
    };
    Tween.to(effect, { alpha: 0 }, flashMs, { delay: flashMs, onComplete });
  }
}
