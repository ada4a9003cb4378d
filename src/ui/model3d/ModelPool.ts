import type { Object3D } from 'three';
import { engine } from '#engine/Engine';
import { disposeCopy, type ModelFile } from './ModelFile.ts';
import { endChildren, Node3D } from './Node3D.ts';

type Urls = Record<string, boolean>;

/** A copy of a model that avatars hand on to each other. */
export interface ModelInstance {
  readonly o_url: string;
  readonly file: ModelFile;
  readonly model: Object3D;
  /** When it was given back. */
  cacheTime: number;
}

/** Keeps count of the models in use, and keeps those given back for the next avatar. Part of `Avatar3D`. */
export class ModelPool extends Node3D {
  /** How many copies of each address are kept. */
  static _cachenum = 0;
  /** By address, the newest last. */
  private static readonly _cache = new Map<string, ModelInstance[]>();
  private static readonly _using = new Map<string, number>();

  static _getCache(url: string, file: ModelFile): ModelInstance {
    ModelPool._using.set(url, (ModelPool._using.get(url) ?? 0) + 1);
    const kept = ModelPool.poolOf(url).pop();
    if (!kept) {
      file.addReference();
      return { o_url: url, file, model: file.copy(), cacheTime: 0 };
    }
    kept.model.position.set(0, 0, 0);
    kept.model.rotation.set(0, 0, 0);
    return kept;
  }

  static _addPool(instance: ModelInstance | null): void {
    if (!instance) return;
    const { o_url: url, model } = instance;
    ModelPool._using.set(url, (ModelPool._using.get(url) ?? 0) - 1);
    const pool = ModelPool.poolOf(url);
    if (pool.length >= ModelPool._cachenum) {
      ModelPool.realDestroy(instance);
      return;
    }
    instance.cacheTime = engine.clock.now();
    model.removeFromParent();
    // The next avatar brings its own shadow.
    endChildren(model);
    pool.push(instance);
  }

  static realDestroy({ model, file }: ModelInstance): void {
    model.removeFromParent();
    endChildren(model);
    disposeCopy(model);
    file.removeReference();
  }

  static loadedPush(url: string): void {
    if (ModelPool._cache.has(url)) return;
    ModelPool._cache.set(url, []);
    ModelPool._using.set(url, 0);
  }

  /** Ends models that have waited too long, at most `count` of them. */
  static checkCacheTimeout(count = 6, timeout = 7000): void {
    const oldest = engine.clock.now() - timeout;
    let left = count;
    for (const pool of ModelPool._cache.values()) {
      while (left > 0 && pool.length > 0 && pool[0].cacheTime < oldest) {
        ModelPool.realDestroy(pool.shift()!);
        left--;
      }
    }
  }

  /** Ends what is kept of addresses that nobody uses, and notes them in `free`. */
  static realtimeFreeCache(inUse: Urls, onStage: Urls, free: Urls): void {
    for (const url of [...ModelPool._cache.keys()]) if (!inUse[url] && !onStage[url]) ModelPool.giveUp(url, free);
  }

  /** Ends everything that is kept, and notes in `free` the addresses that nobody uses. */
  static freeCache(inUse: Urls, onStage: Urls, free: Urls): void {
    for (const pool of ModelPool._cache.values()) for (const kept of pool.splice(0)) ModelPool.realDestroy(kept);
    ModelPool.realtimeFreeCache(inUse, onStage, free);
  }

  static getUsedInfo(inUse: Urls): void {
    for (const url of ModelPool._cache.keys()) {
      if (ModelPool._using.get(url) === 0) delete inUse[url];
      else inUse[url] = true;
    }
  }

  private static giveUp(url: string, free: Urls): void {
    const count = ModelPool._using.get(url) ?? 0;
    if (count < 0) console.warn(`${url}: given back more often than taken (${count})`);
    if (count !== 0) return;
    free[url] = true;
    for (const kept of ModelPool.poolOf(url)) ModelPool.realDestroy(kept);
    ModelPool._cache.delete(url);
  }

  private static poolOf(url: string): ModelInstance[] {
    ModelPool.loadedPush(url);
    return ModelPool._cache.get(url)!;
  }
}
