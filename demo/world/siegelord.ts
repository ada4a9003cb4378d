import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const siegelord = feature()
  .system(id.SIEGELORD, { name: '攻城掠地', tab: 5, level: 75 })
  .trial(id.SIEGELORD, '排兵布阵，攻城略地', ItemConst.COST_HERO_EXP, ItemConst.COST_GOLD);
