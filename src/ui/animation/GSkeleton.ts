import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { EventType } from '#engine/core/EventType';
import type { Handler } from '#engine/core/Handler';
import { Tween } from '#engine/core/Tween';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Armature } from '#engine/skeleton/Armature';
import { ESkeletonAction } from './ESkeletonAction.ts';
import { ESkeletonMode } from './ESkeletonMode.ts';
import { GVelaSkeleton } from './GVelaSkeleton.ts';
import type { Templet } from './Templet.ts';

/**
 * A skeletal animation of either format. It is there at once and shows its skeleton when the skeleton manager brings it;
 * what was asked of it before is played then, at the moment that it would have reached. Raises `complete` whenever it
 * has got a skeleton, and `stopped` when an action that isn't repeated has come to its end.
 */
export class GSkeleton extends Sprite {
  actionName: string = ESkeletonAction.STAND;
  /** Wins over the name when the action is played again. */
  actionIndex = -1;
  isLoop = true;
  aniMode = 0;
  /** -1 for the file's usual one. */
  skinIndex = -1;
  skinName = '';
  skMode: ESkeletonMode = ESkeletonMode.VELA_SKELETON;
  /** At the end the base skeleton waits for its next user instead of ending as well. */
  isCache = true;
  /** When set, loading and building wait for frames with time left, each for half of these ms at most. */
  maxDelayLoadTime = 0;
  /** The shown skeleton. It may be exchanged, and others may get it later: hold on to this object, not to that one. */
  baseSkeleton: Armature | null = null;
  /** The file that was asked for last. Templates of others that come late are ignored. */
  updateSkUrl: string | null = null;
  /** Where and how large it was made: the tables place figures relative to that. */
  initPx?: number;
  initPy?: number;
  initScale?: number;
  completeHandler: Handler | null = null;

  /** When an action was asked for before there was a skeleton, and how long that one took to come. */
  private _resLoadStartTime = 0;
  private _resLoadCostTime = 0;
  private _playbackRate = 1;
  private fadeTween: Tween | null = null;

  get velaSkeleton(): GVelaSkeleton | null {
    return this.baseSkeleton instanceof GVelaSkeleton ? this.baseSkeleton : null;
  }

  get templet(): Templet | null {
    return (this.baseSkeleton?.template as Templet) ?? null;
  }

  get skName(): string {
    return this.templet?.skName ?? '';
  }

  get skType(): number | null {
    return this.templet?.skType ?? null;
  }

  get skUrl(): string {
    return this.templet?.skUrl ?? '';
  }

  get isLoadComplete(): boolean {
    return this.baseSkeleton !== null;
  }

  // ---- the base skeleton ----

  setTemplet(templet: Templet): void {
    if (this.destroyed || (this.updateSkUrl && this.updateSkUrl !== templet.skUrl)) return;
    this.setBaseSk(templet.buildArmature(this.aniMode));
  }

  setBaseSk(skeleton: Armature): void {
    this.destroyBaseSk();
    this.baseSkeleton = skeleton;
    skeleton.on(EventType.STOPPED, this, this._onStop);
    this.name = this.skName;
    this.addChild(skeleton);
    if (this.aniMode === 0) this.setVelaSkActionMaxFps();
    this.setSkSkin();
    if (this.skinName) skeleton.showSkinByName(this.skinName);
    this.setCostTime();
    this.replay();
    this.event(EventType.COMPLETE);
  }

  /** Lets the base skeleton go to where others can take it over. */
  cacheBaseSk(): void {
    const skeleton = this.baseSkeleton;
    if (!skeleton) return;
    const { skUrl } = this;
    skeleton.stop();
    skeleton.off(EventType.STOPPED, this, this._onStop);
    skeleton.removeSelf();
    this.baseSkeleton = null;
    const isTaken = DispatchManager.dispatchEvent(ModuleCommand.SKELETON_ADD_TO_CACHE, [skUrl, skeleton]);
    if (!isTaken) skeleton.destroy();
  }

  destroyBaseSk(): void {
    this.baseSkeleton?.destroy();
    this.baseSkeleton = null;
  }

  protected setVelaSkActionMaxFps(): void {}

  private _onStop(): void {
    this.event(EventType.STOPPED);
    this.completeHandler?.run();
  }

  // ---- skins ----

  showSkinByIndex(index: number): void {
    this.skinIndex = index;
    if (!this.baseSkeleton) return;
    this.setSkSkin();
    this.replay();
  }

