import { leftWeapon, rightWeapon, standIn } from '#battle/actors';
import type { m_fight_start_toc, p_fight_actor } from '#battle/recordMessages';
import { ConfigManager } from '#core/config/ConfigManager';
import { ActorType } from '#core/constants/ActorType';
import { p_actor_stat, type p_fight_stats } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { FightKeeper } from './FightKeeper.ts';

/** What fighters are compared by. */
export const StatKind = { Hurt: 0, Cure: 1 } as const;
export type StatKind = (typeof StatKind)[keyof typeof StatKind];

export const amountOf = ({ hurt, cure }: p_actor_stat, kind: StatKind) => (kind === StatKind.Cure ? cure : hurt);

interface StatSide {
  name: string;
  /** What its divine weapons have done, if it has any. */
  weapon: p_actor_stat | undefined;
  fighters: readonly p_actor_stat[];
}

/** The table row with a fighter's name and looks: monsters have a table of their own. */
export const rowOf = ({ actor_type, type_id, hero_type_id }: p_actor_stat | p_fight_actor) =>
  actor_type === ActorType.Monster
    ? ConfigManager.cfg_monsterCache.get(type_id)
    : ConfigManager.cfg_hero_baseCache.get(hero_type_id);

/** What both sides of a fight have done. */
export interface FightSummary {
  isWon: boolean;
  rounds: number;
  left: StatSide;
  right: StatSide;
}

/** The statistics of a record's first turn. */
export function summaryOfRecord({ result, turns, common_info }: m_fight_start_toc): FightSummary {
  const { rounds = [], stat_list: stats = [], left_actors = [], right_actors = [] } = turns[0] ?? {};
  const side = (name: string, actors: readonly p_fight_actor[], weapon: number): StatSide => ({
    name,
    weapon: weaponOf(stats, weapon),
    fighters: actors.map((actor) => stats.find(({ actor_sn }) => actor_sn === actor.actor_sn) ?? nothingOf(actor)),
  });
  return {
    isWon: result === 1,
    rounds: rounds.length,
    left: side(common_info.leftname || roleState.myRoleName, left_actors, leftWeapon),
    right: side(common_info.targetname, right_actors, rightWeapon),
  };
}

/** The statistics that the server sends for a fight without a record. */
export function summaryOfStats({ result, round_cnt, lf_name, rt_name, stat_list: stats }: p_fight_stats): FightSummary {
  const between = (from: number, to: number) => stats.filter(({ actor_sn }) => actor_sn > from && actor_sn < to);
  return {
    isWon: result === 1,
    rounds: round_cnt,
    left: { name: lf_name || roleState.myRoleName, weapon: weaponOf(stats, leftWeapon), fighters: between(0, 100) },
    right: { name: rt_name, weapon: weaponOf(stats, rightWeapon), fighters: between(100, 1000) },
  };
}

const weaponOf = (stats: readonly p_actor_stat[], weapon: number) =>
  stats.findLast(({ actor_sn }) => actor_sn >= 1000 && standIn(actor_sn) === weapon);

function nothingOf({ actor_sn, actor_type, type_id, hero_type_id }: p_fight_actor): p_actor_stat {
  return new p_actor_stat({ actor_sn, actor_type, type_id, hero_type_id });
}

// ---- the best fighter ----

export interface BestFighter {
  heroType: number;
  hurt: number;
  /** The fighter's share of the damage of his whole side, 0 to 1. */
  share: number;
}

/** The fighter of the left side with the most damage in the last fight of a mode, over all its turns. */
export function bestFighterOf(matchType: number): BestFighter | null {
  const fighters = new Map<string, { heroType: number; hurt: number }>();
  for (const { name, stats } of turnsOf(matchType)) {
    for (const { actor_sn, hero_type_id, hurt } of stats) {
      const key = `${name}_${actor_sn}`;
      fighters.set(key, { heroType: hero_type_id, hurt: hurt + (fighters.get(key)?.hurt ?? 0) });
    }
  }
  const all = [...fighters.values()];
  const total = all.reduce((sum, { hurt }) => sum + hurt, 0);
  if (total === 0) return null;
  const best = all.reduce((first, other) => (other.hurt > first.hurt ? other : first));
  return { ...best, share: best.hurt / total };
}

/** The left side's statistics for each turn. In team fights each turn may belong to another player. */
function turnsOf(matchType: number): { name: string; stats: p_actor_stat[] }[] {
  const isLeft = ({ actor_sn }: p_actor_stat) =>
    actor_sn < 100 || (actor_sn >= 1000 && standIn(actor_sn) === leftWeapon);
  const skipped = FightKeeper.instance.skippedFights.get(matchType);
  if (skipped) return skipped.map(({ lf_name, stat_list }) => ({ name: lf_name, stats: stat_list.filter(isLeft) }));
  const turns = FightKeeper.FIGHT_DATA_CACHE.get(matchType)?.turns ?? [];
  return turns.map(({ left_name, stat_list }) => ({ name: left_name, stats: stat_list.filter(isLeft) }));
}
