/*
 * Gives the type of data that goes with each event of the equipment and buff dialogs; null stands
 * for events without data.
 */
import type { m_csm_war_equip_up_toc } from '../csgdWar/csgdWarMessages.ts';

export interface WarEquipEvents {
  OPEN_CROSSREALM_WAR_EQUIP_ALL_ATTR_DIALOG: null;
  OPEN_CROSSREALM_WAR_EQUIP_DIALOG: null;
  OPEN_CROSSREALM_WAR_EQUIP_SHOP_DIALOG: null;
  /** A place that isn't empty. */
  OPEN_CROSSREALM_WAR_EQUIP_UP_DIALOG: { _kind: number; color: number; put_kind: number };
  OPEN_CSGD_WAR_BUFF_DIALOG: null;
  CROSSREALM_WAR_UPDATE_EQUIP_UP: m_csm_war_equip_up_toc;
}
