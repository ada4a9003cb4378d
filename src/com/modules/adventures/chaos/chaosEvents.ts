import type { ConfigManager } from '#core/config/ConfigManager';
import type { PanelLink } from '#core/EventData';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { ChaosChapterVo } from './ChaosDataCenter.ts';
import type { m_chaos_copy_monster_toc } from './chaosMessages.ts';

export interface ChaosEvents {
  OPEN_CHAOS_CHAPTER_DIALOG: PanelLink | null;
  /** The chapter to show; null for the one that the player is in. */
  OPEN_CHAOS_DIALOG: ChaosChapterVo | null;
  /** The pass to fight. */
  OPEN_CHAOS_FIGHT_DIALOG: ConfigManager.cfg_chaos_base;
  OPEN_CHAOS_REWARD_DIALOG: null;
  /** In a list of its own, as the bus hands the entries of a list over as several arguments. */
  OPEN_CHAOS_REWARD_TIPS_DIALOG: [GoodsVO[]];
  CHAOS_COPY_FIGHT_FINISH_REBACK: null;
  CHAOS_COPY_INFO: null;
  CHAOS_COPY_MONSTER: m_chaos_copy_monster_toc;
  CHAOS_SHOW_EFFECT: null;
}
