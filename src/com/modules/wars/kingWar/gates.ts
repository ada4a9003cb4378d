import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import type { WarCityVO } from '../wars/WarCityVO.ts';
import { WarState } from '../wars/WarState.ts';
import { warsHooks } from '../wars/warsHooks.ts';
import type { RankedLine } from './rankedLines.ts';

/** How many gates a legion may hold in rounds that the table doesn't have. */
const usualQuota = 5;
const gatesWar = () => WarState.of(GameConst.MATCH_TYPE_KING_WAR);

/** The gates that the player's legion has taken. Where legions begin doesn't count. */
export const heldGates = (): WarCityVO[] =>
  [...gatesWar().cities.values()].filter(
    ({ isMyFamily, cfgCity }) => isMyFamily && cfgCity?.type !== GameConst.WARS_CITY_TYPE_BORN,
  );

/** How many gates a legion may hold in this round. */
export const gateQuota = () =>
  ConfigManager.cfg_king_match_city_numCache.get(warsHooks.kingWar.round)?.num ?? usualQuota;

/** The legions by the gates that they hold now: who has the most in the end wins the round. */
export function gateStandings(): RankedLine[] {
  const { families, cities } = gatesWar();
  const gates = [...cities.values()].filter(({ cfgCity }) => cfgCity?.type !== GameConst.WARS_CITY_TYPE_BORN);
  const standings = [...families.values()].map(({ family_id, family_name: name, owner_name }) => {
    return { name, owner_name, held: gates.filter(({ owner_id }) => owner_id === family_id).length };
  });
  standings.sort((one, other) => other.held - one.held);
  return standings.map(({ name, owner_name, held }, index) => ({
    place: index + 1,
    until: index + 1,
    name,
    band: null,
    note: `团长：${owner_name}`,
    value: `${held}座`,
  }));
}

/** The picture of a gate. */
export const gateType = () => gatesWar().type.cityTypeCfg.get(GameConst.WARS_CITY_TYPE_GUANAI);
