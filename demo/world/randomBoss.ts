/*
 * Declares one system, open from level 35, and a trial under the same id, without message handlers
 * here.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const randomBoss = feature()
  .system(id.RANDOM_BOSS, { name: '乱世首领', tab: 5, level: 35 })
  .trial(id.RANDOM_BOSS, '首领现身，合力讨伐', ItemConst.EQUIP_WAKEFUL, ItemConst.COST_GOLD);
