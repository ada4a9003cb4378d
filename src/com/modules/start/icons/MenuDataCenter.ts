import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { iconHooks } from './iconHooks.ts';
import type { p_hint_show } from './iconMessages.ts';
import { MenuTipsVo } from './MenuTipsVo.ts';

/** Kinds of icon switches. */
export const IconSwitch = { Open: 1, Close: 2 } as const;

/** `openType` of icons that only the server opens. */
const openedByServer = 1;

/** Icons of which the host decides by itself whether they show. */
const hostIcons: readonly number[] = [PanelEventConstants.QQ_BLUE_DIAMON, PanelEventConstants.QQ_GAME];

/** Which icons the main screen shows now, and what waits in the strip of tips. */
export class MenuDataCenter {
  static get instance(): MenuDataCenter {
    return perRole(MenuDataCenter);
  }

  /** The icons that are open by the server's word, or by that of features that run their own activity. */
  menu_icon_list: number[] = [];
  /** The icons that the server has closed, whatever else holds. */
  close_icon_list: number[] = [];
  vip_button_list: number[] = [];
  /** The tips by their systems, in the order of their first coming. */
  readonly showIconList = new Map<number, MenuTipsVo>();
  /** The tips by their places, in the city and on the march alike; null where one has left. */
  tipPlaces: readonly (MenuTipsVo | null)[] = [];

  // ---- icons ----

  isIconOpen(iconId: number, isCheckLevel = true): boolean {
    changesWith(ModuleCommand.SET_ICON_LIST);
    const icon = ConfigManager.cfg_activity_iconCache.get(iconId);
    if (!icon || this.close_icon_list.includes(iconId) || SystemAccess.hideIosShenheIcon(iconId)) return false;
    const isOpen =
      icon.openType === openedByServer
        ? this.menu_icon_list.includes(iconId)
        : !isCheckLevel || roleState.myLevel >= icon.openlv;
    const isSupported = GlobalConfig.IsDebug || this.checkIsSupportSdkFunc(iconId);
    return isOpen && isSupported && this.customClientCheckIconOpen(iconId);
  }

  /**
   * Whether an icon waits for the server to open it. Of icons that the host shows by itself the server says nothing.
   */
  isEventClosed(iconId: number): boolean {
    const icon = ConfigManager.cfg_activity_iconCache.get(iconId);
    const isEvent = icon?.openType === openedByServer && !this.isShownByHost(iconId);
    return isEvent && !this.menu_icon_list.includes(iconId);
  }

  isShownByHost(iconId: number): boolean {
    return GlobalConfig.isQQGame && hostIcons.includes(iconId);
  }

  /** Opens or closes an icon that the server lists. */
  updateIconState(iconId: number, opType: number): void {
    const isOpened = opType === IconSwitch.Open && this.open(iconId);
    const isClosed = opType === IconSwitch.Close && this.close(iconId);
    if (isOpened || isClosed) DispatchManager.dispatchEvent(ModuleCommand.SET_ICON_LIST);
  }

  /** False if the icon was open already. */
  private open(iconId: number): boolean {
    if (this.menu_icon_list.includes(iconId)) return false;
    this.menu_icon_list.push(iconId);
    return true;
  }

  /** False if nothing has changed. */
  private close(iconId: number): boolean {
    const icon = ConfigManager.cfg_activity_iconCache.get(iconId);
    if (!icon) return false;
    // An icon that opens by level may have closed by a rule of its own: the layers ask again.
    if (icon.openType !== openedByServer) return true;
    const place = this.menu_icon_list.indexOf(iconId);
    if (place >= 0) this.menu_icon_list.splice(place, 1);
    return place >= 0;
  }

  checkIsSupportSdkFunc(iconId: number): boolean {
    return iconHooks.platform.isSupported(iconId);
  }

  getSdkCustomIconUrl(iconId: number): string {
    return iconHooks.platform.pictureOf(iconId);
  }

  customClientCheckIconOpen(iconId: number): boolean {
    return iconHooks.isOpen(iconId);
  }

  // ---- tips ----

  /** Puts a tip into the strip. Another one of its system gives way and leaves its place. */
  addTipsIcon(
    sysType: number,
    data: p_hint_show[] | null = null,
    eventName: EventName = '',
    isRemoveIcon = true,
    arg = '',
  ): void {
    this.showIconList.set(sysType, MenuTipsVo.getVo(sysType, eventName, isRemoveIcon, data, arg));
    DispatchManager.dispatchEvent(ModuleCommand.HINT_SHOW_TIP_TOC);
  }

  delTipsIcon(sysType: number): void {
    this.showIconList.delete(sysType);
    DispatchManager.dispatchEvent(ModuleCommand.HINT_SHOW_TIP_TOC);
  }
}

hooks.menu.isIconOpen = (systemId) => MenuDataCenter.instance.isIconOpen(systemId);
hooks.menu.isEventClosed = (systemId) => MenuDataCenter.instance.isEventClosed(systemId);
