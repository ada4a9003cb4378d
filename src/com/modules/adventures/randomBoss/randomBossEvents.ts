import type { PanelLink } from '#core/EventData';
import type { m_random_boss_update_toc } from './randomBossMessages.ts';

export interface RandomBossEvents {
  OPEN_WORLD_BOSS_BUY_DIALOG: null;
  OPEN_WORLD_BOSS_DIALOG: PanelLink | null;
  OPEN_WORLD_BOSS_REWARD_DIALOG: null;
  FIGHT_WORLD_BOSS_DATA: null;
  UPDATE_RANDOM_BOSS: m_random_boss_update_toc;
  UPDATE_WORLD_BOSS_DIALOG: null;
  /** How the attack was done: `played`, or swept with any other number. */
  UPDATE_WORLD_BOSS_FIGHT_RESULT: number;
  UPDATE_WORLD_BOSS_REWARD_DIALOG: null;
  OPEN_RANDOM_BOSS_SHOP_REWARD_DIALOG: null;
}
