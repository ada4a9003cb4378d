import type { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DataCenter } from '#modules/start/login/DataCenter';

/** Asks for what a legion does together: at the entry, and anew in each legion that the player comes to. */
export function askInLegion(controller: BaseController, ask: () => void): void {
  for (const event of [ModuleCommand.ASK_FOR_STATE, ModuleCommand.JOIN_FAMILY]) {
    controller.addEventListener(event, controller, () => {
      if (DataCenter.myFamilyId > 0) ask();
    });
  }
}
