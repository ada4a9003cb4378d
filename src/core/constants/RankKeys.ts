import { ConfigManager } from '../config/ConfigManager.ts';
import { ActSubType } from './ActSubType.ts';

/** The server's keys of all ranking lists, and what a key tells about its list. */
export class RankKeys {
  // Power and progress
  static readonly RANK_KEY_POWER = 1;
  static readonly RANK_KEY_MAIN_BATTLE = 2;
  static readonly RANK_KEY_TUJIAN = 3;
  static readonly RANK_KEY_BEST_HERO = 4;
  static readonly RANK_KEY_ZHENTU = 5;

  // Against other players
  static readonly RANK_KEY_ARENA = 101;
  static readonly RANK_KEY_MATCH = 102;
  static readonly RANK_KEY_RANDOM_PVP_1 = 103;

  // Against the computer
  static readonly RANK_KEY_CLIMB_TOWER = 201;
  static readonly RANK_KEY_CLIMB_TOWER_HISTORY = 202;
  static readonly RANK_KEY_CHAOS = 203;
  static readonly RANK_KEY_TRAINING_WEI = 204;
  static readonly RANK_KEY_TRAINING_SU = 205;
  static readonly RANK_KEY_TRAINING_WU = 206;
  static readonly RANK_KEY_TRAINING_QUN = 207;

  // Bosses
  static readonly RANK_KEY_WORLD_BOSS_HURT_MAX = 301;
  static readonly RANK_KEY_WORLD_BOSS_HURT_ACC = 711;
  static readonly RANK_KEY_CROSS_TEAM = 302;
  static readonly RANK_KEY_FAMILY_BOSS_SCORE = 709;
  static readonly RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE = 303;

  // Activities
  static readonly RANK_KEY_HERO_ACT_HURT = 401;
  static readonly RANK_KEY_HERO_ACT_LOTTERY = 402;
  static readonly RANK_KEY_EXAM_ACT = 403;
  static readonly RANK_KEY_WAR_ACT_HURT = 404;
  static readonly RANK_KEY_LIMIT_TAX = 405;
  static readonly RANK_KEY_LIMIT_FIGHT = 406;
  static readonly RANK_KEY_LIMIT_SACRIFICE = 407;
  static readonly RANK_KEY_ACTIVITY_MAX_POWER = 408;
  static readonly RANK_KEY_ACTIVITY_WAR_FAMILY = 409;

  // Legions
  static readonly RANK_KEY_FAMILY_POWER = 701;
  static readonly RANK_KEY_FAMILY_ACTIVITY = 411;
  static readonly RANK_KEY_FAMILY_CAST = 703;
  static readonly RANK_KEY_FAMILY_MEMBER_CAST = 410;
  static readonly RANK_KEY_FAMILY_RANK_ACTIVITY = 704;
  static readonly RANK_KEY_FAMILY_RED_PACK = 705;
  static readonly RANK_KEY_FAMILY_TRIAL_ROLE = 225;
  static readonly RANK_KEY_FAMILY_TRIAL_WAR_FAMILY = 706;
  static readonly RANK_KEY_FAMILY_TRIAL_WAR_SOLE = 224;
  static readonly RANK_KEY_FAMILY_FMLWAR_FB_SCORE = 707;
  static readonly RANK_KEY_FAMILY_WAR_CITY_SCORE = 708;

  // Wars of the server
  static readonly RANK_KEY_WAR_KILL = 210;
  static readonly RANK_KEY_KING_MATCH_PRE_SCORE = 211;
  static readonly RANK_KEY_KING_MATCH_FINAL_SCORE = 212;
  static readonly RANK_KEY_FAMILY_KING_MATCH_SCORE = 712;
  static readonly RANK_KEY_FAMILY_KING_MATCH_FINALS = 719;

  // Wars between servers: of legions and of single players, in this period and in the last one
  static readonly RANK_KEY_CSGD_WAR_FAMILY = 713;
  static readonly RANK_KEY_CSGD_WAR_FAMILY_LAST = 714;
  static readonly RANK_KEY_CSGD_WAR_SOLE = 218;
  static readonly RANK_KEY_CSGD_WAR_SOLE_LAST = 219;
  static readonly RANK_KEY_CROSSREALM_WAR_FAMILY = 715;
  static readonly RANK_KEY_CROSSREALM_WAR_FAMILY_LAST = 716;
  static readonly RANK_KEY_CROSSREALM_WAR_SOLE = 220;
  static readonly RANK_KEY_CROSSREALM_WAR_SOLE_LAST = 221;
  static readonly RANK_KEY_CSFJJ_WAR_FAMILY = 717;
  static readonly RANK_KEY_CSFJJ_WAR_FAMILY_LAST = 718;
  static readonly RANK_KEY_CSFJJ_WAR_SOLE = 222;
  static readonly RANK_KEY_CSFJJ_WAR_SOLE_LAST = 223;

