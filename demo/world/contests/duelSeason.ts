import type { Message } from '#core/net/codec';
import { p_kv, p_role_profile } from '#core/net/sharedRecords';
import { RandomPvPDataCenter } from '#modules/contests/randomPvP/RandomPvPDataCenter';
import {
  m_random_pvp_info_toc,
  m_random_pvp_new_season_toc,
  m_random_pvp_palace_toc,
  type p_random_pvp_log,
  p_random_pvp_palace,
} from '#modules/contests/randomPvP/randomPvPMessages';
import { m_role_update_ext_toc } from '#modules/people/role/roleMessages';
import type { p_hint_show } from '#modules/start/icons/iconMessages';
import { random } from '../../art/random.ts';
import { type Player, perPlayer, perWeek } from '../../server/World.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { everybody } from '../others.ts';
import { heroesOf } from '../people/profile.ts';
import { roleOf } from '../role.ts';
import { homeServer } from '../servers.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';
import { rewardStatus } from '../tasks.ts';
import { now, thisWeek } from '../time.ts';
import { gradeOf, grades } from './duelGrades.ts';

export const duelLevel = 60;

// ---- the others ----

/** The score of the best player, and how far apart the others follow. */
const best = { score: 2380, step: 17 };

/** The scores of other players in this season. */
export const standings = everybody.map((profile, index) => {
  const score = best.score - best.step * ((index * 7 + 3) % everybody.length);
  return { ...profile, appearance: profile.head, pvp_grade: gradeOf(score), score };
});
export const rivalOf = (roleId: number) => standings.find(({ role_id }) => role_id === roleId);
const isNeighbour = ({ server_id }: { server_id: number }) => server_id === homeServer;

export const duelScoreOf = ({ role_id }: p_role_profile) => rivalOf(role_id)?.score ?? 0;

export function duelScoreFor(player: Player): number {
  const { fights, score } = duelsOf(player);
  return fights > 0 ? score : 0;
}

export function duelRecordOf(player: Player): { fights: number; wins: number } {
  const { fights, wins } = duelsOf(player);
  return { fights, wins };
}

// ---- the player's season ----

/** The score with which a season begins, and a returning player's rank in the last one. */
export const start = { score: 1000, lastRank: 18 };

export interface Duels {
  score: number;
  /** The score that the client knows. */
  toldScore: number;
  bestScore: number;
  fights: number;
  wins: number;
  /** The player with whom this one was matched. */
  rival: number;
  /** The player's rank in the last season; 0 if he had none. */
  readonly lastRank: number;
  /** His ranks in all earlier seasons, by the days on which these began. */
  readonly ranks: ReadonlyMap<number, number>;
  hasHeardOfSeason: boolean;
  readonly takenGrades: Set<number>;
  readonly logs: p_random_pvp_log[];
  /** The duels that others have begun with him since he last looked at the reports. */
  challenges: p_hint_show[];
}

/** The player's season, which lasts a week. He first comes in the middle of one. */
export const duelsOf = perWeek((player, isFirst, before?: Duels): Duels => {
  const hasFought = isFirst && stageOf(player).level >= duelLevel;
  const firstRank = hasFought ? start.lastRank : 0;
  const lastRank = before ? rankOf(before) : firstRank;
  const score = hasFought ? 1482 : start.score;
  const taken = hasPlayedToday(player) ? score : score - 201;
  return {
    score,
    toldScore: score,
    bestScore: score,
    fights: hasFought ? 34 : 0,
    wins: hasFought ? 21 : 0,
    rival: 0,
    lastRank,
    ranks: new Map(before?.ranks).set(asNumber(monday(-1)), lastRank),
    hasHeardOfSeason: hasFought || lastRank === 0,
    takenGrades: new Set(grades.filter(({ min_score }) => hasFought && min_score <= taken).map((grade) => grade.id)),
    logs: [],
    challenges: [],
  };
});

/** The rank for a score. Players who have the same score already come first, as in the ranking list. */
const rankIn = (score: number, among: typeof standings) => 1 + among.filter((other) => other.score >= score).length;

export const rewardState = ({ bestScore, takenGrades }: Duels, grade: (typeof grades)[number]) =>
  rewardStatus(takenGrades.has(grade.id), grade.min_score <= bestScore);
