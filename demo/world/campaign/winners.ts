import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_hero, p_hero_profile, p_role_profile } from '#core/net/sharedRecords';
import {
  m_recommend_lineup_info_toc,
  m_recommend_lineup_info_tos,
  p_recommend_lineup_info,
} from '#modules/heroes/lineUp/lineUpMessages';
import { type Person, personNamed, personWith } from '../../content/people.ts';
import { feature, type Player } from '../../server/World.ts';
import { tacticAt } from '../adventures/trialTower.ts';
import { firstStarOf } from '../fighters.ts';
import { raiseTo, strengthen } from '../heroes/heroes.ts';
import { lastLevelOf, lastStageAt, leastStageFor, leastStarFor } from '../heroes/heroGrowth.ts';
import { lastStar } from '../heroes/heroSkills.ts';
import { everybody } from '../others.ts';
import { armourOf } from '../people/profile.ts';
import { ownSide, sideOf, sumOf } from '../sides.ts';
import { beatsGarrison } from './assaults.ts';
import { passesPerChapter } from './chapters.ts';
import type { Tactic } from './resistance.ts';

const { MATCH_TYPE_MAIN_BATTLE: campaign, MATCH_TYPE_CLIMB_TOWER: trials } = GameConst;

/**
 * Line-ups for the first chapter, the front row first. Against riders a guard stands behind, against all others the
 * guards stand in front.
 */
const teams = {
  begun: '太史慈 关平 张飞 赵云 夏侯惇 黄月英',
  joined: '许褚 关平 张飞 华雄 赵云 黄月英',
  guardedInFront: '张飞 许褚 关羽 华雄 赵云 黄月英',
  guardedBehind: '张飞 关羽 华雄 许褚 赵云 黄月英',
};
/** Who has won passes of the first chapter, and at which level: with heroes whom everybody has by then. */
const pioneers = new Map([
  [8, { level: 9, names: '太史慈 赵云 夏侯惇 黄月英 关平' }],
  [9, { level: 9, names: teams.begun }],
  ...[10, 11, 12].map((pass) => [pass, { level: 10, names: teams.joined }] as const),
  ...[13, 15].map((pass) => [pass, { level: 12, names: teams.guardedInFront }] as const),
  ...[16, 19].map((pass) => [pass, { level: 15, names: teams.guardedInFront }] as const),
  [14, { level: 12, names: teams.guardedBehind }],
  ...[17, 18, 20].map((pass) => [pass, { level: 15, names: teams.guardedBehind }] as const),
  [21, { level: 16, names: '张飞 许褚 关羽 赵云 诸葛亮 黄月英' }],
  ...[22, 23, 24].map((pass) => [pass, { level: 17, names: teams.guardedBehind }] as const),
]);

const byPower = everybody.toSorted((one, other) => one.power - other.power);
/** A player who could have won with this power: one who has a little more today. */
const winnerWith = (power: number, besides?: p_role_profile) =>
  byPower.find((one) => one.power >= power && one !== besides) ?? byPower.at(-1)!;

const teamOf = (names: string) => names.split(' ').map(personNamed);
/**
 * Line-ups for the passes behind the first chapter: two shields in front and one behind, or chargers against
 * strategists.
 */
const squads = [
  '张飞 许褚 关羽 赵云 诸葛亮 黄月英',
  '张飞 关羽 赵云 许褚 诸葛亮 黄月英',
  '关羽 夏侯惇 张飞 赵云 诸葛亮 黄月英',
].map(teamOf);
/** Line-ups of the same kind from heroes who begin with fewer stars. */
const squadsOfWei = [
  '典韦 许褚 夏侯惇 张辽 司马懿 甄姬',
  '典韦 夏侯惇 张辽 许褚 司马懿 甄姬',
  '夏侯惇 关羽 典韦 张辽 司马懿 甄姬',
].map(teamOf);
/** A line-up of heroes who begin with the fewest stars. */
const plainest = teamOf('关平 太史慈 华雄 袁绍 于吉 黄月英');

interface Training {
  readonly level: number;
  readonly star: number;
  readonly stage?: number;
}

/**
 * The two ways to train: with stars to spare a hero needs less power, and with few stars he needs more levels and
 * stages.
 */
const withStars = (level: number): Training => ({ level, star: Math.min(lastStar, leastStarFor(level) + 3) });
const withoutStars = (level: number): Training => ({ level, star: leastStarFor(level), stage: lastStageAt(level) });

/** How much stronger the gear behind the first chapter makes heroes. */
const gearShare = 0.35;

function heroesOf(team: readonly Person[], training: Training, hasGear: boolean): p_hero[] {
  const { level, stage = leastStageFor(level) } = training;
  return team.map((person, index) => {
    const star = Math.max(training.star, firstStarOf(person));
    const hero = strengthen(new p_hero({ hero_id: index + 1, type_id: person.id, level, star, stage }));
    if (hasGear) raiseTo(hero, (1 + gearShare) * hero.power);
    return hero;
  });
}

const sumOfAll = (heroes: readonly p_hero[], key: 'power' | 'star') => heroes.reduce((sum, hero) => sum + hero[key], 0);

