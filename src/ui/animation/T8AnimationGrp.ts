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

export const T8AnimationGrpState = { PLAYING: 1, STOPPED: 2 } as const;
type State = (typeof T8AnimationGrpState)[keyof typeof T8AnimationGrpState];

/**
 * A model by the name of its animation: a table says whether ready pictures or a skeleton show it, and the group plays
 * the same actions on both. It can be asked to play at once; the action goes on where it would be when the data comes.
 */
export class T8AnimationGrp extends Sprite {
  /** What kind of pictures its animation has. */
  resType: number = T8AnimationResType.None;
  private action = '';
  private isLoaded = false;
  private playedSince = 0;
  private _isLoop = true;
  private isForced = false;
  private rate = 1;
  private actorScale = 1;
  private _isFlipX = false;
  private _aniName = '';
  private _aniUrl: string | null = '';
  /** What is shown: one of the two, or none. */
  private animation: FrameAnimation | null = null;
  private skeleton: GSkeleton | null = null;
  private state: State | null = null;
  private endHandler: Handler | null = null;
  private fadeTween: Tween | null = null;
  private readonly container = this.addChild(new Sprite());

  /** Where and how large it was made: portraits of heroes are placed relative to it. */
  initPx = 0;
  initPy = 0;
  initScale = 1;

  get aniName(): string {
    return this._aniName;
  }

  get aniUrl(): string | null {
    return this._aniUrl;
  }

  get isLoop(): boolean {
    return this._isLoop;
  }

  set isLoop(value: boolean) {
    this._isLoop = value;
    if (this.animation) this.animation.isLoop = value;
    if (this.skeleton) this.skeleton.isLoop = value;
  }

  get isFlipX(): boolean {
    return this._isFlipX;
  }

  set isFlipX(value: boolean) {
    this._isFlipX = value;
    this.scaleActor(this.actorScale);
  }

  get baseAnimation(): FrameAnimation | null {
    return this.animation;
  }

  get baseSkeleton(): Armature | null {
    return this.skeleton?.baseSkeleton ?? null;
  }

  hasBaseObj(): boolean {
    return this.animation !== null || this.skeleton !== null;
  }

  // ---- what it shows ----

  setBaseAnim(aniName: string, aniUrl: string | null, animation: FrameAnimation, atlasName: string): void {
    if (this.destroyed || this.hasBaseObj()) return;
    this._aniName = aniName;
    this._aniUrl = aniUrl;
    this.animation = animation;
    animation.isLoop = this._isLoop;
    animation.on(EventType.COMPLETE, this, this.playComplete);
    // Pictures of models are drawn the other way round.
    animation.scaleX = -1;
    this.container.addChild(animation);
    this.setFadeIn(true);
    const atlas = atlasName ? `${UrlConfig.T8RES_ATLAS_URL}${atlasName}.atlas` : '';
    const loaded = Handler.create(this, this.aniDataLoaded, [aniName, aniUrl]);
    animation.load(`${UrlConfig.T8RES_ANI_URL}${aniUrl}/${aniName}.ani`, loaded, atlas);
  }

  setBaseGSke(aniName: string, aniUrl: string | null, skeleton: GSkeleton): void {
    if (this.destroyed || this.hasBaseObj()) return;
    this._aniName = aniName;
    this._aniUrl = aniUrl;
    this.skeleton = skeleton;
    skeleton.on(EventType.STOPPED, this, this.playComplete);
    skeleton.on(EventType.COMPLETE, this, this.aniDataLoaded, [aniName, aniUrl]);
    this.container.addChild(skeleton);
    this.setFadeIn(true);
    // Told now, the skeleton knows when it comes how far the action has got.
    this.replay();
    if (skeleton.isLoadComplete) this.aniDataLoaded(aniName, aniUrl);
  }

  private aniDataLoaded(aniName: string, aniUrl: string | null): void {
    // Another animation may have taken the place of the one that was loading.
    if (this.destroyed || aniName !== this._aniName || aniUrl !== this._aniUrl) return;
    this.isLoaded = true;
    this.event(T8AnimEvent.ANI_LOADED);
    if (this.animation) this.replay();
  }

