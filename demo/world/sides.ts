/** The sides of a fight, and what each mode adds to its fights. */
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
  /** Called when the player wants to fight: takes what it costs and returns this, or returns why he may not fight. */
  begin(player: Player, target: number, choices: readonly number[]): Message[] | m_common_error_toc;
  /** Whether the player only looks on, and neither his heroes nor his deeds decide the fight. */
  readonly isOthers?: boolean;
  /**
   * The player's side, where it isn't his line-up for this mode. `sent` are the heroes that he has chosen for this
   * fight alone.
   */
  own?(player: Player, choices: readonly number[], sent: readonly number[]): Combatant[];
  /** `choices` is what else the player has chosen, such as a difficulty. */
  foes(player: Player, target: number, choices: readonly number[]): Combatant[];
  /** Further battles of the same fight, after the first one. */
  more?(player: Player, target: number, choices: readonly number[], first: Battle): Battle[];
  /**
   * Only for relays, in which the next player takes over from whoever is beaten: the names, in turn. In other modes
   * each battle has to be won.
   */
  relayOf?(player: Player): string[];
  /** How often the player has tried, where he may try again and again: each try goes another way. */
  triesOf?(player: Player): number;
  nameOf(target: number): string;
  /** The place of the fight, if the client doesn't know it. */
  readonly ground?: string;
  /** Called when the fight is over: returns what the mode has to say, such as the rewards. */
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

/** Gives a side what it gains by having several heroes of one nation. */
export function rallied(side: readonly Combatant[]): Combatant[] {
  const { attack, hp } = allegianceOf(side.map(({ person }) => nationOf(person)));
  return side.map((one) => ({
    ...one,
    hp: Math.round(one.hp * (1 + hp / 100)),
    attack: Math.round(one.attack * (1 + attack / 100)),
  }));
}

/** The side of these heroes, who stand in the order of the list. */
export const sideOf = (heroes: readonly p_hero[]): Combatant[] =>
  rallied(heroes.map((hero, place) => ({ ...combatantOf(hero), place })));

/**
 * The side of the player's own heroes: those of his line-up for this type of fight, or those whom he has `sent` to this
 * one.
 */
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
 * The heroes with whom the player first came to a fight. Enemies whose strength follows from them stay as strong as
 * they were then, so that training and a better line-up bring the player further.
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

/** By the number of a fight that shows what a hero can do: the hero, whom the player may not have yet. */
export const shownHeroes = new Map<number, number>();

/** The player's best heroes, joined by `person`, who is as strong as the best of them. */
export function ownSideWith(person: Person, own: readonly Combatant[]): Combatant[] {
  const [best, ...others] = own.filter((one) => one.person !== person).sort((one, other) => other.attack - one.attack);
  if (!best) return [...own];
  const mates = [best, ...others.slice(0, 4)];
  const place = [0, 1, 2, 3, 4, 5].find((free) => mates.every((mate) => mate.place !== free));
  return [...mates, { ...best, person, place, skin_id: undefined }];
}

/** The people whom the player doesn't have in this line-up: nobody meets his own heroes. */
const strangersTo = (own: readonly Combatant[]) =>
  people.filter(({ id }) => own.every(({ person }) => person.id !== id));

export const sumOf = (
  side: readonly Combatant[],
  key: 'hp' | 'attack' | 'level' | 'power' | 'phy_defence' | 'mgc_defence' | 'speed',
) => side.reduce((sum, one) => sum + (one[key] ?? 0), 0);

/** Defence and speed of enemies whose strength follows from the player's heroes: the mean of theirs. */
const upgradedAs = (own: readonly Combatant[]) => ({
  phy_defence: sumOf(own, 'phy_defence') / own.length,
  mgc_defence: sumOf(own, 'mgc_defence') / own.length,
  speed: sumOf(own, 'speed') / own.length,
});

/**
 * Enemies for the player's heroes: as many, on the same places, each with the share `strength` of their life and
 * attack. For the same `target` they are always the same people.
 */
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

/**
 * The place of a boss among his guards: the highest on the ground, as he would hide whoever stands above him. It is free
 * for him, since the first of a side has its lowest place.
 */
export const bossPlace = 0;

/** Enemies as in `otherSide`, the first of whom is `leader`. */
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

/** Scales a side so that all its life and attack together are these shares of what the player's heroes have. */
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

/** How much harder the side strikes whose lord has the higher title. */
const titleForce = 1.2;

/**
 * The side of another player: his own heroes, scaled to the share `strength` of the player's side. The higher title
 * gives its side an advantage.
 */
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

/** The statistics of a battle, with the player on the left. */
export function statsOf(player: Player, battle: Battle, opponent: string): p_fight_stats {
  return new p_fight_stats({
    result: battle.isWon ? 1 : 0,
    round_cnt: battle.rounds.length,
    lf_name: roleOf(player).base.role_name,
    rt_name: opponent,
    stat_list: battle.statistics,
  });
}

/** Makes the client believe that a fight has just ended, so that the screens after it can be opened without one. */
export function leaveRecord(match_type: number, { turn }: Battle): void {
  FightKeeper.FIGHT_DATA_CACHE.set(match_type, new m_fight_start_toc({ match_type, turns: [turn] }));
}
