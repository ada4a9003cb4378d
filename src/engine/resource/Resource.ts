import { EventDispatcher } from '../core/EventDispatcher.ts';

/** Every live resource, in the order of its making. The sweep of unused ones walks this list. */
export const liveResources = new Set<Resource>();

/**
 * Something costly that several users share: a picture, a skeleton template. Each user adds one reference and
 * takes it back. A sweep destroys what nobody has used for a while, unless it is locked.
 */
export abstract class Resource extends EventDispatcher {
  /** Where it was loaded from; empty for what was made in code. */
  url = '';
  /** Never swept. */
  lock = false;
  destroyed = false;
  /** When the sweep first saw it unused (engine time); 0 while in use. */
  unusedSince = 0;
  /** Made from another one; ends as soon as nobody uses it. */
  isClone = false;
  /** Takes it out of the cache that holds it, so that the next use loads it again. */
  uncache: (() => void) | null = null;
  private references = 0;

  constructor() {
    super();
    liveResources.add(this);
  }

  get referenceCount(): number {
    return this.references;
  }

  addReference(): void {
    this.references++;
    this.unusedSince = 0;
  }

  removeReference(): void {
    if (this.references > 0) this.references--;
  }

  /** A chance for a clone to be kept for its next use; returns whether it is. */
  toCache(): boolean {
    return false;
  }

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    liveResources.delete(this);
    this.uncache?.();
    this.uncache = null;
    this.release();
    this.offAll();
  }

  /** Frees what the resource holds. */
  protected abstract release(): void;
}