export const gradeRewards = (duels: Duels) =>
  grades.map((grade) => new p_kv({ key: grade.id, val: rewardState(duels, grade) }));

// ---- seasons ----

/** The week of the first season: when the player first comes, the fourth one runs. */
const firstSeasonOf = perPlayer(() => thisWeek() - 3);
export const seasonCountOf = (player: Player) => thisWeek() - firstSeasonOf(player) + 1;

/** The beginning of this week, or of a later one. */
function monday(weeksLater = 0): Date {
  const date = new Date(now() * 1000);
  const sinceMonday = (date.getDay() + 6) % 7;
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() - sinceMonday + 7 * weeksLater);
}

const asNumber = (date: Date) => 10_000 * date.getFullYear() + 100 * (date.getMonth() + 1) + date.getDate();
const seasonsOf = (player: Player) => {
  const count = seasonCountOf(player);
  return Array.from({ length: count }, (_, index) => asNumber(monday(index + 1 - count)));
};

/** The player's state. Only the answer to a request shows how the score has changed since the client last knew it. */
export function info(player: Player, op_type = 0): m_random_pvp_info_toc {
  const duels = duelsOf(player);
  const { score, bestScore, toldScore, fights, wins } = duels;
  const season_list = seasonsOf(player);
  return new m_random_pvp_info_toc({
    op_type,
    season_list,
    fst_season_date: season_list[0],
    cur_season: season_list.length,
    season_end_time: monday(1).getTime() / 1000,
    last_score: toldScore,
    cur_score: score,
    cur_rank: rankOf(duels),
    pvp_grade: gradeOf(score),
    max_score: bestScore,
    max_pvp_grade: gradeOf(bestScore),
    season_pvp_times: fights,
    season_win_times: wins,
    grade_rewards: gradeRewards(duels),
  });
}

/** The player's rank on his server; 0 if he hasn't fought. */
const rankOf = ({ fights, score }: Duels) => (fights > 0 ? rankIn(score, standings.filter(isNeighbour)) : 0);

/** Tells a player who has fought in the last season once that a new one has begun, and who has won the last one. */
export function tellOfSeason(player: Player): Message[] {
  const duels = duelsOf(player);
  if (duels.hasHeardOfSeason) return [];
  duels.hasHeardOfSeason = true;
  const { lastRank: last_rank } = duels;
  const { ext: role_ext } = roleOf(player);
  if (last_rank === 1) role_ext.pvp_champion_times++;
  return [
    new m_random_pvp_new_season_toc({ reset_score: duels.score, last_rank }),
    ...(last_rank === 1 ? [new m_role_update_ext_toc({ role_ext })] : []),
  ];
}

// ---- former seasons ----

/** How many players of a season have a place in the palace. */
const places = 3;

/** The best players of a season, of all servers or of the player's own. */
export function palace(player: Player, server_type: number, season: number): m_random_pvp_palace_toc {
  const isAtHome = server_type === RandomPvPDataCenter.SCOPE_SERVER;
  const among = isAtHome ? standings.filter(isNeighbour) : standings;
  // Players of other servers are few, and strong enough to stand among the best.
  const luck = (one: (typeof standings)[number]) =>
    random(`${season} ${one.role_id}`).next() * (isNeighbour(one) ? 1 : 0.1);
  const hasEnded = season < asNumber(monday());
  const winners: Partial<p_role_profile>[] = hasEnded ? among.toSorted((a, b) => luck(a) - luck(b)) : [];
  const own = isAtHome ? (duelsOf(player).ranks.get(season) ?? 0) : 0;
  if (own > 0) winners.splice(own - 1, 0, { ...roleOf(player).base, ...roleOf(player).attr });
  const list = winners.slice(0, places).map((winner, index) => {
    const profile = new p_role_profile({ ...winner, pvp_grade: gradeOf(best.score - 300 * index) });
    const heroes = profile.role_id === player.id ? rosterOf(player) : heroesOf(profile).map((one) => one.hero_info);
    const hero_list = heroes.map(({ type_id }) => type_id);
    return new p_random_pvp_palace({ rank: index + 1, hero_list: hero_list.slice(0, places), profile });
  });
  return new m_random_pvp_palace_toc({ server_type, season, list });
}
