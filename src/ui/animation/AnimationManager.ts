import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { CCAnimation } from './CCAnimation.ts';
import { LiveAnimations } from './LiveAnimations.ts';

/** Makes frame effects by name. */
export class AnimationManager extends LiveAnimations {
  // ---- effects ----

  /**
   * Shows a frame effect by name. One that isn't repeated ends by itself, after 8 s at the latest. With a `delay`, or
   * without `needreturn` while the client is in the background, there is no effect to answer with.
   */
  static ShowEffect(
    name: string,
    action?: string,
    isLoop?: boolean,
    needAddMode?: boolean,
    parentNode?: Sprite | null,
    posx?: number,
    posy?: number,
    timeout?: number,
    zorder?: number,
  ): CCAnimation;
  static ShowEffect(
    name: string,
    action: string,
    isLoop: boolean,
    needAddMode: boolean,
    parentNode: Sprite | null,
    posx: number,
    posy: number,
    timeout: number,
    zorder: number,
    needreturn: boolean,
    delay?: number,
    isFlipped?: boolean,
  ): CCAnimation | null;
  static ShowEffect(
    name: string,
    action: string = AnimationManager.DEFALT_ACTION,
    isLoop = false,
    needAddMode = false,
    parentNode: Sprite | null = null,
    posx = 0,
    posy = 0,
    timeout = 0,
    zorder = 0,
    needreturn = true,
    delay = 0,
    isFlipped = false,
  ): CCAnimation | null {
    if (!needreturn && !GlobalConfig.onFocus) return null;
    const show = () =>
      AnimationManager.showEffectFunc(
        name,
        action,
        isLoop,
        needAddMode,
        parentNode,
        posx,
        posy,
        timeout,
        zorder,
        needreturn,
        isFlipped,
      );
    if (delay <= 0) return show();
    engine.timer.once(delay, AnimationManager, show);
    return null;
  }

  static showEffectFunc(
    name: string,
    action: string = AnimationManager.DEFALT_ACTION,
    isLoop = false,
    _needAddMode = false,
    parentNode: Sprite | null = null,
    posx = 0,
    posy = 0,
    timeout = 0,
    zorder = 0,
    _needreturn = true,
    isFlipped = false,
  ): CCAnimation {
    const effect = new CCAnimation(AnimationManager.EFFECT_TYPE, name);
    // Hidden or never loaded, an effect would wait for its end for ever.
    effect.settimeout(isLoop || timeout !== 0 ? timeout : 8000);
    effect.ccplay(action, 0, isLoop, true);
    if (parentNode) {
      if (zorder > 0) effect.zOrder = zorder;
      effect.addTo(parentNode, posx, posy);
    }
    if (isFlipped) effect.isFlipped = true;
    return effect;
  }

  /** Lets a living effect show another one; the same one isn't disturbed. */
  static updateEffect(
    mc: CCAnimation,
    name: string,
    isLoop = true,
    action: string = AnimationManager.DEFALT_ACTION,
  ): void {
    AnimationManager.resetAnimation(mc, AnimationManager.EFFECT_TYPE, name, isLoop, action);
  }

  static resetAnimation(
    mc: CCAnimation,
    type: string,
    name: string,
    isLoop = true,
    action: string = AnimationManager.DEFALT_ACTION,
    dir = 0,
  ): void {
    if (mc.getURL() === AnimationManager.getAnimationUrl(type, name)) return;
    mc.reset(type, name);
    mc.ccplay(action, dir, isLoop, true);
  }

  /** A model in eight directions. */
  static createSoldier(
    name: string,
    action: string = AnimationManager.STAND,
    dir = 1,
    isloop = true,
    isFlipped = false,
  ): CCAnimation {
    const soldier = new CCAnimation(AnimationManager.MODEL_TYPE, name);
    soldier.ccplay(action, dir, isloop, true);
    if (isFlipped) soldier.isFlipped = true;
    return soldier;
  }
}

hooks.animations = AnimationManager;
