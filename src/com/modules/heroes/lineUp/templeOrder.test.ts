/*
 * Checks the order of heroes in the temple by the keys of the returned map.
 */
import { expect, test } from 'vitest';
import { p_hero } from '#core/net/sharedRecords';
import { templeOrder } from './templeOrder.ts';

test('the strongest of every row of the temple come before the second of any', () => {
  const hero = (hero_id: number, power: number, temple_id: number) => new p_hero({ hero_id, power, temple_id });
  // Hero 3 has no seat; 4 and 2 share row 1, so 2 comes last despite his power.
  const heroes = [hero(1, 7, 201), hero(2, 8, 102), hero(3, 99, 0), hero(4, 9, 101), hero(5, 1, 303)];
  expect([...templeOrder(heroes).keys()]).toEqual([4, 1, 5, 2]);
});
