import { GameConst } from '#core/constants/GameConst';
import type { Price } from '../costs.ts';
import { dateOf, day, hour, now } from '../time.ts';
import type { WarCity } from './Realm.ts';
import { specialities, specialityHours } from './settings.ts';
import type { War } from './War.ts';

const { MATCH_TYPE_WAR, WARS_CITY_TYPE_DU, WARS_CITY_TYPE_XIAN } = GameConst;

/**
 * The day to which the specialities at a time belong. The next day's cities have theirs from the last hour on at which
 * they are handed out.
 */
export const specialDay = (time = now()): number => dateOf(time + day - hour * specialityHours.at(-1)!);

/**
 * The cities of the national war that have a speciality, other ones each day. The best speciality lies in a capital.
 */
export function specialCities({ type, cities, now }: War, time = now): Map<WarCity, Price> {
  if (type !== MATCH_TYPE_WAR) return new Map();
  const today = specialDay(time);
  const ofType = (wanted: number) => [...cities.values()].filter((city) => city.type === wanted);
  const capitals = ofType(WARS_CITY_TYPE_DU);
  const counties = ofType(WARS_CITY_TYPE_XIAN);
  return new Map(
    specialities.map((speciality, index) => {
      const city = index === 0 ? capitals[today % 5] : counties[(today + 3 * (index - 1)) % counties.length];
      return [city!, speciality];
    }),
  );
}
