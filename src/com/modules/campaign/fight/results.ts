import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { p_fight_stats, p_item } from '#core/net/sharedRecords';
import { m_main_battle_fight_result_toc } from '../guaJi/guaJiMessages.ts';
import { FightKeeper } from './FightKeeper.ts';
import {
  m_dice_fight_result_toc,
  m_hero_collect_boss_fight_result_toc,
  m_maze_fight_result_toc,
  m_random_boss_fight_result_toc,
  m_random_pvp_fight_result_toc,
  m_training_fight_toc,
  m_vip_boss_fight_result_toc,
  m_world_boss_fight_result_toc,
} from './fightMessages.ts';

/** The end of a fight, as a message of its mode or the general `m_fight_finish_toc`. */
export interface FightResult {
  is_success: boolean;
  match_type?: number;
  rewards?: readonly p_item[];
  gains?: readonly p_item[];
  /** Whether the fight was decided without being watched. Such a result brings the statistics with it. */
  is_fight_pass?: boolean;
  stats?: readonly p_fight_stats[];
}

/** Results that don't say what kind of fight they end. */
const matchTypes = new Map<unknown, number>([
  [m_main_battle_fight_result_toc, GameConst.MATCH_TYPE_MAIN_BATTLE],
  [m_maze_fight_result_toc, GameConst.MATCH_TYPE_MAZE],
  [m_random_boss_fight_result_toc, GameConst.MATCH_TYPE_RANDOM_BOSS],
  [m_random_pvp_fight_result_toc, GameConst.MATCH_TYPE_CS_RANDOM_PVP],
  [m_training_fight_toc, GameConst.MATCH_TYPE_TRAINING],
  [m_world_boss_fight_result_toc, GameConst.MATCH_TYPE_WORLD_BOSS],
  [m_dice_fight_result_toc, GameConst.MATCH_TYPE_DICE],
  [m_vip_boss_fight_result_toc, GameConst.MATCH_TYPE_VIP_BOSS],
  [m_hero_collect_boss_fight_result_toc, GameConst.MATCH_TYPE_HERO_COLLECT_MISSION_BOSS],
]);

/** The `finish_type` of a fight that the server has broken off: nobody has won it. */
export const brokenOff = 99;

export const matchTypeOf = (result: FightResult) => result.match_type ?? matchTypes.get(result.constructor) ?? 0;

export const rewardsOf = ({ rewards, gains }: FightResult): readonly p_item[] => rewards ?? gains ?? [];

/** Whether there are statistics of the last fight of a mode. The server may send a result without them. */
export function hasStatistics(matchType: number): boolean {
  const stats = FightKeeper.instance.skippedFights.get(matchType);
  return stats ? stats.length > 0 : FightKeeper.FIGHT_DATA_CACHE.has(matchType);
}

/** The statistics of a mode's last fight: those that came with its result, or those of its record. */
export function openStatistics(matchType: number): void {
  const stats = FightKeeper.instance.skippedFights.get(matchType);
  if (stats) DispatchManager.dispatchEvent(ModuleCommand.OPEN_FIGHT_STAT2_DIALOG, [stats]);
  else DispatchManager.dispatchEvent(ModuleCommand.OPEN_FIGHT_STAT_DIALOG, matchType);
}
