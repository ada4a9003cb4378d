import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/DispatchManager';
import { GameUtil } from '#core/GameUtil';

/** The national war shows itself before it is open. */
export const isWarOpen = (): boolean => GameUtil.isSysOpen(PanelEventConstants.WAR, 0, false);

/** Something that waits for the player: a button in the strip on the city and on the idle screen. */
export class MenuTipsVo<Data = unknown> {
  /** The system that it stands for. */
  sys_type = 0;
  /** Raised by a click, with the data; without one the click leads to the system. */
  eventName: EventName = '';
  /** A click takes it away. */
  isRemoveIcon = true;
  data: Data | null = null;
  arg = '';

  static getVo<Data>(
    sysType: number,
    eventName: EventName,
    isRemoveIcon: boolean,
    data: Data | null,
    arg: string,
  ): MenuTipsVo<Data> {
    return Object.assign(new MenuTipsVo<Data>(), { sys_type: sysType, eventName, isRemoveIcon, data, arg });
  }

  get iconSkin(): string {
    const isWarToCome = this.sys_type === PanelEventConstants.WAR && !isWarOpen();
    return isWarToCome ? 'mainui/tips_1055_26.png' : `mainui/tips_${this.sys_type}.png`;
  }
}
