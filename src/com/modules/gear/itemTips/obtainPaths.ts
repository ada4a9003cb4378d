import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { SystemAccess } from '#core/SystemAccess';
import { pageInFront } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { openFrom, takeWayBack, wayBackFromPopUp } from '#core/wayBack';
import { goodsHooks } from '#modules/items/goods/goodsHooks';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';

/** A way to obtain an item. */
export type ObtainPath = ConfigManager.cfg_huoqutujing_;

/** The `linkType` of ways that lead somewhere; others only inform. */
const leading = 1;
/** Ways without a system have this type, and one picture for all. */
const withoutSystem = 999;

export const isLeading = ({ linkType }: ObtainPath) => linkType === leading;

type PlaceOfSystem = Pick<ObtainPath, 'eventId' | 'childId'>;

const systemIconOf = ({ eventId, childId }: PlaceOfSystem) => {
  const icon = ConfigManager.getSysOpenLvConfig(eventId, childId)?.preview_icon ?? '';
  return icon.length > 1 ? icon : '';
};

/** Whether a way only says where an item comes from: no system waits there. */
export const isMereHint = (path: ObtainPath) => path.type === withoutSystem && systemIconOf(path) === '';

export const isOpen = ({ eventId, childId }: ObtainPath) => SystemAccess.isOpen(eventId, childId);

/** The ways of a cell like `3|17`, open ones first. Hidden systems have none. */
export function pathsOf(cell: string): ObtainPath[] {
  return numberList(cell)
    .flatMap((id) => ConfigManager.cfg_huoqutujing_Cache.get(id) ?? [])
    .filter(({ is_show }) => GlobalConfig.showRecharge || is_show > 0)
    .filter(({ eventId }) => !SystemAccess.hideIosShenheIcon(eventId))
    .map((path) => ({ path, isOpen: isOpen(path) }))
    .sort((a, b) => Number(b.isOpen) - Number(a.isOpen) || a.path.sort - b.path.sort)
    .map(({ path }) => path);
}

/** The icon of the system behind a way; empty without one. */
export function iconOf({ eventId, childId, type }: PlaceOfSystem & { readonly type?: number }): string {
  const name = systemIconOf({ eventId, childId }) || (type === withoutSystem ? String(withoutSystem) : '');
  return name && `${UrlConfig.TAB_ICON_RES_URL}${name}.png`;
}

/**
 * Leads to where an item comes from, if that is open, and closes the dialogs that would lie over it. The system learns
 * which item the player is after.
 */
export function followPath(path: ObtainPath, typeId: number): boolean {
  const [sysId = 0, childId = 0] = numberList(path.link);
  if (!isLeading(path) || !SystemAccess.isSysOpen(sysId, childId)) return false;
  if (path.eventId === PanelEventConstants.WAR && !goodsHooks.checkWar()) return false;
  // One shop takes the place of another.
  const isBetweenShops = sysId === PanelEventConstants.OTHER_SHOP && pageInFront()?.isLeftForItems === true;
  let isOnWay = false;
  openFrom(isBetweenShops ? takeWayBack() : wayBackFromPopUp(), () => {
    isOnWay = SystemAccess.gotoSystemPanelByHuoqutujing(path, null, { type_id: typeId }, '活动尚未开启');
  });
  if (!isOnWay) return false;

  PopUpWindows.removePopUpWindowVO(ModuleCommand.OPEN_GUA_JI_WROLD_MAP_DIALOG);
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_SHOP_SHOW_DIALOG);
  if (sysId !== PanelEventConstants.OTHER_SHOP) DispatchManager.dispatchEvent(ModuleCommand.CLOSE_OTHER_SHOP_DIALOG);
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_GOODS_PATH_DIALOG);
  if (sysId === PanelEventConstants.WAR) LayerManager.closeAllDialog();
  DispatchManager.dispatchEvent(ModuleCommand.GOODS_PATH_OPEN);
  return true;
}
