import { entryOf } from '../core/entryOf.ts';
import { guarded } from '../core/faults.ts';
import { Handler } from '../core/Handler.ts';
import { engine } from '../Engine.ts';
import { LoadType, loader } from '../io/Loader.ts';
import { atlases } from './atlases.ts';
import { Texture } from './Texture.ts';

type Receiver = (texture: Texture | null) => void;

interface Waiter {
  readonly skin: string;
  readonly caller: unknown;
  readonly method: Receiver;
  cancelled: boolean;
}

/**
 * Finds the picture that a skin names: one that is loaded, by itself or in an atlas; else one of an atlas that the
 * atlas file table knows; else a loose file of the content server.
 */
class Pictures {
  private readonly waiters = new Map<unknown, Waiter[]>();

  /** The picture, if it is loaded. */
  find(skin: string): Texture | null {
    const texture = atlases.find(skin) ?? loader.getRes(skin);
    return texture instanceof Texture && !texture.destroyed ? texture : null;
  }

  /**
   * Gives the picture to the method at the end of this frame or a later one; null when it can't be had, which the
   * log has told then. Each request is answered once unless it is cancelled.
   */
  load(skin: string, caller: unknown, method: Receiver): void {
    const waiter: Waiter = { skin, caller, method, cancelled: false };
    entryOf(this.waiters, caller, () => []).push(waiter);

    if (this.find(skin)) {
      engine.later.queue(this, this.answer, [waiter]);
      return;
    }
    const atlas = atlases.fileOf(skin);
    const answer = Handler.create(this, this.answer, [waiter]);
    if (atlas) loader.load(atlas, answer, null, LoadType.ATLAS);
    else loader.load(skin, answer, null, LoadType.IMAGE);
  }

  /** Takes back all open requests of this pair. */
  cancel(caller: unknown, method: Receiver): void {
    for (const waiter of this.waiters.get(caller) ?? []) {
      if (waiter.method !== method) continue;
      waiter.cancelled = true;
      this.forget(waiter);
    }
  }

  private answer(waiter: Waiter): void {
    if (waiter.cancelled) return;
    this.forget(waiter);
    const { skin, caller, method } = waiter;
    const texture = this.find(skin);
    const atlas = atlases.fileOf(skin);
    if (!texture && atlas && loader.getRes(atlas)) console.warn(`Pictures: "${skin}" is missing in "${atlas}"`);
    guarded(() => method.call(caller, texture));
  }

  private forget(waiter: Waiter): void {
    const kept = (this.waiters.get(waiter.caller) ?? []).filter((other) => other !== waiter);
    if (kept.length > 0) this.waiters.set(waiter.caller, kept);
    else this.waiters.delete(waiter.caller);
  }
}

export const pictures = new Pictures();
