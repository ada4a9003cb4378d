import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { showWarCity } from '../wars/teamOrders.ts';
import { warCityRow } from '../wars/WarTypeVO.ts';
import { warTraits } from '../wars/warTraits.ts';

/** After the fight for a city, the player finds himself before it on the map. */
export function backToMap(warType: number, cityId: number): void {
  const city = warCityRow(warType, cityId);
  // The battle of a tutorial is also for those who can't enter its war now: they have no map to come back to.
  const isMapOpen = !warTraits(warType).isCrossServer || CsgdWarDataCenter.instance.isTakingPart(warType);
  DispatchManager.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, hooks.menu.selectedTab());
  if (city && isMapOpen) showWarCity(city.map_type, city.id);
}
