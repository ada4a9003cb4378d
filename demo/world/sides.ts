import type { Message } from '#core/net/codec';
import { p_fight_stats, type p_hero } from '#core/net/sharedRecords';
import type { m_common_error_toc } from '#modules/common/commonMessages';
import { people } from '../content/people.ts';
import type { Player } from '../server/World.ts';
import type { Battle, Combatant } from './battle.ts';
import { rosterOf } from './heroes.ts';
import { roleOf } from './role.ts';

/** Who fights whom, and what a mode adds to its fights. */

export interface FightMode {
  /** The player wants to fight: what it costs him, or why he may not. */
  begin(player: Player, target: number): Message[] | m_common_error_toc;
  /** `choices` is what else the player has chosen, such as a difficulty. */
  foes(player: Player, target: number, choices: readonly number[]): Combatant[];
  nameOf(target: number): string;
  /** What the mode says when the fight is over. */
  end(player: Player, target: number, battle: Battle, choices: readonly number[], isWatched: boolean): Message[];
}

export const combatantOf = ({ type_id, level, star, fight }: p_hero): Combatant => ({
  person: people.find(({ id }) => id === type_id)!,
  level,
  star,
  hp: Math.round(fight.hp / 5),
  attack: fight.attack,
});

/** The player's six strongest heroes, or those whom he has sent. */
export function ownSide(player: Player, heroIds: readonly number[]): Combatant[] {
  const roster = rosterOf(player);
  const chosen = roster.filter(({ hero_id }) => heroIds.includes(hero_id));
  return (chosen.length > 0 ? chosen : roster).slice(0, 6).map(combatantOf);
}

/** Six others of the player's strength, or weaker ones. */
export function otherSide(own: readonly Combatant[], target: number, strength: number): Combatant[] {
  const first = Math.abs(target * 7) % people.length;
  return own.map(({ level, hp, attack, star }, place) => ({
    person: people[(first + 5 * place) % people.length]!,
    level,
    star,
    hp: Math.round(hp * strength),
    attack: Math.round(attack * strength),
  }));
}

/** The player on the left. */
export function statsOf(player: Player, battle: Battle, opponent: string): p_fight_stats {
  return new p_fight_stats({
    result: battle.isWon ? 1 : 0,
    round_cnt: battle.rounds.length,
    lf_name: roleOf(player).base.role_name,
    rt_name: opponent,
    stat_list: battle.statistics,
  });
}
