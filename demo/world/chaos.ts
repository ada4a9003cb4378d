import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const chaos = feature()
  .system(id.CHAOS, { name: '混沌之境', tab: 5, level: 80 })
  .trial(id.CHAOS, '深入险境，夺取珍宝', ItemConst.ITEM_HERO_STAGE_BIG, ItemConst.COST_GOLD);
