/** Who fights whom, and what a mode adds to its fights. */
import { m_fight_start_toc } from '#battle/recordMessages';
import type { Message } from '#core/net/codec';
import { p_fight_stats, type p_hero, type p_role_profile } from '#core/net/sharedRecords';
import { FightKeeper } from '#modules/campaign/fight/FightKeeper';
import type { m_common_error_toc } from '#modules/items/common/commonMessages';
import { hash } from '../art/random.ts';
import { type Person, people, personWith } from '../content/people.ts';
import { type Player, perPlayer } from '../server/World.ts';
import type { Battle } from './campaign/battle.ts';
import type { Combatant } from './campaign/combatants.ts';
import { nationOf } from './fighters.ts';
import { allegianceOf } from './heroes/allegiances.ts';
import { aidOf, commonIncrease, heroOf, lineUpOf } from './heroes/heroes.ts';
import { roleOf } from './role.ts';

export interface FightMode {
  /** The player wants to fight: what it costs him, or why he may not. */
  begin(player: Player, target: number, choices: readonly number[]): Message[] | m_common_error_toc;
  /** The player only looks on: nothing of his own decides the fight. */
  readonly isOthers?: boolean;
  /** Whom the player fights with, where it isn't a line-up of his own heroes. `sent` are those for this fight alone. */
  own?(player: Player, choices: readonly number[], sent: readonly number[]): Combatant[];
  /** `choices` is what else the player has chosen, such as a difficulty. */
  foes(player: Player, target: number, choices: readonly number[]): Combatant[];
  /** What is fought after the first battle. */
  more?(player: Player, target: number, choices: readonly number[], first: Battle): Battle[];
  /** In a relay others take over from whoever is beaten: their names, in turn. Elsewhere each battle has to be won. */
  relayOf?(player: Player): string[];
  /** Where the player may try again and again, each try goes another way: something that changes with each. */
  triesOf?(player: Player): number;
  nameOf(target: number): string;
  /** Where it takes place, if the client doesn’t know it. */
  readonly ground?: string;
  /** What the mode says when the fight is over. */
  end(player: Player, target: number, battle: Battle, choices: readonly number[], isWatched: boolean): Message[];
}

export function combatantOf(hero: p_hero): Combatant {
  const { type_id, skin_id, level, star, stage, fight, skill_list } = hero;
  const increased = (value: number, increase: number) => value * (1 + increase / 10_000);
  return {
    person: personWith(type_id),
    skin_id,
    level,
    star,
    stage,
    power: hero.power,
    hp: Math.round(increased(fight.hp, fight.hp_inc) / 5),
    attack: Math.round(increased(fight.attack, fight.attack_inc - commonIncrease)),
    ...aidOf(hero),
    skill: skill_list[0]?.val,
    isQuick: fight.ext_attrs.length > 0,
  };
}

/** Heroes of one nation fight better together. */
function rallied(side: Combatant[]): Combatant[] {
  const { attack, hp } = allegianceOf(side.map(({ person }) => nationOf(person)));
  return side.map((one) => ({
    ...one,
    hp: Math.round(one.hp * (1 + hp / 100)),
    attack: Math.round(one.attack * (1 + attack / 100)),
  }));
}

/** Heroes in the order of their places. */
export const sideOf = (heroes: readonly p_hero[]): Combatant[] =>
  rallied(heroes.map((hero, place) => ({ ...combatantOf(hero), place })));

/** The player's heroes on the places where he has put them, by the type of the fight or just for this one. */
export function ownSide(player: Player, matchType: number, sent: readonly number[] = []): Combatant[] {
  const ids = sent.some((id) => id > 0) ? sent : lineUpOf(player, matchType);
  const side = ids.flatMap((id, place) => {
    const hero = heroOf(player, id);
    return hero ? { ...combatantOf(hero), place } : [];
  });
  return rallied(side);
}

const firstSides = perPlayer(() => new Map<string, readonly Combatant[]>());

/**
 * The heroes with whom the player first came to a fight. Whoever is measured by them stays as strong as he was then, so
 * that training and a better line-up bring the player further.
 */
export function firstSide(
  player: Player,
  matchType: number,
  target: number,
  own: readonly Combatant[] = ownSide(player, matchType),
): readonly Combatant[] {
  const sides = firstSides(player);
  const fight = `${matchType} ${target}`;
  if (!sides.get(fight)?.length) sides.set(fight, own);
  return sides.get(fight)!;
}

