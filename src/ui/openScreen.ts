import { DispatchManager, type EventName } from '#core/DispatchManager';
import { Toast } from './Toast.ts';

/** Raises the event that opens a screen. Where nothing answers to it yet, the player is told. */
export function openScreen(event: EventName, data: unknown = null): void {
  if (!DispatchManager.dispatchEvent(event, data)) Toast.show('暂未开放！', '#ffffff');
}
