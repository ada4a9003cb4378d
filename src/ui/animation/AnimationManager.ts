import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { UrlConfig } from '#core/UrlConfig';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { sweepResources } from '#engine/resource/sweep';
import { CCAnimation } from './CCAnimation.ts';

/** Animations of one name. */
interface NameRecord {
  type: string;
  /** How many there are. */
  live: number;
  /** When the last one ended; 0 while there are some. */
  distime: number;
}

/** A name's pictures stay for so many ms after its last animation. */
const graceMs = { effect: 12_000, model: 5000 };

/** Makes frame effects by name, moves them on, and frees what nobody has shown for a while. */
export class AnimationManager {
  static readonly EFFECT_TYPE = 'effect';
  static readonly MODEL_TYPE = 'model';
  /** The action of effects that have only one. */
  static readonly DEFALT_ACTION = 'action';
  static readonly STAND = 'stand';
  static readonly DEAD = 'dead';
  static readonly DEFINE_SUFFIX = '.atlas';
  static readonly FREE_INTERVAL = 5000;
  static readonly MAX_DES_NUM = 20;
  private static lastFreeTime = 0;
  private static realfreetime = 0;

  private static readonly live = new Set<CCAnimation>();
  private static readonly names = new Map<string, NameRecord>();

  static getAnimationUrl(type: string, name: string): string {
    const folder = type === AnimationManager.EFFECT_TYPE ? UrlConfig.EFFECT_PATH : UrlConfig.D2MODELS_PATH;
    return folder + name + AnimationManager.DEFINE_SUFFIX;
  }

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

  // ---- living animations ----

  static addToManager(animation: CCAnimation): void {
    if (AnimationManager.live.size === 0) engine.timer.frameLoop(1, AnimationManager, AnimationManager.animationloop);
    AnimationManager.live.add(animation);
    const record = AnimationManager.names.get(animation.ccname) ?? { type: animation.type, live: 0, distime: 0 };
    record.live++;
    record.distime = 0;
    AnimationManager.names.set(animation.ccname, record);
  }

  static clearAnimation(animation: CCAnimation): void {
    if (!AnimationManager.live.delete(animation)) return;
    if (AnimationManager.live.size === 0) engine.timer.clear(AnimationManager, AnimationManager.animationloop);
    const record = AnimationManager.names.get(animation.ccname)!;
    record.live--;
    if (record.live === 0) record.distime = engine.clock.now();
  }

  private static animationloop(): void {
    const now = engine.clock.now();
    for (const animation of AnimationManager.live) animation.update(now);
  }

  /** Ends all animations and forgets what was shown. */
  static reset(): void {
    for (const animation of AnimationManager.live) animation.destroy();
    AnimationManager.names.clear();
    AnimationManager.lastFreeTime = 0;
    AnimationManager.realfreetime = 0;
  }

  // ---- freeing ----

  /** Destroys resources that nobody has used for half a minute, a few at a time. */
  static free(): void {
    const now = engine.clock.now();
    if (now - AnimationManager.lastFreeTime < AnimationManager.FREE_INTERVAL) return;
    AnimationManager.lastFreeTime = now;
    sweepResources({ limit: AnimationManager.MAX_DES_NUM });
  }

  /** Gives up the pictures of names that nobody shows any more, a few at a time. */
  static checkUnused(defaultnumint = 2): void {
    const now = engine.clock.now();
    if (now - AnimationManager.realfreetime <= 10_000) return;
    AnimationManager.realfreetime = now;
    let left = defaultnumint;
    for (const [name, { type, live, distime }] of AnimationManager.names) {
      if (live > 0) continue;
      const grace = type === AnimationManager.EFFECT_TYPE ? graceMs.effect : graceMs.model;
      if (now - distime <= grace || left === 0) return;
      loader.clearRes(AnimationManager.getAnimationUrl(type, name));
      AnimationManager.names.delete(name);
      left--;
    }
  }
}

hooks.animations = AnimationManager;
