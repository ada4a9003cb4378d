import { Career } from '#core/constants/Career';
import { GameConst } from '#core/constants/GameConst';
import { rowAt, rowLength } from '#core/constants/lineUpPlaces';
import type { Message } from '#core/net/codec';
import { BcConst } from '#modules/people/broadcast/BcConst';
import { m_broadcast_normal_toc } from '#modules/people/broadcast/broadcastMessages';
import { personWith } from '../../content/people.ts';
import { type Player, perPlayer } from '../../server/World.ts';
import { careerOf } from '../fighters.ts';
import { heroOf, lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { canRise } from '../heroes/heroGrowth.ts';
import { refuseRivals } from '../heroes/lineUp.ts';
import { ownSide } from '../sides.ts';
import {
  earning,
  forgingFor,
  guideToExchange,
  hasAhead,
  leadThrough,
  rumourBefore,
  toNextFight,
  trainingHelps,
  trainingOf,
  wellPlaced,
} from '../start/helpingHands.ts';
import { prospectOf, victory } from './assaults.ts';
import type { Combatant } from './combatants.ts';
import { hasFreeQuickFight } from './idleRewards.ts';
import { campaignOf } from './progress.ts';
import { resistanceAt } from './resistance.ts';

/** A fight for which line-ups are tried out. */
export interface Trial {
  readonly matchType: number;
  readonly target: number;
  /** The career that doesn't help there. */
  readonly defied?: number;
  /** How well a side would mostly do. With fewer `tries` the answer is quicker and less sure. */
  prospectOf(side: readonly Combatant[], tries?: number): number;
}

const trialOf = (player: Player, pass: number): Trial => ({
  matchType: GameConst.MATCH_TYPE_MAIN_BATTLE,
  target: pass,
  defied: resistanceAt(pass)?.defied,
  prospectOf: (side, tries) => prospectOf(player, pass, side, tries),
});

/** The careers from which a resting hero may be advised for a place. */
const reserves: readonly number[] = [Career.Guard, Career.Charger];

/**
 * A change of the line-up, by the ids of heroes: `coming` takes the place of `leaving`, who takes his if he had one.
 */
interface Exchange {
  readonly leaving: number;
  readonly coming: number;
}

/** The changes that lead to a line-up, and how well it would do. */
interface Plan {
  readonly exchanges: readonly Exchange[];
  readonly lineUp: readonly number[];
  readonly prospect: number;
}

function careerOfHero(player: Player, id: number): number | undefined {
  const hero = heroOf(player, id);
  return hero && careerOf({ id: hero.type_id });
}

const prospectIn = (player: Player, trial: Trial, lineUp: readonly number[], tries?: number) =>
  trial.prospectOf(ownSide(player, trial.matchType, lineUp), tries);

/** A hero is only advised for a place if he has at least this share of the other one's level. */
const leastTraining = 3 / 4;

/**
 * All changes to try out: between the front row and the one behind, and by the strongest resting hero of each career
 * that may help.
 */
function exchangesIn(player: Player, { defied }: Trial, lineUp: readonly number[]): Exchange[] {
  const resting = rosterOf(player)
    .filter(({ hero_id }) => !lineUp.includes(hero_id))
    .sort((a, b) => b.power - a.power);
  const best = reserves
    .filter((career) => career !== defied)
    .flatMap((career) => resting.find(({ type_id: id }) => careerOf({ id }) === career) ?? []);
  return lineUp.flatMap((leaving, place) => {
    const others = place < rowLength ? lineUp.slice(rowLength) : [];
    const least = leastTraining * (heroOf(player, leaving)?.level ?? 0);
    const reliefs = best.filter(({ level }) => level >= least);
    return [...others, ...reliefs.map(({ hero_id }) => hero_id)]
      .filter((coming) => {
        const from = careerOfHero(player, leaving);
        const to = careerOfHero(player, coming);
        return from && to && from !== to;
      })
      .map((coming) => ({ leaving, coming }));
  });
}

/** The line-up after a change; undefined if it isn't possible. */
function exchanged(player: Player, lineUp: readonly number[], { leaving, coming }: Exchange) {
  const place = lineUp.indexOf(leaving);
  const other = lineUp.indexOf(coming);
  if (place < 0) return undefined;
  const taken = lineUp.with(place, coming);
  const changed = other < 0 ? taken : taken.with(other, leaving);
  return refuseRivals(player, changed, lineUp) ? undefined : changed;
}

/** How many of the changes are tried out thoroughly, after one try for each: it takes time. */
const promising = 5;

/** The plan with the best next change. */
function continued(player: Player, trial: Trial, { exchanges, lineUp }: Plan): Plan | undefined {
  const judged = (plan: Plan, tries?: number) => {
    return { ...plan, prospect: prospectIn(player, trial, plan.lineUp, tries) };
  };
  const byProspect = (one: Plan, other: Plan) => other.prospect - one.prospect;
  const guessed = exchangesIn(player, trial, lineUp).flatMap((exchange) => {
    const changed = exchanged(player, lineUp, exchange);
    return changed ? judged({ exchanges: [...exchanges, exchange], lineUp: changed, prospect: 0 }, 1) : [];
  });
  const tried: Plan[] = [];
  for (const plan of guessed.sort(byProspect).slice(0, promising)) {
    tried.push(judged(plan));
    if (tried.at(-1)!.prospect > victory) return tried.at(-1);
  }
  return tried.sort(byProspect)[0];
}

/** The last advice for each fight. The player hears the same until he has followed it. */
const lastPlans = perPlayer(() => new Map<string, readonly Exchange[]>());
const nameOf = ({ matchType, target }: Pick<Trial, 'matchType' | 'target'>) => `${matchType} ${target}`;

/** What is left to do of the last advice, if it would still win. */
function resumed(player: Player, trial: Trial, present: Plan): Plan | undefined {
  const last = lastPlans(player).get(nameOf(trial)) ?? [];
  for (const done of last.keys()) {
    const exchanges = last.slice(done);
    const lineUp = exchanges.reduce<readonly number[] | undefined>(
      (before, exchange) => before && exchanged(player, before, exchange),
      present.lineUp,
    );
    const prospect = lineUp ? prospectIn(player, trial, lineUp) : 0;
    if (lineUp && prospect > victory) return { exchanges, lineUp, prospect };
  }
  return undefined;
}

/** An advice has to promise at least so much more, as less may be luck. */
const clearlyBetter = 0.1;

/** The changes that would win a fight, or get the player clearly further: one, or two if that isn't enough. */
function planFor(player: Player, trial: Trial): Plan {
  const lineUp = lineUpOf(player, trial.matchType);
  const present: Plan = { exchanges: [], lineUp, prospect: prospectIn(player, trial, lineUp) };
  if (present.prospect > victory) return present;
  const plan = resumed(player, trial, present) ?? newPlan(player, trial, present);
  lastPlans(player).set(nameOf(trial), plan.exchanges);
  return plan;
}

function newPlan(player: Player, trial: Trial, present: Plan): Plan {
  const first = continued(player, trial, present);
  const second = first && first.prospect < victory ? continued(player, trial, first) : undefined;
  const best = second && second.prospect > victory ? second : first;
  return best && best.prospect > present.prospect + clearlyBetter ? best : present;
}

/** The guides that tell the changes of a plan. */
function wordsFor(player: Player, { matchType }: Trial, { exchanges }: Plan): number[] {
  return exchanges.map(({ leaving, coming }) => {
    const typeOf = (heroId: number) => heroOf(player, heroId)!.type_id;
    return guideToExchange(typeOf(leaving), typeOf(coming), !lineUpOf(player, matchType).includes(coming));
  });
}

/** Sends the player to the next fight, after the changes that he was told. */
const toFight = (words: readonly number[]) => (words.length > 0 ? [...words, toNextFight] : [wellPlaced]);

/** How many times as strong a hero can become before the next fight. */
export const growth = 1.1;
const grown = (one: Combatant, strength: number) => ({ ...one, hp: strength * one.hp, attack: strength * one.attack });

/**
 * The guide to the hero whose training helps most. If none can be trained, the guide to a quick fight, or to better gear
 * for the one whom that helps most.
 */
function trainingFor(player: Player, trial: Trial, { lineUp }: Plan): number {
  const own = ownSide(player, trial.matchType, lineUp);
  const byHelp = own
    .map((one) => {
      const side = own.with(own.indexOf(one), grown(one, growth));
      return { id: one.person.id, prospect: trial.prospectOf(side) };
    })
    .sort((a, b) => b.prospect - a.prospect)
    .map(({ id }) => id);
  const trained = byHelp.find((id) => rosterOf(player).some((hero) => hero.type_id === id && canRise(player, hero)));
  if (trained) return trainingOf(trained);
  return hasFreeQuickFight(player) ? earning : forgingFor(byHelp[0]);
}

/**
 * The guides after a defeat by a leader: to the changes of the line-up that would beat him, as tried out with the
 * player's own heroes, and to the best training if that isn't enough.
 */
export function adviceAgainst(player: Player, pass: number): readonly number[] {
  const { words, isEnough } = adviceFor(player, trialOf(player, pass));
  return isEnough ? toFight(words) : words;
}

/**
 * The guides to the changes of the line-up that would win a fight, or get the player clearly further. If they aren't
 * enough, the best training follows.
 */
export function adviceFor(player: Player, trial: Trial) {
  const plan = planFor(player, trial);
  const words = wordsFor(player, trial, plan);
  if (plan.prospect > victory) return { words, isEnough: true };
  const training = trainingFor(player, trial, plan);
  return { words: [...(words.length > 0 ? words : [trainingHelps]), training], isEnough: false };
}

/**
 * The guides before a leader who resists: the rumour of him, and what to do about him. Nobody is stopped whose line-up
 * would beat him.
 */
export function warningOf(player: Player, pass: number): readonly number[] {
  const advice = adviceAgainst(player, pass);
  return advice.includes(wellPlaced) ? [] : [rumourBefore(pass), ...advice];
}

/** Has the line-up repeat the changes that the player is being told, until he has made them. */
export function remindOfPlan(player: Player, target: number): Message[] {
  if (!hasAhead(toNextFight, player)) return [];
  const matchType = GameConst.MATCH_TYPE_MAIN_BATTLE;
  const lineUp = lineUpOf(player, matchType);
  const nameOfHero = (id: number) => personWith(heroOf(player, id)!.type_id).name;
  const exchanges = lastPlans(player).get(nameOf({ matchType, target })) ?? [];
  const advised = exchanges.reduce((before, exchange) => exchanged(player, before, exchange) ?? before, lineUp);
  return exchanges.map(({ leaving, coming }, order) => {
    const [one, other] = [leaving, coming].map(nameOfHero);
    const change = lineUp.includes(coming) ? `${one}与${other}换位` : `${other}替下${one}`;
    const row = rowAt(advised.indexOf(coming));
    return new m_broadcast_normal_toc({
      type: BcConst.BC_TYPE_SYSTEM_CHANNEL,
      content: `军师提醒：${change}！`,
      exts: [matchType, order, coming, row],
    });
  });
}

/** Whether the main line-up would mostly win, with heroes that are `strength` times as strong. */
export function isMatchFor(player: Player, pass: number, strength = 1): boolean {
  const side = ownSide(player, GameConst.MATCH_TYPE_MAIN_BATTLE).map((one) => grown(one, strength));
  return prospectOf(player, pass, side) > victory;
}

/** Replaces the guide to the line-up once the player has followed the advice by himself. */
export function approveLineUp(player: Player): Message[] {
  const isDone = hasAhead(toNextFight, player) && isMatchFor(player, campaignOf(player).pass + 1);
  return isDone ? leadThrough([wellPlaced], player) : [];
}
