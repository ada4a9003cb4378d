/** Which legions and armies go to war, and what they hold at its beginning. */
import { p_war_family_info } from '#core/net/sharedRecords';
import type { Player } from '../../server/World.ts';
import { legionFor, type Legion as ServerLegion, serverOf } from '../legion/legions.ts';
import { everybody, strangers, usualPower } from '../others.ts';
import { heroesOf, playerOf } from '../people/profile.ts';
import { homeServer } from '../servers.ts';
import { hour } from '../time.ts';
import { type Leader, Levy } from './Army.ts';
import { foreigners } from './abroad.ts';
import type { Front } from './Front.ts';
import type { Legion } from './Realm.ts';
import type { War } from './War.ts';

const armiesEach = 2;
const strangersEach = 6;
export const firstCitiesAbroad = 1;
/** For how long the legions have held their first cities when a war begins. */
const firstHold = 14 * hour;

/** How other legions see a legion: its name, its flag and its leader. */
const signsOf = ({ info }: ServerLegion) => {
  const { family_id, family_name, flag_id, flag_name, owner_role_id: owner_id, owner_role_name: owner_name } = info;
  const owner_head = [...info.members, ...everybody].find(({ role_id }) => role_id === owner_id)?.head ?? 0;
  return { family_id, family_name, flag_id, flag_name, owner_id, owner_name, owner_head, server_id: homeServer };
};

/**
 * The players who lead a legion's armies: all members that are known by name, or in large legions the leader and some
 * others who are nearly as strong.
 */
function leadersOf({ info, crowd }: ServerLegion, player: Player): readonly Leader[] {
  const members = info.members.filter(({ role_id }) => role_id !== player.id);
  if (crowd === 0) {
    return members.map(({ role_level: level, ...member }) => ({ ...member, level }));
  }
  const first = strongest.findIndex(({ role_id }) => role_id === info.owner_role_id);
  // Every second one: those between them belong to another legion.
  return strongest
    .slice(first)
    .filter((_, place) => place % 2 === 0)
    .slice(0, strangersEach);
}
const strongest = strangers.toSorted((one, other) => other.power - one.power);

/**
 * Gives each leader an army as strong as he is, and a weaker one. Leaders who have armies in this war already get no
 * more.
 */
function raiseArmies(war: War, family_id: number, leaders: readonly Leader[]): void {
  const atWar = new Set([...war.armies.values()].map(({ leader }) => leader.role_id));
  for (const leader of leaders) {
    if (atWar.has(leader.role_id)) continue;
    war.kills.set(leader.role_id, Math.round(war.dice.between(0, 30)));
    const known = playerOf(leader.role_id)!;
    for (let team = 1; team <= armiesEach; team++) {
      const power = war.might * (known.power / usualPower - 0.1 * (team - 1));
      const heroes = team === 1 ? () => heroesOf(known).map(({ hero_info }) => hero_info) : undefined;
      war.raise(leader, team, family_id, new Levy(power, leader.level, `${leader.role_name} ${team}`, heroes));
    }
  }
}

/** Lets a legion enter a war, with an army for each of its leaders. If it is there already, only new leaders come. */
export function join(war: War, player: Player, legion: ServerLegion): void {
  const { family_id, level } = legion.info;
  if (!war.legions.has(family_id)) war.enter(new p_war_family_info(signsOf(legion)), level);
  raiseArmies(war, family_id, leadersOf(legion, player));
}

/**
 * Lets all legions of the player's server enter a war, or the first `most` of them, also those that were founded since.
 */
export function muster(war: War, player: Player, most = Number.POSITIVE_INFINITY): void {
  const known = serverOf(player).legions;
  for (const legion of known.slice(0, most)) join(war, player, legion);
}

/** Tells a war the present names, leaders and levels of its legions. Returns whether one has changed. */
export function renew({ legions }: War, player: Player): boolean {
  const told = () => JSON.stringify([...legions.values()]);
  const before = told();
  for (const legion of serverOf(player).legions) {
    const known = legions.get(legion.info.family_id);
    if (!known) continue;
    Object.assign(known.info, signsOf(legion));
    known.level = legion.info.level;
  }
  return told() !== before;
}

/** Lets the player's legion and those of other servers enter a war between servers. */
export function musterAbroad(war: War, player: Player): void {
  muster(war, player, 1);
  for (const { info, level, leaders } of foreigners) {
    war.enter(new p_war_family_info(info), level);
    raiseArmies(war, info.family_id, leaders);
  }
}

/**
 * Sends the player's legion into a war between servers, instead of the legion that was there for his server before.
 * Returns whether that has changed.
 */
export function sendGuards(war: War, player: Player): boolean {
  const own = legionFor(player);
  if (!own || war.legions.has(own.info.family_id)) return false;
  const before = [...war.legions.values()].filter(({ info }) => info.server_id === homeServer);
  for (const { info } of before) war.leave(info.family_id);
  join(war, player, own);
  return true;
}

/** Gives each legion a city beside its own in turn, as if it had held the first one for `hold` seconds. */
export function divideLand(war: War, turns: number, hold = firstHold): void {
  const { rules } = war;
  const canTake = (legion: Legion) => (id: number) => {
    const city = war.cities.get(id)!;
    const isFree = city.owner === 0 && !rules.isSafe(city.type) && !rules.needsRally(city.type);
    return isFree && war.canHold(legion.info.family_id, city);
  };
  for (let turn = 0; turn < turns; turn++) {
    for (const legion of war.legions.values()) {
      const id = [...war.cities.keys()].find(canTake(legion));
      if (id === undefined) continue;
      Object.assign(war.cities.get(id)!, { owner: legion.info.family_id, since: war.now - hold + turn * hour });
    }
  }
}

/** Begins another war on the same land. */
export function beginAnew({ war, camps }: Front): void {
  for (const rally of [...war.legions.keys()].flatMap((legion) => camps.of(legion))) camps.dissolve(rally);
  war.beginAnew();
  divideLand(war, firstCitiesAbroad, 0);
}

/** Makes up duels from before the player's first visit, by which the legions have won their cities. */
export function recallDuels(war: War): void {
  const armies = [...war.armies.values()];
  const taken = [...war.cities.values()].filter(({ owner, since }) => owner > 0 && since > 0);
  for (const { id, owner, since } of taken) {
    const own = armies.filter(({ legion }) => legion === owner);
    const foes = armies.filter(({ legion }) => legion !== owner);
    if (own.length === 0 || foes.length === 0) continue;
    for (let duel = 0; duel < 2; duel++) {
      const attacker = war.dice.pick(own);
      const defender = war.dice.pick(foes);
      const isTaken = attacker.troops.power >= defender.troops.power;
      war.remember(id, attacker, defender, isTaken, { time: since - 40 * duel });
    }
    war.remember(id, war.dice.pick(own), war.guard(war.cities.get(id)!, 1), true, { time: since - 100 });
  }
}
