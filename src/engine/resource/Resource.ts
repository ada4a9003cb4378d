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

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    liveResources.delete(this);
    this.release();
    this.offAll();
  }

  /** Frees what the resource holds. */
  protected abstract release(): void;
}
