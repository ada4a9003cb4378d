import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { showWarCity } from '../wars/teamOrders.ts';

/** The halls in which the wars' lands are shown. */
const halls = [
  'CLOSE_WAR_DIALOG',
  'CLOSE_WAR_MANOR_DIALOG',
  'CLOSE_KING_WAR_DOOR_DIALOG',
  'CLOSE_CSGD_WAR_TEAM_DIALOG',
] as const;

/** From a legion's hall to a city on the map of its war. */
export function leadToCity(warType: number, cityId: number): void {
  showWarCity(warType, cityId);
  for (const hall of halls) DispatchManager.dispatchEvent(ModuleCommand[hall]);
}
