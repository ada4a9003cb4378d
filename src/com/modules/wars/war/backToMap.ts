import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { showWarCity } from '../wars/teamOrders.ts';
import { warCityRow } from '../wars/WarTypeVO.ts';
import { warTraits } from '../wars/warTraits.ts';

/** Leads the player from the fight for a city to the map, where the city is shown. */
export function backToMap(warType: number, cityId: number): void {
  const city = warCityRow(warType, cityId);
  // The tutorial's battle can also be seen by players who may not enter its war now: they stay on the main screen.
  const isMapOpen = !warTraits(warType).isCrossServer || CsgdWarDataCenter.instance.isTakingPart(warType);
  DispatchManager.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, hooks.menu.selectedTab());
  if (city && isMapOpen) showWarCity(city.map_type, city.id);
}
