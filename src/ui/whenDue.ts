import type { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';

/**
 * Does something as soon as its time has come, such as the end of an event, and on each new day. `times` returns when, in
 * server seconds; 0 for never.
 */
export function whenDue(controller: BaseController, times: () => readonly number[], act: () => unknown): void {
  // A second after each time, when both "until" and "from" conditions are settled.
  controller.addEventListener(ModuleCommand.TIME_PASSES, controller, (before, now) => {
    if (times().some((time) => before <= time && time < now)) act();
  });
  controller.addEventListener(ModuleCommand.CHANGE_DAY, controller, () => act());
}
