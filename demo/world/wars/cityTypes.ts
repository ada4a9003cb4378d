import { GameConst } from '#core/constants/GameConst';

/** The kinds of places for which legions fight, as the tables number them. */
export const {
  WARS_CITY_TYPE_KING: king,
  WARS_CITY_TYPE_DU: capital,
  WARS_CITY_TYPE_JUN: prefecture,
  WARS_CITY_TYPE_XIAN: county,
  WARS_CITY_TYPE_CUN: village,
  WARS_CITY_TYPE_GUANAI: pass,
  /** Where legions set out. */
  WARS_CITY_TYPE_BORN: home,
} = GameConst;
