import type { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameUtil } from './GameUtil.ts';

/** Asks for what the red points of a system go by: at each login, and when a new level opens it. */
export function askWhenOpen(controller: BaseController, system: number, ask: () => void): void {
  let isAsked = false;
  const askIfOpen = () => {
    isAsked = GameUtil.isSysOpen(system, 0, false);
    if (isAsked) ask();
  };
  controller.addEventListener(ModuleCommand.ASK_FOR_STATE, controller, askIfOpen);
  controller.addEventListener(ModuleCommand.LEVEL_UP, controller, () => {
    if (!isAsked) askIfOpen();
  });
}
