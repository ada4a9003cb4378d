import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCell } from '#core/config/cells';
import { WarDataCenter } from '../war/WarDataCenter.ts';

const heroesOfTeam = 6;

/** What it takes to revive a team: pills for each of its heroes. */
export function revivalCost(): GoodsCell {
  const { typeId = 0, num = 1 } =
    goodsCell(ConfigManager.cfg_wars_misc_configCache.get(WarDataCenter.HERO_REVIVE_COST) ?? '') ?? {};
  return { typeId, num: num * heroesOfTeam };
}
