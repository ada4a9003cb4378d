import { GameConst } from '#core/constants/GameConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { WarState } from './WarState.ts';
import { warCityRow } from './WarTypeVO.ts';

const { WARS_CITY_TYPE_DU, WARS_CITY_TYPE_GUANAI, WARS_CITY_TYPE_KING, MATCH_TYPE_KING_WAR } = GameConst;
/** Grounds that take turns by the city's id, so that neighbours look different. */
const countryside = ['grove', 'plain'] as const;
/** Towns at a river or the sea are called after it. */
const waters = /[江河湖海]/;

/** Whoever holds a city sees the fight from within its walls. */
export const isWithinWalls = (warType: number, cityId: number): boolean =>
  WarState.of(warType).city(cityId)?.isOurs === true;

/** The picture of the ground on which a city is fought for. */
export function siegeGround(warType: number, cityId: number): string {
  return `${UrlConfig.WAR_RES_URL}siege${GlobalConfig.isYeGame ? 'Wide' : ''}_${siteOf(warType, cityId)}.jpg`;
}

/** Seen from before its walls, each kind of city has the gate that it has on the map. */
function siteOf(warType: number, cityId: number): string {
  if (isWithinWalls(warType, cityId)) return 'within';
  const { type, name = '' } = warCityRow(warType, cityId) ?? {};
  if (warType === MATCH_TYPE_KING_WAR || type === WARS_CITY_TYPE_KING) return 'palace';
  if (type === WARS_CITY_TYPE_DU) return 'capital';
  if (type === WARS_CITY_TYPE_GUANAI) return 'hills';
  return waters.test(name) ? 'river' : countryside[cityId % countryside.length];
}
