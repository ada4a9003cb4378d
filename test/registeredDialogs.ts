/*
 * Collects name, type and open event of dialogs by spying on registerDialog while the controllers
 * start, then removes the feature controllers' listeners and resets the connection.
 */
import { vi } from 'vitest';
import { type AnyDialog, BaseController } from '#core/BaseController';
import { DispatchManager, type EventName } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { featureControllers } from '#modules/controllers';
import { startStage } from './harness.ts';

type Registered = [name: string, type: AnyDialog, openEvent: EventName];

/** Every dialog that a controller registers. */
export function registeredDialogs(): Registered[] {
  // Controllers listen to it.
  startStage();
  // Must come before init and the constructors, whose calls it records; the real method still
  // runs.
  const registering = vi.spyOn(BaseController.prototype, 'registerDialog');
  BaseController.init();
  const controllers = featureControllers().map((type) => new type());
  const found = registering.mock.calls.map(([type, event]): Registered => [type.name, type, event]);
  registering.mockRestore();
  for (const controller of controllers) DispatchManager.removeEventListenerAllCaller(controller);
  Connection.reset();
  return found;
}
