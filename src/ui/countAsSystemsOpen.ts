import type { BaseController } from '#core/BaseController';
import { engine } from '#engine/Engine';
import { GameUtil } from './GameUtil.ts';

/**
 * Counts what waits in systems that may be closed, as soon as some may have opened: with a level or a VIP level, on a new
 * day, by the next pass or floor. After a login, too, the passes may be known later than what waits.
 */
export function countAsSystemsOpen(controller: BaseController, count: () => unknown): void {
  for (const event of GameUtil.systemsOpenOn) {
    controller.addEventListener(event, controller, () => engine.later.add(controller, count));
  }
}
