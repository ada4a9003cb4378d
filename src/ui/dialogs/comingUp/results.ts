import { perRole } from '#core/perRole';
import type { Dialog } from '#engine/ui/Dialog';
import { allComing } from './queue.ts';

/** The dialogs that tell how fights have ended, as long as they are open or load. */
class Results {
  dialogs: Dialog[] = [];
}

/** A result that opens by itself: what the fight has brought shows when the player has closed it. */
export function waitFor(result: Dialog): void {
  if (!isResult(result)) perRole(Results).dialogs.push(result);
}

export const isResult = (dialog: Dialog): boolean => perRole(Results).dialogs.includes(dialog);

/**
 * Whether a result is open. One that waits for its turn doesn't count; a result that asks for others names itself as
 * `own`.
 */
export const isResultOpen = (own: Dialog | null = null): boolean =>
  perRole(Results).dialogs.some(
    (result) => result !== own && !result.destroyed && !allComing().some(({ dialog }) => dialog === result),
  );

/** Dialogs have opened or closed. Returns whether the player has closed a result. */
export function noticeClosedResults(): boolean {
  const results = perRole(Results);
  const open = results.dialogs.filter(({ destroyed }) => !destroyed);
  const isRead = open.length < results.dialogs.length;
  results.dialogs = open;
  return isRead;
}
