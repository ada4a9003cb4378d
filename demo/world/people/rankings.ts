/** The rankings: how each gets its values, and what its rows show. */
import { RankKeys } from '#core/constants/RankKeys';
import type { p_rank_row, p_role_profile } from '#core/net/sharedRecords';
import { crossServerWars, warTraits } from '#modules/wars/wars/warTraits';
import { type Player, perWeek } from '../../server/World.ts';
import { bossesBeatenBy } from '../adventures/bossTeams.ts';
import { chaosPassAfter, chaosPassesOf } from '../adventures/chaos.ts';
import { beatenOnServer } from '../adventures/teamBosses.ts';
import { passesPerNation, trainingOf } from '../adventures/training.ts';
import { climbOf, weekOf } from '../adventures/trialClimb.ts';
import { hurtOf, hurtOfOther, meritOf } from '../adventures/worldBoss.ts';
import { campaignOf } from '../campaign/progress.ts';
import { duelScoreFor, duelScoreOf } from '../contests/duelSeason.ts';
import { matchScoreOf, matchScoreOfRival } from '../contests/match.ts';
import { quickFightsOf, taxesOf } from '../deeds.ts';
import { examTimeOf } from '../events/examAct.ts';
import { bestHurtOf } from '../events/heroActBosses.ts';
import { drawScoreOf, rankedDrawScore } from '../events/heroActDraws.ts';
import { heroRiseList, risingHeroes } from '../events/heroUpAct.ts';
import { sacrificesOf } from '../events/prepare.ts';
import { chartValue } from '../heroes/zhenTu.ts';
import { activityScoreOf, bestActivityScore } from '../legion/familyActivity.ts';
import { statueOf } from '../legion/familyCast.ts';
import { raceOf } from '../legion/familyRankActivity.ts';
import type { Legion } from '../legion/legions.ts';
import { roleOf } from '../role.ts';
import { day, endOfWeek } from '../time.ts';
import { type Contest, contestsOf, leaderRows } from '../wars/Contest.ts';
import { killsOfDay } from '../wars/kills.ts';
import { kingMatchOf } from '../wars/kingWar.ts';
import { trialConquests, trialKills } from '../wars/trials.ts';
import { cityScores } from '../wars/War.ts';
import { heroesAtWar, warriorOf } from '../wars/warriors.ts';

export interface Ranking {
  /** The name of the value. */
  value: string;
  desc: string;
  /** The value of the best other player. The others follow at even distances. Without it, power counts. */
  best?: number | ((player: Player) => number);
  /** The value of another player, if it is known. Players with 0 aren't ranked. */
  other?: (profile: p_role_profile, player: Player) => number;
  /** The player's own value. Without it, or with 0, he isn't ranked. */
  own?: (player: Player) => number;
  /** The lowest value that is ranked. */
  least?: number;
  /** For legions: the ranking of players whose values their members have together. */
  sumOf?: number;
  /** For legions: what one has reached, and further texts of its row. */
  legion?: (player: Player, legion: Legion) => { points: number; texts: string[] };
  /** The points of all players or legions, if they are counted. Those without any aren't ranked. */
  scores?: (player: Player) => ReadonlyMap<number, number>;
  /** Whether the lowest value leads. Those with 0 aren't ranked. */
  isLeastFirst?: boolean;
  /** All rows of the ranking, if these aren't the players or legions of this server. */
  rows?: (player: Player) => p_rank_row[];
  /** Further numbers in a legion's row. */
  more?: (player: Player, legion: Legion) => number[];
  /** The heroes of whom the best one counts. The rows show his type, quality and stars. */
  ofHeroes?: readonly number[];
  /** Further cells of a player's row, by his value. */
  cells?: (value: number) => Partial<p_rank_row>;
  /** Whether the client shows the player's own value by itself. */
  isLive?: boolean;
  /** Whether only members of legions are ranked. */
  isOfLegions?: boolean;
  /** Whether the value is earned each day anew, so that only players who were in the game today are ranked. */
  isOfToday?: boolean;
}

/** From when on conquests count: since the beginning of the week. In the player's first week all cities count. */
const conquestsOf = perWeek((_, isFirst) => ({ since: isFirst ? 0 : endOfWeek() - 7 * day }));

const powerOf = (player: Player) => roleOf(player).attr.power;
const training = (nation: number): Ranking => ({
  value: '关卡',
  desc: '按历练通关数排名。',
  best: passesPerNation,
  own: (player) => trainingOf(player).cleared.get(nation)!,
  cells: (pass) => ({ entity_exts: [Number(pass === passesPerNation)], other_vals: [String(pass)] }),
});

