import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { TimerUtils } from '#core/util/TimerUtils';
import { EventType } from '#engine/core/EventType';
import { entryOf } from '#engine/core/entryOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import type { Armature } from '#engine/skeleton/Armature';
import { ESkeletonMode } from './ESkeletonMode.ts';
import type { GSkeleton } from './GSkeleton.ts';
import { GTemplet } from './GTemplet.ts';
import { SkeletonFactory } from './SkeletonFactory.ts';
import { T8Templet } from './T8Templet.ts';
import type { Templet } from './Templet.ts';

/** A base skeleton that waits for its next user. */
interface SkeletonCacheVo {
  sk: Armature;
  /** From when on it may be freed. */
  gcTime: number;
}

/**
 * Makes skeletons by name and type. All skeletons of a file share one template, and base skeletons that nobody shows
 * any more are kept for a while for the next one who wants the same.
 */
export class SkeletonManager {
  private static _ins: SkeletonManager | null = null;

  readonly GC_INTERVAL_TIME = 5000;
  readonly SK_CACHE_TIME = 40000;
  MAX_TEMPLET_CACHE_NUM = 20;
  MAX_TEMPLET_CACHE_NUM_IN_FIGHT = 40;

  /** By URL, loading ones as well. */
  private readonly templets = new Map<string, Templet>();
  /** By URL, the oldest first. */
  private readonly idle = new Map<string, SkeletonCacheVo[]>();
  private readonly locked = new Set<string>();

  static get ins(): SkeletonManager {
    if (!SkeletonManager._ins) {
      SkeletonManager._ins = new SkeletonManager();
      SkeletonManager._ins.init();
    }
    return SkeletonManager._ins;
  }

  init(): void {
    DispatchManager.addEventListener(ModuleCommand.SKELETON_ADD_TO_CACHE, this, this.addToCache);
    DispatchManager.addEventListener(ModuleCommand.BEGAN_RUN_MAP, this, this.doGc);
    if (GlobalConfig.isPC && GlobalConfig.isYeGame) {
      this.MAX_TEMPLET_CACHE_NUM = 30;
      this.MAX_TEMPLET_CACHE_NUM_IN_FIGHT = 50;
    } else if (GlobalConfig.isMiniGameAll) {
      this.MAX_TEMPLET_CACHE_NUM_IN_FIGHT = 35;
    }
    engine.timer.loop(this.GC_INTERVAL_TIME, this, this.doGc);
  }

  /** Ends the manager with everything that it keeps. The next use begins anew. */
  static reset(): void {
    const { _ins: manager } = SkeletonManager;
    if (!manager) return;
    SkeletonManager._ins = null;
    DispatchManager.removeEventListenerAllCaller(manager);
    engine.timer.clearAll(manager);
    for (const { sk } of [...manager.idle.values()].flat()) sk.destroy();
    for (const templet of manager.templets.values()) templet.destroy();
  }

  // ---- making skeletons ----

  /** A skeleton that its caller places. With `maxDelayLoadTime`, frames with time left do the work (ms at most). */
  createSkeleton(name: string, type: number, isLoop = true, maxDelayLoadTime = 0): GSkeleton {
    const skeleton = SkeletonFactory.createSkeletonByType(type);
    skeleton.isLoop = isLoop;
    skeleton.maxDelayLoadTime = maxDelayLoadTime;
    this.setBaseSk(skeleton, name, type);
    return skeleton;
  }

  createSkeletonEmpty(showParent?: Sprite, px?: number, py?: number, w?: number, h?: number, scale = 1): GSkeleton {
    return this.createSkeletonEmptyByType(ESkeletonType.DEFAULT, showParent, px, py, w, h, scale);
  }

  /** An empty skeleton that gets its file through `updateSkeleton`. */
  createSkeletonEmptyByType(
    type: number,
    showParent?: Sprite,
    px?: number,
    py?: number,
    w?: number,
    h?: number,
    scale = 1,
  ): GSkeleton {
    const skeleton = SkeletonFactory.createSkeletonByType(type);
    this.initSkeleton(skeleton, showParent, px, py, w, h, scale);
    return skeleton;
  }

