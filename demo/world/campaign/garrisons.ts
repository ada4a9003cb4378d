import { GameConst } from '#core/constants/GameConst';
import { p_hero } from '#core/net/sharedRecords';
import { people } from '../../content/people.ts';
import type { Player } from '../../server/World.ts';
import { nationOf } from '../fighters.ts';
import { carriedBy } from '../gear/divineWeapons.ts';
import { strengthen } from '../heroes/heroes.ts';
import { combatantOf, ownSide } from '../sides.ts';
import { Battle, type Combatant } from './battle.ts';

/** Whom the first chapter is fought against, and the fights that only show something. */
export const rebels = people.filter((person) => nationOf(person) === 4 && person.quality < 6);
const passesOfRebels = 24;

const mostGuards = 6;
const firstGuards = 2;
const passesPerGuard = 12;

/** How well the guards of a pass are trained. */
export const guardLevelOf = (pass: number) => 0.4 * pass;
/** Behind their ramparts they hold out longer than heroes in the field, or the fights would be over at the first blows. */
const endurance = 2;

/**
 * Who holds a pass of the campaign: the same for every player, so that whatever his heroes gain brings him further, and
 * whoever goes on without training them is beaten.
 */
export function garrisonOf(pass: number): Combatant[] {
  const among = pass <= passesOfRebels ? rebels : people;
  const count = Math.min(mostGuards, firstGuards + Math.ceil(pass / passesPerGuard));
  return Array.from({ length: count }, (_, place) => {
    const { id: type_id } = among[(7 * pass + 5 * place) % among.length]!;
    const guard = strengthen(new p_hero({ type_id, level: guardLevelOf(pass), star: 1 }));
    const fighter = combatantOf(guard);
    return { ...fighter, hp: endurance * fighter.hp, level: Math.ceil(guard.level) };
  });
}

/** The player's heroes, those of his line-up if he sends no others, against a pass. It always ends alike. */
export function assault(player: Player, pass: number, sent?: readonly number[]): Battle {
  const own = ownSide(player, GameConst.MATCH_TYPE_MAIN_BATTLE, sent);
  return new Battle(own, garrisonOf(pass), `pass ${pass}`, carriedBy(player));
}
