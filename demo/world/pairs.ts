import { p_kv } from '#core/net/sharedRecords';

/** Numbers by others, such as levels by heroes, as messages have them. */
export const pairsOf = (values: ReadonlyMap<number, number>): p_kv[] =>
  [...values].map(([key, val]) => new p_kv({ key, val }));
