/**
 * Wars that share their teams share the orders, too: each shows its own cities, and leaves those of the others alone.
 */
import type { WarTypeVO } from '../wars/WarTypeVO.ts';
import { p_wars_auto_team } from '../wars/warsMessages.ts';

type Cities = readonly number[];

const isOf =
  ({ cityCfg }: WarTypeVO) =>
  (cityId: number) =>
    cityCfg.has(cityId);

/** What a team is told to do in one war. */
export function ordersIn(war: WarTypeVO, orders: p_wars_auto_team): p_wars_auto_team {
  const isHere = isOf(war);
  // Free places are kept, unless they may be those of another war.
  const ownOf = (cities: Cities) => (cities.some((id) => id > 0 && !isHere(id)) ? cities.filter(isHere) : [...cities]);
  const { city_list, garrison_city_list } = orders;
  return new p_wars_auto_team({
    ...orders,
    city_list: ownOf(city_list),
    garrison_city_list: ownOf(garrison_city_list),
  });
}

/** The team's new orders in one war, with those that it has in others. */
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
