import type { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';

/**
 * Counts what something has waiting as soon as it begins, ends or closes, and on each new day. `times` answers when, in
 * server seconds; 0 for never.
 */
export function countAnewAt(controller: BaseController, times: () => readonly number[], count: () => unknown): void {
  // Counts a second after each time, when both "until" and "from" conditions are settled.
  controller.addEventListener(ModuleCommand.TIME_PASSES, controller, (before, now) => {
    if (times().some((time) => before <= time && time < now)) count();
  });
  controller.addEventListener(ModuleCommand.CHANGE_DAY, controller, () => count());
}
