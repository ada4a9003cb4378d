import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { UrlConfig } from '#core/UrlConfig';
import { FrameAnimation } from '#engine/animation/FrameAnimation';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import { Tween } from '#engine/core/Tween';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Armature } from '#engine/skeleton/Armature';
import type { GSkeleton } from './GSkeleton.ts';
import { T8AnimationGrpAction, T8AnimationResType, T8AnimationUtil } from './T8AnimationUtil.ts';

/** Events that a group raises. */
export const T8AnimEvent = {
  ANI_LOADED: 'aniLoaded',
  ANI_COMPLETE: 'aniComplete',
  ANI_STOPPED: 'aniStopped',
} as const;

const T8AnimationGrpState = { PLAYING: 1, STOPPED: 2 } as const;
type State = (typeof T8AnimationGrpState)[keyof typeof T8AnimationGrpState];

/**
 * A model by the name of its animation: a table says whether ready pictures or a skeleton show it, and the group plays
 * the same actions on both. It can be asked to play at once; the action goes on where it would be when the data comes.
 */
export class T8AnimationGrp extends Sprite {
  /** What kind of pictures its animation has. */
  resType: number = T8AnimationResType.None;
  private _action_name = '';
  private _ani_data_loaded = false;
  private _play_began_time = 0;
  private _loop = true;
  private _force = false;
  private _play_back_rate = 1;
  private _scale_val = 1;
  private _is_flip_x = false;
  private _ani_name = '';
  private _ani_url: string | null = '';
  /** What is shown: one of the two, or none. */
  private _base_ani: FrameAnimation | null = null;
  private _base_ske: GSkeleton | null = null;
  private _state: State | null = null;
  private _bind_handler: Handler | null = null;
  private fadeTween: Tween | null = null;
  private readonly container = this.addChild(new Sprite());

  /** Where and how large it was made: portraits of heroes are placed relative to it. */
  initPx = 0;
  initPy = 0;
  initScale = 1;

  get aniName(): string {
    return this._ani_name;
  }

  get aniUrl(): string | null {
    return this._ani_url;
  }

  get isLoop(): boolean {
    return this._loop;
  }

  set isLoop(value: boolean) {
    this._loop = value;
    if (this._base_ani) this._base_ani.isLoop = value;
    if (this._base_ske) this._base_ske.isLoop = value;
  }

  get isFlipX(): boolean {
    return this._is_flip_x;
  }

  set isFlipX(value: boolean) {
    this._is_flip_x = value;
    this.scaleActor(this._scale_val);
  }

  get baseAnimation(): FrameAnimation | null {
    return this._base_ani;
  }

  get baseSkeleton(): Armature | null {
    return this._base_ske?.baseSkeleton ?? null;
  }

  hasBaseObj(): boolean {
    return this._base_ani !== null || this._base_ske !== null;
  }

  // ---- what it shows ----

  setBaseAnim(ani_name: string, ani_dir: string | null, ani: FrameAnimation, atlas_res: string): void {
    if (this.destroyed || this.hasBaseObj()) return;
    this._ani_name = ani_name;
    this._ani_url = ani_dir;
    this._base_ani = ani;
    ani.isLoop = this._loop;
    ani.on(EventType.COMPLETE, this, this.playComplete);
    // Pictures of models are drawn the other way round.
    ani.scaleX = -1;
    this.container.addChild(ani);
    this.setFadeIn(true);
    const atlas = atlas_res ? `${UrlConfig.T8RES_ATLAS_URL}${atlas_res}.atlas` : '';
    const loaded = Handler.create(this, this.aniDataLoaded, [ani_name, ani_dir]);
    ani.load(`${UrlConfig.T8RES_ANI_URL}${ani_dir}/${ani_name}.ani`, loaded, atlas);
  }

  setBaseGSke(ani_name: string, ani_url: string | null, ske: GSkeleton): void {
    if (this.destroyed || this.hasBaseObj()) return;
    this._ani_name = ani_name;
    this._ani_url = ani_url;
    this._base_ske = ske;
    ske.on(EventType.STOPPED, this, this.playComplete);
    ske.on(EventType.COMPLETE, this, this.aniDataLoaded, [ani_name, ani_url]);
    this.container.addChild(ske);
    this.setFadeIn(true);
    // Told now, the skeleton knows when it comes how far the action has got.
    this.replay();
    if (ske.isLoadComplete) this.aniDataLoaded(ani_name, ani_url);
  }

  private aniDataLoaded(ani_name: string, ani_url: string | null): void {
    // Another animation may have taken the place of the one that was loading.
    if (this.destroyed || ani_name !== this._ani_name || ani_url !== this._ani_url) return;
    this._ani_data_loaded = true;
    this.event(T8AnimEvent.ANI_LOADED);
    if (this._base_ani) this.replay();
  }