  /** Lets a skeleton show another file and places it. One that shows a file of another type stays as it is. */
  updateSkeleton(
    gSkeleton: GSkeleton | null,
    name: string,
    type: number,
    showParent?: Sprite,
    px?: number,
    py?: number,
    w?: number,
    h?: number,
    scale?: number,
  ): void {
    if (!gSkeleton || gSkeleton.destroyed) return;
    if (gSkeleton.skType !== null && gSkeleton.skType !== type) return;
    const skUrl = this.getSkUrlByCheckMode(name, type);
    if (skUrl !== gSkeleton.skUrl) {
      gSkeleton.updateSkUrl = skUrl;
      gSkeleton.cacheBaseSk();
      this.setBaseSk(gSkeleton, name, type);
    }
    this.initSkeleton(gSkeleton, showParent, px, py, w, h, scale);
  }

  /** Places a skeleton; what is left out stays as it is. */
  initSkeleton(
    gSkeleton: GSkeleton,
    showParent?: Sprite,
    px?: number,
    py?: number,
    w?: number,
    h?: number,
    scale?: number,
  ): void {
    showParent?.addChild(gSkeleton);
    if (px !== undefined) gSkeleton.x = px;
    if (py !== undefined) gSkeleton.y = py;
    if (w !== undefined) gSkeleton.width = w;
    if (h !== undefined) gSkeleton.height = h;
    if (scale !== undefined) gSkeleton.scaleActor(scale);
  }

  /** Brings a skeleton its base: an idle one at once, else a new one as soon as the template has loaded. */
  setBaseSk(gSkeleton: GSkeleton, name: string, type: number): void {
    gSkeleton.skMode = this.checkSkeletonMode(name, type);
    const skUrl = this.getSkeletonUrlByMode(gSkeleton.skMode, name, type);
    const idle = this.popSkCache(skUrl);
    if (idle && !idle.template.destroyed) {
      gSkeleton.setBaseSk(idle);
      return;
    }
    idle?.destroy();
    inFreeFrame(gSkeleton, () => this.setTemplet(gSkeleton, name, type, skUrl));
  }

  // ---- templates ----

  private setTemplet(gSkeleton: GSkeleton, skName: string, skType: number, skUrl: string): void {
    const cached = this.templets.get(skUrl);
    if (cached?.isResLoad) {
      this.onTempletLoaded(cached, gSkeleton);
    } else if (cached && !cached.destroyed) {
      this.listenTemplet(cached, gSkeleton);
    } else {
      const templet = gSkeleton.skMode === ESkeletonMode.SPINE_SKELETON ? new T8Templet() : new GTemplet();
      this.templets.set(skUrl, templet);
      this.listenTemplet(templet, gSkeleton);
      // Asked for together with the definition, which comes without its picture.
      loader.load(pictureOf(skUrl));
      templet.loadSk(skName, skType);
    }
  }

  private listenTemplet(templet: Templet, gSkeleton: GSkeleton): void {
    templet.listenOnceNotOffBefore(EventType.COMPLETE, this, this.onTempletLoaded, [templet, gSkeleton]);
    templet.listenOnceNotOffBefore(EventType.ERROR, this, this.onTempletLoadError, [templet]);
  }

  private onTempletLoaded(templet: Templet, gSkeleton: GSkeleton): void {
    // The wait for a free frame counts as a use, or the template could be freed meanwhile.
    templet.addReference();
    inFreeFrame(gSkeleton, () => {
      templet.removeReference();
      gSkeleton.setTemplet(templet);
    });
  }

  /** The skeletons that waited stay empty; the next one who wants the file loads it anew. */
  private onTempletLoadError(templet: Templet): void {
    if (this.templets.get(templet.skUrl) === templet) this.templets.delete(templet.skUrl);
    templet.destroy();
  }

