import { UrlConfig } from '#core/UrlConfig';
import { entryOf } from '#engine/core/entryOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import type { Atlas } from '#engine/resource/atlases';
import type { Resource } from '#engine/resource/Resource';
import { sweepResources } from '#engine/resource/sweep';
import type { CCAnimation } from './CCAnimation.ts';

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

/** The living animations: moves them on, and frees what nobody has shown for a while. Part of `AnimationManager`. */
export class LiveAnimations {
  static readonly EFFECT_TYPE = 'effect';
  static readonly MODEL_TYPE = 'model';
  /** The action of effects that have only one. */
  static readonly DEFALT_ACTION = 'action';
  static readonly STAND = 'stand';
  static readonly DEAD = 'dead';
  static readonly DEFINE_SUFFIX = '.atlas';
  /**
   * How often unused pictures are looked for. What is found unused is freed at the next look, so whoever returns within
   * a minute finds his screen complete.
   */
  static readonly FREE_INTERVAL = 60_000;
  static readonly MAX_DES_NUM = 100;
  private static lastFreeTime = 0;
  private static realfreetime = 0;

  private static readonly live = new Set<CCAnimation>();
  private static readonly names = new Map<string, NameRecord>();
  /** Definitions and pictures that stay loaded though nobody shows them. */
  private static readonly ignored = new Set<string>();
  /** The pictures of screens to which players return all the time, by the screens' names. They stay loaded. */
  private static readonly kept = new Map<string, ReadonlySet<Resource>>();

  static getAnimationUrl(type: string, name: string): string {
    const folder = type === LiveAnimations.EFFECT_TYPE ? UrlConfig.EFFECT_PATH : UrlConfig.D2MODELS_PATH;
    return folder + name + LiveAnimations.DEFINE_SUFFIX;
  }

  // ---- living animations ----

  static addToManager(animation: CCAnimation): void {
    if (LiveAnimations.live.size === 0) engine.timer.frameLoop(1, LiveAnimations, LiveAnimations.animationloop);
    LiveAnimations.live.add(animation);
    const record = entryOf(LiveAnimations.names, animation.ccname, () => ({
      type: animation.type,
      live: 0,
      distime: 0,
    }));
    record.live++;
    record.distime = 0;
  }

  static clearAnimation(animation: CCAnimation): void {
    if (!LiveAnimations.live.delete(animation)) return;
    if (LiveAnimations.live.size === 0) engine.timer.clear(LiveAnimations, LiveAnimations.animationloop);
    const { names } = LiveAnimations;
    const record = names.get(animation.ccname)!;
    record.live--;
    if (record.live > 0) return;
    record.distime = engine.clock.now();
    // Moved to the end, so that the names are sorted by when they were last used. Freeing stops at the first that is
    // too young.
    names.delete(animation.ccname);
    names.set(animation.ccname, record);
  }

  private static animationloop(): void {
    const now = engine.clock.now();
    for (const animation of LiveAnimations.live) animation.update(now);
  }

  /** Ends all animations and forgets what was shown. */
  static reset(): void {
    for (const animation of LiveAnimations.live) animation.destroy();
    LiveAnimations.names.clear();
    LiveAnimations.kept.clear();
    LiveAnimations.clearIgnore();
    LiveAnimations.lastFreeTime = 0;
    LiveAnimations.realfreetime = 0;
  }

  // ---- freeing ----

  /** Keeps an effect loaded, or a model, by the address of its definition. */
  static addIngoreAtlas(url: string): void {
    LiveAnimations.ignored.add(url);
  }

  static addIngoreImage(url: string): void {
    LiveAnimations.ignored.add(url);
  }

  static clearIgnore(): void {
    LiveAnimations.ignored.clear();
  }

  /** Whoever comes back to this screen finds it complete: what it shows now stays loaded until its next end. */
  static keepPictures(name: string, screen: Sprite): void {
    LiveAnimations.kept.set(name, new Set(picturesOf(screen)));
  }

  private static isKept(resource: Resource): boolean {
    return [...LiveAnimations.kept.values()].some((shown) => shown.has(resource));
  }

  private static isToStay(resource: Resource): boolean {
    return LiveAnimations.isKept(resource) || LiveAnimations.isIgnored(resource);
  }

  /** A definition is worth nothing without its picture. */
  private static isIgnored(resource: Resource): boolean {
    const { ignored } = LiveAnimations;
    return ignored.has(resource.url) || [...ignored].some((url) => loader.getRes<Atlas>(url)?.bitmap === resource);
  }

  /** Destroys resources that nobody has used for a minute or two. */
  static free(): void {
    const now = engine.clock.now();
    if (now - LiveAnimations.lastFreeTime < LiveAnimations.FREE_INTERVAL) return;
    LiveAnimations.lastFreeTime = now;
    sweepResources({ limit: LiveAnimations.MAX_DES_NUM, keeps: LiveAnimations.isToStay });
  }

  /** Gives up the pictures of names that nobody shows any more, a few at a time. */
  static checkUnused(defaultnumint = 2): void {
    const now = engine.clock.now();
    if (now - LiveAnimations.realfreetime <= 10_000) return;
    LiveAnimations.realfreetime = now;
    let left = defaultnumint;
    for (const [name, { type, live, distime }] of LiveAnimations.names) {
      const url = LiveAnimations.getAnimationUrl(type, name);
      const atlas = loader.getRes<Atlas>(url);
      const stays = atlas !== null && (atlas.bitmap.lock || LiveAnimations.isKept(atlas.bitmap));
      if (live > 0 || stays || LiveAnimations.ignored.has(url)) continue;
      const grace = type === LiveAnimations.EFFECT_TYPE ? graceMs.effect : graceMs.model;
      if (now - distime <= grace || left === 0) return;
      loader.clearRes(url);
      LiveAnimations.names.delete(name);
      left--;
    }
  }
}

function* picturesOf(node: Sprite): Generator<Resource> {
  for (const command of node.graphics.commands) if ('texture' in command) yield command.texture.bitmap;
  for (const child of node.children) yield* picturesOf(child);
}
