import type { Message } from '#core/net/codec';
import type { p_hero } from '#core/net/sharedRecords';
import type { Player } from '../../server/World.ts';
import { Career, careerOf } from '../fighters.ts';
import { lineUpOf, personOf, rosterOf } from '../heroes/heroes.ts';
import { canPayForLevel } from '../heroes/heroGrowth.ts';
import { type Camp, draggingOf, type Lesson, lessons, rowLength } from '../start/chapterTalks.ts';
import { catchingUpOf, earning, earningForOthers, fillingUp, leadTo, trainingOf } from '../start/helpingHands.ts';
import { passesPerChapter } from './chapters.ts';
import { guardLevelOf } from './garrisons.ts';
import { hasFreeQuickFight } from './idleRewards.ts';

const clearlyMore = 1.15;

function campOf(player: Player): Camp {
  const heroes = rosterOf(player);
  const lineUp = lineUpOf(player);
  const careers = (some: readonly p_hero[]) => some.map(({ type_id: id }) => careerOf({ id }));
  const standing = (ids: readonly number[]) => careers(heroes.filter(({ hero_id }) => ids.includes(hero_id)));
  const fielded = heroes.filter(({ hero_id }) => lineUp.includes(hero_id));
  const resting = heroes.filter(({ hero_id }) => !lineUp.includes(hero_id));
  // Who heals isn't measured by power.
  const fighters = fielded.filter(({ type_id: id }) => careerOf({ id }) !== Career.Healer);
  const [weakest, strongest] = [
    Math.min(...fighters.map(({ power }) => power)),
    Math.max(...resting.map(({ power }) => power)),
  ];
  return {
    front: standing(lineUp.slice(0, 3)),
    back: standing(lineUp.slice(3)),
    resting: careers(resting),
    fresh: careers(resting.filter(({ level, stage }) => level === 1 && stage === 0)),
    hasReserves: weakest * clearlyMore < strongest,
  };
}

/** Those in front first. */
const fieldedOf = (player: Player) =>
  lineUpOf(player).flatMap((id) => rosterOf(player).find(({ hero_id }) => hero_id === id) ?? []);

const canTrain = (player: Player) => fieldedOf(player).some((hero) => canPayForLevel(player, hero));

/** What training costs can be earned at once. */
const hasToEarn = (player: Player) => !canTrain(player) && hasFreeQuickFight(player);

const lowestOf = (player: Player) => fieldedOf(player).reduce((a, b) => (b.level < a.level ? b : a)).type_id;

/** So many levels behind the best and behind their foes, the others fall at once and leave him alone. */
const farBehind = { best: 5, foes: 3 };

function isAlone(player: Player, pass: number): boolean {
  const levels = fieldedOf(player).map(({ level }) => level);
  const [lowest, best] = [Math.min(...levels), Math.max(...levels)];
  return lowest < Math.min(best - farBehind.best, guardLevelOf(pass) - farBehind.foes);
}

/** After a defeat: beyond the first chapter only for who has trained a single hero. */
export function showLesson(player: Player, pass: number): Message[] {
  if (fieldedOf(player).length === 1 && rosterOf(player).length > 1) return leadTo(fillingUp, player);
  if (isAlone(player, pass)) {
    return leadTo(hasToEarn(player) ? earningForOthers : catchingUpOf(lowestOf(player)), player);
  }
  if (pass > passesPerChapter) return [];
  const camp = campOf(player);
  const lesson = lessons.find(({ passes, fits }) => passes.includes(pass) && fits(camp));
  // Whoever had the right line-up already has to train.
  const guide = lesson ? guideOf(lesson, player) : hasToEarn(player) ? earning : trainingOf(lowestOf(player));
  return leadTo(guide, player);
}

/** The hand shows how somebody is dragged to another place, from where he stands. */
function guideOf({ guide, dragged }: Lesson, player: Player): number {
  const place = lineUpOf(player).findIndex(
    (id) =>
      id > 0 && rosterOf(player).some((hero) => hero.hero_id === id && personOf(hero.type_id).name === dragged?.hero),
  );
  return place >= 0 && place < rowLength ? draggingOf(guide, place, canTrain(player)) : guide;
}