/** The rankings of the wars between servers: of the present war, and of the one before. */
const abroad = Object.fromEntries(
  crossServerWars.flatMap((warType): [number, Ranking][] => {
    const war = warTraits(warType);
    const of = (rows: (contest: Contest) => p_rank_row[]): Ranking => ({
      value: '积分',
      desc: '按跨服战积分排名。',
      rows: (player) => rows(contestsOf(player).get(warType)!),
    });
    return [
      [war.RANK_KEY_WAR_FAMILY, of((contest) => contest.legionRows())],
      [war.RANK_KEY_WAR_FAMILY_LAST, of((contest) => contest.legionRows(contest.last))],
      [war.RANK_KEY_WAR_SOLE, of((contest) => contest.roleRows())],
      [war.RANK_KEY_WAR_SOLE_LAST, of((contest) => contest.roleRows(contest.last.scores))],
    ];
  }),
);

/** All rankings, by their keys. */
export const rankings: Readonly<Record<number, Ranking>> = {
  ...abroad,
  [RankKeys.RANK_KEY_POWER]: {
    value: '战力',
    desc: '按主公的总战力排名，实时更新。',
    own: powerOf,
    isLive: true,
  },
  [RankKeys.RANK_KEY_MAIN_BATTLE]: {
    value: '关卡',
    desc: '按主线关卡的进度排名，先到者在前。',
    // A little ahead of a returning player, whose power is less than the leader's.
    best: 146,
    own: (player) => campaignOf(player).pass,
    isLive: true,
  },
  [RankKeys.RANK_KEY_BEST_HERO]: {
    value: '战力',
    desc: '按战力最高的武将排名，点击武将头像可查看详情。',
  },
  [RankKeys.RANK_KEY_FAMILY_POWER]: { value: '战力', desc: '按军团成员的总战力排名。' },
  [RankKeys.RANK_KEY_FAMILY_RANK_ACTIVITY]: {
    value: '军团积分',
    desc: '按军团成员完成的任务排名。',
    legion: raceOf,
    isLive: true,
  },
  [RankKeys.RANK_KEY_ARENA]: {
    value: '战力',
    desc: '每日 21 点按排名结算，奖励由邮件发放。',
    isLive: true,
  },
  [RankKeys.RANK_KEY_MATCH]: {
    value: '积分',
    desc: '按当日小组赛的积分排名。',
    other: matchScoreOfRival,
    own: matchScoreOf,
  },
  [RankKeys.RANK_KEY_RANDOM_PVP_1]: { value: '积分', desc: '', other: duelScoreOf, own: duelScoreFor },
  [RankKeys.RANK_KEY_CLIMB_TOWER]: {
    value: '星数',
    desc: '每周一零点结算，奖励由邮件发放。',
    best: 210,
    own: (player) => weekOf(player).stars,
    isLive: true,
  },
  [RankKeys.RANK_KEY_CLIMB_TOWER_HISTORY]: {
    value: '星数',
    desc: '历史最高的周星数。',
    best: 236,
    own: (player) => climbOf(player).bestStars,
    isLive: true,
  },
  [RankKeys.RANK_KEY_CHAOS]: {
    value: '关卡',
    desc: '按混沌之地的难度与关卡排名。',
    best: 110,
    own: chaosPassesOf,
    cells: (pass) => ({ entity_exts: [0], other_vals: chaosPassAfter(pass) }),
  },
  [RankKeys.RANK_KEY_CROSS_TEAM]: {
    value: '层数',
    desc: '按击败的首领排名。',
    best: beatenOnServer,
    own: bossesBeatenBy,
  },
  [RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX]: {
    value: '伤害',
    desc: '首领离开后按排名发放奖励。',
    other: hurtOfOther,
    own: hurtOf,
    isLive: true,
  },
  [RankKeys.RANK_KEY_WORLD_BOSS_HURT_ACC]: {
    value: '伤害',
    desc: '首领离开后，参与讨伐的军团成员皆可获得奖励。',
    sumOf: RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX,
  },
  [RankKeys.RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE]: {
    value: '功绩',
    desc: '按讨伐乱世首领所得的功绩排名。',
    best: 5200,
    own: meritOf,
  },
  [RankKeys.RANK_KEY_FAMILY_CAST]: { value: '进度', desc: '按军团铸像的品质与进度排名。', legion: statueOf },
  [RankKeys.RANK_KEY_FAMILY_MEMBER_CAST]: {
    value: '贡献',
    desc: '按今日为铸像所作的贡献排名。',
    isOfLegions: true,
    isOfToday: true,
  },
  [RankKeys.RANK_KEY_FAMILY_ACTIVITY]: {
    value: '积分',
    desc: '按活动期间积累的积分排名。',
    best: bestActivityScore,
    own: activityScoreOf,
    isLive: true,
    isOfLegions: true,
  },
  [RankKeys.RANK_KEY_HERO_ACT_HURT]: {
    value: '伤害',
    desc: '按单次挑战的最高伤害排名，活动结束后由邮件发放奖励。',
    best: 1_600_000,
    own: bestHurtOf,
    isLive: true,
  },
  [RankKeys.RANK_KEY_HERO_ACT_LOTTERY]: {
    value: '积分',
    desc: '按招募积分排名，活动结束后由邮件发放奖励。',
    best: 900,
    own: drawScoreOf,
    least: rankedDrawScore,
    isLive: true,
  },
  [RankKeys.RANK_KEY_WAR_ACT_HURT]: {
    value: '战力',
    desc: '活动结束时按国战队伍战力排名发放奖励。',
    // The power of two teams, the second of which has the weaker heroes.
    other: ({ power }) => Math.round(1.45 * power),
    own: (player) => heroesAtWar(player).reduce((sum, { power }) => sum + power, 0),
  },
  [RankKeys.RANK_KEY_ACTIVITY_MAX_POWER]: {
    value: '战力',
    desc: '活动结束时按战力排名发放奖励。',
    own: powerOf,
  },
  [heroRiseList]: { value: '战力', desc: '活动结束时按活动武将的最高战力排名发放奖励。', ofHeroes: risingHeroes },
  [RankKeys.RANK_KEY_ACTIVITY_WAR_FAMILY]: { value: '军团战力', desc: '活动结束时按军团战力排名发放奖励。' },
  [RankKeys.RANK_KEY_LIMIT_SACRIFICE]: { value: '贡献', desc: '按祭祀贡献排名。', best: 600, own: sacrificesOf },
  [RankKeys.RANK_KEY_LIMIT_TAX]: { value: '征收', desc: '按活动期间征收次数排名。', best: 60, own: taxesOf },
  [RankKeys.RANK_KEY_LIMIT_FIGHT]: {
    value: '征战',
    desc: '按活动期间快速战斗次数排名。',
    best: 30,
    own: quickFightsOf,
  },
  [RankKeys.RANK_KEY_EXAM_ACT]: {
    value: '用时',
    desc: '答完全部题目后，用时越短排名越前。',
    best: 240,
    own: examTimeOf,
    isLeastFirst: true,
  },
  [RankKeys.RANK_KEY_WAR_KILL]: {
    value: '杀敌',
    desc: '按当日在国战中击败的部队数排名，每日零点结算。',
    rows(player) {
      const { war } = warriorOf(player).nation;
      return leaderRows(war, killsOfDay(war, player));
    },
  },
  [RankKeys.RANK_KEY_FAMILY_WAR_CITY_SCORE]: {
    value: '积分',
    desc: '按军团本周占领的城池排名，每周一重置。',
    scores: (player) => cityScores(warriorOf(player).nation.war, conquestsOf(player).since),
  },
  [RankKeys.RANK_KEY_FAMILY_TRIAL_WAR_SOLE]: {
    value: '杀敌',
    desc: '按当日在军团试炼中击败的敌军数排名，每日零点结算。',
    own: () => 0,
    scores: trialKills,
  },
  [RankKeys.RANK_KEY_FAMILY_TRIAL_WAR_FAMILY]: {
    value: '城池',
    desc: '按军团在试炼中占领的城池数排名。',
    scores: trialConquests,
  },
  [RankKeys.RANK_KEY_ZHENTU]: {
    value: '阵图值',
    desc: '按总阵图值排名。',
    best: 900,
    own: (player) => chartValue(player),
    isLive: true,
  },
  [RankKeys.RANK_KEY_KING_MATCH_PRE_SCORE]: {
    value: '积分',
    desc: '按预赛期间的个人积分排名。',
    rows: (player) => leaderRows(warriorOf(player).nation.war, kingMatchOf(player).scores),
  },
  [RankKeys.RANK_KEY_KING_MATCH_FINAL_SCORE]: {
    value: '积分',
    desc: '按决赛期间的个人积分排名。',
    rows: (player) => leaderRows(warriorOf(player).nation.war, kingMatchOf(player).finals.scores),
  },
  [RankKeys.RANK_KEY_FAMILY_KING_MATCH_SCORE]: {
    value: '积分',
    desc: '按预赛期间的军团积分排名。',
    scores: (player) => kingMatchOf(player).familyScores,
  },
  [RankKeys.RANK_KEY_FAMILY_KING_MATCH_FINALS]: {
    value: '积分',
    desc: '按决赛期间的军团积分排名。',
    scores: (player) => kingMatchOf(player).finals.familyScores,
    more: (player, { info }) => {
      const { wins, finals } = kingMatchOf(player);
      return [wins.get(info.family_id) ?? 0, info.power, finals.familyScores.get(info.family_id) ?? 0];
    },
  },
  [RankKeys.RANK_KEY_TRAINING_WEI]: training(1),
  [RankKeys.RANK_KEY_TRAINING_SU]: training(2),
  [RankKeys.RANK_KEY_TRAINING_WU]: training(3),
  [RankKeys.RANK_KEY_TRAINING_QUN]: training(4),
};
