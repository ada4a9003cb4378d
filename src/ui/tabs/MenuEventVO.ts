import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/EventData';

/** A main tab: the system that it belongs to, and the dialog that fills the main screen while it is chosen. */
export class MenuEventVO {
  static readonly menuMap = new Map<number, MenuEventVO>();
  static readonly menuNameMap = new Map<string, MenuEventVO>();

  readonly index: number;
  readonly sys_id: number;
  readonly close_event: EventName;
  /** The dialog's class, which is also its name among the open dialogs. */
  readonly clsName: string;

  constructor(index: number, sysId: number, closeEvent: EventName, clsName: string) {
    this.index = index;
    this.sys_id = sysId;
    this.close_event = closeEvent;
    this.clsName = clsName;
  }

  static init(): void {
    const add = (index: number, sysId: number, closeEvent: EventName, clsName: string) =>
      MenuEventVO.keep(new MenuEventVO(index, sysId, closeEvent, clsName));
    add(1, PanelEventConstants.MENU_TAB_1, ModuleCommand.CLOSE_CITY_DIALOG, 'CityDialog');
    add(2, PanelEventConstants.MENU_TAB_2, ModuleCommand.CLOSE_ACT_LIST_DIALOG, 'HeroActListDialog');
    add(3, PanelEventConstants.MENU_TAB_3, ModuleCommand.CLOSE_BAG_DIALOG, 'BagDialog');
    add(4, PanelEventConstants.MENU_TAB_4, ModuleCommand.CLOSE_GUA_JI_DIALOG, 'GuaJiDialog');
    add(5, PanelEventConstants.MENU_TAB_5, ModuleCommand.CLOSE_GROW_DIALOG, 'GrowDialog');
    add(6, PanelEventConstants.MENU_TAB_6, ModuleCommand.CLOSE_FAMILY_DIALOG, 'FamilyDialog');
    add(7, PanelEventConstants.MENU_TAB_7, ModuleCommand.CLOSE_PAYMENT_DIALOG, 'PaymentDialog');
    // The national war, which has no button of its own: tab 4 leads there.
    add(8, PanelEventConstants.MENU_TAB_8, ModuleCommand.CLOSE_WAR_DIALOG, 'WarDialog');
  }

  static getMenuEventVoByIndex(index: number): MenuEventVO | undefined {
    return MenuEventVO.menuMap.get(index);
  }

  static getMenuEventVoByClsName(clsName: string): MenuEventVO | undefined {
    return MenuEventVO.menuNameMap.get(clsName);
  }

  /** Gives a tab another system and dialog. */
  static SetMenuEventVo(index: number, sysId: number, closeEvent: EventName, clsName: string): void {
    const former = MenuEventVO.menuMap.get(index);
    if (!former) return;
    MenuEventVO.menuNameMap.delete(former.clsName);
    MenuEventVO.keep(new MenuEventVO(index, sysId, closeEvent, clsName));
  }

  private static keep(tab: MenuEventVO): void {
    MenuEventVO.menuMap.set(tab.index, tab);
    MenuEventVO.menuNameMap.set(tab.clsName, tab);
  }
}
