import './GuajiIconLayer.ts';
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { roleState } from '#core/roleState';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { SocketCommand } from '#modules/SocketCommand';
import type { m_hint_show_tip_toc, m_icon_list_toc, m_icon_switch_toc } from '#modules/start/icons/iconMessages';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { isWarOpen } from '#modules/start/icons/MenuTipsVo';
import type { m_login_filter_fun_toc } from '#modules/start/login/loginMessages';
import { CityDialog } from '../city/CityDialog.ts';
import { MenuFlyIcon } from './dialog/MenuFlyIcon.ts';
import { MenuSystemTipsLogDialog } from './dialog/MenuSystemTipsLogDialog.ts';
import { SystemOpenTipsDialog } from './dialog/SystemOpenTipsDialog.ts';
import { MainIconConfig } from './MainIconConfig.ts';

/** From this level on the national war asks for the player's attention. */
const warLevel = 26;
/** Set for a day when the player has been told of the open war. */
const warTipKey = 'war_add_tips_icon';

/** The icons of the main screen, what waits in its strip of tips, and the systems that open. */
export class MenuController extends BaseController {
  constructor() {
    super();
    MainIconConfig.init();
  }

  protected override initModuleListeners(): void {
    this.registerDialog(CityDialog, ModuleCommand.OPEN_CITY_DIALOG, { isModal: false });
    this.registerDialog(SystemOpenTipsDialog, ModuleCommand.OPEN_MENU_SYSTEM_OPEN_DIALOG, {
      closeEvent: ModuleCommand.CLOSE_MENU_SYSTEM_OPEN_DIALOG,
    });
    this.registerDialog(MenuFlyIcon, ModuleCommand.OPEN_MENUFLY_ICON, { isModal: false });
    this.registerDialog(MenuSystemTipsLogDialog, ModuleCommand.OPEN_MENU_SYSTEM_TIPS_LOG_DIALOG);
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.tellOfWar);
    this.addEventListener(ModuleCommand.LEVEL_UP, this, this.tellOfComingWar);
    // Whoever has gone to war by another way needs no call to it any more.
    this.addEventListener(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG, this, () => {
      MenuDataCenter.instance.delTipsIcon(PanelEventConstants.WAR);
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ICON_LIST, this.onIcons);
    this.addSocketListener(SocketCommand.ICON_SWITCH, this.onIconSwitch);
    this.addSocketListener(SocketCommand.HINT_SHOW_TIP, this.onHint);
    this.addSocketListener(SocketCommand.LOGIN_FILTER_FUN, this.onVipButtons);
  }

  // ---- what the server says ----

  private onIcons({ open_icon_list, close_icon_list }: m_icon_list_toc): void {
    MenuDataCenter.instance.menu_icon_list = open_icon_list;
    MenuDataCenter.instance.close_icon_list = close_icon_list;
    this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
  }

  private onIconSwitch({ icon_id, op_type }: m_icon_switch_toc): void {
    MenuDataCenter.instance.updateIconState(icon_id, op_type);
  }

  private onHint({ sys_type, log, name }: m_hint_show_tip_toc): void {
    MenuDataCenter.instance.addTipsIcon(sys_type, log, '', true, name);
  }

  private onVipButtons({ list }: m_login_filter_fun_toc): void {
    MenuDataCenter.instance.vip_button_list = list;
  }

  // ---- the national war ----

  /** Tells of the national war: once a day when it is open, and each time that the player comes as long as it isn't. */
  private tellOfWar(): void {
    if (roleState.myLevel < warLevel || LocalStorageUtil.CheckUserLocalStorage(warTipKey, 1)) return;
    MenuDataCenter.instance.addTipsIcon(PanelEventConstants.WAR);
    if (isWarOpen()) LocalStorageUtil.setUserLocalStorage(warTipKey, true, 1);
  }

  private tellOfComingWar(): void {
    if (roleState.myLevel >= warLevel && !isWarOpen()) MenuDataCenter.instance.addTipsIcon(PanelEventConstants.WAR);
  }
}
