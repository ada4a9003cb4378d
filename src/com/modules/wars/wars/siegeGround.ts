import { GameConst } from '#core/constants/GameConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { warCityRow } from './WarTypeVO.ts';

const { WARS_CITY_TYPE_DU, WARS_CITY_TYPE_GUANAI, WARS_CITY_TYPE_KING, MATCH_TYPE_KING_WAR } = GameConst;
/** Grounds that take turns by the city's id, so that neighbours look different. */
const countryside = ['river', 'plain'] as const;

/** The picture of the ground before a city's walls. */
export function siegeGround(warType: number, cityId: number): string {
  return `${UrlConfig.WAR_RES_URL}siege${GlobalConfig.isYeGame ? 'Wide' : ''}_${siteOf(warType, cityId)}.jpg`;
}

/** Each kind of city has the gate that it has on the map. */
function siteOf(warType: number, cityId: number): string {
  const type = warCityRow(warType, cityId)?.type;
  if (warType === MATCH_TYPE_KING_WAR || type === WARS_CITY_TYPE_KING) return 'palace';
  if (type === WARS_CITY_TYPE_DU) return 'capital';
  return type === WARS_CITY_TYPE_GUANAI ? 'hills' : countryside[cityId % countryside.length];
}
