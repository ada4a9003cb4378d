/** The posts in a legion that holds cities: who has them, and what they bring. */
import { entryOf } from '#engine/core/entryOf';
import { type Player, perPlayer } from '../../server/World.ts';
import { legionFor, legionIdOf } from '../legion/legions.ts';
import { affairs, privilegesAt, secondHead } from './settings.ts';
import type { War } from './War.ts';

interface Holder {
  readonly title: number;
  readonly role: number;
}

const holdersIn = perPlayer(() => new Map<number, Holder[]>());

/** The posts in the player's legion. Each legion has its own, which he finds again if he comes back to it. */
export function holdersOf(player: Player): Holder[] {
  return entryOf(holdersIn(player), legionIdOf(player), () => firstHolders(player));
}

const firstHolders = (player: Player): Holder[] =>
  (legionFor(player)?.info.members ?? [])
    .slice(0, 4)
    .map(({ role_id }, index) => ({ title: [1, 2, secondHead, 3][index], role: role_id }));

/** The level of a legion's affairs, which follows from its cities: each level asks for some of another kind. */
export function affairsLevel(war: War, legion: number): number {
  const cities = war.citiesOf(legion).filter(({ owner }) => owner === legion);
  const isReached = ({ type, cities: needed }: (typeof affairs)[number]) =>
    cities.filter((city) => city.type === type).length >= needed;
  return affairs.findLastIndex(isReached) + 1;
}

/** What the player's post gives him besides his salary. */
export function privilegesOf(player: Player, war: War, legion: number): ReturnType<typeof privilegesAt> {
  const level = affairsLevel(war, legion);
  const own = holdersOf(player).find(({ role }) => role === player.id);
  return level > 0 && own ? privilegesAt(level, own.title) : { cityYield: 0, revivals: 0 };
}
