import type { cfg_wars_city } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { mapRules } from '#world/mapRules';
import { rulesOf } from '../wars/warMaps.ts';
import { FamilyTrialWarDataCenter } from './FamilyTrialWarDataCenter.ts';
import { TrialCityItem } from './view/TrialCityItem.ts';

const trial = () => FamilyTrialWarDataCenter.instance;

/** The land of a chapter. What lies behind the next city is still in the fog. */
mapRules.set(GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR, {
  ...rulesOf(GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR),
  cities: () => trial().shownCities,
  cityOn: (place) => trial().cityOn(place),
  isNoShowMiwu: ({ id }: cfg_wars_city) => id <= trial().target,
  createMarker: (city: cfg_wars_city, picture) => new TrialCityItem({ city, picture }),
});
