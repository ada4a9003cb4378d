/**
 * Wars that share their teams also share the teams' orders, in one list of cities. These functions take the part of one war
 * out of the list, and put it back without touching the others.
 */
import type { WarTypeVO } from '../wars/WarTypeVO.ts';
import { p_wars_auto_team } from '../wars/warsMessages.ts';

type Cities = readonly number[];

const isOf =
  ({ cityCfg }: WarTypeVO) =>
  (cityId: number) =>
    cityCfg.has(cityId);

/** A team's orders in one war only. */
export function ordersIn(war: WarTypeVO, orders: p_wars_auto_team): p_wars_auto_team {
  const isHere = isOf(war);
  // Free places (0) keep their order, unless the list has cities of other wars, to which they may belong.
  const ownOf = (cities: Cities) => (cities.some((id) => id > 0 && !isHere(id)) ? cities.filter(isHere) : [...cities]);
  const { city_list, garrison_city_list } = orders;
  return new p_wars_auto_team({
    ...orders,
    city_list: ownOf(city_list),
    garrison_city_list: ownOf(garrison_city_list),
  });
}

/** The complete orders of a team: the new ones in this war, together with the known ones in the others. */
export function withOtherWars(war: WarTypeVO, orders: p_wars_auto_team, known: p_wars_auto_team): p_wars_auto_team {
  const isHere = isOf(war);
  const join = (own: Cities, before: Cities) => {
    const others = before.filter((id) => id > 0 && !isHere(id));
    return others.length > 0 ? [...own.filter((id) => id > 0), ...others] : [...own];
  };
  return new p_wars_auto_team({
    ...orders,
    city_list: join(orders.city_list, known.city_list),
    garrison_city_list: join(orders.garrison_city_list, known.garrison_city_list),
  });
}
