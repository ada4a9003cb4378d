import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const crossTeam = feature()
  .system(id.CROSS_TEAM, { name: '跨服首领', tab: 5, level: 72 })
  .trial(id.CROSS_TEAM, '与各服主公并肩作战', ItemConst.ITEM_HERO_STAGE_BIG, ItemConst.COST_GOLD);
