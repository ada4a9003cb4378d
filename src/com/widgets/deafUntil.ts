import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager, type EventName } from '#core/DispatchManager';
import { EventType } from '#engine/core/EventType';
import type { Component } from '#engine/ui/Component';
import { SocketCommand } from '#modules/SocketCommand';

/** The server refuses, or its answer will never come. */
const refusals: readonly EventName[] = [SocketCommand.COMMON_ERROR, ModuleCommand.RECONNECT_SUCCESS];

/**
 * Keeps a button deaf after a request until the server has answered: a second press would ask, and pay, once more.
 */
export function deafUntil(answer: EventName, button: Component): void {
  const events = [answer, ...refusals];
  const wake = () => {
    for (const event of events) DispatchManager.removeEventListener(event, button, wake);
    button.off(EventType.REMOVED, button, wake);
    if (!button.destroyed) button.mouseEnabled = true;
  };
  button.mouseEnabled = false;
  for (const event of events) DispatchManager.addEventListener(event, button, wake);
  button.once(EventType.REMOVED, button, wake);
}
