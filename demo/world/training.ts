/*
 * Declares one system with its tab and level 45, and a trial under the same id.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const training = feature()
  .system(id.TRAINING, { name: '天下试炼', tab: 5, level: 45 })
  .trial(id.TRAINING, '四国精兵，分别操练', ItemConst.ITEM_HERO_EXP_CARD, ItemConst.COST_GOLD);