  /** Gives what it shows to where the next one can take it over. */
  cacheBaseAnim(): void {
    const { animation, skeleton, aniName } = this;
    this.animation = null;
    this.skeleton = null;
    this._aniName = '';
    this._aniUrl = '';
    this.isLoaded = false;
    if (animation) {
      animation.interval = FrameAnimation.defaultInterval;
      animation.off(EventType.COMPLETE, this, this.playComplete);
      animation.stop();
      animation.removeSelf();
      const isTaken = DispatchManager.dispatchEvent(ModuleCommand.T8ANIGRP_ADD_TO_CACHE, [aniName, animation]);
      if (!isTaken) animation.destroy();
    }
    skeleton?.destroy();
  }

  // ---- playing ----

  /** Plays an action by any of its names. A rate of 0 keeps the one that was set. */
  playAction(action = '', loop = true, force = true, playbackRate = 0, start = 0): void {
    if (this.destroyed) return;
    this.state = T8AnimationGrpState.PLAYING;
    this.action = T8AnimationUtil.actionConvert(action, this.resType);
    this.isLoop = loop;
    this.isForced = force;
    if (playbackRate > 0) this.playBackRate(playbackRate);
    this.playedSince = engine.clock.now();
    if (this.isLoaded) this.animation?.play(start, loop, this.action);
    this.skeleton?.playNameOrIndex(action === '' ? 0 : this.action, loop, force, this.rate);
  }

  /** Brings what is shown to where the last call of `playAction` would have got it by now. */
  private replay(): void {
    this.playBackRate(this.rate);
    const isPlaying = this.state === T8AnimationGrpState.PLAYING;
    this.action = T8AnimationUtil.actionConvert(this.action, this.resType);
    const action = isPlaying ? this.action : 0;
    this.skeleton?.playNameOrIndex(action, this._isLoop, this.isForced, this.rate);
    if (this.animation) this.replayFrames(this.animation, isPlaying);
  }

  private replayFrames(animation: FrameAnimation, isPlaying: boolean): void {
    const count = isPlaying ? animation.countOf(this.action) : 0;
    if (count === 0) {
      animation.play(0, this._isLoop, T8AnimationGrpAction.STAND);
      return;
    }
    const playingTime = engine.clock.now() - this.playedSince;
    const frame = Math.floor((playingTime % (count * animation.interval)) / animation.interval);
    animation.play(Math.min(frame, count - 1), this._isLoop, this.action);
  }

  /** Holds ready pictures where they are; a skeleton moves on. */
  stop(): void {
    if (this.destroyed) return;
    this.state = T8AnimationGrpState.STOPPED;
    if (this.animation) {
      this.animation.stop();
      this.endHandler?.run();
    }
    this.event(T8AnimEvent.ANI_STOPPED);
  }

  playBackRate(rate: number): void {
    this.rate = rate;
    this.skeleton?.playBackRate(rate);
    if (this.animation) this.animation.interval = FrameAnimation.defaultInterval / rate;
  }

  /** Runs whenever an action has come to its end. */
  setBindHandler(handler: Handler | null): void {
    this.endHandler = handler;
  }

  private playComplete(): void {
    this.event(T8AnimEvent.ANI_COMPLETE);
    this.endHandler?.run();
  }

  /** Length in ms of an action, by default of the one that is played. */
  getDuration(actionName = ''): number {
    const action = T8AnimationUtil.actionConvert(actionName || this.action, this.resType);
    if (this.animation) return this.animation.countOf(action) * this.animation.interval;
    return this.skeleton?.getDuration(action || 0) ?? 0;
  }

  hasAction(actionName = ''): boolean {
    const action = T8AnimationUtil.actionConvert(actionName || this.action, this.resType);
    return this.animation ? this.animation.countOf(action) > 0 : (this.skeleton?.checkHasAction(action) ?? false);
  }

  // ---- look ----

  showSkinByIndex(index: number): void {
    this.skeleton?.showSkinByIndex(index);
  }

  showSkinByName(skinName: string): void {
    this.skeleton?.showSkinByName(skinName);
  }

  scaleActor(value = 1): void {
    this.actorScale = value;
    this.container.scale(this._isFlipX ? -value : value, value);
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
