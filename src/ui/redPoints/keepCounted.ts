import type { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { type Reader, readAs } from '#core/reading';
import { roleState } from '#core/roleState';
import { live } from '#engine/core/live';
import { engine } from '#engine/Engine';
import { whenDue } from '../whenDue.ts';

/** Hears of everything that has ever been read for a count, as long as its controller lives. */
class Counter implements Reader {
  private readonly controller: BaseController;
  private readonly count: () => unknown;
  private readonly events = new Set<EventName>();

  constructor(controller: BaseController, count: () => unknown) {
    this.controller = controller;
    this.count = count;
  }

  hear(event: EventName): void {
    if (this.events.has(event)) return;
    this.events.add(event);
    DispatchManager.addEventListener(event, this.controller, this.countSoon);
    // What it hears of for the first time while a screen is open isn't left behind by that.
    live.listeners--;
  }

  /** Many things may change at once. */
  readonly countSoon = (): void => engine.later.add(this, this.countNow);

  private countNow(): void {
    if (roleState.myRoleID) readAs(this, this.count);
  }
}

/**
 * Counts what waits for the player, which red points show: at the entry, and anew whenever something that was read for it
 * has changed. What changes with the hour alone names its moments in `times`, as for `whenDue`.
 */
export function keepCounted(
  controller: BaseController,
  count: () => unknown,
  times: (() => readonly number[]) | null = null,
): void {
  const { countSoon } = new Counter(controller, count);
  controller.addEventListener(ModuleCommand.ASK_FOR_STATE, controller, countSoon);
  if (times) whenDue(controller, times, countSoon);
}
