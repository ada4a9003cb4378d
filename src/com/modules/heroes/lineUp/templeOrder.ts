import type { p_hero } from '#core/net/sharedRecords';

/** Hundreds of a seat in the temple are its row. */
const rowOf = ({ temple_id }: p_hero) => Math.floor(temple_id / 100);

/**
 * The heroes of the temple: first the strongest of every row, then the second of every row, and so on, so that a
 * line-up of the first ones has the blessing of many rows. Returns each one's place by its id.
 */
export function templeOrder(heroes: readonly p_hero[]): ReadonlyMap<number, number> {
  const seated = heroes.filter(({ temple_id }) => temple_id !== 0);
  seated.sort((a, b) => b.power - a.power || a.temple_id - b.temple_id);
  const seatsTaken = new Map<number, number>();
  const ranked = seated.map((hero) => {
    const rank = seatsTaken.get(rowOf(hero)) ?? 0;
    seatsTaken.set(rowOf(hero), rank + 1);
    return { id: hero.hero_id, rank };
  });
  ranked.sort((a, b) => a.rank - b.rank);
  return new Map(ranked.map(({ id }, place) => [id, place]));
}