  showSkinByName(skinName: string): void {
    this.skinName = skinName;
    if (!this.baseSkeleton) return;
    this.baseSkeleton.showSkinByName(skinName);
    this.replay();
  }

  /** The chosen skin; else the second, as the first holds only what all skins share. */
  setSkSkin(): void {
    const count = this.templet?.skeleton?.data.skins.length ?? 0;
    const isChosen = this.skinIndex >= 0 && this.skinIndex < count;
    this.baseSkeleton?.showSkinByIndex(isChosen ? this.skinIndex : count >= 2 ? 1 : 0);
  }

  // ---- playing ----

  playAction(actionName: string, loop = true, force = true, playbackRate = 1): void {
    this.playNameOrIndex(actionName, loop, force, playbackRate);
  }

  PlayActionByIndex(index: number, loop = true, force = true, playbackRate = 1): void {
    this.playNameOrIndex(index, loop, force, playbackRate);
  }

  /** An unknown action is taken for the first one. Without `force`, an action that is playing goes on. */
  playNameOrIndex(actionNameOrIndex: string | number, loop = true, force = true, playbackRate = 1): void {
    this.isLoop = loop;
    this._playbackRate = playbackRate;
    if (typeof actionNameOrIndex === 'number') this.actionIndex = actionNameOrIndex;
    else this.actionName = actionNameOrIndex;
    const index = this.getActionIndex(actionNameOrIndex);
    if (this.baseSkeleton) {
      this.baseSkeleton.playbackRate = playbackRate;
      this.baseSkeleton.play(index, loop, force);
    }
    if (force) this.syncAniTime(index);
  }

  replay(): void {
    const action = this.actionIndex >= 0 ? this.actionIndex : this.actionName;
    this.playNameOrIndex(action, this.isLoop, true, this._playbackRate);
  }

  playBackRate(rate: number): void {
    this._playbackRate = rate;
    if (this.baseSkeleton) this.baseSkeleton.playbackRate = rate;
  }

  stop(): void {
    this.baseSkeleton?.stop();
  }

  /** The same as `stop`, which keeps the pose. */
  paused(): void {
    this.stop();
  }

  checkHasAction(actionName: string): boolean {
    return actionName !== '' && (this.templet?.indexOf(actionName) ?? -1) >= 0;
  }

  getActionIndex(actionNameOrIndex: string | number): number {
    const { templet } = this;
    if (!templet) return 0;
    const index = typeof actionNameOrIndex === 'number' ? actionNameOrIndex : templet.indexOf(actionNameOrIndex);
    return templet.animations[index] ? index : 0;
  }

  /** Length of an action in ms. */
  getDuration(actionNameOrIndex: string | number): number {
    return this.templet?.animations[this.getActionIndex(actionNameOrIndex)]?.duration ?? 0;
  }

  setCostTime(): void {
    this._resLoadCostTime = this._resLoadStartTime > 0 ? engine.clock.now() - this._resLoadStartTime : 0;
  }

  /** Lets an action that had to wait for its skeleton begin where it would be by now. */
  private syncAniTime(aniIndex: number): void {
    if (!this.baseSkeleton) {
      this._resLoadStartTime = engine.clock.now();
      return;
    }
    const duration = this.getDuration(aniIndex);
    const delta = this._resLoadCostTime + this.getActionStartTime();
    this.baseSkeleton.currentTime = this.isLoop && duration > 0 ? delta % duration : 0;
    this._resLoadStartTime = 0;
    this._resLoadCostTime = 0;
  }

  /** How far into a repeated action this object begins, so that many of a kind don't move in step. */
  protected getActionStartTime(): number {
    return 0;
  }

  // ---- look ----

  scaleActor(value = 1): void {
    this.scale(value);
  }

  /** Fades in now, or each time that a skeleton comes if there is none yet. */
  setFadeIn(isFadeIn: boolean, duration = 200): void {
    if (this.destroyed) return;
    if (!this.baseSkeleton) {
      this.on(EventType.COMPLETE, this, this.setFadeIn, [isFadeIn, duration]);
      return;
    }
    this.fadeTween?.clear();
    this.alpha = 1;
    this.fadeTween = isFadeIn ? Tween.from(this, { alpha: 0.1 }, duration) : null;
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    if (this.isCache) this.cacheBaseSk();
    else this.destroyBaseSk();
    super.destroy(destroyChild);
  }
}
