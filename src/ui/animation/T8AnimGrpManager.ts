import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { FrameAnimation } from '#engine/animation/FrameAnimation';
import { entryOf } from '#engine/core/entryOf';
import type { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { SkeletonManager } from './SkeletonManager.ts';
import { T8AnimationGrp, T8AnimEvent } from './T8AnimationGrp.ts';
import { T8AnimationResType, T8AnimationUtil } from './T8AnimationUtil.ts';

/** How long a preloaded animation waits for its first user. */
const preloadedMs = 60_000;

/** Makes animation groups by the name of their animation, and keeps what they no longer show for the next one. */
export class T8AnimGrpManager {
  private static _ins: T8AnimGrpManager | null = null;
  readonly gc_interval = 15000;
  /** Frame animations that wait for their next user, by name, the oldest first. */
  private readonly idle = new Map<string, FrameAnimation[]>();
  /** When the idle ones of a name were last freed, or the first of them came. */
  private readonly sweptAt = new Map<string, number>();
  private readonly preloading = new Map<string, T8AnimationGrp>();

  static get ins(): T8AnimGrpManager {
    if (!T8AnimGrpManager._ins) {
      T8AnimGrpManager._ins = new T8AnimGrpManager();
      T8AnimGrpManager._ins.init();
    }
    return T8AnimGrpManager._ins;
  }

  init(): void {
    DispatchManager.addEventListener(ModuleCommand.T8ANIGRP_ADD_TO_CACHE, this, this.addToCache);
    engine.timer.loop(1000, this, this.gcTimer);
  }

  /** Ends the manager with everything that it keeps. The next use begins anew. */
  static reset(): void {
    const { _ins: manager } = T8AnimGrpManager;
    if (!manager) return;
    T8AnimGrpManager._ins = null;
    DispatchManager.removeEventListenerAllCaller(manager);
    engine.timer.clearAll(manager);
    for (const kept of [...manager.idle.values(), ...manager.preloading.values()].flat()) kept.destroy();
  }

  /** An empty group, ready to play what `updateAnimation` or `initAnimationGrp` brings. */
  createAnimaionGrpEmpty(_type: number = ESkeletonType.DEFAULT): T8AnimationGrp {
    const group = new T8AnimationGrp();
    group.playAction();
    return group;
  }

  createAnimaionGrp(
    ani_name: string,
    type: number = ESkeletonType.DEFAULT,
    isLoop = true,
    maxDelayLoadTime = 0,
  ): T8AnimationGrp {
    const group = this.createAnimaionGrpEmpty(type);
    group.isLoop = isLoop;
    this.initAnimationGrp(ani_name, group, type, isLoop, maxDelayLoadTime);
    return group;
  }

  /** Fills an empty group with what the animation table says of the name. */
  initAnimationGrp(
    ani_name: string,
    t8_ani_grp: T8AnimationGrp | null,
    _type: number = ESkeletonType.DEFAULT,
    isLoop = true,
    maxDelayLoadTime = 0,
  ): void {
    const row = ConfigManager.cfg_ani_atlas_map_t8Cache.get(ani_name);
    if (!row || !t8_ani_grp) {
      if (ani_name === '') console.warn('[error] 模型名称为空 ');
      else if (!row) console.warn(`[error] cfg_ani_atlas_map_t8.iex 配置中不存在：${ani_name}`);
      if (!t8_ani_grp) console.warn(`[error] t8_ani_grp 为空：${ani_name}`);
      return;
    }
    const { res_type, url_num, res_name, skin, atlas_res } = row;
    const dir = T8AnimationUtil.urlNumConvet(url_num, res_type);
    t8_ani_grp.resType = res_type;
    if (res_type === T8AnimationResType.Telpo) {
      t8_ani_grp.setBaseAnim(ani_name, dir, this.takeIdle(ani_name) ?? new FrameAnimation(), atlas_res);
    } else if ((res_type === T8AnimationResType.Sorvan || res_type === T8AnimationResType.P6Res) && res_name) {
      const skeleton = SkeletonManager.ins.createSkeleton(res_name, url_num, isLoop, maxDelayLoadTime);
      if (skin) skeleton.showSkinByName(skin);
      t8_ani_grp.setBaseGSke(ani_name, dir, skeleton);
    }
  }

  /** Lets a group show another animation. */
  updateAnimation(t8_ani_grp: T8AnimationGrp | null, ani_name: string, type: number = ESkeletonType.DEFAULT): void {
    if (!t8_ani_grp || t8_ani_grp.destroyed) return;
    const row = ConfigManager.cfg_ani_atlas_map_t8Cache.get(ani_name);
    const url = row ? T8AnimationUtil.urlNumConvet(row.url_num, row.res_type) : null;
    if (t8_ani_grp.aniName === ani_name && t8_ani_grp.aniUrl === url) return;
    t8_ani_grp.cacheBaseAnim();
    this.initAnimationGrp(ani_name, t8_ani_grp, type);
  }

  /** Loads an animation that will be shown soon. */
  preloadAnimation(ani_name: string, type: number = ESkeletonType.DEFAULT, handler: Handler | null = null): void {
    if (this.preloading.has(ani_name)) return;
    const group = this.createAnimaionGrpEmpty(type);
    group.once(T8AnimEvent.ANI_LOADED, this, () => {
      handler?.run();
      // Shown by nobody yet, it would be freed before it is needed.
      engine.timer.once(preloadedMs, this, this.dropPreloaded, [ani_name], false);
    });
    this.preloading.set(ani_name, group);
    this.initAnimationGrp(ani_name, group, type);
    // Nothing will ever come for a name that the table doesn't know.
    if (!group.destroyed && !group.hasBaseObj()) {
      this.preloading.delete(ani_name);
      group.destroy();
    }
  }

  private dropPreloaded(ani_name: string): void {
    this.preloading.get(ani_name)?.destroy();
    this.preloading.delete(ani_name);
  }

  addToCache(ani_name: string, animation: FrameAnimation): void {
    const waiting = entryOf(this.idle, ani_name, () => []);
    waiting.push(animation);
    if (!this.sweptAt.has(ani_name)) this.sweptAt.set(ani_name, engine.clock.now());
  }

  private takeIdle(ani_name: string): FrameAnimation | null {
    const waiting = this.idle.get(ani_name);
    const oldest = waiting?.shift() ?? null;
    if (waiting?.length === 0) {
      this.idle.delete(ani_name);
      this.sweptAt.delete(ani_name);
    }
    return oldest;
  }

  /** Frees the idle animations of each name in turn, every 15 s. */
  gcTimer(): void {
    const now = engine.clock.now();
    for (const [ani_name, waiting] of this.idle) {
      if (now - this.sweptAt.get(ani_name)! < this.gc_interval) continue;
      for (const animation of waiting) animation.destroy();
      this.idle.delete(ani_name);
      this.sweptAt.set(ani_name, now);
    }
  }
}
