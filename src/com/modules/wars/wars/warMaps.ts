/*
 * Builds the rules by which the map draws a war, and registers them by war type as soon as this
 * module loads. The rules keep only the war type and look up state and traits at each call, so
 * they follow changes in the war. Just the presence of takesPart is settled once, when the rules
 * are made.
 */
import type { cfg_wars_city } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { Point } from '#engine/geom/Point';
import { type MapRules, mapRules } from '#world/mapRules';
import { sideOf, WarCityItem } from './WarCityItem.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { crossServerWars, type WarTraits, warTraits } from './warTraits.ts';

const { WARS_CITY_TYPE_KING, WARS_CITY_TYPE_RES, WARS_CITY_TYPE_COLLECT, WARS_CITY_TYPE_MONSTER } = GameConst;

/** Whether a place takes only a single tile. */
function isSmall(type: number, { isCampaign, isCrossServer }: WarTraits): boolean {
  if (type === WARS_CITY_TYPE_RES) return isCampaign || isCrossServer;
  return isCrossServer && (type === WARS_CITY_TYPE_COLLECT || type === WARS_CITY_TYPE_MONSTER);
}

function depthOf(type: number, traits: WarTraits): number {
  // Outside campaigns this type has depth 3; in a campaign it goes on to isSmall, which doesn't
  // count it as small, and gets 2.
  if (type === WARS_CITY_TYPE_KING && !traits.isCampaign) return 3;
  return isSmall(type, traits) ? 1 : 2;
}

/** The rules of a war's map: where the cities are, how large they are, and how their borders look. */
export const rulesOf = (warType: number): MapRules<cfg_wars_city> => ({
  cities: () => WarState.of(warType).type.cityCfg.values(),
  tileOf({ tiledxy }) {
    // "12_7" becomes the point (12, 7); a missing second part counts as 0.
    const [x = 0, y = 0] = tiledxy.split('_').map(Number);
    return new Point(x, y);
  },
  depthOf: ({ type }) => depthOf(type, warTraits(warType)),
  sizeOf({ type }) {
    const { city_wide: width = 0, city_high: height = 0 } = WarState.of(warType).type.cityTypeCfg.get(type) ?? {};
    // A type without a row, or with a width of 0, gives null instead of a size.
    return width > 0 ? { width, height } : null;
  },
  isNoShowMiwu: ({ id }) => WarState.of(warType).cities.has(id),
  sideOf: ({ id }) => sideOf(WarState.of(warType).city(id)),
  newsOf({ id }) {
    const city = WarState.of(warType).city(id);
    if (!city) return null;
    const { isBorn, owner_id, ownerName, flag_name: flag, status } = city;
    // An owner_id of 0 or less marks a city as hostile only in wars with the PvE trait.
    const isHostile = warTraits(warType).isPvE && owner_id <= 0;
    return { name: isBorn ? ownerName : '', flag, isFought: status === WarCodes.CITY_STATUS_WAR, isHostile };
  },
  // In the national war some cities aren't open yet. In all others every city takes part.
  ...(warType === GameConst.MATCH_TYPE_WAR && { takesPart: ({ is_open }: cfg_wars_city) => is_open > 0 }),
  createMarker: (city, picture) => new WarCityItem({ city, picture }),
});

for (const warType of [GameConst.MATCH_TYPE_WAR, GameConst.MATCH_TYPE_KING_WAR, ...crossServerWars]) {
  mapRules.set(warType, rulesOf(warType));
}