  /** The rows are legions, not players. */
  static isFamily(key: number): boolean {
    const { RANK_KEY_FAMILY_RED_PACK, RANK_KEY_ACTIVITY_WAR_FAMILY } = RankKeys;
    return key === RANK_KEY_ACTIVITY_WAR_FAMILY || (Math.trunc(key / 100) === 7 && key !== RANK_KEY_FAMILY_RED_PACK);
  }

  static isClimbTower(key: number): boolean {
    return key === RankKeys.RANK_KEY_CLIMB_TOWER || key === RankKeys.RANK_KEY_CLIMB_TOWER_HISTORY;
  }

  /** Whether the player's own row shows what he has reached since the server made the list. */
  static isRefreshData(key: number): boolean {
    return Boolean(ConfigManager.cfg_rank_descCache.get(key)?.is_refresh);
  }

  // ---- wars between servers, in this period and in the last one ----

  static isRankAll(key: number): boolean {
    return [...warLists].flat().includes(key);
  }

  /** Legions are ranked. */
  static isRankFamilyAll(key: number): boolean {
    return RankKeys.isRankAll(key) && RankKeys.isFamily(key);
  }

  /** Single players are ranked. */
  static isRankSoloAll(key: number): boolean {
    return RankKeys.isRankAll(key) && !RankKeys.isFamily(key);
  }

  /** The list whose rewards hold for a list: both periods bring the same. */
  static isRankId(key: number): number {
    return warLists.get(key) ?? key;
  }

  // ---- races of the timed activities ----

  /** The list of a timed activity by its sub type; 0 for none. */
  static timeActivityIdToRank(subType: number): number {
    return activityLists.get(subType) ?? 0;
  }

  /** How many places a race shows. */
  static rankShowNum(key: number): number {
    return raceRules.has(key) ? 10 : 999;
  }

  /** The help page of a race; 0 for none. */
  static rankShowHelp(key: number): number {
    return raceRules.get(key) ?? 0;
  }
}

/** By the list of the last period, that of the present one. */
const warLists: ReadonlyMap<number, number> = new Map([
  [RankKeys.RANK_KEY_CSGD_WAR_FAMILY_LAST, RankKeys.RANK_KEY_CSGD_WAR_FAMILY],
  [RankKeys.RANK_KEY_CSGD_WAR_SOLE_LAST, RankKeys.RANK_KEY_CSGD_WAR_SOLE],
  [RankKeys.RANK_KEY_CROSSREALM_WAR_FAMILY_LAST, RankKeys.RANK_KEY_CROSSREALM_WAR_FAMILY],
  [RankKeys.RANK_KEY_CROSSREALM_WAR_SOLE_LAST, RankKeys.RANK_KEY_CROSSREALM_WAR_SOLE],
  [RankKeys.RANK_KEY_CSFJJ_WAR_FAMILY_LAST, RankKeys.RANK_KEY_CSFJJ_WAR_FAMILY],
  [RankKeys.RANK_KEY_CSFJJ_WAR_SOLE_LAST, RankKeys.RANK_KEY_CSFJJ_WAR_SOLE],
]);

const activityLists: ReadonlyMap<number, number> = new Map([
  [ActSubType.LIMIT_TIME_TAX, RankKeys.RANK_KEY_LIMIT_TAX],
  [ActSubType.LIMIT_TIME_QUICK_FIGHT, RankKeys.RANK_KEY_LIMIT_FIGHT],
  [ActSubType.POWER_RANK, RankKeys.RANK_KEY_ACTIVITY_MAX_POWER],
  [ActSubType.FAMILY_RANK, RankKeys.RANK_KEY_ACTIVITY_WAR_FAMILY],
  [ActSubType.PREPARE_SACRIFICE, RankKeys.RANK_KEY_LIMIT_SACRIFICE],
]);

/** Races with prizes have rules to read. */
const raceRules: ReadonlyMap<number, number> = new Map([
  [RankKeys.RANK_KEY_ACTIVITY_MAX_POWER, 93],
  [RankKeys.RANK_KEY_ACTIVITY_WAR_FAMILY, 94],
]);
