import type { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TimeActivityDataCenter } from './TimeActivityDataCenter.ts';

/** Asks for the state by which an activity's icon and red points go: at the entry, on each new day, and when it begins. */
export function askWhileRunning(
  controller: BaseController,
  bigType: number,
  ask = (subType: number): unknown => TimeActivityDataCenter.instance.m_activity_info_tos(bigType, subType),
): void {
  for (const event of [ModuleCommand.ASK_FOR_STATE, ModuleCommand.UPDATE_ACTIVITY_LIST]) {
    controller.addEventListener(event, controller, () => {
      for (const subType of TimeActivityDataCenter.instance.getActList(bigType)) ask(subType);
    });
  }
}
