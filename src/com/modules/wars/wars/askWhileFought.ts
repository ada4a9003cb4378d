import type { BaseController } from '#core/BaseController';
import { roleState } from '#core/roleState';
import { whenDue } from '#ui/whenDue';

const stepSeconds = 600;
const lastStep = () => roleState.serverTimeSeconds - (roleState.serverTimeSeconds % stepSeconds);

/** Cities yield more by the hour and change hands, and the server tells only those of it who look at the map. */
export function askWhileFought(controller: BaseController, ask: () => void): void {
  whenDue(controller, () => [lastStep()], ask);
}
