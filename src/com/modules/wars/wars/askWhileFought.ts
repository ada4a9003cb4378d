import type { BaseController } from '#core/BaseController';
import { roleState } from '#core/roleState';
import { whenDue } from '#ui/whenDue';

const stepSeconds = 600;
const lastStep = () => roleState.serverTimeSeconds - (roleState.serverTimeSeconds % stepSeconds);

/**
 * Calls `ask` every ten minutes. The server tells only players who look at the map that cities change hands, and never how
 * their yield grows.
 */
export function askWhileFought(controller: BaseController, ask: () => void): void {
  whenDue(controller, () => [lastStep()], ask);
}
