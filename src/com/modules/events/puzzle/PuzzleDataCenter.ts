/*
 * Holds the puzzle's state from the server together with its missions, and derives rounds and
 * overall progress from them and the config tables. PuzzleController writes here; the screen reads
 * and sends its requests through the two request members.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { byStatus } from '#modules/start/mission/missions';
import {
  type m_puzzle_activity_info_toc,
  m_puzzle_activity_light_up_tos,
  m_puzzle_activity_mission_fetch_tos,
} from '../timeActivity/timeActivityMessages.ts';

/** A picture of fifteen pieces, which is completed round after round. */
export class PuzzleDataCenter {
  static readonly news = [ModuleCommand.PUZZLE_ACTIVITY_INFO_TOC, ModuleCommand.UPDATE_PUZLE_SUB_MISSION];

  static get instance(): PuzzleDataCenter {
    return perRole(PuzzleDataCenter);
  }

  info: m_puzzle_activity_info_toc | null = null;
  private missions: readonly p_simp_mission[] = [];

  get missionList(): readonly p_simp_mission[] {
    return this.missions;
  }

  set missionList(missions: readonly p_simp_mission[]) {
    // Sorting works in place, so a copy is sorted and the list that was passed in keeps its order.
    this.missions = [...missions].sort(byStatus);
  }

  /** The rewards of the rounds, in their order. */
  get rounds(): ConfigManager.cfg_time_activity_puzzle_reward[] {
    const rounds = ConfigManager.cfg_time_activity_puzzle_rewardCache.get(this.info?.rewards_id ?? 0);
    return [...(rounds?.values() ?? [])];
  }

  /** Pieces lit in all rounds, and how many there are. */
  get progress(): { lit: number; all: number } {
    const pieces = ConfigManager.cfg_time_activity_puzzle_allCache.size;
    const { round = 1, ids = [] } = this.info ?? {};
    // Earlier rounds count as full. With 15 pieces, round 3 and 4 lit ids this gives 2 * 15 + 4 =
    // 34, out of 75 if there are 5 rounds; without info it is 0 of 0 or more.
    return { lit: (round - 1) * pieces + ids.length, all: pieces * this.rounds.length };
  }

  readonly m_puzzle_activity_light_up_tos = request(m_puzzle_activity_light_up_tos, 'id', 'item_id');
  readonly m_puzzle_activity_mission_fetch_tos = request(m_puzzle_activity_mission_fetch_tos, 'id');
}
