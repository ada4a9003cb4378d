import type { BaseController } from '#core/BaseController';
import { SystemAccess } from '#core/SystemAccess';
import { engine } from '#engine/Engine';

/**
 * Counts what waits in systems that may be closed, as soon as some may have opened: with a level or a VIP level, on a new
 * day, by the next pass or floor. After a login, too, the passes may be known later than what waits.
 */
export function countAsSystemsOpen(controller: BaseController, count: () => unknown): void {
  for (const event of SystemAccess.systemsOpenOn) {
    controller.addEventListener(event, controller, () => engine.later.add(controller, count));
  }
}
