import { DispatchManager } from '#core/DispatchManager';
import type { EventArguments, EventName } from '#core/EventData';
import { leadByLink } from '#core/leading';
import { Toast } from '../tips/Toast.ts';

/**
 * Raises the event that opens a screen. Where nothing answers to it yet, the player is told. What a tap on a button raises
 * with `dispatchEvent` is watched over anyway.
 */
export function openScreen<Name extends EventName>(event: Name | undefined, ...data: EventArguments<Name>): void;
export function openScreen(event: EventName | undefined, data: unknown = null): void {
  if (hasScreen(event)) DispatchManager.dispatchEvent(event, data);
}

/** Does the same for a link: the screen comes to the front and shows the page that the link names, also if it is open. */
export function leadTo<Name extends EventName>(event: Name | undefined, ...data: EventArguments<Name>): void;
export function leadTo(event: EventName | undefined, data: unknown = null): void {
  leadByLink(() => openScreen(event, data));
}

/** Whether something answers to the event that opens a screen. If not, the player is told. */
export function hasScreen(event: EventName | undefined): event is EventName {
  if (event !== undefined && DispatchManager.hasListener(event)) return true;
  tellClosed();
  return false;
}

/** For what a tap leads to, but players can't see yet. */
export const tellClosed = () => Toast.show('暂未开放！', '#ffffff');

/** Does what a tap asks for. Where it raises the event of a screen that nothing answers to, the player is told. */
export function answerTap(act: () => void): void {
  DispatchManager.onUnheard = (event) => event.startsWith('OPEN_') && tellClosed();
  try {
    act();
  } finally {
    DispatchManager.onUnheard = null;
  }
}
