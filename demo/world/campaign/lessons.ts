import { Career } from '#core/constants/Career';
import { placeCount, rowLength } from '#core/constants/lineUpPlaces';
import type { Message } from '#core/net/codec';
import type { p_hero } from '#core/net/sharedRecords';
import { people, personWith } from '../../content/people.ts';
import { type Player, perPlayer } from '../../server/World.ts';
import { careerOf } from '../fighters.ts';
import { rareTokens } from '../heroes/drawKinds.ts';
import { heroOf, lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { canPayForLevel } from '../heroes/heroGrowth.ts';
import { bagOf } from '../items/items.ts';
import { hasGreetingAhead } from '../people/letter.ts';
import { afterPasses, type Camp, draggingOf, type Lesson, lessons, trainingBefore } from '../start/chapterTalks.ts';
import {
  catchingUpOf,
  earning,
  earningForOthers,
  fillingUp,
  leadThrough,
  leadTo,
  marchTalkOf,
  oldMan,
  rumourBefore,
  spendingOf,
  stayingOf,
  toCamps,
  toLetters,
  trainingOf,
  truths,
} from '../start/helpingHands.ts';
import { restingFor } from './assaults.ts';
import { rescue } from './chapterOne.ts';
import { passesPerChapter } from './chapters.ts';
import { guardLevelOf } from './garrisons.ts';
import { hasFreeQuickFight } from './idleRewards.ts';
import { adviceAgainst, growth, isMatchFor, remindOfPlan, warningOf } from './lineUpAdvice.ts';
import { campaignOf, isAtChapterEnd } from './progress.ts';
import { resistanceAt } from './resistance.ts';
import { reports } from './scouts.ts';

const clearlyMore = 1.15;

function campOf(player: Player, isBehind: boolean): Camp {
  const heroes = rosterOf(player);
  const lineUp = lineUpOf(player);
  const careers = (some: readonly p_hero[]) => some.map(({ type_id: id }) => careerOf({ id }));
  const standing = (ids: readonly number[]) => careers(heroes.filter(({ hero_id }) => ids.includes(hero_id)));
  const fielded = heroes.filter(({ hero_id }) => lineUp.includes(hero_id));
  const resting = heroes.filter(({ hero_id }) => !lineUp.includes(hero_id));
  // Healers have little power, and aren't compared by it.
  const fighters = fielded.filter(({ type_id: id }) => careerOf({ id }) !== Career.Healer);
  const weakest = Math.min(...fighters.map(({ power }) => power));
  const strongest = Math.max(...resting.map(({ power }) => power));
  return {
    front: standing(lineUp.slice(0, 3)),
    back: standing(lineUp.slice(3)),
    resting: careers(resting),
    fresh: careers(resting.filter(({ level, stage }) => level === 1 && stage === 0)),
    // A hero who was just put into the line-up and is still behind should be trained, not replaced.
    hasReserves: !isBehind && weakest * clearlyMore < strongest,
    canTrain: canTrain(player),
  };
}

/** The heroes of the main line-up, the front row first. */
const fieldedOf = (player: Player) => lineUpOf(player).flatMap((id) => heroOf(player, id) ?? []);

const canTrain = (player: Player) => fieldedOf(player).some((hero) => canPayForLevel(player, hero));

/** Whether the player can't pay for training, but can earn it at once by a free quick fight. */
const hasToEarn = (player: Player) => !canTrain(player) && hasFreeQuickFight(player);

const lowestOf = (player: Player) => fieldedOf(player).reduce((a, b) => (b.level < a.level ? b : a));

/** Heroes so many levels behind the best one and behind their enemies fall at once. */
const farBehind = { best: 5, foes: 3 };

function countBehind(player: Player, pass: number): number {
  const levels = fieldedOf(player).map(({ level }) => level);
  const least = Math.min(Math.max(...levels) - farBehind.best, guardLevelOf(pass) - farBehind.foes);
  return levels.filter((level) => level < least).length;
}

/**
 * The hero who has to be trained: the one who fell first, whom the result has just named, if he was too weak; or else
 * the one with the lowest level.
 */
function weakestOf(player: Player, pass: number, firstFallen: number): number {
  const fallen = fieldedOf(player).find(({ type_id }) => type_id === firstFallen);
  return fallen && fallen.level < guardLevelOf(pass) - farBehind.foes ? firstFallen : lowestOf(player).type_id;
}

const powerOf = (heroes: readonly p_hero[]) => heroes.reduce((sum, { power }) => sum + power, 0);
/**
 * A line-up that follows a lesson has somewhat less power than the strongest heroes together, but not by more than this
 * factor.
 */
const farMore = 1.25;

/**
 * Whether places are free though heroes rest, or far stronger heroes rest than those who fight. One button of the
 * line-up mends both.
 */
function leavesOutStrength(player: Player, pass: number): boolean {
  const heroes = rosterOf(player);
  const fielded = fieldedOf(player);
  const places = pass === rescue.pass ? placeCount - 1 : placeCount;
  const strongest = heroes.toSorted((a, b) => b.power - a.power).slice(0, placeCount);
  return fielded.length < Math.min(places, heroes.length) || powerOf(strongest) > farMore * powerOf(fielded);
}

function lessonFor(player: Player, pass: number): Lesson | undefined {
  const camp = campOf(player, countBehind(player, pass) > 0);
  return lessons.find(({ passes, fits }) => passes.includes(pass) && fits(camp));
}

/** The guide that a player sees after a defeat: to fill his line-up, to train somebody, or to change places. */
export function showLesson(player: Player, pass: number, firstFallen = 0): Message[] {
  if (leavesOutStrength(player, pass)) return leadTo(fillingUp, player);
  const isInFirstChapter = pass <= passesPerChapter;
  const lesson = lessonFor(player, pass);
  const behind = countBehind(player, pass);
  const weakest = weakestOf(player, pass, firstFallen);
  const isLineUpRight = isInFirstChapter && !lesson;
  // Another line-up only helps if at least half of the heroes are strong enough for it.
  if (behind > (isLineUpRight ? 0 : fieldedOf(player).length / 2)) {
    return leadTo(hasToEarn(player) ? earningForOthers : catchingUpOf(weakest), player);
  }
  if (!isInFirstChapter) {
    return [...leadThrough(adviceAgainst(player, pass), player), ...remindOfPlan(player, pass)];
  }
  // For newcomers the training comes first, and names the hero, as the hand would point at the strongest one.
  if (lesson && behind > 0 && player.isNewcomer && canTrain(player)) {
    return leadThrough([catchingUpOf(weakest), guideOf(lesson, player, false)], player);
  }
  if (lesson) return leadTo(guideOf(lesson, player), player);
  return leadTo(hasToEarn(player) ? earning : trainingOf(weakest), player);
}

/**
 * Passes after which nothing else opens and nobody joins, so that there is time for another guide. Whoever has tapped
 * past it sees it again after the next of them.
 */
const quietPasses = [6, 10, 14];
const hasCampTokens = (player: Player) => bagOf(player).goods.some(({ type_id }) => type_id === rareTokens[0]);

const onlyIf = (guide: number, holds: (player: Player) => boolean) =>
  truths.set(guide, (player) => (holds(player) ? guide : 0));
onlyIf(fillingUp, (player) => leavesOutStrength(player, campaignOf(player).pass + 1));
for (const guide of [earning, earningForOthers]) onlyIf(guide, hasFreeQuickFight);
onlyIf(toCamps, hasCampTokens);
onlyIf(toLetters, hasGreetingAhead);

/** Who has to stay in camp on the next pass, as the rescuer takes his place; 0 for nobody. */
function stayingNext(player: Player): number {
  const resting = campaignOf(player).pass + 1 === rescue.pass && restingFor(player, lineUpOf(player));
  return resting ? stayingOf(resting.id) : 0;
}
for (const { id } of people) truths.set(stayingOf(id), stayingNext);

/** After this pass nothing opens either, and the first letters and gifts are waiting in the city. */
const passBeforeLetters = 4;

/** After which pass a newcomer was last sent to train his heroes: at first it is after the second. */
const sentToTrain = perPlayer(() => ({ pass: 2 }));
/** He is sent again when he can pay for so many levels at once, but not before he has won some more passes. */
const ample = { levels: 5, passes: 3 };

/** The guide for a newcomer who keeps winning, and doesn't think of his heroes. */
function remindToTrain(player: Player, pass: number): readonly number[] {
  const sent = sentToTrain(player);
  const isLongAgo = pass >= sent.pass + ample.passes;
  if (!player.isNewcomer || !isLongAgo || !canPayForLevel(player, lowestOf(player), ample.levels)) return [];
  sent.pass = pass;
  return [spendingOf(lowestOf(player).type_id)];
}

/**
 * The guides after a victory: to a leader who resists on the next pass, to a pass that the line-up isn't strong enough
 * for, to the hero who will have to stay in camp; then the talk on the march, and the way to a hero who could be
 * trained.
 */
export function warnOfNext(player: Player): Message[] {
  const { pass } = campaignOf(player);
  const next = pass + 1;
  if (resistanceAt(next)) return [...leadThrough(warningOf(player, next), player), ...remindOfPlan(player, next)];
  const staying = [stayingNext(player)].filter(Boolean);
  const isScouted = reports.has(next) && !isAtChapterEnd(player);
  const rumour = isScouted && !isMatchFor(player, next, growth) ? [rumourBefore(next)] : [];
  const talk = afterPasses.some((one) => one.pass === pass && one.isOnTheMarch) ? [marchTalkOf(pass)] : [];
  const camps = quietPasses.includes(pass) && hasCampTokens(player) ? [toCamps] : [];
  const letters = player.isNewcomer && pass === passBeforeLetters && hasGreetingAhead(player) ? [toLetters] : [];
  // This guide only shows at the line-up, so it doesn't wait for the others.
  const note = next === oldMan.pass ? leadTo(oldMan.guide, player) : [];
  return [
    ...note,
    ...leadThrough([...rumour, ...staying, ...talk, ...remindToTrain(player, pass), ...camps, ...letters], player),
  ];
}

/**
 * The guide for a lesson. If the player can train, that comes first; if a hero has to be dragged, the hand begins at
 * his place.
 */
function guideOf({ guide, dragged }: Lesson, player: Player, trainsFirst = canTrain(player)): number {
  const place = lineUpOf(player).findIndex(
    (id) => id > 0 && rosterOf(player).some((hero) => hero.hero_id === id && personWith(hero.type_id).name === dragged),
  );
  if (place >= 0 && place < rowLength) return draggingOf(guide, place, trainsFirst);
  return trainsFirst ? trainingBefore(guide) : guide;
}
