/*
 * Keeps the latest seven goal message as a whole in SevenGoalDataCenter and announces it.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { SevenGoalDataCenter } from './SevenGoalDataCenter.ts';
import type { m_seven_goal_info_toc } from './sevenGoalMessages.ts';

export class SevenGoalController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.SEVEN_GOAL_INFO, this.m_seven_goal_info_toc);
  }

  private m_seven_goal_info_toc(info: m_seven_goal_info_toc): void {
    // The info is replaced before the event goes out, so a listener that reads endTime gets the
    // new value.
    SevenGoalDataCenter.instance.info = info;
    this.dispatchEvent(ModuleCommand.UPDATE_SEVEN_GOAL_INFO);
  }
}
