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
import { firstStarOf } from '../fighters.ts';
import { raiseTo, strengthen } from '../heroes/heroes.ts';
import { lastLevelOf, lastStageAt, leastStageFor, leastStarFor } from '../heroes/heroGrowth.ts';
import { lastStar } from '../heroes/heroSkills.ts';
import { everybody } from '../others.ts';
import { armourOf } from '../people/profile.ts';
import { ownSide, sideOf, sumOf } from '../sides.ts';
import { passesPerChapter } from './chapters.ts';
import { beatsGarrison } from './garrisons.ts';

const { MATCH_TYPE_MAIN_BATTLE: campaign } = GameConst;

/** By place, the front row first: against riders a guard stands behind, against all others they stand in front. */
const teams = {
  begun: '太史慈 关平 张飞 赵云 夏侯惇 黄月英',
  joined: '许褚 关平 张飞 华雄 赵云 黄月英',
  guardedInFront: '张飞 许褚 关羽 华雄 赵云 黄月英',
  guardedBehind: '张飞 关羽 华雄 许褚 赵云 黄月英',
};
/** Who has won passes of the first chapter with heroes whom everybody has by then, and at which level. */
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
/** Whoever has little more power today has won with so much, a while ago. */
const winnerWith = (power: number, besides?: p_role_profile) =>
  byPower.find((one) => one.power >= power && one !== besides) ?? byPower.at(-1)!;

const teamOf = (names: string) => names.split(' ').map(personNamed);
/** Behind it: two shields in front, one of them behind, and chargers against strategists. */
const squads = [
  '张飞 许褚 关羽 赵云 诸葛亮 黄月英',
  '张飞 关羽 赵云 许褚 诸葛亮 黄月英',
  '关羽 夏侯惇 张飞 赵云 诸葛亮 黄月英',
].map(teamOf);
/** The same of those who come with fewer stars. */
const squadsOfWei = [
  '典韦 许褚 夏侯惇 张辽 司马懿 甄姬',
  '典韦 夏侯惇 张辽 许褚 司马懿 甄姬',
  '夏侯惇 关羽 典韦 张辽 司马懿 甄姬',
].map(teamOf);
/** Those who come with the fewest stars. */
const plainest = teamOf('关平 太史慈 华雄 袁绍 于吉 黄月英');

interface Training {
  readonly level: number;
  readonly star: number;
  readonly stage?: number;
}

/** Some have stars to spare, and therefore need less power. Others make up for them with levels and stages. */
const withStars = (level: number): Training => ({ level, star: Math.min(lastStar, leastStarFor(level) + 2) });
const withoutStars = (level: number): Training => ({ level, star: leastStarFor(level), stage: lastStageAt(level) });

/** What heroes wear behind the first chapter makes them stronger by such a share. */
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

/** The level of those who win the first chapter, where nobody has much to wear. */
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

/** Raises those with few stars until they aren't the ones with the least power, too. */
function raiseAbove(power: number, heroes: p_hero[], hasGear: boolean): p_hero[] {
  if (sumOfAll(heroes, 'power') > power) return heroes;
  const team = heroes.map(({ type_id }) => personWith(type_id));
  return raiseAbove(power, heroesOf(team, withoutStars(heroes[0].level + 1), hasGear), hasGear);
}

// ---- the campaign ----

const hasGearAt = (pass: number) => pass > passesPerChapter;

/** The heroes of the first of these teams that wins a pass as all of them train. */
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

/** Far away the plainest need as many stars as others, or more. */
function thoseWithFewer(stars: number, pass: number): p_hero[] {
  for (const teams of [[plainest], squadsOfWei]) {
    const heroes = firstToWin(pass, teams, withoutStars);
    if (sumOfAll(heroes, 'star') < stars) return heroes;
  }
  return firstToWin(pass, squads, withoutStars);
}

/** They don't change, and take a moment to be found. */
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

/** One star more than the guards need stands for some levels. */
const lessLevels = 0.92;

/** With a shield in each row one wins against foes of any kind. */
const [, allRound] = squads;
const [, allRoundOfWei] = squadsOfWei;

/** Outside the campaign, foes are about as strong as whoever comes. So is everybody who has beaten them. */
function equalsOf(player: Player): m_recommend_lineup_info_toc {
  const own = ownSide(player, campaign);
  const level = Math.ceil(sumOf(own, 'level') / own.length);
  const star = Math.min(lastStar, leastStarFor(level) + 1);
  const strong = heroesOf(allRound, { level: Math.ceil(level * lessLevels), star }, false);
  const few = heroesOf(allRoundOfWei, withoutStars(level), false);
  return answerOf(strong, raiseAbove(sumOfAll(strong, 'power'), few, false));
}

/** Whose line-ups are shown to players who can't win a pass. */
export const winners = feature()
  .answer(m_recommend_lineup_info_tos, ({ match_type, pass }, player) => {
    return match_type === campaign ? winnersOfPass(pass) : Object.assign(equalsOf(player), { match_type, pass });
  })
  .opensWith(ModuleCommand.OPEN_RECOMMEND_LINE_UP_DIALOG, () => winnersOfPass(100));
