import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import type { p_hint_show } from './iconMessages.ts';

/** Whether the national war is open. Its tip shows before that. */
export const isWarOpen = (): boolean => SystemAccess.isOpen(PanelEventConstants.WAR);

/** Something that waits for the player: a button in the strip on the city and on the idle screen. */
export class MenuTipsVo {
  /** The system that the tip stands for. */
  sys_type = 0;
  /** The event that a click raises, with the data; without one the click leads to the system. */
  eventName: EventName = '';
  /** Whether a click takes the tip away. */
  isRemoveIcon = true;
  /** The challenges that the tip tells of. */
  data: p_hint_show[] | null = null;
  arg = '';

  static getVo(
    sysType: number,
    eventName: EventName,
    isRemoveIcon: boolean,
    data: p_hint_show[] | null,
    arg: string,
  ): MenuTipsVo {
    return Object.assign(new MenuTipsVo(), { sys_type: sysType, eventName, isRemoveIcon, data, arg });
  }

  get iconSkin(): string {
    const isWarToCome = this.sys_type === PanelEventConstants.WAR && !isWarOpen();
    return isWarToCome ? 'mainui/tips_1055_26.png' : `mainui/tips_${this.sys_type}.png`;
  }
}
