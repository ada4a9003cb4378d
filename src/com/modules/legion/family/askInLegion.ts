import type { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DataCenter } from '#modules/start/login/DataCenter';

/** Calls `ask` for what a legion does together, at the login and whenever the player joins a legion. */
export function askInLegion(controller: BaseController, ask: () => void): void {
  for (const event of [ModuleCommand.ASK_FOR_STATE, ModuleCommand.JOIN_FAMILY]) {
    controller.addEventListener(event, controller, () => {
      if (DataCenter.myFamilyId > 0) ask();
    });
  }
}
