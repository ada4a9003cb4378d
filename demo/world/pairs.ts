import { p_kv } from '#core/net/sharedRecords';

/** A map as messages carry it, such as levels by heroes. */
export const pairsOf = (values: ReadonlyMap<number, number>): p_kv[] =>
  [...values].map(([key, val]) => new p_kv({ key, val }));
