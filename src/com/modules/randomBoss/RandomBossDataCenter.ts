import { perRole } from '#core/perRole';
import type { m_world_boss_fight_result_toc, m_world_boss_info_toc } from './randomBossMessages.ts';

/** The world boss, as far as the ranking lists ask for it. */
export class RandomBossDataCenter {
  static get instance(): RandomBossDataCenter {
    return perRole(RandomBossDataCenter);
  }

  world_boss_info: m_world_boss_info_toc | null = null;
  /** The player's last fight against it. */
  world_boss_fight: m_world_boss_fight_result_toc | null = null;
}
