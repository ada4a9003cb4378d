import type { PanelLink } from '#core/EventData';
import type { m_training_fight_toc } from '#modules/campaign/fight/fightMessages';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

export interface TrainingEvents {
  OPEN_EMPOWERMENT_DIALOG: null;
  OPEN_TRAINING_DIALOG: null;
  OPEN_TRAINING_FIGHT_DIALOG: null;
  OPEN_TRAINING_NATION_DIALOG: PanelLink | null;
  OPEN_TRAINING_REWARD_DIALOG: m_training_fight_toc;
  /** In a list of its own, as the bus hands the entries of a list over as several arguments. */
  OPEN_TRAINING_REWARD_TIPS_DIALOG: [GoodsVO[]];
  /** The match type of its fights. */
  OPEN_TRAINING_TEAM_DIALOG: number;
  TRAINING_FIGHT_FINISH_INFO: m_training_fight_toc;
  TRAINING_INFO: null;
  TRAINING_OPERATE_UPDATE: null;
}
