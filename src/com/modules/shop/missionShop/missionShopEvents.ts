import type { PanelLink } from '#core/EventData';
import type { MissionShopVo } from './MissionShopVo.ts';

export interface MissionShopEvents {
  OPEN_MISSION_SHOP_DIALOG: MissionShopVo | PanelLink | null;
  OPEN_MISSION_SHOP_TIP_DIALOG: MissionShopVo;
  /** The system whose screen has closed; 0 for a fight. */
  OPEN_MISSION_SHOP_TIP_REQUEST_SYSTEM: number;
  UPDATE_MISSION_SHOP_INFO: null;
}
