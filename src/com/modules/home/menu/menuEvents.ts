/*
 * Gives for each event of the menu the type of the data that goes with it: null where an event
 * carries nothing, and a link or null where the panel link may be absent.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import type { PanelLink } from '#core/EventData';
import type { Point } from '#engine/geom/Point';
import type { MenuTipsVo } from '#modules/start/icons/MenuTipsVo';
import type { NewTipsVo } from '#ui/tips/NewTipsVo';

export interface MenuEvents {
  OPEN_CITY_DIALOG: PanelLink | null;
  OPEN_MENUFLY_ICON: ConfigManager.cfg_sys_openlv;
  OPEN_MENU_SYSTEM_OPEN_DIALOG: NewTipsVo;
  OPEN_MENU_SYSTEM_TIPS_LOG_DIALOG: MenuTipsVo;
  /** The panel id of the icon to which another one flies. */
  CHECK_MENU_FLY_POS: number;
  RECEIPT_FLY_TAR_POS: Point;
  SET_ICON_LIST: null;
  UPDATE_GUA_JI_ICON: null;
  OPEN_FAMILY_DIALOG: PanelLink | null;
}
