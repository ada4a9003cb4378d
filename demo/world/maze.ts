import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const maze = feature()
  .system(id.MAZE, { name: '奇门迷阵', tab: 5, level: 12 })
  .trial(id.MAZE, '步步为营，寻得出路', ItemConst.ITEM_HERO_STAGE_SMALL, ItemConst.COST_GOLD)
  .help(48, '迷宫', '每层有多条道路，选择后不可回头。', '武将的生命在战斗之间不会恢复。', '击败层主后可进入下一层。');
