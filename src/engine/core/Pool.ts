import { entryOf } from './entryOf.ts';

interface Pooled {
  /** Set while the object lies in a pool, so that giving it back twice does no harm. */
  $pooled?: boolean;
}

const pools = new Map<string, Pooled[]>();

/** Object pools by name. Whoever gives an object back has reset it. */
export const Pool = {
  /** A pooled object of that name, or a new one. */
  take<T extends object>(sign: string, create: () => T): T {
    const found = pools.get(sign)?.pop();
    if (!found) return create();
    found.$pooled = false;
    return found as T;
  },

  /** Keeps the object for later; beyond `cap` idle ones it is dropped. */
  giveBack(sign: string, object: object, cap = Number.POSITIVE_INFINITY): void {
    const pooled = object as Pooled;
    if (pooled.$pooled) return;
    const idle = entryOf(pools, sign, () => []);
    if (idle.length >= cap) return;
    pooled.$pooled = true;
    idle.push(pooled);
  },

  /** Every pool's name with its idle objects, for the debug report. */
  all(): ReadonlyMap<string, readonly object[]> {
    return pools;
  },

  clear(sign?: string): void {
    if (sign === undefined) pools.clear();
    else pools.delete(sign);
  },
};
