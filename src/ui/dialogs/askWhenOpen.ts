import type { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';

/** Asks for the state of a system as soon as the role may enter it: the server refuses to tell of closed ones. */
export function askWhenOpen(controller: BaseController, system: number, ask: () => void): void {
  controller.addEventListener(ModuleCommand.ASK_FOR_STATE, controller, () => {
    if (SystemAccess.isOpen(system)) ask();
  });
}