  checkHasTempletCache(skName: string, type: number): boolean {
    return this.templets.has(this.getSkUrlByCheckMode(skName, type));
  }

  // ---- files ----

  /** What has to be loaded before it can be seen: its definition and its picture, unless they are there. */
  missingFiles(skName: string, type: number): string[] {
    const definition = this.getSkUrlByCheckMode(skName, type);
    // One that is still on its way has to be waited for.
    if (this.templets.get(definition)?.isResLoad) return [];
    return [definition, pictureOf(definition)];
  }

  getSkUrlByCheckMode(skName: string, type: number): string {
    return this.getSkeletonUrlByMode(this.checkSkeletonMode(skName, type), skName, type);
  }

  checkSkeletonMode(skName: string, type: number): ESkeletonMode {
    const isSpine = ConfigManager.cfg_skeleton_adaptive_t8Cache.has(`${skName}${type}`);
    return isSpine ? ESkeletonMode.SPINE_SKELETON : ESkeletonMode.VELA_SKELETON;
  }

  getSkeletonUrlByMode(mode: ESkeletonMode, skName: string, type: number): string {
    if (mode === ESkeletonMode.SPINE_SKELETON) return UrlConfig.getSkeletonJsonUrl(skName, type);
    return UrlConfig.getSkeletonUrl(skName, type);
  }

  // ---- idle skeletons ----

  addToCache(skUrl: string, skeleton: Armature): void {
    const waiting = entryOf(this.idle, skUrl, () => []);
    waiting.push({ sk: skeleton, gcTime: engine.clock.now() + this.SK_CACHE_TIME });
  }

  getSkCacheNum(skUrl: string): number {
    return this.idle.get(skUrl)?.length ?? 0;
  }

  /** The one that has waited longest. */
  private popSkCache(skUrl: string): Armature | null {
    const waiting = this.idle.get(skUrl);
    const oldest = waiting?.shift();
    if (waiting?.length === 0) this.idle.delete(skUrl);
    return oldest?.sk ?? null;
  }

  // ---- freeing ----

  /** Templates of these files are never freed. */
  setTempletLock(skUrl: string, isLock: boolean): void {
    if (isLock && skUrl) this.locked.add(skUrl);
    else this.locked.delete(skUrl);
  }

  clearAllLockGtemplet(): void {
    this.locked.clear();
  }

  /** Frees a few of the things that nobody has used for a while; all idle skeletons when there are too many templates. */
  doGc(): void {
    const cap = LayerManager.currentMap ? this.MAX_TEMPLET_CACHE_NUM_IN_FIGHT : this.MAX_TEMPLET_CACHE_NUM;
    const isForce = this.templets.size > cap;
    const limit = isForce ? 10 : 6;
    const urlsBefore = this.idle.size;
    this.doSkGc(isForce, limit);
    if (this.idle.size !== urlsBefore) this.doTempletGc(limit);
  }

  private doSkGc(isForce: boolean, limit: number): void {
    const now = engine.clock.now();
    for (const skUrl of [...this.idle.keys()].slice(0, limit)) {
      while (isForce || (this.idle.get(skUrl)?.[0]?.gcTime ?? now) < now) {
        const oldest = this.popSkCache(skUrl);
        if (!oldest) break;
        oldest.destroy();
      }
    }
  }

  private doTempletGc(limit: number): void {
    let left = limit;
    for (const [skUrl, templet] of this.templets) {
      if (left === 0) break;
      if (this.locked.has(skUrl) || !templet.isResLoad || templet.referenceCount > 0) continue;
      this.templets.delete(skUrl);
      templet.destroy();
      left--;
    }
  }
}

const pictureOf = (skUrl: string) => skUrl.replace(/\.\w+$/, '.png');

/** At once, or in a frame with time left if the skeleton can wait. */
function inFreeFrame({ maxDelayLoadTime }: GSkeleton, run: () => void): void {
  if (maxDelayLoadTime === 0) run();
  else TimerUtils.callInFreeFrame(0, maxDelayLoadTime / 2, null, run, null, false, false);
}
