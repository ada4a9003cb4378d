import { GameConst } from '#core/constants/GameConst';
import type { p_hero } from '#core/net/sharedRecords';
import { MazeInfoVo, MazeNode, MazeStatus } from '#modules/adventures/maze/MazeInfoVo';
import { m_maze_auto_sweep_toc, type p_maze_info, p_maze_reward } from '#modules/adventures/maze/mazeMessages';
import { m_maze_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { personWith } from '../../content/people.ts';
import { type Answers, type Player, perPlayer } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { powerAgainst } from '../campaign/shownPower.ts';
import { type Price, refund, stacksOf } from '../costs.ts';
import { nationOf } from '../fighters.ts';
import { carriedBy } from '../gear/divineWeapons.ts';
import { lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { refusal } from '../refusal.ts';
import { combatantOf, type FightMode, otherSide, rallied, sideOf } from '../sides.ts';
import { choicesAfter, gainsOf, guardStrength, spoils, strengthOf, waysFrom } from './mazeFloors.ts';
import {
  enter,
  fighters,
  healAll,
  healOne,
  health,
  info,
  type Journey,
  journeyOf,
  lastDone,
  nodeAt,
  rest,
} from './mazeJourney.ts';

const { MATCH_TYPE_MAZE: matchType } = GameConst;

/** The player's side in the maze, with the wounds of his heroes and the gains of his spoils. */
function ownSideOf(player: Player, sent: readonly number[]): Combatant[] {
  const journey = journeyOf(player);
  const heroIds = sent.some((heroId) => heroId > 0) ? sent : lineUpOf(player, matchType);
  const side = heroIds.flatMap((heroId, place) => {
    const hero = fighters(player).find(({ hero_id }) => hero_id === heroId);
    const left = journey.health.get(heroId) ?? 100;
    return hero && left > 0 ? [{ ...combatantOf(hero), place, health: left }] : [];
  });
  return rallied(side).map((one) => raised(one, side, journey.spoils));
}

function raised(one: Combatant, side: readonly Combatant[], held: readonly number[]): Combatant {
  const boons = held.map((spoilsId) => spoils[spoilsId - 1]);
  const helping = boons.filter(({ group }) => group === 0 || group === nationOf(one.person));
  const factorOf = (key: 'attack' | 'hp') =>
    helping.reduce((sum, boon) => sum + boon[key] * boon.terms.timesFor(one, side), 100) / 100;
  return { ...one, attack: Math.round(one.attack * factorOf('attack')), hp: Math.round(one.hp * factorOf('hp')) };
}

/** The guards of a node. Where the player has fought already, they still have their wounds. */
export function guardsOf(player: Player, pos: number): Combatant[] {
  const journey = journeyOf(player);
  const { mission_type, list, status } = nodeAt(journey, pos)!;
  journey.comers ??= sideOf(rosterOf(player).slice(0, 6));
  const soldiers = otherSide(journey.comers, pos, guardStrength(journey, mission_type));
  return list.flatMap(({ id: guard, hero_id, level, star }, place) => {
    const left = status === MazeStatus.Ahead ? 100 : (journey.guards.get(guard) ?? 100);
    const person = personWith(hero_id);
    return left > 0 ? [{ ...soldiers[place % soldiers.length], person, level, star, place, health: left }] : [];
  });
}

/**
 * The power of the guards of a node, as the player reads it: who has as much of it wins half of his fights. The heroes
 * who came to this floor try it out, so it doesn't follow what the player changes later.
 */
export function powerOfGuards(player: Player, pos: number): number {
  const guards = guardsOf(player, pos);
  return powerAgainst(journeyOf(player).comers!, guards, carriedBy(player));
}

/** Notes the wounds of both sides after a fight. A hero who was won over brings the gains that he has. */
function settle(player: Player, journey: Journey, pos: number, battle: Battle, sent: readonly number[]): Price[] {
  const node = nodeAt(journey, pos)!;
  const own = ownSideOf(player, sent);
  const heroIds = sent.some((heroId) => heroId > 0) ? sent : lineUpOf(player, matchType);
  journey.before = { health: new Map(journey.health), guards: new Map(journey.guards) };
  for (const [place, left] of battle.healthOn('left')) {
    if (own.some((one) => one.place === place)) journey.health.set(heroIds[place], left);
  }
  for (const [place, left] of battle.healthOn('right')) journey.guards.set(node.list[place].id, left);
  if (!battle.isWon) return [];
  node.status = MazeStatus.Done;
  healAll(journey, rest);
  journey.choices = choicesAfter(journey.floor, pos);
  const box = new MazeInfoVo(node, journey.floor, { cur_pos: 0, model_pos: 0, mazeInfos: new Map() }).box_id;
  return [...gainsOf(journey, node.mission_type), ...(box ? [[box, 1] as const] : [])];
}

/**
 * The heroes of the fight that is running, and its journey: a fight that ends after midnight belongs to the journey of
 * the day before.
 */
const runningOf = perPlayer((player) => ({ heroIds: [] as readonly number[], journey: journeyOf(player) }));

/** The fights of the maze. */
export const mazeFights: FightMode = {
  begin(player, pos) {
    const journey = journeyOf(player);
    const node = nodeAt(journey, pos);
    return node?.status === MazeStatus.Entered && node.mission_type in strengthOf ? [] : refusal('请先前往该处');
  },
  own(player, _, sent) {
    Object.assign(runningOf(player), { heroIds: sent, journey: journeyOf(player) });
    return ownSideOf(player, sent);
  },
  foes: guardsOf,
  nameOf: () => '',
  end(player, pos, battle) {
    const { heroIds, journey } = runningOf(player);
    const gains = settle(player, journey, pos, battle, heroIds);
    const is_success = battle.isWon;
    return [
      ...refund(player, gains),
      health(player),
      info(player),
      new m_maze_fight_result_toc({ is_success, rewards: stacksOf(gains) }),
    ];
  },
};

/** Ends a defeat as the player wants it: with the wounds of the fight, or with those from before it. */
export function decideDefeat(player: Player, isKept: boolean): Answers {
  const journey = journeyOf(player);
  if (!isKept && journey.before) Object.assign(journey, journey.before);
  journey.before = null;
  return [health(player), info(player)];
}

// ---- sweeps ----

/**
 * The most guards that can be met on a way from a node. Taverns count as a loss, so that they are only passed where
 * there is no other way.
 */
function guardsFrom(journey: Journey, pos: number): number {
  const { mission_type } = nodeAt(journey, pos)!;
  const own = mission_type === MazeNode.pub ? -journey.nodes.length : Number(mission_type in strengthOf);
  const ways = waysFrom(pos).map((next) => guardsFrom(journey, next));
  return own + (ways.length > 0 ? Math.max(...ways) : 0);
}

/** The next node of a sweep: it takes the way with the most guards. */
function nextOnSweep(journey: Journey): p_maze_info | undefined {
  const entered = journey.nodes.find(({ status }) => status === MazeStatus.Entered);
  if (entered) return entered;
  const [next] = waysFrom(lastDone(journey)).sort(
    (one, other) => guardsFrom(journey, other) - guardsFrom(journey, one),
  );
  return next === undefined ? undefined : nodeAt(journey, next);
}

/** Takes the first of the spoils, as nobody chooses during a sweep. */
function takeFirst(journey: Journey): void {
  journey.spoils.push(...journey.choices.slice(0, 1));
  journey.choices = [];
}

/** The heroes who are strongest with the life that they have left, with one guest at most, as in other fights. */
export function strongest(player: Player): number[] {
  const { health: left, guests } = journeyOf(player);
  const strengthLeft = ({ hero_id, power }: p_hero) => power * (left.get(hero_id) ?? 100);
  const standing = fighters(player)
    .filter((hero) => strengthLeft(hero) > 0)
    .sort((a, b) => strengthLeft(b) - strengthLeft(a));
  const [, ...spare] = standing.filter((one) => guests.some(({ hero }) => hero === one));
  return standing
    .filter((one) => !spare.includes(one))
    .slice(0, 6)
    .map(({ hero_id }) => hero_id);
}

/**
 * Passes a node during a sweep, and returns what it brings. Undefined if the heroes have lost, or none is left. Both
 * sides are then as they were before that fight, so that the player can win it with a better line-up.
 */
function pass(player: Player, { pos, mission_type }: p_maze_info): readonly Price[] | undefined {
  const journey = journeyOf(player);
  if (mission_type in strengthOf) {
    const heroIds = strongest(player);
    const own = ownSideOf(player, heroIds);
    if (own.length === 0) return undefined;
    const battle = new Battle(own, guardsOf(player, pos), `maze ${pos}`);
    const gains = settle(player, journey, pos, battle, heroIds);
    if (battle.isWon) return gains;
    decideDefeat(player, false);
    return undefined;
  }
  if (mission_type === MazeNode.cure) healOne(journey);
  if (mission_type === MazeNode.herbs) healAll(journey);
  nodeAt(journey, pos)!.status = MazeStatus.Done;
  return [];
}

export function sweep(player: Player): Answers {
  const journey = journeyOf(player);
  if (!nextOnSweep(journey)) return refusal(journey.isFetched ? '本层已全部通过' : '请先领取本层奖励');
  const passed: p_maze_reward[] = [];
  const sums = new Map<number, number>();
  for (let node = nextOnSweep(journey); node; node = nextOnSweep(journey)) {
    takeFirst(journey);
    enter(journey, node.pos);
    const { mission_type } = node;
    const revived = mission_type === MazeNode.cure ? [...journey.health].find(([, left]) => left === 0)?.[0] : 0;
    const gains = pass(player, node);
    if (!gains) break;
    for (const [item, count] of gains) sums.set(item, count + (sums.get(item) ?? 0));
    passed.push(new p_maze_reward({ mission_type, hero_id: revived ?? 0, rewards: stacksOf(gains) }));
  }
  takeFirst(journey);
  return [
    ...refund(player, [...sums]),
    new m_maze_auto_sweep_toc({ rewards: passed, all_rewards: stacksOf([...sums]) }),
    health(player),
    info(player),
  ];
}
