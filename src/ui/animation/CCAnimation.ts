import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import type { FrameEffectFile } from '#engine/animation/frameFiles';
import { showPicture } from '#engine/animation/showPicture';
import { Handler, type Method } from '#engine/core/Handler';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { LoadType, loader } from '#engine/io/Loader';
import type { Atlas } from '#engine/resource/atlases';
import type { Texture } from '#engine/resource/Texture';
import { LiveAnimations } from './LiveAnimations.ts';

/**
 * A frame effect, or a model in eight directions, that shows the next of its pictures at every frame of the screen. Its
 * place is the middle of its pictures. Raises `COMPLETE_PLAY` each time that it starts over, and `NOLOOP_END` when it has
 * played once: effects then end, models go back to standing.
 */
export class CCAnimation extends Sprite {
  private static count = 0;

  /** Stands still while false. */
  enabled = true;
  private _ccname = '';
  private _cctype: string;
  private _ccaction = '';
  private _ccdir = -1;
  private _loop = false;
  private _frames: readonly (Texture | null)[] = [];
  private _origin: FrameEffectFile['origin'];
  private _index = 0;
  /** When it ends by itself; 0 for never. */
  private _timeout = 0;
  private _isFlipped = false;
  private _loopEvent = '';

  constructor(type: string, name: string) {
    super();
    CCAnimation.count++;
    this.mouseEnabled = false;
    this._cctype = type;
    this._ccname = name;
    LiveAnimations.addToManager(this);
  }

  /** How many there are. */
  static get icount(): number {
    return CCAnimation.count;
  }

  get ccname(): string {
    return this._ccname;
  }

  get type(): string {
    return this._cctype;
  }

  get ccaction(): string {
    return this._ccaction;
  }

  getURL(): string {
    return LiveAnimations.getAnimationUrl(this._cctype, this._ccname);
  }

  /** Takes another animation, to be shown by the next `ccplay`. */
  reset(type: string, name: string): void {
    if (type === this._cctype && name === this._ccname) return;
    LiveAnimations.clearAnimation(this);
    this._cctype = type;
    this._ccname = name;
    this._ccaction = '';
    this.setFrames([]);
    this.scaleX = 1;
    LiveAnimations.addToManager(this);
  }

  // ---- playing ----

  /**
   * Plays an action as soon as its pictures are there. The one that plays already isn't disturbed unless forced.
   * Models are drawn in the directions 0 to 4 and mirrored for 5 to 7.
   */
  ccplay(action: string, dir = 1, isLoop = true, isforce = false): void {
    if (!isforce && action === this._ccaction && dir === this._ccdir) return;
    this._ccaction = action;
    this._ccdir = dir;
    this._loop = isLoop;
    const url = this.getURL();
    const definition = loader.getRes<Atlas>(url);
    if (definition) {
      this.realplay(definition);
    } else {
      this.setFrames([]);
      loader.load(url, Handler.create(this, this.onLoaded, [url]), null, LoadType.ATLAS);
    }
  }

  private onLoaded(url: string, definition: Atlas | null): void {
    // It may show something else by now.
    if (definition && !this.destroyed && url === this.getURL()) this.realplay(definition);
  }

  private realplay(definition: Atlas): void {
    const { num, origin } = definition.description as FrameEffectFile;
    const [direction, isMirrored] = this._ccdir > 4 ? [8 - this._ccdir, true] : [this._ccdir, false];
    this.scaleX = Math.abs(this.scaleX) * (isMirrored || this._isFlipped ? -1 : 1);
    const isEffect = this._cctype === LiveAnimations.EFFECT_TYPE;
    const action = isEffect ? this._ccaction : `${this._ccaction}_d${direction}`;
    const names = Array.from({ length: num?.[this._ccaction] || 1 }, (_, i) => `${this._ccname}/${action}_${i}.png`);
    const missing = names.filter((name) => !definition.frames.has(name));
    if (missing.length > 0) console.warn(`Effect "${this._ccname}": no picture ${missing.join(', ')}`);
    this._origin = origin;
    this.setFrames(names.map((name) => definition.frames.get(name) ?? null));
  }

  private setFrames(frames: readonly (Texture | null)[]): void {
    this._frames = frames;
    this.play(0, this._loop);
  }

  /** Goes on from one of the action's pictures. */
  play(start = 0, loop = true): void {
    this._loop = loop;
    this.index = start;
  }

  /** Also raises an event of the listener's own each time that the animation starts over. */
  loopPlay(type: string, caller: unknown, listener: Method, args: unknown[] | null = null): void {
    this._loopEvent = type;
    this.on(type, caller, listener, args);
  }

  stop(): void {
    this.enabled = false;
  }

  resume(): void {
    this.enabled = true;
  }

  hide(value: boolean): void {
    this.visible = !value;
  }

  /** Ends by itself after so many ms; 0 for never. */
  settimeout(value: number): void {
    this._timeout = value > 0 ? engine.clock.now() + value : 0;
  }

  /** Pictures of the action; 0 until they are there. */
  get frameCount(): number {
    return this._frames.length;
  }

  get index(): number {
    return this._index;
  }

  set index(value: number) {
    this._index = value;
    // Nobody looks: pictures change again when the client is back in front.
    if (!GlobalConfig.onFocus) return;
    const texture = this._frames[value] ?? null;
    const [x, y] = this._origin ?? [(texture?.width ?? 0) / 2, (texture?.height ?? 0) / 2];
    showPicture(this, texture, -x, -y);
  }

  /** One step, at every frame of the screen. */
  update(now: number): void {
    if (this._timeout > 0 && now > this._timeout) {
      // Whoever waits for the end goes on, though its pictures came too late.
      if (!this._loop) this.event(ModuleCommand.NOLOOP_END);
      this.destroy();
      return;
    }
    const count = this._frames.length;
    if (!this.enabled || !this.visible || count === 0) return;
    const next = Math.min(this._index + 1, count);
    if (next < count || this._index === count) this.index = next;
    else if (this._loop) this.startOver();
    else this.playedOnce();
  }

  private startOver(): void {
    this.index = 0;
    if (this._loopEvent) this.event(this._loopEvent);
    this.event(ModuleCommand.COMPLETE_PLAY);
  }

  private playedOnce(): void {
    this._index = this._frames.length;
    this.event(ModuleCommand.NOLOOP_END);
    if (this.destroyed) return;
    if (this._cctype === LiveAnimations.EFFECT_TYPE) this.destroy();
    else if (this._ccaction !== LiveAnimations.DEAD) this.ccplay(LiveAnimations.STAND, this._ccdir, true);
  }

  // ---- place ----

  addTo(carrier: Sprite, px = 0, py = 0): void {
    this.pos(px, py);
    carrier.addChild(this);
  }

  get isFlipped(): boolean {
    return this._isFlipped;
  }

  set isFlipped(value: boolean) {
    this._isFlipped = value;
    this.scaleX = Math.abs(this.scaleX) * (value ? -1 : 1);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    CCAnimation.count--;
    LiveAnimations.clearAnimation(this);
    super.destroy(destroyChild);
  }
}
