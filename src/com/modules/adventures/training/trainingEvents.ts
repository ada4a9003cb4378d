import type { PanelLink } from '#core/EventData';
import type { m_training_fight_toc } from '#modules/campaign/fight/fightMessages';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

export interface TrainingEvents {
  OPEN_EMPOWERMENT_DIALOG: null;
  CLOSE_EMPOWERMENT_DIALOG: null;
  OPEN_TRAINING_DIALOG: null;
  CLOSE_TRAINING_DIALOG: null;
  OPEN_TRAINING_FIGHT_DIALOG: null;
  CLOSE_TRAINING_FIGHT_DIALOG: null;
  OPEN_TRAINING_NATION_DIALOG: PanelLink | null;
  CLOSE_TRAINING_NATION_DIALOG: null;
  OPEN_TRAINING_REWARD_DIALOG: m_training_fight_toc;
  CLOSE_TRAINING_REWARD_DIALOG: null;
  /** The bus spreads lists, so this one travels in another. */
  OPEN_TRAINING_REWARD_TIPS_DIALOG: [GoodsVO[]];
  CLOSE_TRAINING_REWARD_TIPS_DIALOG: null;
  /** The match type of its fights. */
  OPEN_TRAINING_TEAM_DIALOG: number;
  CLOSE_TRAINING_TEAM_DIALOG: null;
  TRAINING_FIGHT_FINISH_INFO: m_training_fight_toc;
  TRAINING_INFO: null;
  TRAINING_OPERATE_UPDATE: null;
}