  /** Gives what it shows to where the next one can take it over. */
  cacheBaseAnim(): void {
    const { _base_ani: ani, _base_ske: ske, _ani_name: name } = this;
    this._base_ani = null;
    this._base_ske = null;
    this._ani_name = '';
    this._ani_url = '';
    this._ani_data_loaded = false;
    if (ani) {
      ani.interval = FrameAnimation.defaultInterval;
      ani.off(EventType.COMPLETE, this, this.playComplete);
      ani.stop();
      ani.removeSelf();
      if (!DispatchManager.dispatchEvent(ModuleCommand.T8ANIGRP_ADD_TO_CACHE, [name, ani])) ani.destroy();
    }
    ske?.destroy();
  }

  // ---- playing ----

  /** Plays an action by any of its names. A rate of 0 keeps the one that was set. */
  playAction(action = '', loop = true, force = true, playbackRate = 0, start = 0): void {
    if (this.destroyed) return;
    this._state = T8AnimationGrpState.PLAYING;
    this._action_name = T8AnimationUtil.actionConvert(action, this.resType);
    this.isLoop = loop;
    this._force = force;
    if (playbackRate > 0) this.playBackRate(playbackRate);
    this._play_began_time = engine.clock.now();
    if (this._ani_data_loaded) this._base_ani?.play(start, loop, this._action_name);
    this._base_ske?.playNameOrIndex(action === '' ? 0 : this._action_name, loop, force, this._play_back_rate);
  }

  /** Brings what is shown to where the last call of `playAction` would have got it by now. */
  private replay(): void {
    this.playBackRate(this._play_back_rate);
    const isPlaying = this._state === T8AnimationGrpState.PLAYING;
    this._action_name = T8AnimationUtil.actionConvert(this._action_name, this.resType);
    const action = isPlaying ? this._action_name : 0;
    this._base_ske?.playNameOrIndex(action, this._loop, this._force, this._play_back_rate);
    if (this._base_ani) this.replayFrames(this._base_ani, isPlaying);
  }

  private replayFrames(ani: FrameAnimation, isPlaying: boolean): void {
    const count = isPlaying ? ani.countOf(this._action_name) : 0;
    if (count === 0) {
      ani.play(0, this._loop, T8AnimationGrpAction.STAND);
      return;
    }
    const playingTime = engine.clock.now() - this._play_began_time;
    const frame = Math.floor((playingTime % (count * ani.interval)) / ani.interval);
    ani.play(Math.min(frame, count - 1), this._loop, this._action_name);
  }

  /** Holds ready pictures where they are; a skeleton moves on. */
  stop(): void {
    if (this.destroyed) return;
    this._state = T8AnimationGrpState.STOPPED;
    if (this._base_ani) {
      this._base_ani.stop();
      this._bind_handler?.run();
    }
    this.event(T8AnimEvent.ANI_STOPPED);
  }

  playBackRate(rate: number): void {
    this._play_back_rate = rate;
    this._base_ske?.playBackRate(rate);
    if (this._base_ani) this._base_ani.interval = FrameAnimation.defaultInterval / rate;
  }

  /** Runs whenever an action has come to its end. */
  setBindHandler(handler: Handler | null): void {
    this._bind_handler = handler;
  }

  private playComplete(): void {
    this.event(T8AnimEvent.ANI_COMPLETE);
    this._bind_handler?.run();
  }

  /** Length in ms of an action, by default of the one that is played. */
  getDuration(action_name = ''): number {
    const action = T8AnimationUtil.actionConvert(action_name || this._action_name, this.resType);
    if (this._base_ani) return this._base_ani.countOf(action) * this._base_ani.interval;
    return this._base_ske?.getDuration(action || 0) ?? 0;
  }

  hasAction(action_name = ''): boolean {
    const action = T8AnimationUtil.actionConvert(action_name || this._action_name, this.resType);
    return this._base_ani ? this._base_ani.countOf(action) > 0 : (this._base_ske?.checkHasAction(action) ?? false);
  }

  // ---- look ----

  showSkinByIndex(index: number): void {
    this._base_ske?.showSkinByIndex(index);
  }

  showSkinByName(skinName: string): void {
    this._base_ske?.showSkinByName(skinName);
  }

  scaleActor(value = 1): void {
    this._scale_val = value;
    this.container.scale(this._is_flip_x ? -value : value, value);
  }

  /** Fades in now, or each time that data comes if there is nothing to show yet. */
  setFadeIn(isFadeIn: boolean, duration = 200): void {
    if (this.destroyed) return;
    if (!this.hasBaseObj()) {
      this.on(T8AnimEvent.ANI_LOADED, this, this.setFadeIn, [isFadeIn, duration]);
      return;
    }
    this.fadeTween?.clear();
    this.alpha = 1;
    this.fadeTween = isFadeIn ? Tween.from(this, { alpha: 0.1 }, duration) : null;
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.cacheBaseAnim();
    super.destroy(destroyChild);
  }
}