/** Heroes whom the player could have, by the fights that show what they can do. */
export const shownHeroes = new Map<number, number>();

/** The player's best heroes with somebody as strong as the first of them. */
export function ownSideWith(person: Person, own: readonly Combatant[]): Combatant[] {
  const [best, ...others] = own.filter((one) => one.person !== person).sort((one, other) => other.attack - one.attack);
  if (!best) return [...own];
  const mates = [best, ...others.slice(0, 4)];
  const place = [0, 1, 2, 3, 4, 5].find((free) => mates.every((mate) => mate.place !== free));
  return [...mates, { ...best, person, place, skin_id: undefined }];
}

/** Nobody meets his own heroes. */
const strangersTo = (own: readonly Combatant[]) =>
  people.filter(({ id }) => own.every(({ person }) => person.id !== id));

export const sumOf = (
  side: readonly Combatant[],
  key: 'hp' | 'attack' | 'level' | 'power' | 'phy_defence' | 'mgc_defence' | 'speed',
) => side.reduce((sum, one) => sum + (one[key] ?? 0), 0);

/** Whoever is measured by the player's heroes has upgrades as they have. */
const upgradedAs = (own: readonly Combatant[]) => ({
  phy_defence: sumOf(own, 'phy_defence') / own.length,
  mgc_defence: sumOf(own, 'mgc_defence') / own.length,
  speed: sumOf(own, 'speed') / own.length,
});

/** As many others, all trained alike, of the player's strength or of a share of it: the same for each try at a target. */
export function otherSide(
  own: readonly Combatant[],
  target: number,
  strength: number,
  among: readonly Person[] = strangersTo(own),
): Combatant[] {
  const drawn = new Map(among.map((person) => [person, hash(`${target} ${person.name}`)]));
  const army = among.toSorted((one, other) => drawn.get(one)! - drawn.get(other)!);
  const mean = (key: 'level' | 'star') => own.reduce((sum, one) => sum + one[key], 0) / own.length;
  const level = Math.max(1, Math.round(mean('level') * strength ** 0.5));
  return own.map(({ place, hp, attack }, index) => ({
    ...upgradedAs(own),
    place,
    person: army[index % army.length],
    level,
    star: Math.round(mean('star')),
    hp: Math.round(hp * strength),
    attack: Math.round(attack * strength),
  }));
}

/** Such a side under somebody who leads it. */
export function sideLedBy(
  leader: Person,
  own: readonly Combatant[],
  target: number,
  strength: number,
): [leader: Combatant, ...guards: Combatant[]] {
  const among = strangersTo(own).filter(({ id }) => id !== leader.id);
  const [first, ...guards] = otherSide(own, target, strength, among);
  return [{ ...first!, person: leader }, ...guards];
}

/** A side with shares of all the life and attack that the player's heroes have together. */
export function measuredBy(
  own: readonly Combatant[],
  side: readonly Combatant[],
  share: { readonly hp: number; readonly attack: number },
): Combatant[] {
  const factor = (key: 'hp' | 'attack') => (share[key] * sumOf(own, key)) / sumOf(side, key);
  const hp = factor('hp');
  const attack = factor('attack');
  return side.map((one) => ({
    ...one,
    ...upgradedAs(own),
    hp: Math.round(one.hp * hp),
    attack: Math.round(one.attack * attack),
  }));
}

/** So much harder strikes whose lord has the higher title. */
const titleForce = 1.2;

/** Somebody's own heroes, all together as strong as the player's or as a share of them, but for what titles do. */
export function rivalSide(
  player: Player,
  own: readonly Combatant[],
  rival: Pick<p_role_profile, 'prefix'>,
  heroes: readonly p_hero[],
  strength: number,
): Combatant[] {
  const side = heroes.map((hero, place) => ({ ...combatantOf(hero), place }));
  const lead = roleOf(player).attr.prefix - rival.prefix;
  return measuredBy(own, side, {
    hp: lead > 0 ? strength / titleForce : strength,
    attack: lead < 0 ? strength * titleForce : strength,
  });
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

/** For a look at what follows a fight: it has just been fought, and the client has its record. */
export function leaveRecord(match_type: number, { turn }: Battle): void {
  FightKeeper.FIGHT_DATA_CACHE.set(match_type, new m_fight_start_toc({ match_type, turns: [turn] }));
}