/** The level of those who win the first chapter, where nobody has much gear. */
const unarmedUntil = Math.max(...[...pioneers.values()].map(({ level }) => level));

function lineUpOf(winner: p_role_profile, heroes: readonly p_hero[]): p_recommend_lineup_info {
  const power = sumOfAll(heroes, 'power');
  const { level } = heroes[0];
  const equipsAt = (place: number) => (level > unarmedUntil ? armourOf({ power, level }, place) : []);
  return new p_recommend_lineup_info({
    power,
    profile: new p_role_profile({ ...winner, level: Math.min(winner.level, level) }),
    hero_list: heroes.map((hero_info, place) => new p_hero_profile({ hero_info, equips: equipsAt(place) })),
  });
}

function answerOf(strong: readonly p_hero[], few: readonly p_hero[]): m_recommend_lineup_info_toc {
  const weakest = winnerWith(sumOfAll(strong, 'power'));
  const humblest = winnerWith(sumOfAll(few, 'power'), weakest);
  return new m_recommend_lineup_info_toc({ min_power: lineUpOf(weakest, strong), min_star: lineUpOf(humblest, few) });
}

/** Trains the line-up with few stars until it has more power than the other, as the screen shows one for each. */
function raiseAbove(power: number, heroes: p_hero[], hasGear: boolean): p_hero[] {
  if (sumOfAll(heroes, 'power') > power) return heroes;
  const team = heroes.map(({ type_id }) => personWith(type_id));
  return raiseAbove(power, heroesOf(team, withoutStars(heroes[0].level + 1), hasGear), hasGear);
}

// ---- the campaign ----

const hasGearAt = (pass: number) => pass > passesPerChapter;

/**
 * The weakest heroes that win a pass: the first of these teams that does, with all of them at the lowest level that is
 * enough.
 */
function firstToWin(pass: number, teams: readonly (readonly Person[])[], train: (level: number) => Training): p_hero[] {
  const heroesAt = (level: number) => teams.map((team) => heroesOf(team, train(level), hasGearAt(pass)));
  let lost = 0;
  let won = lastLevelOf(lastStar);
  let winners = heroesAt(won)[0];
  while (won - lost > 1) {
    const level = Math.floor((lost + won) / 2);
    const found = heroesAt(level).find((heroes) => beatsGarrison(sideOf(heroes), pass));
    if (found) [won, winners] = [level, found];
    else lost = level;
  }
  return winners;
}

/** Winners with fewer stars than others. On far passes there may be none, and the plainest need as many. */
function thoseWithFewer(stars: number, pass: number): p_hero[] {
  for (const teams of [[plainest], squadsOfWei]) {
    const heroes = firstToWin(pass, teams, withoutStars);
    if (sumOfAll(heroes, 'star') < stars) return heroes;
  }
  return firstToWin(pass, squads, withoutStars);
}

/** The answers by pass. They never change, and take a moment to be found. */
const found = new Map<number, m_recommend_lineup_info_toc>();

function winnersOfPass(pass: number): m_recommend_lineup_info_toc {
  const known = found.get(pass);
  if (known) return known;
  const pioneer = pioneers.get(pass);
  const strong = pioneer
    ? heroesOf(teamOf(pioneer.names), { level: pioneer.level, star: 1 }, false)
    : firstToWin(pass, squads, withStars);
  const few = thoseWithFewer(sumOfAll(strong, 'star'), pass);
  const answer = answerOf(strong, raiseAbove(sumOfAll(strong, 'power'), few, hasGearAt(pass)));
  found.set(pass, Object.assign(answer, { match_type: campaign, pass }));
  return answer;
}

// ---- other modes ----

/** Which share of the level is enough for heroes who have a star more. */
const lessLevels = 0.92;

/** The line-ups with a shield in each row, which win against enemies of any kind. */
const allRound = 1;
/** Against an army with a tactic, another place among the line-ups wins. */
const placeAgainst: Readonly<Record<Tactic, number>> = { blades: 0, riders: 1, sages: 2 };

/** Winners for modes whose enemies are about as strong as the player: they are so, too. */
function equalsOf(player: Player, tactic?: Tactic): m_recommend_lineup_info_toc {
  const place = tactic ? placeAgainst[tactic] : allRound;
  const own = ownSide(player, campaign);
  const level = Math.ceil(sumOf(own, 'level') / own.length);
  const star = Math.min(lastStar, leastStarFor(level) + 1);
  const strong = heroesOf(squads[place], { level: Math.ceil(level * lessLevels), star }, false);
  const few = heroesOf(squadsOfWei[place], withoutStars(level), false);
  return answerOf(strong, raiseAbove(sumOfAll(strong, 'power'), few, false));
}

/** The line-ups that are shown to players who can't win a pass. */
export const winners = feature()
  .answer(m_recommend_lineup_info_tos, ({ match_type, pass }, player) => {
    if (match_type === campaign) return winnersOfPass(pass);
    const tactic = match_type === trials ? tacticAt(pass) : undefined;
    return Object.assign(equalsOf(player, tactic), { match_type, pass });
  })
  .opensWith(ModuleCommand.OPEN_RECOMMEND_LINE_UP_DIALOG, () => winnersOfPass(100));
