import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const master = feature()
  .icon(id.MASTAR_WEAPON, { at: id.MAIN_ROLE, order: 10 })
  .icon(id.MASTER_EQUIP, { at: id.MAIN_ROLE, order: 20 });
